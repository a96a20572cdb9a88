/*
 * Checks how the map moves between areas, bosses and raids, what gold enemies drop and when the
 * reaper may appear. The first two tests call pure calculations of the map with numbers. The
 * others play on a battle field: Kill defeats the current enemy, Settle lets the following move
 * finish, and leaving out Settle creates the overlaps that the raid tests need.
 */
using T.Map.Enemy;
using T.Map.Stage;
using Xunit;
using Raid = E.RaidAcceptRequest.RequestKind;

namespace Checks;

public class MapChecks : BattleTest
{
    /// <summary>
    /// A boss area is the normal area plus 10,000,000. Area 9 therefore leads to 10,000,010, or to
    /// plain 10 if the boss is skipped, and giving up turns 10,000,010 into 10. A game start strips
    /// the boss part and takes the larger of area and start: 12 against 3 gives 12, 1 against 3
    /// gives 3.
    /// </summary>
    [Theory]
    [InlineData(MoveAreaKind.GameStart, 10_000_012, 3, false, 12)]
    [InlineData(MoveAreaKind.GameStart, 1, 3, false, 3)]
    [InlineData(MoveAreaKind.StageClearOrRebirth, 10_000_010, 3, false, 3)]
    [InlineData(MoveAreaKind.NextArea, 8, 1, false, 9)]
    [InlineData(MoveAreaKind.NextArea, 9, 1, false, 10_000_010)]
    [InlineData(MoveAreaKind.NextArea, 9, 1, true, 10)]
    [InlineData(MoveAreaKind.NextArea, 10, 1, false, 11)]
    [InlineData(MoveAreaKind.NextArea, 9_998_999, 1, false, 9_899_000)]
    [InlineData(MoveAreaKind.ForceChallengeBoss, 12, 1, false, 10_000_012)]
    [InlineData(MoveAreaKind.GiveUpBossClear, 10_000_010, 1, false, 10)]
    [InlineData(MoveAreaKind.EndRaid, 7, 1, false, 7)]
    public void NextArea_returns_the_area_for_each_kind_of_move(MoveAreaKind kind, int area, int start, bool skipsBoss, int next) =>
        Assert.Equal(next, S.Map.NextArea(kind, area, start, skipsBoss));

    /// <summary>
    /// The bonus is rounded down but not below 1: 1% of 199 is 1.99 and gives 1, and .5% of 1 also
    /// gives 1. Zero percent gives no bonus.
    /// </summary>
    [Theory]
    [InlineData(1, .5, 1), InlineData(1, 0, 0), InlineData(250, 10, 25), InlineData(199, 1, 1)]
    public void A_gold_bonus_is_at_least_one_coin(long gold, double percent, long bonus) => Assert.Equal(bonus, S.Map.Bonus(gold, percent));

    [Fact]
    public void The_boss_comes_after_nine_enemies_that_drop_gold()
    {
        Settle();
        var gold = StorageRecord.Gold;
        for (var area = 1; area <= 9; area++)
        {
            // Some of the enemies are mimics.
            Assert.True(MapRecord.CurrentArea == area && Map.Enemy!.Db!.eType is EnemyType.Monster or EnemyType.Mimic);
            // Every kill must add gold, so the amount is remembered again after each one.
            Kill();
            Assert.True(Map.IsEnemyDead && StorageRecord.Gold > gold);
            gold = StorageRecord.Gold;
            Settle();
        }
        Assert.Equal((10_000_010, EnemyType.GBoss), (MapRecord.CurrentArea, Map.Enemy!.Db!.eType));
        // After giving up, the player continues with normal enemies, and can challenge the boss again.
        Post(E.ForceAreaMoveRequest.GetFromPool(E.ForceAreaMoveRequest.RequestKind.GiveUpBossClear, false));
        Settle();
        // Area 10 is now a normal area with a normal enemy, and CanChallenge shows that the boss
        // is still open.
        Assert.Equal((10, EnemyType.Monster, true), (MapRecord.CurrentArea, Map.Enemy.Db.eType, Map.CanChallenge));
        Post(E.ForceAreaMoveRequest.GetFromPool(E.ForceAreaMoveRequest.RequestKind.ChallengeBoss, false));
        Settle();
        Assert.Equal((10_000_010, EnemyType.GBoss, false), (MapRecord.CurrentArea, Map.Enemy.Db.eType, Map.IsStageOrAreaMoving));
    }

