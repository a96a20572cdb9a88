using T.Cash;
using T.Guardian;
using T.Map.Stage;
using T.Relic;

namespace Dq;

public static partial class Updater
{
    const int BossArea = C.Map.BossAreaFlag + 1;

    /// The kind and place of a battle. During a special battle, the map's record still has the previous area.
    /// If IsSameArea is true, the area has not changed, and whether the reaper appears is not decided again.
    internal readonly record struct Battle(
        SpecialBattle Special, int Area = 1, int ReprintLevel = 0, int ReprintArea = 1, bool IsSameArea = false);

    /// Computes the enemy's HP and the time limit for a boss, without the reaper.
    static void CashMap사신적용안함(in Records records, in Battle battle, bool isActiveBuff_1, CashMap cash)
    {
        var common = DataBase.Common();
        var stage = records.Map.CurrentStage;
        var endOfTheme = Math.Min(stage - stage % 10 + 10, C.Map.MaxStage);
        (cash.적_최대_HP, cash.보스_클리어_시간) = battle.Special switch
        {
            SpecialBattle.Raid => (common.RaidBossHP, DataBase.Map.Raid.LimitTime),
            SpecialBattle.ServantRaid => (common.ServantRaidBossHP, DataBase.Map.Raid.ServantRaidLimitTime),
            SpecialBattle.Warp => (BossHp(records, EnemyHp(endOfTheme, BossArea), isActiveBuff_1), BossTimeLimit(records)),
            SpecialBattle.Reprint => (EnemyHp(EquivalentStage(battle), BossArea), C.Map.LimitTime),
            _ => (UsualEnemyHp(records, battle, EnemyHp(stage, records.Map.CurrentArea), isActiveBuff_1), BossTimeLimit(records)),
        };
    }

    /// Returns the stage whose boss has the same HP as the enemy of a past season.
    static int EquivalentStage(in Battle battle)
    {
        var stages = Ask.Map.IsBossArea(battle.ReprintArea) ? C.ReprintDungeon.BossHpStage : C.ReprintDungeon.MonsterHpStage;
        return stages[Math.Clamp(battle.ReprintLevel, 1, C.ReprintDungeon.MaxStage)];
    }

    static long EnemyHp(int stage, int area) =>
        Ask.Map.GetRegionDb(Ask.Map.GetStageDb(DataBase.Instance!.MapValue, stage), area).MaxEnemyHp;
    static float BossTimeLimit(in Records records) => C.Map.LimitTime + records.Relic(RelicType.BossClearTimeUp);

    static long UsualEnemyHp(in Records records, in Battle battle, long hp, bool isActiveBuff_1) =>
        Ask.Map.IsBossArea(battle.Area)
            ? BossHp(records, hp, isActiveBuff_1)
            : hp - hp * records.Relic(RelicType.DecreaseEnemyHP) / 100;

    static long BossHp(in Records records, long hp, bool isActiveBuff_1)
    {
        var percent = records.Relic(RelicType.DecreaseBossHP);
        if (isActiveBuff_1) percent += Ask.Buff.GetValue(T.Master.BuffKind.BossHPDecrease, records.Map.CurrentStage);
        var miho = DataBase.Instance!.GuardiansValue.GuardianInfo[(int)GuardianType.Miho];
        var soul = Ask.Guardian.GetSkillValue(GuardianSkillType.영혼_흡수, GuardianType.Miho, records.Guardians, miho);
        return hp - hp * percent / 100 - (soul > 0 ? (long)(soul * hp / 100) : 0);
    }

    /// Decides whether the reaper appears because the hero advances too fast. If it does, raises the enemy's HP.
    static void CashMap오직사신(in Records records, in Battle battle, CashMap cash, CashingAllGuardian guardians)
    {
        var damage = guardians.모든_가디언의_데미지_버프_스크롤_적용;
        var stage = records.Map.CurrentStage;
        var area = records.Map.CurrentArea;
        if (battle.Special != SpecialBattle.None || Ask.Map.IsBossArea(area)) cash.사신_적용 = false;
        else if (!battle.IsSameArea)
        {
            var extraTime = (float)records.Blessing(T.Master.BlessingKind.ReaperTimeDecrease);
            cash.사신_적용 = Ask.Map.IsDeathArea(stage, area, damage, cash.적_최대_HP, extraTime);
        }
        if (cash.사신_적용) cash.적_최대_HP *= Ask.Map.DeathHpMulty(area, damage, cash.적_최대_HP);
    }
}
