using T.Map.Enemy;
using T.Map.Stage;
using T.Master;
using T.Storage;

namespace S;

// Damage to the enemy, and the rewards for beating it.
// core/state/Touch.cs reports a touch, GameManager.Taps.cs turns it into a tap, and S.Master.cs into a hit. The guardians' hits come from
// S.Guardian.Damage.cs. Here all of them reduce the enemy's health, and Enemy.cs, EnemyStatus.cs and EffectMaker.cs show the result.
partial class Map
{
    /// Enemies before the boss for which a warp pays gold, in each skipped stage.
    const int NormalEnemiesPerStage = 9;

    /// In percent.
    static int GoldBuff => Dq.Ask.Buff.IsBuffActive(UserData.ServerValue, BuffKind.GoldDropUp)
        ? Dq.Ask.Buff.GetValue(BuffKind.GoldDropUp, UserData.MapValue.CurrentStage)
        : 0;

    void TakeDamage(E.EnemyDamagedEvent e)
    {
        if (e.EventType != E.EnemyDamagedEvent.Type.Request) return;
        if (Api.Query.CanEnemyDamege && e.IsReallyDamaged)
        {
            // In a servant raid, only the servants do damage.
            if (IsServantRaidMode && e.EnemyDamageKind != E.EnemyDamageKind.ServantRaid) return;
            EnemyDamagedResponse(e.Damage);
            PostResponse(e);
            if (e.EnemyDamageKind is E.EnemyDamageKind.Tap or E.EnemyDamageKind.ServantRaid)
                Api.Events.AddEvent(E.TapDamageCount.GetFromPool());
        }
        // Skill stones show their effect even if the enemy cannot be hit.
        else if (!IsServantRaidMode && e.EnemyDamageKind is E.EnemyDamageKind.SkillStoneOne or E.EnemyDamageKind.SkillStoneCountinuous)
            PostResponse(e);
    }

    static void PostResponse(E.EnemyDamagedEvent e) =>
        Api.Events.AddEvent(E.EnemyDamagedEvent.GetFromPool(
            e.Damage, e.EnemyDamageKind, e.ScTouch, e.IsCritical, E.EnemyDamagedEvent.Type.Response));

    void EnemyDamagedResponse(long damage)
    {
        var enemy = Enemy!;
        enemy.Hp = Math.Max(0, enemy.Hp - damage);
        if (enemy.IsDead) Kill(enemy);
        Api.Events.AddEvent(E.UpdateEnemyStatus.GetFromPool(enemy.Hp, enemy.IsDead));
    }

    void Kill(Enemy enemy)
    {
        var type = enemy.Db!.eType;
        Api.Events.AddEvent(E.EnemyDead.GetFromPool(Ud!.CurrentArea, type, enemy.Object.WorldPosition));
        if (IsRaidMode) Api.Events.AddEvent(E.RaidAcceptRequest.GetFromPool(E.RaidAcceptRequest.RequestKind.ClearRaid));
        else if (IsServantRaidMode) Api.Events.AddEvent(E.RaidAcceptRequest.GetFromPool(E.RaidAcceptRequest.RequestKind.ClearServantRaid));
        else if (IsWarpMode)
        {
            AddGold(WarpGold());
            StageClear_v2(T.Dq.StageChangeType.Warp, T.Dq.RebirthType.Normal);
        }
        else if (IsReprintBossRegion)
            Api.Events.AddEvent(E.ReprintAcceptRequest.GetFromPool(E.ReprintAcceptRequest.RequestKind.ClearReprint));
        else if (IsReprintMode) Start(MoveArea(MoveAreaKind.NextAreaReprint));
        else HandleNormalKill(type);
    }

    void HandleNormalKill(EnemyType type)
    {
        AddGold(KillGold(type));
        if (type == EnemyType.Mimic) Api.Events.AddEvent(E.AddInventoryItem.GetFromPool(AddInventoryItemKind.GetMagicStoneByMimic));
        if (type == EnemyType.Death)
        {
            Api.Disk.SetInt(C.R.Map.Enemy.DeathWait, 0);
            Api.Disk.SetInt(C.R.Map.Enemy.DeathKillCount, Api.Disk.GetInt(C.R.Map.Enemy.DeathKillCount, 0) + 1);
        }
        if (IsBossRegion) StageClear_v2(T.Dq.StageChangeType.StageClear, T.Dq.RebirthType.Normal);
        else Start(MoveArea(MoveAreaKind.NextArea));
    }

    static void AddGold(long gold) => Api.Query.Storage.GetGameData()?.ChangeGold(gold, ChangeGoldKind.DestoryEnemy);

    long KillGold(EnemyType type)
    {
        double percent = GoldBuff;
        if (type == EnemyType.Mimic) percent += Dq.Ask.Blessing.GetValue(UserData.MasterValue, BlessingKind.MimicGoldUp);
        percent += (MultipleGold(type) - 1) * 100;
        var gold = Stage!.DropGold(Ud!);
        return gold + Bonus(gold, percent);
    }

    static float MultipleGold(EnemyType type) => type switch
    {
        EnemyType.MBossHigh or EnemyType.MBoss or EnemyType.GBoss or EnemyType.AGBoss or EnemyType.Senagel => G.MultipleBossGold,
        EnemyType.Mimic => G.MultipleMimicGold,
        _ => G.MultipleMonsterGold,
    };

    /// Returns this percentage of the gold, but at least 1 unless the percentage is 0.
    internal static long Bonus(long gold, double percent) => percent > 0 ? (long)Math.Max(1, gold * percent * .01) : 0;

    /// Returns the gold of all stages up to the next land.
    long WarpGold()
    {
        var enemies = NormalEnemiesPerStage - (int)Api.Query.Relic.GetRelicValue(T.Relic.RelicType.DecreaseStage);
        long sum = 0;
        for (int stage = Ud!.CurrentStage, end = stage - stage % 10 + 10; stage < end; stage++)
        {
            var row = Dq.Ask.Map.GetStageDb(DataBase.Instance!.MapValue, stage);
            sum += (long)(enemies * (Stage.DropGold(row, isBoss: false) * G.MultipleMonsterGold));
            sum += (long)(Stage.DropGold(row, isBoss: true) * G.MultipleBossGold);
        }
        return sum + Bonus(sum, GoldBuff);
    }
}
