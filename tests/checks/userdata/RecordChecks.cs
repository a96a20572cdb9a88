using System.Text.Json;
using System.Text.Json.Nodes;
using T.Dq;
using Xunit;
using Json = Dq.Json;
using Kind = T.IDqData.Kind;
using Record = Records.Record;

namespace Checks;

/// Tests for all records of a player's save.
public class RecordChecks
{
    public static TheoryData<Kind> All => [.. FullSave.Kinds];

    static int Count(Record record) => FullSave.Properties(record).Count();

    /// Returns the keys that changes always contain, although they are not stored values.
    static string[] GetAdditionalKeys(Kind kind) =>
        kind switch { Kind.Ud_Storage => ["AllRuby"], Kind.Ud_Master => ["SkillsUsedTime"], _ => [] };

    static string[] Keys(JsonObject data) => [.. data.Select(pair => pair.Key)];

    static object?[] Values(Record record) => [.. FullSave.Properties(record).Select(property => property.GetValue(record))];

    /// Returns the names of the values that Assign copies from a full record.
    static string[] GetCopiedNames(Kind kind, AssignPolicy policy)
    {
        Record initial = FullSave.New(kind), copy = FullSave.New(kind);
        copy.Assign(initial, AssignPolicy.Full);
        copy.Assign(FullSave.Fill(FullSave.New(kind)), policy);
        var changed = FullSave.Properties(copy).Where(property => !Equals(property.GetValue(copy), property.GetValue(initial)));
        return [.. changed.Select(static property => property.Name)];
    }

    /// A value that belongs to neither side would never be copied.
    [Theory, MemberData(nameof(All))]
    public void Each_value_belongs_to_either_client_or_server(Kind kind)
    {
        var all = GetCopiedNames(kind, AssignPolicy.Full);
        Assert.Equal(Count(FullSave.New(kind)), all.Length);
        var ofBoth = GetCopiedNames(kind, AssignPolicy.OnlyClientSync).Concat(GetCopiedNames(kind, AssignPolicy.OnlyServerSync));
        Assert.Equal(all.Order(), ofBoth.Order());
        Assert.Empty(GetCopiedNames(kind, AssignPolicy.None).Concat(GetCopiedNames(kind, (AssignPolicy)4)));
    }

    /// Number of values of client and server in the first version. Values can be added, but none may be removed or change sides.
    [Theory]
    [InlineData(Kind.Ud_Achievement, 42, 127)]
    [InlineData(Kind.Ud_Guardian, 361, 400)]
    [InlineData(Kind.Ud_Master, 21, 20)]
    [InlineData(Kind.Ud_Map, 3, 3)]
    [InlineData(Kind.Ud_Relic, 1, 42)]
    [InlineData(Kind.Ud_Storage, 2, 186)]
    [InlineData(Kind.Ud_SkillStorage, 1, 110)]
    [InlineData(Kind.Ud_CostumeState, 41, 120)]
    [InlineData(Kind.Ud_Post, 1, 180)]
    [InlineData(Kind.Ud_Reprint, 1, 63)]
    [InlineData(Kind.Ud_Server, 119, 0)]
    [InlineData(Kind.Ud_Puzzle, 93, 0)]
    public void Records_keep_all_values_of_the_first_version(Kind kind, int ofClient, int ofServer)
    {
        Assert.InRange(GetCopiedNames(kind, AssignPolicy.OnlyClientSync).Length, ofClient, int.MaxValue);
        Assert.InRange(GetCopiedNames(kind, AssignPolicy.OnlyServerSync).Length, ofServer, int.MaxValue);
    }

    [Theory, MemberData(nameof(All))]
    public void The_JSON_of_a_record_equals_that_of_a_standard_serializer(Kind kind)
    {
        var options = new JsonSerializerOptions { IncludeFields = true };
        foreach (var record in new[] { FullSave.New(kind), FullSave.Fill(FullSave.New(kind)) })
        {
            var text = JsonNode.Parse(Json.ToJson(record))!.AsObject();
            var plain = JsonSerializer.SerializeToNode(record, record.GetType(), options)!.AsObject();
            Assert.Equal(Count(record) + GetAdditionalKeys(kind).Length, text.Count);
            Assert.True(JsonNode.DeepEquals(plain, text));
            Assert.Equal(FullSave.Properties(record).Select(property => property.Name), Keys(text).Except(GetAdditionalKeys(kind)));

            var back = T.DqData.GetInfo(record)!.MakeJsonDataByJson(Json.ToJson(record));
            Assert.Equal(Values(record), Values((Record)back));
        }
    }

