using MainUI;
using T.Guardian;
using Xunit;

namespace Checks.Screens;

/// The lists at the bottom of the screen, pressed as a player presses them.
public sealed class MenuChecks : Play
{
    const GuardianType First = GuardianType.Sigrun;

    readonly List<int> _levels = [];

    static Gd.Guardian.Guardian Guardian => S.GameSystem.Guardian.Instance.GetGameData(First)!;
    static TRow[] Rows<TRow>() where TRow : Behaviour => [.. Scenes.GetAll<TRow>()];

    public MenuChecks()
    {
        R.Lang.Reset(T.Option.SupportLanguge.US, false);
        Headless.Make(new KZ.AssetBundleR());
        Headless.Show((Element)new MenuWindow());
        new T.GameObjectEvents(Headless.Make(new Ear()), 0).Registe((E.GuardianUpgradeRequest e) => _levels.Add(e.AddLevel)).EndRegiste();
        Post(E.OpenGuardianRequest.GetFromPool(First));
        Open(MenuType.Guardian);
    }

    static void Open(MenuType type) => Post(E.MenuWindow.GetFromPool((int)type, true));

    /// The button whose words these are, in the first row of a guardian, if it is there now.
    static Button? Find(string words) =>
        Rows<GuardianMenuItem>()[0].Object.GetAll<Button>()
            .LastOrDefault(button => button.Object.GetAll<Label>().Any(label => label.Active && label.Text.ToString() == words));

    /// Seconds after each press, and whether "x10" is there then.
    [Theory]
    [InlineData(.9, true)]
    [InlineData(1.1, false)]
    public void Three_quick_presses_offer_ten_levels(double pause, bool offered)
    {
        for (var i = 0; i < 3; i++)
        {
            Headless.Run(10, pause / 10);
            Headless.Tap(Find("Level up")!.Middle);
        }
        Headless.Run(2, .01);
        Assert.Equal(offered, Find("x10") is not null);
        if (!offered) return;

        // They end where the next skill waits.
        var limit = Guardian.Db.SkillDatas.First(static skill => skill.LimitLevel > 4).LimitLevel;
        Guardian.Level = limit - 3;
        Headless.Tap(Find("x10")!.Middle);
        Headless.Run(3, .01);
        Assert.Equal([1, 1, 1, 3], _levels);
        Assert.Equal(limit, Guardian.Level);
        Assert.Null(Find("x10"));
    }

    /// Also with relics that make everything cheaper. The fourth press buys ten at once, where there are ten.
    [Fact]
    public void Whatever_gold_buys_costs_what_its_button_says()
    {
        for (var relic = 1; relic < (int)T.Relic.RelicType.End; relic++) UserData.RelicsValue.SetLevel(relic, 50);
        UserData.MasterValue.Level = Guardian.Level = 100;
        (Purse.GoldStorageLevel, Purse.Gold) = (400, 50_000_000);
        MenuWindowItem[] rows =
        [
            new MasterMenuItem(), new SkillMenuItem(T.Master.SkillKind.StrikeAttack),
            new GuardianMenuItem(0), new GuardianAllLevelUpItem(), new ForemostUI.GuardianSkillMenuItem(static () => Guardian, 0),
        ];
        foreach (var row in rows)
        {
            var canvas = Headless.Show((Element)row, order: 99);
            Headless.Run(3, .01);
            for (var press = 0; press < 4; press++)
            {
                var buttons = row.Object.GetAll<Button>(alsoOff: false);
                var button = buttons[buttons.Length > 2 ? ^2 : ^1];
                var price = long.Parse($"{button.Object.GetAll<Label>()[^1].Text}", System.Globalization.NumberStyles.AllowThousands);
                var gold = Purse.Gold;
                Headless.Tap(button.Middle);
                Headless.Run(3, .01);
                Assert.Equal((row.GetType().Name, press, gold - price), (row.GetType().Name, press, Purse.Gold));
            }
            canvas.Object.Shown = false;
        }
    }

