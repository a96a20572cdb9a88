/*
 * Checks the menu window and its rows by tapping where the buttons are, as a player would. The
 * constructor shows the window, listens for upgrades, adds the first guardian and opens the
 * guardian list, so each test starts there with an empty _levels. Tests then post events or tap,
 * run a few frames, and read rows, gold or recorded requests. Frame lengths matter, because quick
 * presses and long presses are told apart by time.
 */
using MainUI;
using T.Guardian;
using Xunit;

namespace Checks.Screens;

/// The lists of the menu, used by touches.
public sealed class MenuChecks : ManagerTest
{
    const GuardianType FirstGuardian = GuardianType.Sigrun;

    /// <summary>
    /// Holds the levels asked for by each upgrade request, in order. Ten levels at once are one
    /// entry, not ten.
    /// </summary>
    readonly List<int> _levels = [];

    static Gd.Guardian.Guardian Guardian => S.GameSystem.Guardian.Instance.GetGameData(FirstGuardian)!;
    /// <summary>
    /// The array is a snapshot of the rows, so it must be fetched again after a list has changed.
    /// </summary>
    static TRow[] Rows<TRow>() where TRow : Behaviour => [.. Scenes.GetAll<TRow>()];

    public MenuChecks()
    {
        // The tests find buttons by their English words, so the language is set before the window
        // is built.
        R.Lang.Reset(T.Option.SupportLanguge.US, false);
        Headless.Make(new KZ.AssetBundleR());
        Headless.Show((Element)new MenuWindow());
        TestEvents.Listen()
            .Registe((E.GuardianUpgradeRequest e) => _levels.Add(e.AddLevel))
            .EndRegiste();
        Post(E.OpenGuardianRequest.GetFromPool(FirstGuardian));
        Open(MenuType.Guardian);
    }

    static void Open(MenuType type) => Post(E.MenuWindow.GetFromPool((int)type, true));

    /// Returns the visible button with this text in the first guardian's row, or null.
    static Button? Find(string words) =>
        Rows<GuardianMenuItem>()[0].Object.GetAll<Button>()
            .LastOrDefault(button => button.Object.GetAll<Label>().Any(label => label.Active && label.Text.ToString() == words));

    /// The seconds between the presses, and whether "x10" is visible then.
    [Theory]
    [InlineData(.9, true)]
    [InlineData(1.1, false)]
    public void Three_quick_presses_show_the_button_for_ten_levels(double pause, bool isShown)
    {
        for (var i = 0; i < 3; i++)
        {
            // The pause is split into ten frames, of .09 or .11 seconds. Three presses count as
            // quick at .9 seconds apart but not at 1.1.
            Headless.Run(10, pause / 10);
            Headless.Tap(Find("Level up")!.Middle);
        }
        Headless.Run(2, .01);
        Assert.Equal(isShown, Find("x10") is not null);
        if (!isShown) return;

        // The level stops where the guardian can learn the next skill.
        var limit = Guardian.Db.SkillDatas.First(static skill => skill.LimitLevel > 4).LimitLevel;
        // Ten levels from here would pass the limit by seven, so the button may ask for only
        // three. The limit is at least 5, so this level is at least 2.
        Guardian.Level = limit - 3;
        Headless.Tap(Find("x10")!.Middle);
        Headless.Run(3, .01);
        Assert.Equal([1, 1, 1, 3], _levels);
        Assert.Equal(limit, Guardian.Level);
        Assert.Null(Find("x10"));
    }

    /// With relics that lower the prices. The fourth press uses the button for ten levels, if there is one.
    [Fact]
    public void A_purchase_costs_as_much_gold_as_its_button_shows()
    {
        for (var relic = 1; relic < (int)T.Relic.RelicType.End; relic++) UserData.RelicsValue.SetLevel(relic, 50);
        UserData.MasterValue.Level = Guardian.Level = 100;
        (StorageRecord.GoldStorageLevel, StorageRecord.Gold) = (400, 50_000_000);
        MenuWindowItem[] rows =
        [
            new MasterMenuItem(), new SkillMenuItem(T.Master.SkillKind.StrikeAttack),
            new GuardianMenuItem(0), new GuardianAllLevelUpItem(), new ForemostUI.GuardianSkillMenuItem(static () => Guardian, 0),
        ];
        foreach (var row in rows)
        {
            // The menu from the constructor is still there, so the row gets a high order to
            // receive the taps.
            var canvas = Headless.Show((Element)row, order: 99);
            Headless.Run(3, .01);
            for (var press = 0; press < 4; press++)
            {
                // The buttons are read again for each press, because quick presses can add the one
                // for ten levels.
                var buttons = row.Object.GetAll<Button>(includeHidden: false);
                // With more than two visible buttons the last but one is used, otherwise the last.
                var button = buttons[buttons.Length > 2 ? ^2 : ^1];
                // The price is the last label of the button. "1,234" is read as 1234, but a
                // shortened price such as "10K" would throw.
                var price = long.Parse($"{button.Object.GetAll<Label>()[^1].Text}", System.Globalization.NumberStyles.AllowThousands);
                var gold = StorageRecord.Gold;
                Headless.Tap(button.Middle);
                Headless.Run(3, .01);
                Assert.Equal((row.GetType().Name, press, gold - price), (row.GetType().Name, press, StorageRecord.Gold));
            }
            // The row is hidden so that it does not cover the next one.
            canvas.Object.Shown = false;
        }
    }

