using System.Text.RegularExpressions;
using KZ.Gen.T;

namespace Codegen;

/// RareBox | 고급마석상자
///     무기_등급:T.Storage.Equip 무기_레벨 소모_루비
/// Writes the kinds of entries in the play log, with their values. A value with a type after ":" is shown as a name instead of a number.
static partial class PlayLogs
{
    sealed record Kind(string Name, int Value, string Class, string Title, string[][] Slots);

    [GeneratedRegex(@"^(\w+)(?:\((\w+)\))?(?: = (\d+))? \| (.+)$")]
    private static partial Regex Heading();

    internal static void Write(ListFile list, Scoup code)
    {
        var kinds = new List<Kind>();
        foreach (var entry in list.Entries)
        {
            if (Heading().Match(entry.Heading) is not { Success: true, Groups: var parts })
                throw new ListException(list, entry.Number, "a kind has a name and \" | Title\"");
            var next = kinds is [.., var last] ? last.Value + 1 : 0;
            var value = parts[3].Success ? int.Parse(parts[3].Value) : next;
            if (kinds.Exists(kind => kind.Value >= value))
                throw new ListException(list, entry.Number, $"{value} must be greater than the number before");
            var type = parts[parts[2].Success ? 2 : 1].Value;
            var slots = entry.Lines.SelectMany(line => line.Text.Split(' ')).Select(slot => slot.Split(':', 2));
            kinds.Add(new(parts[1].Value, value, type, parts[4].Value, [.. slots]));
        }

        using var space = code.Child("namespace T");
        using var holder = code.Child("partial class PlayLog");
        using (code.Child("public enum Kind")) code.Add($"{string.Join(", ", kinds.Select(kind => $"{kind.Name} = {kind.Value}"))}, End,");
        foreach (var kind in kinds) WriteKind(code, kind);
        WriteTable(code, "public static readonly Creator?[] Creators", kinds, kind => $"static () => new {kind.Class}()");
        WriteTable(code, "public static readonly string[]?[] Keys", kinds, kind => $"NamesOf<{kind.Class}.Key>()");
    }

    static void WriteKind(Scoup code, Kind kind)
    {
        using var type = code.Child($"public sealed partial class {kind.Class}() : ILog(\"{kind.Title}\", Kind.{kind.Name}, (int)Key.End)");
        code.Add($"public enum Key {{ None, {string.Join(", ", kind.Slots.Select(slot => slot[0]))}, End }}");
        if (!kind.Slots.Any(slot => slot.Length > 1)) return;
        using var texts = code.Child("public override string GetDataText(int index)");
        for (var i = 0; i < kind.Slots.Length; i++)
            if (kind.Slots[i] is [_, var source]) code.Add($"if (index == {i + 1}) return {GetNameCode(source, $"Datas[{i + 1}]")};");
        code.Add("return base.GetDataText(index);");
    }

    /// Returns the code that shows a value as a name: from an enumeration, from a table, or from the choices in the list.
    static string GetNameCode(string source, string value)
    {
        if (!source.Contains('=')) return source.Contains('.') ? $"NameOf<global::{source}>({value})" : $"NameOf({source}, {value})";
        var choices = source.Split(',').Select(choice => choice.Split('=')).ToList();
        var others = choices.Find(choice => choice[0] == "")?[1] ?? "";
        var number = choices[0][0].EndsWith('L') ? value : $"(int){value}";
        var cases = choices.Where(choice => choice[0] != "").Select(choice => $"{choice[0]} => \"{WithSpaces(choice[1])}\", ");
        return $"{number} switch {{ {string.Concat(cases)}_ => \"{WithSpaces(others)}\" }}";
    }

    static string WithSpaces(string name) => name.Replace('_', ' ');

    /// Writes an array that is indexed by the numbers of the kinds. Unused numbers are null.
    static void WriteTable(Scoup code, string heading, List<Kind> kinds, Func<Kind, string> entry)
    {
        var entries = new string[kinds[^1].Value + 1];
        Array.Fill(entries, "null");
        foreach (var kind in kinds) entries[kind.Value] = entry(kind);
        code.Add($"{heading} = [{string.Join(", ", entries)}];");
    }
}
