/*
 * Sorts changes of the inventory, gold and rubies into the counters of gUserRecord. An event
 * enters through one of the first two Count overloads, and the type of its reason selects the next
 * one. Rubies spent on a shop item end in the last overload, which also needs to know whether the
 * player is in a boss region. CountSpent leads there directly for purchases whose event lacks the
 * reason. A reason, item or stone without a case changes no counter.
 */
using T.Storage;

// The player's statistics: where gold, rubies and stones came from, and what they were spent on.
public partial class UserDataRecords
{
    static void Count(E.UpdateInventory e)
    {
        // Other changes of the inventory, such as a removal, are not acquisitions.
        if (e.Kind != ChangeInventoryKind.AddItem) return;
        var counts = gUserRecord;
        // The statistics have one counter for boxes of grade 2 and 3.
        var source = e.AddKind == AddInventoryItemKind.GetMagicStoneByEquipBox_Grade3
            ? AddInventoryItemKind.GetMagicStoneByEquipBox_Grade2
            : e.AddKind;
        // The source and the type of the stone select the counter together. Equip1, Equip2 and
        // Equip3 in the names stand for 일반마석, 고급마석 and 전설마석. Each event counts as one stone.
        switch (source, Api.Id.EquipIdToEquipType(e.ChangedItemId))
        {
            case (AddInventoryItemKind.GetMagicStoneByMimic, Equip.일반마석): counts.AccAcquireEquip1_Mimic(1); break;
            case (AddInventoryItemKind.GetMagicStoneByMimic, Equip.고급마석): counts.AccAcquireEquip2_Mimic(1); break;
            case (AddInventoryItemKind.GetMagicStoneByMimic, Equip.전설마석): counts.AccAcquireEquip3_Mimic(1); break;
            case (AddInventoryItemKind.GetMagicStoneByBoss, Equip.일반마석): counts.AccAcquireEquip1_BossGuardian(1); break;
            case (AddInventoryItemKind.GetMagicStoneByBoss, Equip.고급마석): counts.AccAcquireEquip2_BossGuardian(1); break;
            case (AddInventoryItemKind.GetMagicStoneByBoss, Equip.전설마석): counts.AccAcquireEquip3_BossGuardian(1); break;
            case (AddInventoryItemKind.GetMagicStoneByEquipBox_Grade2, Equip.일반마석): counts.AccAcquireEquip1_GquipBox2(1); break;
            case (AddInventoryItemKind.GetMagicStoneByEquipBox_Grade2, Equip.고급마석): counts.AccAcquireEquip2_GquipBox2(1); break;
            case (AddInventoryItemKind.GetMagicStoneByEquipBox_Grade2, Equip.전설마석): counts.AccAcquireEquip3_GquipBox2(1); break;
            // Stones from a coupon are counted as those of an event, in all three types despite
            // the name of the source.
            case (AddInventoryItemKind.GetLegendMagicStoneByCoupon, Equip.일반마석): counts.AccAcquireEquip1_Event(1); break;
            case (AddInventoryItemKind.GetLegendMagicStoneByCoupon, Equip.고급마석): counts.AccAcquireEquip2_Event(1); break;
            case (AddInventoryItemKind.GetLegendMagicStoneByCoupon, Equip.전설마석): counts.AccAcquireEquip3_Event(1); break;
        }
    }

    static void Count(E.UpdateStorageStatus e)
    {
        var amount = (int)e.ChangedAmount;
        // Counters take amounts without a sign, so -300 becomes 300, and only the reason tells
        // gains from spending. int.MinValue is left as it is, because its positive value does not
        // fit into an int.
        if (amount is < 0 and > int.MinValue) amount = -amount;
        // ChangeKind is a plain value whose meaning depends on Kind. The cast gives it the right
        // enum and thereby selects the overload, so the two must not be mixed up.
        if (e.Kind == UpdateStorageKind.ChangeGold) Count((ChangeGoldKind)e.ChangeKind, amount);
        else if (e.Kind == UpdateStorageKind.ChangeRuby) Count((ChangeRubyKind)e.ChangeKind, e.StoreItemType, amount);
    }

    static void Count(ChangeGoldKind reason, int amount)
    {
        var counts = gUserRecord;
        switch (reason)
        {
            case ChangeGoldKind.BuyGold:
                counts.AccAcquireGold_GoldCharge(amount);
                counts.AccUseRuby_GoldCharge(amount);
                break;
            case ChangeGoldKind.DestoryEnemy: counts.AccAcquireGold_Hunt(amount); break;
            case ChangeGoldKind.TimeReward: counts.AccAcquireGold_Rest(amount); break;
            case ChangeGoldKind.SellItem: counts.AccAcquireGold_SellEquip(amount); break;
        }
    }

