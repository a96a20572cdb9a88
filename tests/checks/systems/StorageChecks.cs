/*
 * Checks the rules for gold, rubies, stones and items by setting a starting balance, calling the
 * storage's game data and comparing its answer with the record. Where a change is refused, the
 * record has to stay as it was. No server is set up here, and the last test posts upgrade events
 * instead of calling the game data, so that the price check of the whole path is covered.
 */
using T.Storage;
using Xunit;

namespace Checks;

public class StorageChecks : ManagerTest
{
    /// <summary>
    /// Looked up at each use instead of being kept, so it belongs to the manager that is current at
    /// that moment. It must exist by then.
    /// </summary>
    static Gd.Storage.Storage GameData => S.Storage.Instance.GameData!;

    /// The gold relative to the limit, the change, whether it is accepted, and the gold afterwards.
    [Theory]
    [InlineData(0, 1, false, 0)]
    [InlineData(0, -1, true, -1)]
    [InlineData(-10, 1000, true, 0)]
    [InlineData(-10, 5, true, -5)]
    [InlineData(50, -10, true, 0)]
    [InlineData(0, long.MinValue / 4, false, 0)]
    public void Gold_cannot_exceed_its_limit(long room, long change, bool taken, long left)
    {
        var full = GameData.MaxGold(StorageRecord.GoldStorageLevel);
        // A negative `room` starts below the limit and a positive one above it. With -10 and a
        // change of 1000, the gold stops at the limit and the rest is lost. With 50 and -10, it
        // would still be 40 above, so it also ends at the limit.
        StorageRecord.Gold = full + room;
        // The tuple is evaluated from left to right, so the gold is read after the change.
        Assert.Equal((taken, full + left), (GameData.ChangeGold(change, ChangeGoldKind.UseGold), StorageRecord.Gold));
    }

    [Theory]
    [InlineData(-50, true, 0, 80)]
    [InlineData(20, true, 50, 100)]
    [InlineData(-130, true, 0, 0)]
    [InlineData(-131, false, 30, 100)]
    [InlineData(-30, true, 0, 100)]
    public void Free_rubies_are_spent_before_paid_ones(int change, bool done, int free, int paid)
    {
        // With 30 free and 100 paid rubies, a price of 50 takes all 30 and then 20 paid ones,
        // which leaves 80. A price of 130 uses up everything, and 131 is refused without spending
        // any.
        StorageRecord.Ruby = 30;
        StorageRecord.PayedRuby = 100;
        var isChanged = GameData.ChangeRuby(change, ChangeRubyKind.None, StoreItemType.None);
        Assert.Equal((done, free, paid), (isChanged, StorageRecord.Ruby, StorageRecord.PayedRuby));
    }

    /// The server has already raised the level, so it is applied even if the gold is not enough.
    [Theory]
    [InlineData(0, 0), InlineData(1, 1)]
    public void A_larger_gold_storage_costs_its_price_or_all_remaining_gold(int extra, int left)
    {
        var price = GameData.Db.GoldStorage[1].UpgradePrice;
        StorageRecord.GoldStorageLevel = 1;
        // This is one coin less than the price or one coin more. The first case ends at 0 instead
        // of -1, and the second keeps 1.
        StorageRecord.Gold = price - 1 + 2 * extra;
        GameData.SetGoldStorage(2);
        Assert.Equal((2, (long)left), (StorageRecord.GoldStorageLevel, StorageRecord.Gold));
    }

    [Theory]
    [InlineData(0, 50, true, 1)]
    [InlineData(0, 49, false, 0)]
    [InlineData(19, 1000, true, 20)]
    [InlineData(29, 1000, true, 30)]
    [InlineData(30, 9999, false, 30)]
    public void The_secret_gold_box_can_be_upgraded_with_rubies(int level, int ruby, bool grows, int after)
    {
        // The first upgrade costs 50 rubies, so 49 are refused. Level 30 is the last one, and more
        // rubies do not help there.
        Dq.Ask.Storage.SetSecretGoldBoxLevel(StorageRecord, level);
        StorageRecord.Ruby = ruby;
        Assert.Equal((grows, after), (GameData.UpgrageSecretGoldBox(), Dq.Ask.Storage.GetSecretGoldBoxLevel(StorageRecord)));
    }

    [Fact]
    public void Selling_all_stones_keeps_legendary_and_locked_ones()
    {
        int[] ids = [
            Api.Id.ToId(Equip.일반마석, 5, false, 0),
            Api.Id.ToId(Equip.전설마석, 5, false, 0),
            Api.Id.ToId(Equip.고급마석, 5, true, 0),
            Api.Id.ToId(Equip.고급마석, 5, false, 0),
        ];
        for (var i = 0; i < ids.Length; i++) StorageRecord.SetInventory(i, ids[i]);
        GameData.SellAllItems();
        // The two stones are sorted by id, so their order on the screen does not matter. The
        // expected ids must be in ascending order for this to work.
        Assert.Equal([ids[1], ids[2]], Enumerable.Range(0, 2).Select(GameData.GetInventoryByDisplayIndex).Order().ToArray());
        Assert.Equal(2, GameData.InventoryCount);
    }