    [Theory, MemberData(nameof(All))]
    public void GetChangeDatas_finds_exactly_the_changes_and_SetChangeDatas_applies_them(Kind kind)
    {
        Record record = FullSave.Fill(FullSave.New(kind)), older = FullSave.New(kind);
        Assert.Equal(Count(record) + GetAdditionalKeys(kind).Length, record.GetChangeDatas(older).Count);
        Assert.Equal(GetAdditionalKeys(kind), Keys(record.GetChangeDatas(record)));

        older.SetChangeDatas(record.GetChangeDatas(older));
        Assert.Equal(Values(record), Values(older));
        foreach (var property in FullSave.Properties(record))
        {
            var value = property.GetValue(older);
            property.SetValue(older, property.GetValue(FullSave.New(kind)));
            Assert.Equal([property.Name], Keys(older.GetChangeDatas(record)).Except(GetAdditionalKeys(kind)));
            property.SetValue(older, value);
        }
        older.SetChangeDatas(new JsonObject { ["AllRuby"] = 1, ["Level99"] = 1, ["SkillLevel1_8"] = 1 });
        Assert.Equal(Values(record), Values(older));
    }

    [Fact]
    public void Keys_match_exactly_or_else_the_first_that_differs_in_case()
    {
        var guardians = new T.Ud.Guardians();
        var changes = JsonNode.Parse("""{ "LEVEL1": 4, "Level1": 5, "LEVEL2": 4, "level2": 5, "isopen3": true, "Rank2": 9 }""");
        guardians.SetChangeDatas(changes!.AsObject());
        Assert.Equal((5, 4, true, 9), (guardians.Level1, guardians.Level2, guardians.IsOpen3, (int)guardians.Rank2));
    }

    [Theory]
    [InlineData("null"), InlineData("{}"), InlineData("\"x\""), InlineData("2147483648"), InlineData("1.5")]
    public void A_merge_stops_at_a_value_of_the_wrong_type(string value)
    {
        var guardians = new T.Ud.Guardians();
        var changes = JsonNode.Parse($$"""{ "Level3": 7, "Level2": {{value}}, "Level1": 7 }""")!.AsObject();
        Assert.Throws<JsonException>(() => guardians.SetChangeDatas(changes));
        Assert.Equal((7, 0, 0), (guardians.Level1, guardians.Level2, guardians.Level3));
        Assert.Throws<JsonException>(() => Json.ToObject<T.Ud.Guardians>(changes.ToJsonString()));
    }

    [Fact]
    public void JSON_keys_can_be_missing_unknown_or_in_any_order()
    {
        var map = Json.ToObject<T.Ud.Map>("""
            { "News": { "CurrentArea": [9] }, "currentstage": 120, "CurrentStage": 121, "UserId": null, "CurrentArea": 10000010 }
            """);
        Assert.Equal((121, 10_000_010, null, 0), (map.CurrentStage, map.CurrentArea, map.UserId, map.MimicAppearprobabilityIndex));
        Assert.Equal(["UserId", "CurrentArea", "CurrentStage"], Keys(map.GetChangeDatas(new T.Ud.Map())));
    }

    [Fact]
    public void Times_are_compared_by_ticks_and_NaN_always_differs()
    {
        T.Ud.Master hero = new(), older = new();
        hero.SkillTime1 = DateTime.SpecifyKind(hero.SkillTime1, DateTimeKind.Unspecified);
        Assert.Equal(["SkillsUsedTime"], Keys(hero.GetChangeDatas(older)));
        hero.RaidClearTime = older.RaidClearTime = float.NaN;
        Assert.Equal(["SkillsUsedTime", "RaidClearTime"], Keys(hero.GetChangeDatas(older)));
    }

    [Fact]
    public void Assign_refuses_a_record_of_another_kind()
    {
        var map = new T.Ud.Map();
        Assert.Throws<ArgumentException>(() => map.Assign(new T.Ud.Relics(), AssignPolicy.Full));
        Assert.Throws<ArgumentException>(() => map.GetChangeDatas(null!));
        Assert.Equal(Kind.Ud_Map, map.GetKind());
    }

