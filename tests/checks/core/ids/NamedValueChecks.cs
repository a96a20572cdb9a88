/*
 * Checks the named values of ResourceDatas and the JSON helpers in F. A value is found by its name
 * together with a slot, which is only a hint: a wrong slot or -1 must still lead to the right
 * value. The tests cover this lookup, the comparison of names, the way through JSON and back, and
 * the sorting of JSON data.
 */
using System.Text.Json.Nodes;
using KZ.Json;
using KZ.T;
using Xunit;

namespace Checks;

public class NamedValueChecks
{
    [Fact]
    public void A_wrong_slot_never_returns_the_value_of_another_name()
    {
        var values = new ResourceDatas();
        values.AddOrReplace("b", 1, 0);
        values.AddOrReplace("a", 2, 1);
        Assert.Equal(["b", "a"], values.keys());
        Assert.Equal((1, 2), (values.GetInt32("b", 0), values.GetInt32("a", -1)));
        // The lookups have reordered the entries from b, a to a, b. Slot 0 now holds a, so the
        // next line asks for b with an outdated slot.
        Assert.Equal(["a", "b"], values.keys());
        Assert.Equal((2, 1), (values.GetInt32("a", 0), values.GetInt32("b", 0)));
        Assert.Null(values.GetString("missing", 7));
        Assert.Equal(KZ.K.Union.None, values.GetByDataIndex(values.GetDataIndex("missing", -1)).UnionKind);
    }

    /// <summary>
    /// Culture-sensitive comparison ignores the soft hyphen and the zero-width joiner and would
    /// treat the three names as one. They stay apart only if names are compared by their character
    /// codes.
    /// </summary>
    [Fact]
    public void Names_that_only_look_the_same_have_their_own_values()
    {
        var values = new ResourceDatas();
        string[] names = ["co\u00ADop", "coop", "co\u200Dop"];
        for (var i = 0; i < names.Length; i++) values.AddOrReplace(names[i], i, -1);
        Assert.Equal([0, 1, 2], names.Select(name => values.GetInt32(name, -1)));
    }

    [Fact]
    public void Values_can_be_restored_from_JSON()
    {
        var written = new ResourceDatas();
        written.AddOrReplace("whole", 5L, -1);
        written.AddOrReplace("part", 1.5, -1);
        written.AddOrReplace("names", new List<string> { "Ada" }, -1);
        var read = new ResourceDatas();
        // The existing 4 must be replaced by the 5 from the JSON.
        read.AddOrReplace("whole", 4, -1);
        read.SetFromJson(F.ToJson(written));
        Assert.Equal((5, 1.5f), (read.GetInt32("whole", -1), read.GetFloat("part", -1)));
        Assert.Equal(["Ada"], read.GetStringList("names", -1)!);
    }

    /// <summary>
    /// Sorting an object orders its keys, also in nested objects, but leaves the array [3, 1]
    /// alone. An array passed directly is sorted with numbers by value before strings, so 9
    /// precedes 10.
    /// </summary>
    [Fact]
    public void Objects_are_sorted_by_name()
    {
        var data = F.Parse("""{ "b": [3, 1], "a": { "d": 1, "c": 2 } }""");
        F.Sort(data);
        Assert.Equal("""{"a":{"c":2,"d":1},"b":[3,1]}""", data.ToJsonString());
        var list = (JsonArray)F.ToObject("""["b", 10, "a", 9]""")!;
        F.Sort(list);
        Assert.Equal("""[9,10,"a","b"]""", list.ToJsonString());
    }

    [Theory]
    [InlineData(typeof(List<string>), JTokenType.Array)]
    [InlineData(typeof(string), JTokenType.String)]
    [InlineData(typeof(byte), JTokenType.Object)]
    [InlineData(typeof(uint), JTokenType.Integer)]
    public void Types_map_to_JSON_token_types(Type type, JTokenType kind) => Assert.Equal(kind, F.ToJTokenType(type));
}