    /// Each inventory has one free place, the last one.
    [Fact]
    public void A_stone_is_added_at_the_last_free_place()
    {
        var party = S.SkillStorage.Instance;
        var skill = Api.Id.ToId(T.SkillStorage.SkillType.탐욕, 3, false);
        var seal = Api.Id.ToId((T.Guardian.GuardianSkillType)2, 3, false);
        // The other places get a different id, so the last assertion can tell the added stone from
        // the ones that were there.
        for (var i = 0; i < C.SkillStorage.InventorySize - 1; i++) party.GameData!.Ud.SetInventory(i, skill + 1);
        for (var i = 0; i < C.Storage.SealedInventorySize - 1; i++) StorageRecord.SetSealedInventory(i, seal + 1);
        bool AddSkill() => party.AddSkillStone(T.SkillStorage.AddInventoryItemKind.GetMsg, skill);
        bool AddSeal() => GameData.ChangeSealedInventoryItem(ChangeSealedInventoryKind.AddItem, seal, AddSealedInventoryItemKind.GetMsg);
        // The first call takes the last place and the second finds none. The calls run in the
        // order in which they are written.
        Assert.Equal((true, false), (AddSkill(), AddSkill()));
        Assert.Equal((true, false), (AddSeal(), AddSeal()));
        Assert.Equal(
            (skill, seal),
            (party.GameData!.Ud.GetInventory(C.SkillStorage.InventorySize - 1),
                StorageRecord.GetSealedInventory(C.Storage.SealedInventorySize - 1)));
        // Using the stone frees its place again, so the count falls back to one below the full
        // size.
        Assert.True(party.GameData.ChangeInventoryItem(
            T.SkillStorage.ChangeInventoryKind.UseItem, skill, T.SkillStorage.AddInventoryItemKind.None));
        Assert.Equal(C.SkillStorage.InventorySize - 1, party.GameData.InventoryCount);
    }

    /// The number of items, the change, whether it is accepted, and the number afterwards.
    [Theory]
    [InlineData(98, 1, true, 99)]
    [InlineData(98, 2, false, 98)]
    [InlineData(1, -1, true, 0)]
    [InlineData(0, -1, false, 0)]
    [InlineData(0, 100_000, false, 0)]
    public void At_most_99_items_of_a_kind_can_be_owned(int held, int change, bool fits, int after)
    {
        const StoreItemType Item = StoreItemType.자동_사냥;
        // The starting number goes through the tested method too, so it must itself be within the
        // limit.
        if (held > 0) GameData.ChangeStoreHaveItem(Item, held);
        // A change that does not fit is refused as a whole: 98 + 2 stays at 98 and is not filled
        // up to 99.
        Assert.Equal(
            (fits, after, after > 0),
            (GameData.ChangeStoreHaveItem(Item, change), GameData.GetStoreItem(Item).HaveCount, GameData.GetStoreItem(Item).IsHasItem));
    }

    [Fact]
    public void More_places_for_stones_cost_rubies()
    {
        StorageRecord.Ruby = 1000;
        Assert.True(GameData.IncreaseInventorySize());
        // One extension costs 50 rubies and leads to 35 places.
        Assert.Equal((35, 950), (Dq.Ask.Storage.GetCurrentInventorySize(StorageRecord), StorageRecord.Ruby));
    }

    /// A discount is at least one coin, unless it is 0 percent.
    [Theory]
    [InlineData(10, 5, 9)]
    [InlineData(100, 5, 95)]
    [InlineData(1000, 30, 700)]
    [InlineData(10, 0, 10)]
    [InlineData(9_000_000_000, 30, 6_300_000_000)]
    public void A_discount_is_at_least_one_coin(long price, int percent, long discounted) =>
        Assert.Equal(discounted, DataBase.Discounted(price, percent));

    /// The price of fifty high levels exceeds an int. An overflow would make them cheap.
    [Fact]
    public void Prices_above_the_range_of_int_do_not_overflow()
    {
        var one = (T.Guardian.GuardianType)1;
        var guardian = Api.Query.Guardian.GetGameData(one)!;
        UserData.GuardiansValue.SetIsOpen(one, true);
        guardian.Scale = (T.Guardian.Scale)2;
        guardian.Level = 1900;
        for (var slot = 0; slot < C.Guardian.EndHaveSkill; slot++) guardian.Skills[slot].Level = 1;
        StorageRecord.GoldStorageLevel = 400;
        StorageRecord.Gold = 80_000_000;
        // Guards the test itself. If the price fitted into an int, the refusal below would say
        // nothing about overflows.
        Assert.InRange(guardian.Price(1900, 50), int.MaxValue, long.MaxValue);
        Post(E.GuardianUpgradeRequest.GetFromPool(one, 50, false, 0));
        // The real price is above 2,147,483,647 and the gold is just 80,000,000, so nothing may be
        // bought. A price that wrapped around could be small or negative and would be accepted.
        Assert.Equal((1900, 80_000_000L), (guardian.Level, StorageRecord.Gold));

        UserData.MasterValue.Level = 1900;
        StorageRecord.Gold = 80_000_000;
        // The hero's level has its own request, so the same fifty levels are tried there as well.
        Post(E.MasterLevelUpRequest.GetFromPool(50));
        Assert.Equal((1900, 80_000_000L), (UserData.MasterValue.Level, StorageRecord.Gold));
    }
}
