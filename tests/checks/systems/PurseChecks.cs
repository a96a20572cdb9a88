/*
 * Checks the rules by which gold, rubies and inventory items change in the local storage. Each
 * check writes a starting state into Purse, calls one method of Store and reads the result back
 * from the same purse. Store is looked up again at each use, so it is the current game data of the
 * storage instance.
 */
using T.Storage;
using Xunit;

namespace Checks;

public class PurseChecks : Play
{
    static Gd.Storage.Storage Store => S.Storage.Instance.GameData!;

    /// Gold measured from a full store, what is added, whether that is taken, and what is there then.
    [Theory]
    [InlineData(0, 1, false, 0), InlineData(0, -1, true, -1), InlineData(-10, 1000, true, 0), InlineData(-10, 5, true, -5), InlineData(50, -10, true, 0), InlineData(0, long.MinValue / 4, false, 0)]
    public void A_full_store_takes_no_more(long room, long change, bool taken, long left)
    {
        // All amounts count from a full store. Ten below plus 1000 ends at full, and the excess is
        // lost. Fifty above minus 10 ends at full too, not at 40 above. A refused change leaves
        // the gold as it was.
        var full = Store.MaxGold(Purse.GoldStorageLevel);
        Purse.Gold = full + room;
        Assert.Equal((taken, full + left), (Store.ChangeGold(change, ChangeGoldKind.UseGold), Purse.Gold));
    }

    /// <summary>
    /// Starts with 30 free and 100 paid rubies. Spending 50 takes all 30 free ones and 20 paid
    /// ones, which leaves 80. Spending 131 exceeds the 130 in total, so nothing is taken.
    /// </summary>
    [Theory]
    [InlineData(-50, true, 0, 80), InlineData(20, true, 50, 100), InlineData(-130, true, 0, 0), InlineData(-131, false, 30, 100), InlineData(-30, true, 0, 100)]
    public void Free_rubies_go_first(int change, bool done, int free, int paid)
    {
        (Purse.Ruby, Purse.PayedRuby) = (30, 100);
        Assert.Equal((done, free, paid), (Store.ChangeRuby(change, ChangeRubyKind.None, StoreItemType.None), Purse.Ruby, Purse.PayedRuby));
    }

    /// The server has decided, so who cannot pay loses what he has.
    [Theory]
    [InlineData(0, 0), InlineData(1, 1)]
    public void A_larger_store_costs_what_the_last_level_says(int extra, int left)
    {
        // Gives gold of one less or one more than the price, so 0 or 1 is left and never a
        // negative amount.
        var price = Store.Db.GoldStorage[1].UpgradePrice;
        (Purse.GoldStorageLevel, Purse.Gold) = (1, price - 1 + 2 * extra);
        Store.SetGoldStorage(2);
        Assert.Equal((2, (long)left), (Purse.GoldStorageLevel, Purse.Gold));
    }

    /// <summary>
    /// The first step costs 50 rubies, and level 30 is the last.
    /// </summary>
    [Theory]
    [InlineData(0, 50, true, 1), InlineData(0, 49, false, 0), InlineData(19, 1000, true, 20), InlineData(29, 1000, true, 30), InlineData(30, 9999, false, 30)]
    public void The_secret_box_grows_for_rubies(int level, int ruby, bool grows, int after)
    {
        Dq.Ask.Storage.SetSecretGoldBoxLevel(Purse, level);
        Purse.Ruby = ruby;
        Assert.Equal((grows, after), (Store.UpgrageSecretGoldBox(), Dq.Ask.Storage.GetSecretGoldBoxLevel(Purse)));
    }

    [Fact]
    public void Selling_all_keeps_what_is_precious_or_locked()
    {
        int[] ids = [Api.Id.ToId(Equip.일반마석, 5, false, 0), Api.Id.ToId(Equip.전설마석, 5, false, 0), Api.Id.ToId(Equip.고급마석, 5, true, 0), Api.Id.ToId(Equip.고급마석, 5, false, 0)];
        for (var i = 0; i < ids.Length; i++) Purse.SetInventory(i, ids[i]);
        Store.SellAllItems();
        // The legendary stone and the locked one remain. They are sorted because their display
        // order does not matter here.
        Assert.Equal([ids[1], ids[2]], Enumerable.Range(0, 2).Select(Store.GetInventoryByDisplayIndex).Order().ToArray());
        Assert.Equal(2, Store.InventoryCount);
    }
}