    /// The player presses the same sort button for each place. It must not reverse the order.
    [Fact]
    public void The_party_list_starts_in_its_default_order_for_each_place()
    {
        List<bool> orders = [];
        TestEvents.Listen()
            .Registe((E.SortGuardiansRequest e) => { if (e.SType == GuardianSortType.GuardianDPS) orders.Add(e.Asc); })
            .EndRegiste();
        for (var place = 0; place < 2; place++)
        {
            // This stands for choosing a new place and resets the order. Without the reset, the
            // second tap would reverse it and record false.
            Post(E.SortGuardiansRequest.GetFromPool(GuardianSortType.Standard, true, SortTargetType.PartySelect, true));
            Headless.Run(2);
            Headless.Tap(Rows<SortButtons>().Single(static buttons => buttons.Active).Object.GetAll<Button>()[^1].Middle);
            Headless.Run(2);
        }
        Assert.Equal([true, true], orders);
    }

    [Fact]
    public void A_press_on_the_locked_shop_keeps_the_order_of_the_party_list()
    {
        Post(E.SortGuardiansRequest.GetFromPool(GuardianSortType.Standard, true, SortTargetType.PartySelect, true));
        Headless.Run(2);
        var order = Rows<SortButtons>().Single(static buttons => buttons.Active).Object.GetAll<Button>()[^1];
        Headless.Tap(order.Middle);
        Headless.Run(2);
        Open(MenuType.Shop);
        Headless.Run(4);
        // The shop is refused at this stage, so the sort button must stay both visible and
        // selected.
        Assert.Equal((true, true), (order.Active, order.IsSelected));
    }

    [Fact]
    public void A_running_buff_is_marked_as_active()
    {
        Dq.Ask.User.SetActiveNewbiBuff(UserData.ServerValue, T.Master.BuffKind.NewbiTAPplus, true);
        Open(MenuType.Buff);
        Headless.Run(3);
        Assert.Single(Rows<BuffMenuItem>(), static row => row.Object.GetAll<Label>().Any(static label => $"{label.Text}" == "Active"));
    }

    [Fact]
    public void A_long_press_shows_the_button_for_ten_levels_and_buys_nothing()
    {
        var middle = Find("Level up")!.Middle;
        Input.Press(middle);
        // The button is held for two seconds. Releasing it must not count as a press, so no level
        // is requested.
        Headless.Run(20, .1);
        Input.Release(middle);
        Headless.Run(3, .01);
        Assert.Empty(_levels);
        Assert.NotNull(Find("x10"));
        // After another 1.7 seconds the button for ten levels is gone, and a normal tap buys one
        // level again.
        Headless.Run(17, .1);
        Assert.Null(Find("x10"));
        Headless.Tap(middle);
        Headless.Run(2, .01);
        Assert.Equal([1], _levels);
    }

    /// There is a row for all guardians, one for each who has joined, and one about the next.
    [Fact]
    public void A_guardian_who_joins_gets_a_row()
    {
        Assert.Single(Rows<GuardianMenuItem>());
        Post(E.OpenGuardianRequest.GetFromPool(GuardianType.Lusid));
        // No frame runs in between, so the row must be added while the event is posted.
        Assert.Equal(2, Rows<GuardianMenuItem>().Length);
        Assert.Single(Rows<GuardianAllLevelUpItem>());
        Assert.Contains(Rows<MenuInfo>()[0].Object.GetAll<Label>(), static label => label.Text.ToString().Contains("stage 5"));
        Assert.Empty(Headless.Errors);
    }

    [Fact]
    public void The_shop_opens_after_stage_10()
    {
        // The list starts as Shop, so the test passes only if a later event names Guardian. The
        // listener also hears the request itself, and the last event counts.
        var (list, messages) = (MenuType.Shop, 0);
        TestEvents.Listen()
            .Registe((E.MenuWindow e) => list = (MenuType)e.Index)
            .Registe((E.TutorialMessage e) => messages += e.Message == T.Lang.UI.TutorialMessage.OpensAfterStage10 ? 1 : 0)
            .EndRegiste();
        Open(MenuType.Shop);
        Headless.Run(2);
        Assert.Single(Rows<GuardianMenuItem>());
        // Elements that make room for a list get another event with the list that stays open.
        Assert.Equal((MenuType.Guardian, 1), (list, messages));
        UserData.MapValue.CurrentStage = 11;
        Open(MenuType.Shop);
        Assert.Empty(Rows<GuardianMenuItem>());
    }

    [Fact]
    public void A_tab_opens_its_main_list_and_closes_it_when_pressed_again()
    {
        MenuPanel[] VisiblePanels() => [.. Scenes.GetAll<MenuPanel>().Where(static panel => panel.Active)];
        var window = Scenes.GetAll<MenuWindow>()[0];
        Open(MenuType.Buff);
        var buffs = VisiblePanels().Single();
        // Single also fails if no panel or more than one is visible. The first press replaces the
        // buffs with another list, and only the second closes it.
        window.MenuButtonClick((int)MenuType.Master);
        Headless.Run(3, .01);
        Assert.NotSame(buffs, VisiblePanels().Single());
        window.MenuButtonClick((int)MenuType.Master);
        Headless.Run(3, .01);
        Assert.Empty(VisiblePanels());
    }
}
