/*
 * Pins down the exact JSON that Dq.Json writes and how tolerantly it reads. Sample and Base gather
 * the kinds of members whose order and format matter, while real records cover times,
 * SkillsUsedTime and AllRuby. Most expectations are whole texts or their beginnings and ends, so a
 * change in member order or number format fails here even if the values survive a round trip.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Xunit;
using Json = Dq.Json;

namespace Checks;

/// The JSON of everything that is saved or sent.
public class JsonChecks
{
    /// <summary>
    /// Enums are written as numbers, so Blue appears as 1.
    /// </summary>
    enum Colour { Red, Blue }

    class Base
    {
        /// <summary>
        /// An inherited field comes after the fields of the derived class but still before the
        /// properties.
        /// </summary>
        public int Before = 1;
    }

    sealed class Sample : Base
    {
        public string? Name { get; set; }
        public Colour Colour { get; set; } = Colour.Blue;
        /// <summary>
        /// A whole number, to show that it is written as 10000.0 and not as 10000.
        /// </summary>
        public float Weight { get; set; } = 10000;
        public double Height { get; set; } = .1;
        /// <summary>
        /// Has no setter but is written all the same: 2 * 1 = 2.
        /// </summary>
        public int Twice => 2 * Before;
        /// <summary>
        /// Starts with an entry so that appending can be told from replacing when the JSON is read.
        /// </summary>
        public List<string> Folders = ["Default/"];
        public int[] Numbers = [1, 2];
        public T.Ud.Map? Map = null;
        public JsonObject? Changes;
        public T.Server.MsgToSealedStoneResult Stone = default;
        /// <summary>
        /// Private, so it must be missing from the expected text.
        /// </summary>
        int Hidden { get; set; } = 3;
    }

    [Fact]
    public void Fields_are_written_before_properties_and_floats_with_a_decimal_point()
    {
        // GetChangeDatas yields the changed RaidClearTime and also SkillsUsedTime, which is null
        // in both records.
        var text = Json.ToDiskJson(new Sample { Changes = new T.Ud.Master { RaidClearTime = 3 }.GetChangeDatas(new T.Ud.Master()) });
        Assert.Equal(
            """{"Folders":["Default/"],"Numbers":[1,2],"Map":null,"Changes":{"SkillsUsedTime":null,"RaidClearTime":3.0},"Stone":"""
                + """{"SkillType":0,"Level":0},"Before":1,"Name":null,"Colour":1,"Weight":10000.0,"Height":0.1,"Twice":2}""",
            text);
    }

    [Fact]
    public void Reading_appends_to_lists_and_replaces_arrays()
    {
        // Names match regardless of case, the unknown "Other" is skipped, and a string that looks
        // like a time must stay unchanged text in Name. Colour takes 7 although the enum doesn't
        // define it.
        var sample = Json.ToObject<Sample>("""
            {
                "folders": ["Summer/"], "Numbers": [3], "name": "2019-01-01T00:00:00Z", "Other": {"Name": 1},
                "Map": {"currentarea": 5}, "Colour": 7, "Changes": {"Gold": 1}, "Stone": {"Level": 2}
            }
            """);
        Assert.Equal(["Default/", "Summer/"], sample.Folders);
        Assert.Equal([3], sample.Numbers);
        // CurrentStage and Weight are missing from the JSON and keep their initial values, 1 and
        // 10000.
        Assert.Equal(
            ("2019-01-01T00:00:00Z", 5, 1, (Colour)7, 10000f),
            (sample.Name, sample.Map!.CurrentArea, sample.Map.CurrentStage, sample.Colour, sample.Weight));
        Assert.Equal((1, 2), (Json.To<long>(sample.Changes!["Gold"]), sample.Stone.Level));
    }

    [Theory]
    [InlineData("2016-01-01T01:01:01Z", 0, DateTimeKind.Utc)]
    [InlineData("2016-01-01T01:01:01", 0, DateTimeKind.Unspecified)]
    [InlineData("2016-01-01T01:01:01.05Z", 500_000, DateTimeKind.Utc)]
    [InlineData("2016-01-01T01:01:01.1234567Z", 1_234_567, DateTimeKind.Utc)]
    public void Times_are_written_with_their_zone_and_without_trailing_zeros(string text, long ticks, DateTimeKind kind)
    {
        // A tick is 100 nanoseconds, so 500,000 ticks are .05 seconds. AddTicks keeps the kind.
        var time = new DateTime(2016, 1, 1, 1, 1, 1, kind).AddTicks(ticks);
        var server = new T.Ud.Server { DayTime = time };
        Assert.Equal(text, (string?)JsonNode.Parse(Json.ToJson(server))!["DayTime"]);
        // Times are read in two ways, as a member of a record and as a single value, and both must
        // agree.
        var ofRecord = Json.ToObject<T.Ud.Server>($$"""{"DayTime":"{{text}}"}""").DayTime;
        var alone = Json.To<DateTime>(JsonValue.Create(text));
        // DateTime equality ignores the kind, so it is compared separately.
        Assert.Equal((time, kind), (ofRecord, ofRecord.Kind));
        Assert.Equal((time, kind), (alone, alone.Kind));
    }

    [Fact]
    public void Local_times_are_written_with_their_offset()
    {
        var time = new DateTime(2016, 7, 1, 1, 1, 1, DateTimeKind.Local);
        var text = (string?)JsonNode.Parse(Json.ToJson(new T.Ud.Server { DayTime = time }))!["DayTime"];
        // The offset depends on the time zone of the machine, so the expected text is computed
        // instead of fixed.
        Assert.Equal(time.ToString("yyyy-MM-ddTHH:mm:sszzz"), text);
        var read = Json.To<DateTime>(JsonValue.Create("2016-07-01T09:00:00+09:00"));
        // 09:00 at +09:00 is midnight UTC. Comparing in UTC makes the result the same in every
        // time zone.
        Assert.Equal((new DateTime(2016, 7, 1, 0, 0, 0, DateTimeKind.Utc), DateTimeKind.Local), (read.ToUniversalTime(), read.Kind));
    }

    [Theory]
    [InlineData(""), InlineData("null"), InlineData("[]"), InlineData("{"), InlineData("""{"CurrentArea":1""")]
    public void Text_that_is_not_a_JSON_object_is_refused(string text) => Assert.Throws<JsonException>(() => Json.ToObject<T.Ud.Map>(text));

    [Fact]
    public void SkillsUsedTime_and_AllRuby_are_part_of_the_JSON()
    {
        var hero = Json.ToObject<T.Ud.Master>("""{"SkillsUsedTime":["2016-01-01T01:01:01Z"],"Level":7}""");
        Assert.Equal([C.Time.BeginTime], hero.SkillsUsedTime!);
        var other = new T.Ud.Master();
        other.Assign(hero, T.Dq.AssignPolicy.None);
        // Assign with AssignPolicy.None takes over SkillsUsedTime but not Level, which stays at
        // the 1 of a new record instead of becoming 7.
        Assert.Equal((1, hero.SkillsUsedTime), (other.Level, other.SkillsUsedTime));
        Assert.StartsWith("""{"SkillsUsedTime":["2016-01-01T01:01:01Z"],"UserId":"","Level":7,""", Json.ToDiskJson(hero));

        Assert.EndsWith(""","AllRuby":130}""", Json.ToDiskJson(new T.Ud.Storage { Ruby = 30, PayedRuby = 100 }));
        // AllRuby comes after its two parts, and setting it spends the difference: 130 - 120 = 10
        // leaves 20 of the 30 free rubies.
        var storage = Json.ToObject<T.Ud.Storage>("""{"Ruby":30,"PayedRuby":100,"AllRuby":120,"More":[1]}""");
        Assert.Equal((20, 100), (storage.Ruby, storage.PayedRuby));
    }
}