    /// Whoever fills the party with the strongest presses the same sign for each place.
    [Fact]
    public void For_each_place_of_the_party_the_list_begins_in_its_first_order()
    {
        List<bool> asked = [];
        new T.GameObjectEvents(Headless.Make(new Ear()), 0)
            .Registe((E.SortGuardiansRequest e) => { if (e.SType == GuardianSortType.GuardianDPS) asked.Add(e.Asc); })
            .EndRegiste();
        for (var place = 0; place < 2; place++)
        {
            Post(E.SortGuardiansRequest.GetFromPool(GuardianSortType.Standard, true, SortTargetType.PartySelect, true));
            Headless.Run(2);
            Headless.Tap(Rows<SortButtons>().Single(static signs => signs.Active).Object.GetAll<Button>()[^1].Middle);
            Headless.Run(2);
        }
        Assert.Equal([true, true], asked);
    }

    /// Nobody wonders why he cannot buy it.
    [Fact]
    public void A_boost_says_that_it_is_running()
    {
        Dq.Ask.User.SetActiveNewbiBuff(UserData.ServerValue, T.Master.BuffKind.NewbiTAPplus, true);
        Open(MenuType.Buff);
        Headless.Run(3);
        Assert.Single(Rows<BuffMenuItem>(), static row => row.Object.GetAll<Label>().Any(static label => $"{label.Text}" == "Active"));
    }

    [Fact]
    public void A_long_press_offers_them_too_and_buys_nothing_itself()
    {
        var middle = Find("Level up")!.Middle;
        Input.Press(middle);
        Headless.Run(20, .1);
        Input.Release(middle);
        Headless.Run(3, .01);
        Assert.Empty(_levels);
        Assert.NotNull(Find("x10"));
        Headless.Run(17, .1);
        Assert.Null(Find("x10"));
        Headless.Tap(middle);
        Headless.Run(2, .01);
        Assert.Equal([1], _levels);
    }

    /// The head row, those who are here, and who is still missing.
    [Fact]
    public void A_list_grows_with_those_who_join()
    {
        Assert.Single(Rows<GuardianMenuItem>());
        Post(E.OpenGuardianRequest.GetFromPool(GuardianType.Lusid));
        Assert.Equal(2, Rows<GuardianMenuItem>().Length);
        Assert.Single(Rows<GuardianAllLevelUpItem>());
        Assert.Contains(Rows<MenuInfo>()[0].Object.GetAll<Label>(), static label => label.Text.ToString().Contains("stage 5"));
        Assert.Empty(Headless.Errors);
    }

    [Fact]
    public void The_shop_opens_after_the_first_boss()
    {
        var (list, told) = (MenuType.Shop, 0);
        new T.GameObjectEvents(Headless.Make(new Ear()), 0)
            .Registe((E.MenuWindow e) => list = (MenuType)e.Index)
            .Registe((E.TutorialMessage e) => told += e.Message == T.Lang.UI.TutorialMessage.OpensAfterStage10 ? 1 : 0)
            .EndRegiste();
        Open(MenuType.Shop);
        Headless.Run(2);
        Assert.Single(Rows<GuardianMenuItem>());
        // Whoever makes room for lists knows which one is there.
        Assert.Equal((MenuType.Guardian, 1), (list, told));
        UserData.MapValue.CurrentStage = 11;
        Open(MenuType.Shop);
        Assert.Empty(Rows<GuardianMenuItem>());
    }

    sealed class Ear : Behaviour;

    [Fact]
    public void A_tab_leads_to_its_own_list_and_pressed_again_away_from_it()
    {
        MenuPanel[] Seen() => [.. Scenes.GetAll<MenuPanel>().Where(static panel => panel.Active)];
        var window = Scenes.GetAll<MenuWindow>()[0];
        Open(MenuType.Buff);
        var sister = Seen().Single();
        window.MenuButtonClick((int)MenuType.Master);
        Headless.Run(3, .01);
        Assert.NotSame(sister, Seen().Single());
        window.MenuButtonClick((int)MenuType.Master);
        Headless.Run(3, .01);
        Assert.Empty(Seen());
    }
}
