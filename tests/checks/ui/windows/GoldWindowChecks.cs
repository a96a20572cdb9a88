/*
 * Checks the windows that upgrade the vault, enlarge the bag, show its contents and refill the
 * vault with gold. Each check writes the player's record directly, lets Open put a window into the
 * active scene and, where needed, lets Press use one of its buttons by position. The constructor
 * subscribes to three kinds of events and writes them to _events as short words, so a check can
 * compare what a press caused, in order. Values that the first layout depends on must be set
 * before Open; values changed after it test whether an open window refreshes.
 */
using ForemostUI;
using Xunit;

namespace Checks;

public sealed class GoldWindowChecks : ManagerTest
{
    readonly List<string> _events = [];

    static Gd.Storage.Storage Storage => S.Storage.Instance.GameData!;
    /// <summary>
    /// The table is indexed by the level itself, starting at 0, so the last index is the highest
    /// level.
    /// </summary>
    static int MaxLevel => Storage.Db.GoldStorage.Count - 1;

    public GoldWindowChecks()
    {
        // The checks compare English words such as "MAX" and "Free", so the language must be set
        // before any window is built.
        R.Lang.Reset(T.Option.SupportLanguge.US, false);
        TestEvents.Listen()
            .Registe((E.UpgradeGoldStorage _) => _events.Add("upgrade"))
            .Registe((E.ConfirmPopupRequest e) => _events.Add($"{e.Type}"))
            .Registe((E.PopupUIRequest e) => _events.Add(e.Type == E.WindowType.None ? "close" : $"{e.Type}"))
            .EndRegiste();
    }

    /// <summary>
    /// Builds the window itself instead of asking for it by type, so that the caller holds the
    /// instance whose labels and buttons it reads. The event that announces it follows after two
    /// frames.
    /// </summary>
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

    /// <summary>
    /// Clears the log first, so that _events holds only what this press caused. The button is an
    /// index in the order of GetAll, so a new button placed before it changes which one is pressed.
    /// </summary>
    void Press(PopupWindow window, int button)
    {
        _events.Clear();
        window.Object.GetAll<Button>()[button].Press();
        Headless.Run(2);
    }

    /// The hero's level, and the gold above the price. The button works once for each opening.
    [Theory]
    [InlineData(2000, 0, true), InlineData(2000, -1, false), InlineData(1, 0, false)]
    public void A_vault_upgrade_requires_gold_and_a_hero_level(int heroLevel, int surplus, bool isUpgraded)
    {
        UserData.MasterValue.Level = heroLevel;
        StorageRecord.GoldStorageLevel = 20;
        // A surplus of 0 makes the gold equal to the price, which is enough; -1 leaves it one
        // short.
        StorageRecord.Gold = Storage.Db.GoldStorage[20].UpgradePrice + surplus;
        var window = Open<GoldStorageUpgradeWindow>();
        Assert.Contains($"{Storage.Db.GoldStorage[20].UpgradePrice:N0}", Words(window));
        Press(window, 1);
        Assert.Equal(isUpgraded ? ["upgrade", "close"] : [], _events);
        Press(window, 1);
        Assert.Empty(_events);
    }

    [Fact]
    public void The_vault_window_shows_the_next_price_after_a_late_response()
    {
        StorageRecord.GoldStorageLevel = 20;
        StorageRecord.Gold = Storage.Db.GoldStorage[20].UpgradePrice;
        var window = Open<GoldStorageUpgradeWindow>();
        // Only the level changes here and the check posts no event, so the window has to pick up
        // the new price within three frames.
        Storage.SetGoldStorage(21);
        Headless.Run(3);
        Assert.Contains($"{Storage.Db.GoldStorage[21].UpgradePrice:N0}", Words(window));
    }

    [Fact]
    public void The_bag_upgrade_window_shows_the_next_size_after_a_late_response()
    {
        Dq.Ask.Storage.SetCurrentInventorySize(StorageRecord, 45);
        var window = Open<InventoryUpgradeWindow>();
        Assert.Contains("50", Words(window));
        Dq.Ask.Storage.SetCurrentInventorySize(StorageRecord, 50);
        Post(E.UpdateInventory.GetFromPool(
            T.Storage.ChangeInventoryKind.IncreaseInventory, -1, T.Storage.AddInventoryItemKind.None));
        // Order sorts the words as text, not as numbers, which is why "100" comes before "50".
        // With a size of 50 the next one is 55.
        Assert.Equal(["100", "50", "55"], Words(window).Where(static word => int.TryParse(word, out _)).Order());
    }

    [Fact]
    public void An_open_bag_is_updated_after_a_response()
    {
        var window = Open<InventoryWindow>();
        UserData.ServerValue.Sapphire = 4321;
        Post(E.EndSendPacket.GetFromPool(null));
        Assert.Contains("4,321", Words(window));
    }

    [Fact]
    public void The_vault_window_shows_that_the_largest_vault_is_reached()
    {
        StorageRecord.GoldStorageLevel = MaxLevel;
        UserData.MasterValue.Level = 2000;
        var words = Words(Open<GoldStorageUpgradeWindow>());
        Assert.Equal(2, words.Count(static word => word == $"{Storage.MaxStorageGold(MaxLevel):n0}"));
        Assert.Contains("MAX", words);
        Assert.Contains("It cannot get any bigger.", words);
    }

    /// An owned refill is free. The new amount never exceeds the maximum.
    [Theory]
    [InlineData(0, 0, "NotEnoughRubyWindow")]
    [InlineData(1000, 0, "close")]
    [InlineData(0, 1, "close")]
    [InlineData(1000, 0, "NotEnoughGoldStorage", true)]
    public void The_vault_can_be_filled_for_rubies_or_with_a_refill(int rubies, int refills, string result, bool full = false)
    {
        StorageRecord.Ruby = rubies;
        if (refills > 0) Storage.ChangeStoreHaveItem(T.Storage.StoreItemType.골드_충전, refills);
        var max = Storage.MaxGold(StorageRecord.GoldStorageLevel);
        // Ten below the maximum leaves room for a refill, while a vault at exactly the maximum
        // must be refused.
        StorageRecord.Gold = full ? max : max - 10;
        var window = Open<ChargeGoldWindow>();
        Assert.Equal(refills > 0, Words(window).Contains("Free"));
        Assert.Contains($"{max:n0}", Words(window));
        Press(window, 1);
        // Only the last event is compared, so others may be recorded before it.
        Assert.Equal(result, _events[^1]);
    }
}
