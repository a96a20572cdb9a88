/*
 * Checks the JSON of configure files against the option classes, whose public properties, read by
 * reflection, are the allowed keys. CheckExistGlobalConfigKeys compares the names of the sections,
 * and Check the options inside one section. Missing and unknown options of a section are collected
 * into one report, while a value of the wrong type throws at once.
 */
using System.Reflection;
using System.Text.Json.Nodes;
using KZ.Colors;

namespace KZ;

/// Finds unknown, missing and mistyped options in configure files.
public static class ConfigureChecker
{
    /// <summary>
    /// PerfectMatch needs every property of the type, and OnlyValid accepts a part of them. A
    /// MemberValueConfigs section with only "IsSet" passes OnlyValid, but PerfectMatch reports all
    /// its other options as missing.
    /// </summary>
    public enum CheckKind { PerfectMatch, OnlyValid }

    public static string Error => "Error".Red().Bold();

    static List<KeyValuePair<string, Type>> Members(Type type) =>
        [.. type.GetProperties(BindingFlags.Public | BindingFlags.Instance)
            .Select(static member => KeyValuePair.Create(member.Name, member.PropertyType))];

    /// <summary>
    /// Only creates the exception. The caller throws it, which lets the compiler see that the path
    /// ends there.
    /// </summary>
    public static CodeGeneratorException Wrong(string what, string filePath) => new($"{Error} {what}") { File = filePath };

    public static void CheckExistGlobalConfigKeys(JsonObject json, string filePath)
    {
        var needed = Members(typeof(Generation.T.AllConfigures)).Select(static member => member.Key);
        var match = Text.Act.ContainerMatch([.. needed], [.. json.Select(static member => member.Key)]);
        if (match.LhsOverflow.Count > 0)
            throw Wrong($"Global Config에 \"{string.Join(", ", match.LhsOverflow)}\" 존재 하지 않는다.\n", filePath);
        if (match.RhsOverflow.Count > 0)
            throw Wrong($"Global Config에 \"{string.Join(", ", match.RhsOverflow)}\"는 불필요한 키 이다.\n", filePath);
    }

    /// Compares the section with the name of the type to the properties of the type.
    public static void Check(Type checkType, JsonObject jobject, string filePath, CheckKind kind)
    {
        // The section itself is required for both kinds, even if it is empty. Assign relies on
        // this.
        if (jobject[checkType.Name] is not JsonObject section) throw Wrong($"key {checkType.Name.Yellow()}가 존재하지 않는다.", filePath);
        var match = ContainerMatch(checkType.Name, Members(checkType), [.. section], ContainerMatchPolicy.All, filePath);
        var missing = kind == CheckKind.PerfectMatch ? match.LhsOverflow : [];
        if (missing.Count + match.RhsOverflow.Count == 0) return;
        var report = $"{"Error ".Red().Bold()} {checkType.Name.Yellow()}\n";
        foreach (var name in missing) report += $"{name.Yellow()} 이 존재하지 않는다.\n";
        foreach (var name in match.RhsOverflow) report += $"{name.Yellow()} 이 불필요하게 존재한다.\n";
        throw new CodeGeneratorException(report) { File = filePath };
    }

    /// <summary>
    /// LhsOverflow gets the expected names that were not found, and RhsOverflow the found names
    /// that were not expected. The policy can leave out one of the two passes.
    /// </summary>
    public static ContainerMatchResult<string> ContainerMatch(string rootKey, List<KeyValuePair<string, Type>> expected,
        List<KeyValuePair<string, JsonNode?>> found, ContainerMatchPolicy policy, string filePath)
    {
        var result = new ContainerMatchResult<string>();
        if (policy != ContainerMatchPolicy.OnlyRhsOverflow)
            foreach (var member in expected)
                if (!IsExistAndCheckType(rootKey, found, member, filePath)) result.LhsOverflow.Add(member.Key);
        if (policy != ContainerMatchPolicy.OnlyLhsOverflow)
            foreach (var pair in found)
                if (!IsExistAndCheckType(rootKey, expected, pair, filePath)) result.RhsOverflow.Add(pair.Key);
        return result;
    }

    /// <summary>
    /// KeyValuePair is a struct, so a search without a match returns a default pair. Its null Key
    /// shows that nothing was found.
    /// </summary>
    public static bool IsExistAndCheckType(string rootKey, List<KeyValuePair<string, Type>> expected,
        KeyValuePair<string, JsonNode?> found, string filePath) =>
        expected.Find(member => member.Key == found.Key) is { Key: not null } member && CheckType(rootKey, member, found.Value, filePath);

    public static bool IsExistAndCheckType(string rootKey, List<KeyValuePair<string, JsonNode?>> found,
        KeyValuePair<string, Type> expected, string filePath) =>
        found.Find(pair => pair.Key == expected.Key) is { Key: not null } pair && CheckType(rootKey, expected, pair.Value, filePath);

    /// <summary>
    /// Returns true or throws, so a false result of IsExistAndCheckType always means that the name
    /// is absent.
    /// </summary>
    static bool CheckType(string rootKey, KeyValuePair<string, Type> member, JsonNode? value, string filePath)
    {
        var needed = Json.F.ToJTokenType(member.Value);
        var actual = Json.F.ToJTokenType(value);
        if (needed == actual) return true;
        var wanted = $"{rootKey} --> {member.Key} 타입은 {needed}(실제 타입{member.Value.Name})이어야 한다.";
        throw Wrong($"{wanted}\n    검사한 타입 {actual}", filePath);
    }
}
