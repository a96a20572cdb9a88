/*
 * Checks how a list of records is read from JSON with a Default object and an array of Links, and
 * how its rows are then found by id or category. Thing and Things are the smallest record and list
 * that the functions of F can work with. Read builds a list from the given links, with a default
 * name "thing" and category 2.
 */
using System.Text.Json.Nodes;
using KZ.ResourceData;
using KZ.ResourceData.T;
using Xunit;

namespace Checks;

public class ResourceRecordChecks
{
    sealed class Thing : IResourceData
    {
        internal string Name = "";

        public override void SetByJson(JsonObject json)
        {
            // A missing key keeps the present value, so values set earlier from the default
            // survive a row that lacks them.
            Id = (int?)json["Id"] ?? Id;
            Category = (int?)json["Category"] ?? Category;
            Name = (string?)json["Name"] ?? Name;
        }

        public override string GetString(string key) => key == "Name" ? Name : "";
    }

    sealed class Things : IDatas
    {
        JsonObject? _default;
        public override IResourceData Create() => new Thing();
        public override void SetDefaultJObject(JsonObject json) => _default = json;
        public override JsonObject? GetDefaultJObject() => _default;
        public override int GetTypeAtIndex() => 0;
        public override void SetTypeAtIndex(int index) { }
    }

    static Things Read(string links)
    {
        var things = new Things();
        // With two dollar signs, single braces are plain JSON and {{links}} is the inserted text.
        F.MakeListByListDefaultFormat(things, $$"""{ "Default": { "Name": "thing", "Category": 2 }, "Links": [{{links}}] }""");
        return things;
    }

    [Fact]
    public void Rows_use_the_default_for_missing_values()
    {
        // The 5 is not an object and is skipped without using up an id, so four rows get the ids 1
        // to 4.
        var things = Read("""{}, 5, { "Name": "other", "Category": 0 }, { "Category": 1 }, {}""");
        Assert.Equal(
            ["1 thing 2", "2 other 0", "3 thing 1", "4 thing 2"],
            things.List.Select(row => $"{row.Id} {row.GetString("Name")} {row.Category}"));
        // Category 0 counts all four rows, not just the one whose Category is 0. An unknown
        // category counts as empty.
        Assert.Equal((4, 2, 1, 0), (F.GetLength(things, 0), F.GetLength(things, 2), F.GetLength(things, 1), F.GetLength(things, -1)));
        Assert.Equal(4, F.GetDataByIndex(things, 2, 1)?.Id);
        Assert.Null(F.GetDataByIndex(things, 2, 2));
        Assert.Null(F.GetDataByIndex(things, -1, 0));
        Assert.Equal("thing", F.CreateDatas(things).GetString("Name"));
    }

    [Fact]
    public void Rows_are_sorted_and_found_by_id()
    {
        // The row without an id gets 8, one more than the highest id before it, not one more than
        // the preceding 3.
        var things = Read("""{ "Id": 7 }, { "Id": 3 }, {}""");
        Assert.Equal([3, 7, 8], things.List.Select(row => row.Id));
        var new3 = new Thing { Id = 3, Name = "new" };
        // A row with the same id is replaced, so the count stays 3.
        F.AddOrUpdate(things, new3);
        Assert.Same(new3, F.FindDataById(things, 3));
        Assert.Equal(3, things.List.Count);
    }

    [Fact]
    public void Reading_a_list_again_replaces_its_categories()
    {
        var things = Read("{}, {}, {}");
        Assert.Equal(3, F.GetLength(things, 2));
        // The new row has a negative category: it counts in the whole list under 0, but creates no
        // category.
        F.MakeListByListDefaultFormat(things, """{ "Default": { "Category": -5 }, "Links": [{}] }""");
        Assert.Null(F.GetDataByIndex(things, 2, 2));
        Assert.Equal((1, 0, 0), (F.GetLength(things, 0), F.GetLength(things, 2), F.GetCategoryLength(things)));
    }

    [Theory]
    [InlineData("""{ "Links": [] }""", "Default가 없다")]
    [InlineData("""{ "Default": {} }""", "Links 없다")]
    public void A_text_without_a_required_part_is_refused_and_changes_nothing(string text, string message)
    {
        // The row read first must still be there after the failure, so the text has to be checked
        // before the list is cleared.
        var things = Read("{}");
        Assert.Equal(message, Assert.Throws<FormatException>(() => F.MakeListByListDefaultFormat(things, text)).Message);
        Assert.Single(things.List);
    }
}
