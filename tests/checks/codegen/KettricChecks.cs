/*
 * Exercises generated record classes, their database row and the helpers for their enumerations.
 * Sample builds a record with values in the first and last guardian, and the tests send it through
 * JSON, Clone, DeepCopy and the storage row. Records are mostly compared by their JSON text, which
 * Text returns. The other tests feed in bad JSON, indices out of range and unknown names.
 */
using System.Reflection;
using System.Text.Json;
using KZ.Kettric.K;
using KZ.Kettric.T;
using Xunit;
using Helper = KZ.Kettric.Enum;

namespace Checks;

/// Tests the generated code with a module that uses most options.
public class KettricChecks
{
    /// <summary>
    /// The two guardians are numbers 1 and 46, the ends of the valid range, and skill 6 is the last
    /// index of its array. Mistakes at the bounds therefore show up in the tests that use this
    /// record.
    /// </summary>
    static Guardians Sample()
    {
        var record = new Guardians();
        record.SetUserId("somebody");
        record.GetGuardian(KZ.Kettric.K.Guardian.시그룬).SetRank((int)Grade.Gold);
        record.GetGuardian(KZ.Kettric.K.Guardian.할당_11).SetSkillLevel(6, 9);
        record.GetGuardian(KZ.Kettric.K.Guardian.할당_11).SetIsOpen(true);
        return record;
    }

    static string Text(Guardians record) => record.ToJson();

    [Fact]
    public void JSON_and_copies_keep_the_values_of_a_record()
    {
        var record = Sample();
        var text = Text(record);
        Assert.Equal(text, Text(new Guardians().FromJson(text)));
        var clone = record.Clone();
        Assert.Equal(text, Text(clone));
        // Changing a nested guardian of the clone must not alter the source, which a shallow copy
        // would do.
        clone.GetGuardian(KZ.Kettric.K.Guardian.시그룬).SetRank(1);
        Assert.Equal(text, Text(record));
        clone.DeepCopy(record);
        Assert.Equal(text, Text(clone));
        // Equal text alone would also hold if DeepCopy shared the guardians, so their identity is
        // checked as well.
        Assert.NotSame(record.GetGuardian(KZ.Kettric.K.Guardian.시그룬), clone.GetGuardian(KZ.Kettric.K.Guardian.시그룬));
        Assert.StartsWith(
            """{"BossKillCount":0,"EquipCostume1":0,"HaveCostume1":0,"HaveCostume2":0,"IsOpen":false,"MagicStoneId":0,"Rank":3,""",
            record.GetGuardian(KZ.Kettric.K.Guardian.시그룬).ToJson());
    }

    /// <summary>
    /// A number with a zero fraction counts as an integer. A string or null leaves the rank at 7,
    /// the value set before reading, rather than resetting it to 0.
    /// </summary>
    [Theory]
    [InlineData("3", 3)]
    [InlineData("3.0", 3)]
    [InlineData("\"3\"", 7)]
    [InlineData("null", 7)]
    public void Values_of_the_wrong_type_in_JSON_are_ignored(string value, int rank)
    {
        var guardian = new KZ.Kettric.T.Guardian();
        guardian.SetRank(7);
        // Starts from complete JSON and swaps a single value, because an object with missing keys
        // is rejected as a whole.
        guardian.FromJson(new KZ.Kettric.T.Guardian().ToJson().Replace("\"Rank\":0", $"\"Rank\":{value}"));
        Assert.Equal(rank, guardian.Rank);
    }

    [Fact]
    public void Invalid_JSON_throws_and_long_arrays_are_cut()
    {
        var guardian = new KZ.Kettric.T.Guardian();
        Assert.ThrowsAny<JsonException>(() => guardian.FromJson("[]"));
        Assert.ThrowsAny<JsonException>(() => guardian.FromJson("{}"));
        // The elements of GuardianArray are strings that contain JSON, not nested objects, so the
        // text of a guardian is serialized a second time to quote it.
        var one = JsonSerializer.Serialize(Sample().GetGuardian(KZ.Kettric.K.Guardian.시그룬).ToJson());
        // 50 elements are more than the 46 guardians of a record. The surplus is dropped, and
        // guardian 46 still gets its rank of 3.
        var many = string.Join(',', Enumerable.Repeat(one, 50));
        var record = new Guardians().FromJson($$"""{"GuardianArray":[{{many}}],"UserId":null}""");
        Assert.Equal(
            (3, 3, null),
            (record.GetGuardian(KZ.Kettric.K.Guardian.시그룬).Rank, record.GetGuardian(KZ.Kettric.K.Guardian.할당_11).Rank, record.UserId));
    }

