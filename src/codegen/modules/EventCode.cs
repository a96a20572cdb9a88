/*
 * Turns the collected events of one group into C# text: header entries, enums of changed members,
 * event classes and the static functions that post them. Add and AddUpdate have to fill the
 * dictionaries first; here they are only read. The outputs refer to each other by name: a function
 * acquires the class from GenerateType, whose constructor uses the entry from GenerateKindHeader.
 * A change to a name therefore has to reach all of them.
 */
using System.Text;
using KZ.Gen.T;

namespace KZ.Generation;

/// Writes the code of a group's events. If no events were collected for the group, its code in the old text is kept.
public sealed partial class EventGenerateBuffer
{
    /// <summary>
    /// Width of a group's number range. The group with Sort value 2 begins at 20000, and its End
    /// stays below 30000 with up to 9998 headers; more would run into the next group.
    /// </summary>
    const int HeadersPerGroup = 10000;

    List<CommonData> Events(string presentName) => CommonDataList.GetValueOrDefault(presentName) ?? [];
    /// <summary>
    /// The empty list for an unknown group is not stored, so asking leaves the dictionary
    /// unchanged. GenerateKindUpdateDetail relies on that when it tests ContainsKey after this
    /// call.
    /// </summary>
    List<UpdateData> Updates(string presentName) => UpdateDataList.GetValueOrDefault(presentName) ?? [];
    bool IsEmpty(string presentName) => Events(presentName).Count + Updates(presentName).Count == 0;

    public string GenerateKindHeader(string presentName, string oriKindsText, int count)
    {
        var text = new StringBuilder();
        using (var code = Scoup.New(text, 1, 1).Init(null))
        {
            // Only Begin gets an explicit value. The entries after it count up from there, so
            // their order in Headers decides their numbers.
            code.Add($"{presentName}_Begin = {HeadersPerGroup} * (int)Sort.{presentName},");
            if (Headers.TryGetValue(presentName, out var headers))
                foreach (var header in headers) code.Add($"{header},");
            else if (OldHeaders(presentName, oriKindsText) is { } old) code.Add(old);
            code.Add($"{presentName}_End,");
        }
        return text.ToString();
    }

    /// Returns the lines between Begin and End of the group, or null.
    static string? OldHeaders(string presentName, string text)
    {
        // The leading space stops group Act from matching inside React_Begin.
        var begin = text.IndexOf($" {presentName}_Begin =", StringComparison.Ordinal);
        var end = text.IndexOf($" {presentName}_End,", StringComparison.Ordinal);
        if (begin < 0 || end < 0) return null;
        var first = text.IndexOf('\n', begin);
        // Searches backwards from End for the line break before it. With nothing between the two
        // lines, this does not lie behind the break after Begin, and the result is null.
        var last = text.LastIndexOf(Scoup.NewLine, end, StringComparison.Ordinal);
        return first >= 0 && first < last ? text[(first + 1)..last].TrimStart() : null;
    }

    public string GenerateKindUpdateDetail(string presentName, string oriKindsText)
    {
        var text = new StringBuilder();
        foreach (var update in Updates(presentName))
            using (var code = Scoup.New(text, 1, 1).Init($"public enum {update.UpdateEventName}"))
                foreach (var name in update.Names) code.Add($"{name},");
        if (UpdateDataList.ContainsKey(presentName)) return text.ToString();

        var key = $"public enum {UpdateEventName(presentName, "")}";
        var at = 0;
        while ((at = oriKindsText.IndexOf(key, at, StringComparison.Ordinal)) >= 0)
        {
            // Copies from the start of the line to keep the indentation. On the first line
            // LastIndexOf gives -1, so start becomes 0.
            var start = oriKindsText.LastIndexOf('\n', at) + 1;
            // An enum body holds no inner braces, so the first closing brace ends it. The next
            // search goes on from there.
            at = oriKindsText.IndexOf('}', start);
            if (at < 0) break;
            text.Append(oriKindsText, start, at + 1 - start).Append(Scoup.NewLine);
        }
        return text.ToString();
    }