    [Fact]
    public void A_blessing_increases_the_gold_of_mimics()
    {
        // With 0 every chance succeeds, so mimics appear reliably and both kills are rolled alike.
        // The first kill below is not measured, because that enemy may have been chosen before the
        // source was replaced.
        Dq.RandomNumbers.Source = new FixedRandom(0);
        Settle();
        Kill();
        List<long> gold = [];
        foreach (var level in (int[])[0, 10])
        {
            Settle();
            Assert.Equal(EnemyType.Mimic, Map.Enemy!.Db!.eType);
            UserData.MasterValue.SetBlessingLevel((int)T.Master.BlessingKind.MimicGoldUp, level);
            var before = StorageRecord.Gold;
            Kill();
            gold.Add(StorageRecord.Gold - before);
        }
        // The gold without the blessing is the base, and the blessing adds its percentage of that
        // base.
        Assert.Equal(
            gold[0] + S.Map.Bonus(gold[0], Dq.Ask.Blessing.GetValue(UserData.MasterValue, T.Master.BlessingKind.MimicGoldUp)), gold[1]);
        // Without this, a blessing worth nothing would pass the check above.
        Assert.True(gold[1] > gold[0]);
        // The source is shared with other tests, so it gets its usual randomness back.
        Dq.RandomNumbers.Source = Random.Shared;
    }

    /// The victory and the timeout may happen in the same frame. The second end must be refused, because it would never finish.
    [Theory]
    [InlineData(Raid.AcceptRaid, Raid.EndRaid, EnemyType.SeasonChampion)]
    [InlineData(Raid.AcceptServantRaid, Raid.EndServantRaid, EnemyType.ServantChampion)]
    public void A_raid_that_ends_twice_returns_to_the_stage(Raid accept, Raid timeOut, EnemyType champion)
    {
        Settle();
        var gold = StorageRecord.Gold;
        Post(E.RaidAcceptRequest.GetFromPool(accept));
        Settle(6);
        Assert.Equal(champion, Map.Enemy!.Db!.eType);
        Kill();
        // Posted without Settle after the kill, so that the timeout meets an end that is already
        // under way.
        Post(E.RaidAcceptRequest.GetFromPool(timeOut));
        Settle(4);
        Assert.Equal((false, false, false), (S.Map.IsRaidMode, S.Map.IsServantRaidMode, Map.IsStageOrAreaMoving));
        // The player is back in the first area with the same gold, so the champion's defeat has
        // paid none.
        Assert.Equal(
            (EnemyType.Monster, 1, 500, gold),
            (Map.Enemy.Db.eType, MapRecord.CurrentArea, MapRecord.CurrentStage, StorageRecord.Gold));
        // The new enemy starts with full health, so nothing from the raid has hit it.
        Assert.Equal(Map.Enemy.MaxEnemyHp, Map.Enemy.Hp);
    }

    [Fact]
    public void A_raid_can_start_while_the_next_enemy_arrives()
    {
        Settle();
        Kill();
        // There is no Settle after the kill, so the move to area 2 is still pending. The raid must
        // replace it, which is why that move may not appear in Areas.
        Post(E.RaidAcceptRequest.GetFromPool(Raid.AcceptRaid));
        Settle(6);
        Assert.Equal(EnemyType.SeasonChampion, Map.Enemy!.Db!.eType);
        Assert.DoesNotContain((MoveAreaKind.NextArea, 2), Areas);
        // A second raid is refused, and does not change the mode.
        Post(E.RaidAcceptRequest.GetFromPool(Raid.AcceptServantRaid));
        Assert.Equal((true, false), (S.Map.IsRaidMode, S.Map.IsServantRaidMode));
    }

    /// Repeated upgrades must not count as new areas.
    [Fact]
    public void The_reaper_can_only_appear_in_a_new_area()
    {
        Settle();
        MapRecord.CurrentArea = 12;
        UserData.GuardiansValue.SetIsOpen(1, true);
        UserData.GuardiansValue.SetLevel(1, 1);
        UserData.GuardiansValue.SetMagicStoneId(1, Api.Id.ToId(T.Storage.Equip.전설마석, 900, false, 0));
        MapRecord.CurrentStage = 1;
        // Both loops send the same number of updates and leave CurrentArea at 12, so only the kind
        // of update differs. Level-ups must never bring the reaper, while area updates must have
        // brought it by the end.
        for (var i = 0; i < 100; i++) Api.Cash.Update(T.Cash.Type.Guardian_LevelUp);
        Assert.False(Api.Cash.Map.사신_적용);
        for (var i = 0; i < 100; i++) Api.Cash.Update(T.Cash.Type.Map_UpdateArea);
        Assert.True(Api.Cash.Map.사신_적용);
    }
}
