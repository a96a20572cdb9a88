/*
 * Checks the reflection helpers that fill objects from JSON, copy members between objects, and
 * find members by number or expression. Sample offers a member for each case and default values
 * that show whether something was overwritten. Assign parses the text and passes on the binding
 * flags, so only public instance members take part.
 */
using System.Reflection;
using System.Text.Json.Nodes;
using KZ.Reflection;
using Xunit;

namespace Checks;

public class ReflectionChecks
{
    const BindingFlags Members = BindingFlags.Public | BindingFlags.Instance;

    class Sample
    {
        public List<string> Texts { get; set; } = ["a", "b", "c"];
        public List<object> Rows { get; set; } = [];
        public string? Name { get; set; } = "old";
        public long Size { get; set; } = 1;
        public double Weight { get; set; }
        /// <summary>
        /// A field, unlike the lists above, because copying treats fields and properties
        /// differently.
        /// </summary>
        public List<string> Field = ["f"];
        public bool Flag_0 { get; set; }
        public bool Flag_1 { get; set; } = true;
        /// <summary>
        /// There is no Flag_2, so the numbering has a gap before this one.
        /// </summary>
        public bool Flag_3 { get; set; }
    }

    /// <summary>
    /// Adds no members, so only its type can make a difference when copying.
    /// </summary>
    sealed class Special : Sample;

    static void Assign(object target, string json) => F.AssignMemberValuesByJsonObject(target, (JsonObject)JsonNode.Parse(json)!, Members);

    [Fact]
    public void JSON_changes_only_the_members_that_it_contains()
    {
        var sample = new Sample();
        // Kept from before the assignment, to prove that the existing list is refilled and not
        // replaced.
        var texts = sample.Texts;
        // "name" does not match Name because case counts. An inner array becomes a list of
        // strings, so its 1 turns into "1", while the plain 2 in the same list becomes a long.
        Assign(sample, """{"Texts": ["x", "y"], "Rows": [["a", 1], 2], "name": "other", "Weight": 3, "Field": []}""");
        Assert.Equal(["x", "y"], texts);
        Assert.Equal(["a", "1"], Assert.IsType<List<string>>(sample.Rows[0]));
        Assert.Equal((2L, "old", 1L, 3d, 0), (sample.Rows[1], sample.Name, sample.Size, sample.Weight, sample.Field.Count));
        // A JSON null gives null for a reference type and the default value, here 0, for a number.
        Assign(sample, """{"Name": null, "Size": null}""");
        Assert.Equal((null, 0L), (sample.Name, sample.Size));
        Assert.Throws<ArgumentException>(() => Assign(sample, """{"Name": 5}"""));
    }

    [Fact]
    public void Copying_members_clones_the_lists_of_properties_but_not_of_fields()
    {
        var from = new Sample { Name = "new" };
        var to = new Sample();
        F.AssignMemberValues(to, from, Members);
        Assert.Equal("new", to.Name);
        Assert.Equal(from.Texts, to.Texts);
        Assert.NotSame(from.Texts, to.Texts);
        // Both objects now share this list, so a change through one is visible in the other.
        Assert.Same(from.Field, to.Field);
        var special = new Special();
        // The target has a derived type, and nothing is copied: Name keeps its default.
        F.AssignMemberValues(special, from, Members);
        Assert.Equal("old", special.Name);
    }

    [Fact]
    public void Members_are_found_by_number_and_by_expression()
    {
        var sample = new Sample();
        // MaxNumber counts up from Flag_0 and stops at the gap, so it returns 1 although Flag_3
        // exists. Index 9 has no member and gives the default, false.
        Assert.Equal(
            (1, true, false),
            (F.MaxNumber(typeof(Sample), "Flag_0"), F.GetValueByIndex<bool>(sample, "Flag_", 1),
                F.GetValueByIndex<bool>(sample, "Flag_", 9)));
        Assert.Equal("Name", F.GetPropertyName(() => sample.Name));
        // A constant names no member, so there is no name to return.
        Assert.Throws<ArgumentException>(() => F.GetPropertyName(() => 5));
        Assert.Contains(typeof(Special), F.GetAllInheritedTypes(typeof(Sample)));
        Assert.Empty(F.GetMethodAttrebute<KZ.KZAttribute.T.StaticMethodAutoGenerateAttribute>(typeof(Sample)));
    }
}