    [Fact]
    public void Indices_outside_an_array_are_ignored()
    {
        var record = Sample();
        // None and End lie just outside the valid range at either side. Setting there does
        // nothing, and getting returns null.
        foreach (var outside in (KZ.Kettric.K.Guardian[])[KZ.Kettric.K.Guardian.None, KZ.Kettric.K.Guardian.End])
        {
            record.SetGuardian(outside, new());
            Assert.Null(record.GetGuardian(outside));
        }
        var guardian = record.GetGuardian(KZ.Kettric.K.Guardian.시그룬);
        // Skill levels have the indices 0 to 6. Writing to -1 is ignored, and reading -1 or 7
        // returns 0.
        guardian.SetSkillLevel(-1, 5);
        Assert.Equal((0, 0), (guardian.GetSkillLevel(-1), guardian.GetSkillLevel(7)));
    }

    [Fact]
    public void A_database_row_has_a_column_for_each_value()
    {
        var properties = typeof(KZ.Kettric.Storage.Guardians).GetProperties(BindingFlags.Public | BindingFlags.Instance);
        var columns = Array.ConvertAll(properties, static column => column.Name);
        // Each of the 46 guardians has 18 columns, 11 single values and 7 skill levels, and the
        // record adds UserId: 46 * 18 + 1 = 829.
        Assert.Equal(829, columns.Length);
        Assert.Equal("BossKillCount_1", columns[0]);
        // Column names end in the guardian number, which starts at 1, followed for arrays by an
        // index that starts at 0. The columns of one guardian are in alphabetical order of their
        // members.
        Assert.Equal(["RebirthLevel_1", "SkillLevelArray_1_0"], columns[8..10]);
        Assert.Equal(["SkillLevelArray_1_6", "SubStoryRead_1"], columns[15..17]);
        Assert.Equal(["TranscendenceGrade_46", "UserId"], columns[^2..]);

        var record = Sample();
        var row = new KZ.Kettric.Storage.Guardians { UserId = "else" };
        // FromInstance fills the row it is called on and returns it. The row keeps its own UserId,
        // "else", although the record has "somebody".
        Assert.Same(row, row.FromInstance(record));
        Assert.Equal((3, 9, true, "else"), (row.Rank_1, row.SkillLevelArray_46_6, row.IsOpen_46, row.UserId));
        var other = new Guardians();
        var same = other.GetGuardian(KZ.Kettric.K.Guardian.시그룬);
        // ToInstance does pass on the UserId of the row, and it writes into the existing guardians
        // instead of replacing them, so references held by callers remain valid.
        row.ToInstance(other);
        Assert.Equal(Text(record).Replace("somebody", "else"), Text(other));
        Assert.Same(same, other.GetGuardian(KZ.Kettric.K.Guardian.시그룬));
    }

    [Fact]
    public void Helper_classes_convert_the_values_of_enumerations()
    {
        // Begin is the first valid value and End is one past the last: guardians run from 1 to 46.
        Assert.Equal((1, 5), (Helper.Grade.Begin, Helper.Grade.End));
        Assert.Equal((1, 47), (Helper.Guardian.Begin, Helper.Guardian.End));
        Assert.Equal((1, 20), (Helper.Skill.Begin, Helper.Skill.End));
        Assert.Equal((0, 4), (Helper.SpecialCostumeType.Begin, Helper.SpecialCostumeType.End));
        // Parse is case-sensitive and doesn't throw on unknown names: "gold" gives None. For
        // SpecialCostumeType the fallback is RaidGrade1, which is itself a valid value, so callers
        // can't tell it from a real match.
        Assert.Equal(
            (Grade.Gold, Grade.None, SpecialCostumeType.RaidGrade1),
            (Helper.Grade.Parse("Gold"), Helper.Grade.Parse("gold"), Helper.SpecialCostumeType.Parse("Gold")));
        // None lies below Begin for grades and End is exclusive, so neither is valid.
        Assert.Equal((false, true), (Helper.IsValid(Grade.None), Helper.IsValid(Grade.Normal)));
        Assert.Equal((true, false), (Helper.IsValid(SpecialCostumeType.RaidGrade1), Helper.IsValid(Skill.End)));
        Assert.Equal((47, 20), ((int)KZ.Kettric.K.Guardian.End, (int)Skill.End));
    }
}
