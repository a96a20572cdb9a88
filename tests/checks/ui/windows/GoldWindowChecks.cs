using ForemostUI;
using Xunit;

namespace Checks;

public sealed class GoldWindowChecks : Play
{
    readonly List<string> _seen = [];

    static Gd.Storage.Storage Storage => S.Storage.Instance.GameData!;
    static int Top => Storage.Db.GoldStorage.Count - 1;

    public GoldWindowChecks()
    {
        R.Lang.Reset(T.Option.SupportLanguge.US, false);
        new T.GameObjectEvents(Headless.Make(new Ear()), 0)
            .Registe((E.UpgradeGoldStorage _) => _seen.Add("more room"))
            .Registe((E.ConfirmPopupRequest e) => _seen.Add($"{e.Type}"))
            .Registe((E.PopupUIRequest e) => _seen.Add(e.Type == E.WindowType.None ? "close" : $"{e.Type}"))
            .EndRegiste();
    }

    sealed class Ear : Behaviour;

    static TWindow Open<TWindow>() where TWindow : PopupWindow, new()
    {
        var window = new TWindow();
        Scenes.Active.Add(window.Object);
        window.Object.Shown = true;
        Headless.Run(2);
        Post(E.PopupWindowRequest.GetFromPool(true, window.Type));
        return window;
    }

    static string[] Words(PopupWindow window) => [.. window.Object.GetAll<Label>().Select(static label => $"{label.Text}")];

    void Press(PopupWindow window, int button)
    {
        _seen.Clear();
        window.Object.GetAll<Button>()[button].Press();
        Headless.Run(2);
    }

    /// One press an opening, and none without the gold or the level that it takes.
    [Theory]
    [InlineData(2000, 0, true), InlineData(2000, -1, false), InlineData(1, 0, false)]
    public void A_larger_vault_takes_gold_and_a_hero_of_some_level(int hero, int missing, bool works)
    {
        UserData.MasterValue.Level = hero;
        Purse.GoldStorageLevel = 20;
        Purse.Gold = Storage.Db.GoldStorage[20].UpgradePrice + missing;
        var window = Open<GoldStorageUpgradeWindow>();
        Assert.Contains($"{Storage.Db.GoldStorage[20].UpgradePrice:N0}", Words(window));
        Press(window, 1);
        Assert.Equal(works ? ["more room", "close"] : [], _seen);
        Press(window, 1);
        Assert.Empty(_seen);
    }

    [Fact]
    public void Whoever_comes_back_before_he_has_his_vault_sees_what_the_next_one_costs()
    {
        Purse.GoldStorageLevel = 20;
        Purse.Gold = Storage.Db.GoldStorage[20].UpgradePrice;
        var window = Open<GoldStorageUpgradeWindow>();
        Storage.SetGoldStorage(21);
        Headless.Run(3);
        Assert.Contains($"{Storage.Db.GoldStorage[21].UpgradePrice:N0}", Words(window));
    }

    [Fact]
    public void Whoever_comes_back_before_he_has_his_places_sees_what_the_next_ones_cost()
    {
        Dq.Ask.Storage.SetCurrentInventorySize(Purse, 45);
        var window = Open<InventoryUpgradeWindow>();
        Assert.Contains("50", Words(window));
        Dq.Ask.Storage.SetCurrentInventorySize(Purse, 50);
        Post(E.UpdateInventory.GetFromPool(
            T.Storage.ChangeInventoryKind.IncreaseInventory, -1, T.Storage.AddInventoryItemKind.None));
        Assert.Equal(["100", "50", "55"], Words(window).Where(static word => int.TryParse(word, out _)).Order());
    }

    [Fact]
    public void An_open_bag_counts_what_an_answer_brings()
    {
        var window = Open<InventoryWindow>();
        UserData.ServerValue.Sapphire = 4321;
        Post(E.EndSendPacket.GetFromPool(null));
        Assert.Contains("4,321", Words(window));
    }

    [Fact]
    public void The_largest_vault_says_so()
    {
        Purse.GoldStorageLevel = Top;
        UserData.MasterValue.Level = 2000;
        var words = Words(Open<GoldStorageUpgradeWindow>());
        Assert.Equal(2, words.Count(static word => word == $"{Storage.MaxStorageGold(Top):n0}"));
        Assert.Contains("MAX", words);
        Assert.Contains("It cannot get any bigger.", words);
    }

    /// A refill that he holds is free; what no longer fits is not promised.
    [Theory]
    [InlineData(0, 0, "NotEnoughRubyWindow")]
    [InlineData(1000, 0, "close")]
    [InlineData(0, 1, "close")]
    [InlineData(1000, 0, "NotEnoughGoldStorage", true)]
    public void Gold_comes_for_rubies_or_a_refill(int rubies, int held, string then, bool full = false)
    {
        Purse.Ruby = rubies;
        if (held > 0) Storage.ChangeStoreHaveItem(T.Storage.StoreItemType.골드_충전, held);
        var most = Storage.MaxGold(Purse.GoldStorageLevel);
        Purse.Gold = full ? most : most - 10;
        var window = Open<ChargeGoldWindow>();
        Assert.Equal(held > 0, Words(window).Contains("Free"));
        Assert.Contains($"{most:n0}", Words(window));
        Press(window, 1);
        Assert.Equal(then, _seen[^1]);
    }
}