    /// The first and last index of each kind of numbered value, their properties, and the result for an index out of range.
    [Theory]
    [InlineData(Kind.Ud_Storage, "Inventory", 0, "Inventory1", 99, "Inventory100", 10_000_000)]
    [InlineData(Kind.Ud_Storage, "SealedInventory", 0, "SealedInventory1", 49, "SealedInventory50", 10_000_000)]
    [InlineData(Kind.Ud_Storage, "OwnStoreItem", 0, "OwnStoreItem1", 29, "OwnStoreItem30", 0)]
    [InlineData(Kind.Ud_SkillStorage, "EquipSkillStone", 0, "EquipSkillStone1", 4, "EquipSkillStone5", 10_000_000)]
    [InlineData(Kind.Ud_Post, "MsgId", 0, "MsgId1", 59, "MsgId60", 20_000_000)]
    [InlineData(Kind.Ud_Relic, "Level", 1, "Level1", 42, "Level42", 0)]
    [InlineData(Kind.Ud_Reprint, "ReprintSeasonReward", 1, "ReprintSeasonReward1", 30, "ReprintSeasonReward30", 0)]
    [InlineData(Kind.Ud_Guardian, "MagicStoneId", 1, "MagicStoneId1", 40, "MagicStoneId40", 10_000_000)]
    [InlineData(Kind.Ud_Guardian, "HaveCostume_1", 1, "HaveCostume1_1", 40, "HaveCostume40_1", 1)]
    [InlineData(Kind.Ud_Guardian, "HaveCostume_2", 1, "HaveCostume1_2", 40, "HaveCostume40_2", 0)]
    [InlineData(Kind.Ud_Achievement, "ChallengeMissionCount", 1, "ChallengeMissionCount1", 48, "ChallengeMissionCount48", 0)]
    [InlineData(Kind.Ud_Master, "SkillLevel", 1, "SkillLevel1", 5, "SkillLevel5", 0)]
    [InlineData(Kind.Ud_Server, "GachaInfo", 1, "GachaInfo1", 12, "GachaInfo12", 0)]
    public void Numbered_values_can_be_accessed_by_index(Kind kind, string family, int first, string firstName, int last, string lastName,
        int outside)
    {
        var record = FullSave.Fill(FullSave.New(kind));
        object? Get(int index) => record.GetType().GetMethod($"Get{family}", [typeof(int)])!.Invoke(record, [index]);
        void Set(int index, int value) =>
            record.GetType().GetMethod($"Set{family}", [typeof(int), typeof(int)])!.Invoke(record, [index, value]);
        object? Value(string name) => record.GetType().GetProperty(name)!.GetValue(record);

        Assert.Equal((Value(firstName), Value(lastName)), (Get(first), Get(last)));
        var before = Values(record);
        foreach (var index in new[] { first - 1, last + 1, int.MinValue, int.MaxValue })
        {
            Assert.Equal(outside, Get(index));
            Set(index, 5);
        }
        Assert.Equal(before, Values(record));
        Set(last, 5);
        Assert.Equal(5, Value(lastName));
        Assert.Equal(1, before.Zip(Values(record)).Count(pair => !Equals(pair.First, pair.Second)));
    }

    [Fact]
    public void Some_getters_return_other_values_for_an_index_out_of_range()
    {
        var guardians = new T.Ud.Guardians();
        var hero = new T.Ud.Master();
        var mail = new T.Ud.Post();
        var costumes = new T.Ud.CostumeState();
        guardians.SkillLevel3_7 = 9;
        costumes.CostumeInfo5_2 = 8;
        Assert.Equal(
            (9, 0, 0, 0, 0),
            (guardians.GetSkillLevel(3, 6), guardians.GetSkillLevel(3, 7), guardians.GetSkillLevel(3, -1), guardians.GetSkillLevel(41, 0),
                guardians.GetSkillLevel(0, 0)));
        Assert.Equal((8, 0, 0), (costumes.GetCostumeInfo(5, 1), costumes.GetCostumeInfo(5, 3), costumes.GetCostumeInfo(41, 1)));
        Assert.Equal(T.Guardian.Grade.Normal, guardians.GetRank(41));
        Assert.Equal(
            (C.Time.BeginTime, C.Time.EndTime),
            (hero.GetSkillTime(T.Master.SkillKind.TapDamageUp), hero.GetSkillTime(T.Master.SkillKind.End)));
        Assert.Equal((C.Time.BeginTime, DateTime.MaxValue), (mail.GetMsgTakeTime(59), mail.GetMsgTakeTime(60)));
    }
}
