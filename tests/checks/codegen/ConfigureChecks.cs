/*
 * Checks how option files become configure objects, and how type names in them become types of the
 * generated code. The rejection tests build a complete JSON file with AllOptions, alter it with
 * Change, and compare the error text after Plain has stripped the colour codes. The remaining
 * tests work on configure objects directly: overriding options on a clone, reading numbered
 * members by index, and mapping type names.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using KZ.Generation.T;
using Xunit;

namespace Checks;

public class ConfigureChecks
{
    /// Returns a configure file with all options.
    static JsonObject AllOptions()
    {
        // Options that a default AllConfigures leaves null would be written as JSON null, which
        // the reader rejects by type. The loop therefore replaces those nulls, with an empty
        // string for string members and an empty object for other members, and leaves the
        // remaining defaults alone.
        var json = JsonSerializer.SerializeToNode(new AllConfigures())!.AsObject();
        foreach (var section in typeof(AllConfigures).GetProperties())
            foreach (var member in section.PropertyType.GetProperties())
                json[section.Name]![member.Name] ??= member.PropertyType == typeof(string) ? "" : new JsonObject();
        return json;
    }

    /// Removes the colour codes from a message.
    static string Plain(string message) =>
        string.Concat(message.Split('\x1b').Select(static (part, i) => i == 0 ? part : part[(part.IndexOf('m') + 1)..]));

    /// <summary>
    /// Edits the JSON in place, one space-separated word after another: "-ClassConfigs.IsLink"
    /// removes a key and "More=1" sets one. A value therefore can't contain a space.
    /// </summary>
    static void Change(JsonObject json, string change)
    {
        foreach (var word in change.Split(' '))
        {
            // A word with exactly one "=" is split into path and JSON value, so
            // "ClassConfigs.Comment=null" sets a JSON null. Other words are taken as removals, and
            // their first character is cut off.
            var (path, value) = word.Split('=') is [var left, var right] ? (left, JsonNode.Parse(right)) : (word[1..], null);
            var keys = path.Split('.');
            // A path has one key for a whole section or two for an option within a section, which
            // has to exist already.
            var owner = keys.Length == 1 ? json : json[keys[0]]!.AsObject();
            if (word.StartsWith('-')) owner.Remove(keys[^1]);
            else owner[keys[^1]] = value;
        }
    }

    /// <summary>
    /// In the first case a section is missing and another is unknown, but only the missing one is
    /// reported. Within a section, both kinds of error are listed in one message. The value 1.0 is
    /// rejected for an integer option because its JSON type is Float.
    /// </summary>
    [Theory]
    [InlineData("-PathConfigs More=1", "Error Global Config에 \"PathConfigs\" 존재 하지 않는다.\n")]
    [InlineData("More=1", "Error Global Config에 \"More\"는 불필요한 키 이다.\n")]
    [InlineData("-ClassConfigs.IsLink ClassConfigs.Islink=true", "Error  ClassConfigs\nIsLink 이 존재하지 않는다.\nIslink 이 불필요하게 존재한다.\n")]
    [InlineData(
        "ClassConfigs.SupportStorage=1.0", "Error ClassConfigs --> SupportStorage 타입은 Integer(실제 타입Int64)이어야 한다.\n    검사한 타입 Float")]
    [InlineData("ClassConfigs.Comment=null", "Error ClassConfigs --> Comment 타입은 String(실제 타입String)이어야 한다.\n    검사한 타입 Null")]
    public void A_global_file_with_missing_or_unknown_options_is_rejected(string change, string message)
    {
        var json = AllOptions();
        // The unaltered file has to be accepted first; otherwise the error below could come from
        // AllOptions instead of the change.
        AllConfigures.CreateByText(json.ToJsonString(), "all.json");
        Change(json, change);
        var error = Assert.Throws<KZ.CodeGeneratorException>(() => AllConfigures.CreateByText(json.ToJsonString(), "all.json"));
        Assert.Equal((message, "all.json"), (Plain(error.Message), error.File));
    }

    [Fact]
    public void Overriding_options_keeps_all_others()
    {
        var all = new AllConfigures { ClassConfigs = { Comment = "kept" }, KindConfigs = { Values = ["old"] } };
        var copy = AllConfigures.Clone(all);
        // Each section is present, most of them as empty objects, so the test shows that an empty
        // section leaves the options of the copy as they were.
        JsonObject changes = [];
        foreach (var section in typeof(AllConfigures).GetProperties()) changes[section.Name] = new JsonObject();
        changes["KindConfigs"]!["Values"] = new JsonArray("A", "B");
        changes["VsProjectSyncConfigs"]!["VsProjectSync3"] = JsonNode.Parse("""{"VsProjectPath": "a.csproj"}""");
        copy.Assign(changes, "some.json");
        // "old" is read from the source object: assigning new values to the clone must not reach
        // the object it was cloned from.
        Assert.Equal(
            ("kept", "A B", "old", "a.csproj"),
            (copy.ClassConfigs.Comment, string.Join(' ', copy.KindConfigs.Values), string.Join(' ', all.KindConfigs.Values),
                copy.VsProjectSyncConfigs.VsProjectSync3!.VsProjectPath));
        // A key that is no option of its section makes Assign throw, as it does when a whole file
        // is read.
        changes["KindConfigs"]!["Else"] = 1;
        Assert.Throws<KZ.CodeGeneratorException>(() => copy.Assign(changes, "some.json"));
    }

    [Fact]
    public void Numbered_members_are_read_by_index()
    {
        // EndIndex is exclusive: 7 is the last valid index, while 8 and -1 return null or false
        // instead of throwing.
        var e = new EventConfigs { ParamType_7 = "int", IsParamTypeIsEnum_7 = true };
        Assert.Equal(
            (8, "int", null, true, false),
            (EventConfigs.EndIndex, e.GetParamTypeByIndex(7), e.GetParamTypeByIndex(8), e.GetIsParamTypeIsEnumByIndex(7),
                e.GetIsParamTypeIsEnumByIndex(-1)));
        Assert.Equal((10, 10), (KindConfigs.OrderedInfo.End, VsProjectSyncConfigs.OrderedInfo.End));
    }

    /// <summary>
    /// The last column depends only on the type name and the namespace "N", as GetCodeGenerateType
    /// isn't told about flags or enumerations. The first two columns do use them: K.Grade is
    /// accessed as Enum, and Flag as UInt.
    /// </summary>
    [Theory]
    [InlineData("Int32", false, false, "Int", "int", "System.Int32")]
    [InlineData("long", false, false, "Long", "long", "N.long")]
    [InlineData("K.Grade", false, true, "Enum", "K.Grade", "N.K.Grade")]
    [InlineData("double", false, false, "Object", "double", "N.double")]
    [InlineData("Flag", true, false, "UInt", "uint", "System.UInt32")]
    [InlineData("string", false, false, "String", "string", "System.String")]
    public void Configured_types_become_types_of_the_code(string type, bool isFlag, bool isEnum, string access, string cast, string code) =>
        Assert.Equal(
            (access, cast, code),
            ($"{KZ.Types.F.GetAccessType(type, isFlag, isEnum)}", KZ.Types.F.GetAccessTypeAtGenerate(type, isFlag, isEnum),
                KZ.Types.F.GetCodeGenerateType(type, "N")));
}