    public string GenerateType(string presentName, string oriTypesText)
    {
        if (IsEmpty(presentName)) return OldClass($"public sealed class {presentName}", oriTypesText);
        var text = new StringBuilder();
        using (var code = Scoup.New(text, 1, 1).Init($"public sealed class {presentName}"))
        {
            foreach (var data in Events(presentName))
                using (code.Child($"public sealed class {data.MemberName} : OrvoShare.IEvent<{data.MemberName}>"))
                {
                    for (var i = 0; i < data.Names.Count; i++) code.Add($"public {data.Types[i]} {data.Names[i]};");
                    code.Add();
                    code.Add($"public {data.MemberName}() : base(K.Header.{data.EventName}) {{ }}");
                }
            foreach (var data in Updates(presentName)) WriteUpdate(code, data);
        }
        return text.ToString();
    }

    static void WriteUpdate(Scoup code, UpdateData data)
    {
        var name = data.UpdateEventNameWithoutPresent;
        using var type = code.Child($"public sealed class {name} : OrvoShare.IEvent<{name}>");
        code.Add("[System.Runtime.InteropServices.StructLayout(System.Runtime.InteropServices.LayoutKind.Explicit)]");
        using (code.Child("public struct UpdateData"))
            for (var i = 0; i < data.Names.Count; i++)
                foreach (var (offset, prefix) in ((int, string)[])[(0, "Old"), (8, "New")])
                {
                    // The struct does not grow with the number of members. For Hp and Mp, OldHp
                    // and OldMp are the same bytes, and Kind tells which name to read. The gap of
                    // 8 has room for a long, a double or a reference.
                    code.Add($"[System.Runtime.InteropServices.FieldOffset({offset})]");
                    code.Add($"public {data.Types[i]} {prefix}{data.Names[i]};");
                }
        code.Add($"public K.{data.UpdateEventName} Kind;");
        code.Add("public UpdateData Data;");
        code.Add($"public {name}() : base(K.Header.{data.UpdateEventName}) {{}}");
    }

    public string GenerateFunction(string presentName, string oriFunctionsText)
    {
        if (IsEmpty(presentName)) return OldClass($"public static class {presentName}", oriFunctionsText);
        var text = new StringBuilder();
        // Inside the class generated for group Act, the name Act means that class, so the call has
        // to start from KZ.
        var post = $"{(presentName == "Act" ? "KZ." : "")}Act.F.AddEvent(e);";
        using (var code = Scoup.New(text, 2, 1).Init($"public static class {presentName}"))
        {
            foreach (var data in Events(presentName))
            {
                // RequestId becomes the parameter requestId. Indexing name[0] needs a name that is
                // not empty, which Add ensures.
                string[] arguments = [.. data.Names.Select(static name => char.ToLower(name[0]) + name[1..])];
                var parameters = data.Types.Zip(arguments, static (type, argument) => $"{type} {argument}");
                using (code.Child($"public static void {data.MemberName}({string.Join(", ", parameters)})"))
                {
                    code.Add($"var e = T.{presentName}.{data.MemberName}.Acquire();");
                    for (var i = 0; i < arguments.Length; i++) code.Add($"e.{data.Names[i]} = {arguments[i]};");
                    code.Add(post);
                }
            }
            foreach (var data in Updates(presentName))
            {
                var name = data.UpdateEventNameWithoutPresent;
                var parameters = $"K.{data.UpdateEventName} kind, T.{presentName}.{name}.UpdateData updateData";
                using (code.Child($"public static void {name}({parameters})"))
                {
                    code.Add($"var e = T.{presentName}.{name}.Acquire();");
                    code.Add("e.Kind = kind;");
                    code.Add("e.Data = updateData;");
                    code.Add(post);
                }
            }
        }
        return text.ToString();
    }

    static string OldClass(string key, string text)
    {
        var at = Utl.F.FindWord(text, key);
        // A missing class stays at -1, because IndexOf would throw on a negative start.
        var brace = at < 0 ? -1 : text.IndexOf('{', at);
        if (brace < 0) return "";
        var start = KZ.Text.Act.StartLine(text, at);
        return text[start..(KZ.Text.Act.NextMatchIndex(text, global::System.Math.Max(0, brace - 1), '{', '}') + 1)] + Scoup.NewLine;
    }
}
