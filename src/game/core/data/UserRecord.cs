/// What the player has done since the beginning, counted for the server.
public sealed class UserRecord
{
    public string? UserId;

    /// Where rubies came from.
    public int AcquireRuby_FreeAds, AcquireRuby_TinkerBellAds, AcquireRuby_LogInReward, AcquireRuby_DailyMission, AcquireRuby_Achievement,
        AcquireRuby_CashByNormal, AcquireRuby_ExternEvent, AcquireRuby_GameEvent, AcquireRuby_AdminPush, AcquireRuby_Coupon, AcquireRuby_DailyRaid,
        AcquireRuby_RankingRaid, AcquireRuby_ETC;

    /// What they went into. "AtMonster" counts the uses against bosses and "AtBoss" all others: the server knows them so.
    public int UseRuby_PushSkillAtMonster, UseRuby_AutoHuntSkillAtMonster, UseRuby_SkillResetSkillAtMonster, UseRuby_KillEnemySkillAtMonster,
        UseRuby_PushSkillAtBoss, UseRuby_AutoHuntSkillAtBoss, UseRuby_SkillResetSkillAtBoss, UseRuby_KillEnemySkillAtBoss, UseRuby_GoldCharge,
        UseRuby_GquipBox2, UseRuby_RandomAwaken, UseRuby_EnterRaid, UseRuby_InventoryExpand, UseRuby_VenusReturn, UseRuby_MultyVenus,
        UseRuby_UnEquip, UseRuby_ETC;

    /// Where gold came from.
    public int AcquireGold_Hunt, AcquireGold_GoldCharge, AcquireGold_Rest, AcquireGold_SellEquip;

    /// Where magic stones came from, by their grade.
    public int AcquireEquip1_Mimic, AcquireEquip1_BossGuardian, AcquireEquip1_GquipBox2, AcquireEquip1_Event;
    public int AcquireEquip2_Mimic, AcquireEquip2_BossGuardian, AcquireEquip2_GquipBox2, AcquireEquip2_Event;
    public int AcquireEquip3_Mimic, AcquireEquip3_BossGuardian, AcquireEquip3_GquipBox2, AcquireEquip3_Event;

    /// Rubies bought, by the size of the purchase.
    public int UseCash_Event, UseCash_AwakenGage, UseCash_Ruby100, UseCash_Ruby500, UseCash_Ruby1100, UseCash_Ruby3600, UseCash_Ruby6500,
        UseCash_Ruby14000;

    public int GetAwakenGage_byCash, GetAwakenGage_byAds, GetAwakenGage_Free;

    public int DestoryEnemy;

    /// Milliseconds.
    public int PlayTime;

    /// Counts no further than the number goes, about 25 days.
    public void AccPlayTime(int rhs) => PlayTime = (int)Math.Min((long)PlayTime + rhs, int.MaxValue);
}