    static void Count(ChangeRubyKind reason, StoreItemType item, int amount)
    {
        var counts = gUserRecord;
        switch (reason)
        {
            // A purchase is counted twice: in the counter for its size, and in the sum of all
            // bought rubies.
            case ChangeRubyKind.BuyRuby:
                CountPurchase(amount);
                counts.AccAcquireRuby_CashByNormal(amount);
                break;
            case ChangeRubyKind.GetRubyByMsgNormal: counts.AccAcquireRuby_AdminPush(amount); break;
            case ChangeRubyKind.GetRubyByMsgLogin: counts.AccAcquireRuby_LogInReward(amount); break;
            case ChangeRubyKind.GetRubyBynMsgCoupon: counts.AccAcquireRuby_Coupon(amount); break;
            case ChangeRubyKind.GetRubyByDailyRaid: counts.AccAcquireRuby_DailyRaid(amount); break;
            case ChangeRubyKind.GetRubyByGoogleMark: counts.AccAcquireRuby_ExternEvent(amount); break;
            case ChangeRubyKind.UseRubyAcceptRaid: counts.AccUseRuby_EnterRaid(amount); break;
            // The only reason that uses the item. The region is read now, while the event is
            // handled.
            case ChangeRubyKind.UseRubyActionByStoreItem: Count(item, Api.Query.Stage.IsBossRegion, amount); break;
            case ChangeRubyKind.RetireRelic: counts.AccUseRuby_VenusReturn(amount); break;
            case ChangeRubyKind.RewardMission: counts.AccAcquireRuby_DailyMission(amount); break;
            case ChangeRubyKind.RewardAchievement: counts.AccAcquireRuby_Achievement(amount); break;
            case ChangeRubyKind.RewardFreeAds: counts.AccAcquireRuby_FreeAds(amount); break;
            case ChangeRubyKind.RewardTinkerBellAds: counts.AccAcquireRuby_TinkerBellAds(amount); break;
        }
    }

    static void CountPurchase(int rubies)
    {
        var counts = gUserRecord;
        // The bounds lie between the sizes in the counters' names, so a pack that differs somewhat
        // from its name still finds its counter. For example, 3600 rubies are not below 3000 but
        // below 5000, and go to Ruby3600. The counter gets the number of rubies, not a price or
        // the number of purchases.
        if (rubies < 500) counts.AccUseCash_Ruby100(rubies);
        else if (rubies < 1000) counts.AccUseCash_Ruby500(rubies);
        else if (rubies < 3000) counts.AccUseCash_Ruby1100(rubies);
        else if (rubies < 5000) counts.AccUseCash_Ruby3600(rubies);
        else if (rubies < 10_000) counts.AccUseCash_Ruby6500(rubies);
        else counts.AccUseCash_Ruby14000(rubies);
    }

    /// Called when the response to a purchase is applied, because its event about the rubies does not contain the reason.
    internal static void CountSpent(StoreItemType item, int change)
    {
        // A change of -50 is counted as 50. Zero and gains are ignored, as nothing was spent.
        if (change < 0) Count(item, Api.Query.Stage.IsBossRegion, -change);
    }

    /// The server's counters for battles with a boss are named "AtMonster".
    static void Count(StoreItemType item, bool withBoss, int amount)
    {
        var counts = gUserRecord;
        // Only the first four items have separate counters for battles with and without a boss.
        // The others ignore withBoss.
        switch (item, withBoss)
        {
            case (StoreItemType.누르기, true): counts.AccUseRuby_PushSkillAtMonster(amount); break;
            case (StoreItemType.누르기, false): counts.AccUseRuby_PushSkillAtBoss(amount); break;
            case (StoreItemType.자동_사냥, true): counts.AccUseRuby_AutoHuntSkillAtMonster(amount); break;
            case (StoreItemType.자동_사냥, false): counts.AccUseRuby_AutoHuntSkillAtBoss(amount); break;
            case (StoreItemType.쿨타임_초기화, true): counts.AccUseRuby_SkillResetSkillAtMonster(amount); break;
            case (StoreItemType.쿨타임_초기화, false): counts.AccUseRuby_SkillResetSkillAtBoss(amount); break;
            case (StoreItemType.적_제거, true): counts.AccUseRuby_KillEnemySkillAtMonster(amount); break;
            case (StoreItemType.적_제거, false): counts.AccUseRuby_KillEnemySkillAtBoss(amount); break;
            case (StoreItemType.골드_충전, _): counts.AccUseRuby_GoldCharge(amount); break;
            case (StoreItemType.고급_장비_상자, _): counts.AccUseRuby_GquipBox2(amount); break;
            case (StoreItemType.각성_랜덤_뽑기권, _): counts.AccUseRuby_RandomAwaken(amount); break;
            case (StoreItemType.인벤토리_확장, _): counts.AccUseRuby_InventoryExpand(amount); break;
            case (StoreItemType.장비_해제, _): counts.AccUseRuby_UnEquip(amount); break;
        }
    }
}
