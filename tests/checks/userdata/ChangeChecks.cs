/*
 * Checks which changes a record reports when GetDifferenceMemberNames compares it with an older
 * copy. The test class is itself the listener: its constructor registers it in the static
 * Record.Listener, each callback turns a report into text in _reported, and the tests compare that
 * list with the expected names. xUnit makes a new instance for each case, so the list starts
 * empty, and Dispose unregisters the listener afterwards.
 */
using Records;
using T.Achievement;
using T.Guardian;
using T.Relic;
using T.Storage;
using T.Ud;
using Xunit;
using Record = Records.Record;

namespace Checks;

/// The changes that records report when they are compared with an older copy.
public sealed class ChangeChecks : IChangeListener, IDisposable
{
    readonly List<string> _reported = [];

    public ChangeChecks() => Record.Listener = this;
    public void Dispose() => Record.Listener = null;

    void IChangeListener.Storage(UpdateStorageKind kind) => _reported.Add($"{kind}");
    void IChangeListener.Stage() => _reported.Add("stage");
    void IChangeListener.Mission(MissionType type) => _reported.Add($"mission {(int)type}");
    void IChangeListener.Achievement(AchievementType type) => _reported.Add($"achievement {(int)type}");
    void IChangeListener.Cash(T.Cash.Type type) => _reported.Add($"{type}");
    /// <summary>
    /// The guardian is written as its number, so the expected texts read "Guardian_LevelUp 7" and
    /// don't depend on the names of the enum.
    /// </summary>
    void IChangeListener.Cash(T.Cash.Type type, GuardianType guardian) => _reported.Add($"{type} {(int)guardian}");
    void IChangeListener.Cash(T.Cash.Type type, RelicType relic) => _reported.Add($"{type} {(int)relic}");

    /// <summary>
    /// Each row sets a few values that differ from a new record and names the reports in the order
    /// they must arrive, which needn't be that of the initializer. Some changes are merged:
    /// OwnStoreItem5 and OwnStoreItem10 give one ChangeRubyItemStack, but SkillLevel2 and
    /// SkillLevel4 give two Master_SkillLevelUp. Some hide others: with RebirthLevel4 or
    /// BossKillCount4 changed, Level4 = 9 adds no Guardian_LevelUp.
    /// </summary>
    public static TheoryData<string, Record> ChangedRecords => new()
    {
        { "ChangeRuby, ChangeVenus, ChangeRubyItemStack", new Storage { PayedRuby = 1, Venus = 1, OwnStoreItem5 = 1, OwnStoreItem10 = 1 } },
        { "ChangeGold, ChangeGoldStorageLevel, ChangeRuby", new Storage { Ruby = 1, Gold = 1, GoldStorageLevel = 2 } },
        { "", new Storage { UserId = "a", CurrentInventorySize = 35, Fruit = 1, Inventory1 = 1 } },
        { "stage", new Map { CurrentArea = 2, CurrentStage = 2, GuardianBoss = (GuardianType)1 } },
        { "", new Map { UserId = "a" } },
        { "Relic_Update 3, Relic_Update 17", new Relics { Level17 = 1, Level3 = 100_000 } },
        { "Master_LevelUp, Master_GuardianCrewInfo, Master_SkillLevelUp, Master_SkillLevelUp",
            new Master { Level = 2, GuardianCrew1 = (GuardianType)1, GuardianCrew3 = (GuardianType)2, SkillLevel2 = 1, SkillLevel4 = 1 } },
        { "", new Master { RaidDamage = 1, BlessingLevel1 = 1, HaveCostume1 = 11 } },
        { "mission 3, achievement 2", new Achievements
        {
            AchievementStep2 = 1, MissionComplete3 = true, MissionCount7 = 1, MissionCount6 = 10_000, ChallengeMissionCount1 = 1,
        } },
        { "Guardian_StatusUpdate 4", new Guardians { RebirthLevel4 = 1, Level4 = 9, SkillLevel4_1 = 2 } },
        { "Guardian_Promotion 4", new Guardians { BossKillCount4 = 1, Level4 = 9 } },
        { "Guardian_RankUp 2, Guardian_LevelUp 7, Guardian_LevelUp 7, Guardian_LevelUp 7, Guardian_Open 7",
            new Guardians { IsOpen7 = true, Level7 = 2, SkillLevel7_2 = 1, SkillLevel7_5 = 1, Rank2 = Grade.Gold } },
        { "Guardian_ChangeEquip 1, Guardian_ChangeSealed 1, Guardian_ChangeEquipCostume 1, Guardian_ChangeHaveCostumes 1",
            new Guardians { HaveCostume1_1 = 11, EquipCostume1 = 1, SubStoryRead1 = 1, MagicStoneId1 = 1 } },
        { "", new Guardians { HaveCostume5_2 = 1, TranscendenceGrade5 = 1 } },
    };

    [Theory, MemberData(nameof(ChangedRecords))]
    public void Records_report_their_differences_from_a_new_record(string expected, Record record)
    {
        // The older copy is an unfilled record of the same kind, so values left out of a row are
        // equal on both sides.
        record.GetDifferenceMemberNames(FullSave.New(record.GetKind()));
        Assert.Equal(expected, string.Join(", ", _reported));
    }

    [Fact]
    public void A_later_rebirth_is_reported_as_another_change_than_the_first()
    {
        // Guardian 1 goes from rebirth 2 to 3 and reports Guardian_ChangeRebirthLevel. Guardian 2
        // gains only experience, 5 to 9, and reports Guardian_StatusUpdate, as the step from no
        // rebirth to the first does in the rows above.
        var before = new Guardians { RebirthLevel1 = 2, RebirthLevel2 = 1, RebirthExp2 = 5 };
        new Guardians { RebirthLevel1 = 3, RebirthLevel2 = 1, RebirthExp2 = 9 }.GetDifferenceMemberNames(before);
        Assert.Equal(["Guardian_ChangeRebirthLevel 1", "Guardian_StatusUpdate 2"], _reported);
    }
}
