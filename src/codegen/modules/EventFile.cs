/*
 * Builds the kinds, types and functions of the events as three texts and writes those that
 * changed. GenerateEvents adds the events of the file to the shared buffer in AllInfos, then lets
 * the buffer write group by group into the open namespaces. Events of changed members have to be
 * in that buffer before the call, or they are left out.
 */
using System.Text;
using KZ.Gen.T;

namespace KZ.Generation;

public static partial class F
{
    /// The file that lists the framework's events: "Group": { "Event": { "ParamType_0": "int", "ParamName_0": "Request" } }.
    public const string EventModule = "Event";

    /// Generates the events of this file, and those that report changed members of other modules.
    public static void GenerateEvents(string srcPath, string projectName, T.AllConfigures projectAllConfigures)
    {
        // Add appends without looking for duplicates, so a second call on the same buffer would
        // list the file's events twice. CollectGenerationAllInfo starts a new one.
        var events = AllInfos.Instance.Events;
        var groups = Entries(Read(srcPath), EventModule, srcPath);
        foreach (var (group, members) in groups)
            CollectEvent(group, Entries(members, group, srcPath), projectAllConfigures.EventConfigs, srcPath, events);
        // Only groups of the file are written below, so the events of a group that AddUpdate alone
        // knows would be lost without this check.
        if (events.Headers.Keys.FirstOrDefault(group => !groups.ContainsKey(group)) is { } missing)
            throw ConfigureChecker.Wrong($"Key {missing}가 없다.", srcPath);

        // The order in the file sets the Sort values and so the header numbers: the first group
        // gets 1 and begins at 10000.
        string[] names = [.. groups.Select(static group => group.Key)];
        string All(Func<string, string, string> write) => string.Concat(names.Select(name => write(name, "")));
        var kinds = new StringBuilder();
        var types = new StringBuilder();
        var functions = new StringBuilder();
        using (var code = Scoup.New(kinds, 0, 1).Init("namespace KZ.Event.K"))
        {
            using (code.Child("public enum Sort")) code.Add($"None, {string.Join(", ", names)}, End");
            using (code.Child("public enum Header"))
            {
                code.Add("None,");
                // Appends to the builder that code writes to, so the groups land between None and
                // End.
                kinds.Append(All((name, old) => events.GenerateKindHeader(name, old, names.Length)));
                code.Add("End");
            }
            kinds.Append(All(events.GenerateKindUpdateDetail));
        }
        using (var code = Scoup.New(kinds, 0, 1).Init("namespace KZ.Event")) WriteRanges(code, names);
        using (Scoup.New(types, 0, 1).Init("namespace KZ.Event.T")) types.Append(All(events.GenerateType));
        using (var code = Scoup.New(functions, 0, 1).Init("namespace KZ.Event"))
        using (code.Child("public static class F")) functions.Append(All(events.GenerateFunction));

        // The code also depends on other modules, so the text is compared instead of the file's time.
        var paths = RegisterFilePaths(srcPath, projectName);
        (string, StringBuilder)[] files =
            [(paths.KindsAutoGenPath, kinds), (paths.TypesAutoGenPath, types), (paths.ExtraTypesAutoGenPath, functions)];
        foreach (var (path, text) in files)
        {
            AllInfos.Instance.Outputs.Add(IO.F.RealPath(path));
            if (!File.Exists(IO.F.RealPath(path)) || IO.F.ReadText(path) != text.ToString())
                CommonGenerate(path, text.ToString(), "KZ.Event", DateTime.UtcNow);
        }
    }

    /// <summary>
    /// Writes the lookup from a header to its group. With two events, the second group has Begin
    /// 20000, events 20001 and 20002, and End 20003. Both limits are excluded, so 20000 and 20003
    /// give None.
    /// </summary>
    static void WriteRanges(Scoup code, string[] groups)
    {
        using var type = code.Child("public static class Enum");
        using (code.Child("public static K.Sort HeaderToSort(K.Header header)"))
        {
            foreach (var group in groups) code.Add($"if ({group}.IsValid(header)) return K.Sort.{group};");
            code.Add("return K.Sort.None;");
        }
        foreach (var group in groups)
            using (code.Child($"public static class {group}"))
            {
                code.Add($"public const int Begin = (int)K.Header.{group}_Begin, End = (int)K.Header.{group}_End;");
                code.Add("public static bool IsValid(K.Header header) => (int)header > Begin && (int)header < End;");
            }
    }
}
