/*
 * Checks the buttons for waiting gold, raids and letters around the field, the ways out beside
 * them, and the servant raid, all without a real screen. Prepare sets the stage that the tests
 * share. A test then shows a part, changes stored values, posts an event from its pool, and looks
 * at what is visible or saved. The values are set before the event, because a part looks at them
 * when the event comes. G, UserData and UI.G are shared, so a player or a list of games is cleared
 * at the end.
 */
using MainUI;
using T.Map.Stage;
using Wandlight.Layout;
using Xunit;

namespace Checks;

/// What waits for the player around the field, and the game of the servants there.
public class PresentChecks : Play
{
    static TPart Show<TPart>(TPart part) where TPart : Behaviour
    {
        Headless.Show((Element)part);
        Headless.Run(2);
        return part;
    }

    /// <summary>
    /// Presses the first button directly and not by a touch at its place, so the part needs at
    /// least one button.
    /// </summary>
    static void Press(Behaviour part)
    {
        part.Object.GetAll<Button>()[0].Press();
        Headless.Run(3);
    }

    protected override void Prepare()
    {
        base.Prepare();
        // Stage 50 is far enough for the raid button, which stays hidden at stage 5.
        UserData.MapValue.CurrentStage = 50;
        // The language of another test would write its numbers.
        Text.LanguageChanged();
    }

    [Fact]
    public void Gold_that_was_earned_at_rest_waits_until_there_is_room()
    {
        var gift = Show(new RewardBtn(RewardBtn.Type.Gold));
        Assert.False(gift.Shown);
        S.Storage.RestGold = 700;
        Post(E.RewardGold.GetFromPool(true, G.RewardGold));
        Assert.True(gift.Shown);
        // The limit depends on the level of the vault. With exactly that much gold there is no
        // room, so the first press must change nothing.
        var room = Api.Query.Storage.GetGameData()!.MaxGold(Purse.GoldStorageLevel);
        Purse.Gold = room;
        Press(gift);
        // Whoever closes the game now finds it the next time.
        Assert.Equal((true, 700), (gift.Shown, S.Storage.RestGold));
        // The vault takes what it can hold.
        Purse.Gold = room - 300;
        G.IsLoginSuccess = true;
        // Now 300 of the 700 have room. The press fills the vault to its limit, and RestGold falls
        // to 0, not to 400.
        Press(gift);
        Assert.Equal((false, room, 0), (gift.Shown, Purse.Gold, S.Storage.RestGold));
        // Whoever is killed now has it in his purse.
        Assert.Equal(room, Dq.Json.ToObject<T.Ud.Storage>(Api.Disk.GetString("T.Ud.Storage.json", "{}")).Gold);
    }

    /// It says no more than has room there, and never more than waits.
    [Theory]
    [InlineData(9_999, "9,999")]
    [InlineData(10_000, "10K")]
    [InlineData(999_999, "999K")]
    [InlineData(1_000_000, "1M")]
    [InlineData(1_299_999, "1.2M")]
    [InlineData(45_600_000_000, "45B")]
    [InlineData(999_999_999_999_999, "999T")]
    public void A_night_s_gold_fits_its_button(long gold, string told)
    {
        // Up to 9,999 all digits are written, and from 10,000 on a letter stands for the rest.
        // What is left over is cut off: 999,999 gives 999K and 1,299,999 gives 1.2M.
        var gift = Show(new RewardBtn(RewardBtn.Type.Gold));
        Post(E.RewardGold.GetFromPool(true, gold));
        Assert.Equal(told, $"{gift.Object.GetAll<Label>()[0].Text}");
    }

    [Fact]
    public void Nobody_takes_what_the_guardians_of_another_player_have_earned()
    {
        // RestGold is read and written for the player who is in G.UserId at that moment, so the id
        // has to change before each look.
        G.UserId = "GU_ada";
        S.Storage.RestGold = 700;
        G.UserId = "GU_bertram";
        Assert.Equal(0, S.Storage.RestGold);
        // His own neither takes its place nor goes with it.
        S.Storage.RestGold = 200;
        G.UserId = "GU_ada";
        Assert.Equal(700, S.Storage.RestGold);
        S.Storage.RestGold = 0;
        G.UserId = "GU_bertram";
        Assert.Equal(200, S.Storage.RestGold);
        G.UserId = "";
    }

    /// Above an open list the next column stands beside it.
    [Theory]
    [InlineData(9_999, "9,999"), InlineData(888_888_888, "888M")]
    public void No_button_covers_how_much_gold_waits(long amount, string told)
    {
        var presents = Show(new Presents());
        G.CanRewardMonthlyRuby = true;
        Post(E.ReadyToPlay.GetFromPool());
        Post(E.RewardGold.GetFromPool(true, amount));
        Post(E.SetNewIcon.GetFromPool(E.SetNewIcon.TargetType.DeathCount, true, E.SetNewIcon.SetType.Set));
        Post(E.MenuWindow.GetFromPool((int)MenuType.Post, true));
        var buttons = presents.Object.GetAll<Button>(alsoOff: false);
        var gold = buttons.SelectMany(static button => button.Object.GetAll<Label>()).First(label => $"{label.Text}" == told);
        Assert.Equal(4, buttons.Length);
        // The gold's own button always meets its label and is left out. This works only while the
        // label is a direct child of that button.
        Assert.DoesNotContain(buttons, button => button != gold.Parent && Room(button).Meets(Room(gold)));
    }

    static Rect Room(Element element) => Rect.Around(element.Middle, element.Size.X, element.Size.Y);

    /// The first entry of the day is free, and each raid has its own.
    [Theory]
    [InlineData(T.Server.RaidType.SeasonRaid, false), InlineData(T.Server.RaidType.ServantRaid, true)]
    public void A_raid_waits_until_the_player_has_been_there(T.Server.RaidType been, bool waits)
    {
        var raid = Show(new RewardBtn(RewardBtn.Type.Raid));
        // One entry uses up the free one. SeasonRaid hides this button and ServantRaid does not,
        // so it follows the count of its own raid.
        Dq.Ask.User.SetRaidAccept(UserData.ServerValue, been, 1);
        Post(E.ReadyToPlay.GetFromPool());
        Assert.Equal(waits, raid.Shown);
    }

    [Fact]
    public void Nothing_distracts_from_a_raid_and_a_new_player_has_enough_to_learn()
    {
        var raid = Show(new RewardBtn(RewardBtn.Type.Raid));
        Post(E.ReadyToPlay.GetFromPool());
        Assert.True(raid.Shown);
        // The last argument tells whether the change has finished. The button must already go when
        // the raid begins, so false is posted.
        Post(E.UpdateStageStatus.GetFromPool(RemakeStageKind.AcceptRaid, 50, 50, false));
        Assert.False(raid.Shown);
        Post(E.UpdateStageStatus.GetFromPool(RemakeStageKind.EndRaid, 50, 50, true));
        Assert.True(raid.Shown);
        UserData.MapValue.CurrentStage = 5;
        Post(E.ReadyToPlay.GetFromPool());
        Assert.False(raid.Shown);
    }

    [Theory]
    [InlineData(RemakeStageKind.AcceptRaid, RemakeStageKind.ClearRaid)]
    [InlineData(RemakeStageKind.AcceptServantRaid, RemakeStageKind.GiveUpServantRaid)]
    [InlineData(RemakeStageKind.AcceptReprint, RemakeStageKind.EndReprint)]
    public void After_a_raid_the_ways_out_lie_as_they_did_before(RemakeStageKind begin, RemakeStageKind end)
    {
        var way = Build.Button(Text.Verbatim("Lobby"), static () => { });
        var ways = Show(new MenuBtnsView([way]));
        void Pass(RemakeStageKind kind)
        {
            // A change of stage is told twice, when it begins and when it has finished, and the
            // order matters.
            foreach (var isFinish in (bool[])[false, true]) Post(E.UpdateStageStatus.GetFromPool(kind, 50, 50, isFinish));
            Headless.Run(30);
        }
        // The first round starts with the ways open. ViewContetsBtns closes them at its end, so
        // the second round checks that a raid does not open what was closed.
        foreach (var isOpen in (bool[])[true, false])
        {
            Assert.Equal(isOpen, way.Active);
            Pass(begin);
            Assert.False(way.Active);
            Pass(end);
            Assert.Equal(isOpen, way.Active);
            ways.ViewContetsBtns();
            Headless.Run(30);
        }
    }

    /// A press on its tab does nothing there.
    [Fact]
    public void The_shop_is_locked_until_a_raid_is_over()
    {
        var tab = Headless.Show(NewIcon.On(Build.Button(Text.Verbatim("x"), static () => { }), E.SetNewIcon.TargetType.BanCashBtn));
        Headless.Run(2);
        // The lock stays through both events of AcceptRaid and goes with the first one of EndRaid,
        // before that change has finished.
        foreach (var (kind, isFinish, isLocked) in new[]
        {
            (RemakeStageKind.AcceptRaid, false, true), (RemakeStageKind.AcceptRaid, true, true), (RemakeStageKind.EndRaid, false, false),
        })
        {
            Post(E.UpdateStageStatus.GetFromPool(kind, 50, 50, isFinish));
            Assert.Equal(isLocked, tab.Object.GetAll<Image>().Any(static sign => sign.Shown && sign.Picture == Wandlight.Layout.Art.Lock));
        }
    }

    /// Also after he has closed the game.
    [Fact]
    public void New_letters_have_a_dot()
    {
        // Each call builds a new button. The second one was not there when the event was posted,
        // so its dot must come from what was stored.
        static bool HasDot() => Show(new RewardBtn(RewardBtn.Type.Post)).Object.GetAll<Button>()[0].HasNewIcon;
        Assert.False(HasDot());
        Post(E.SetNewIcon.GetFromPool(E.SetNewIcon.TargetType.Post, true, E.SetNewIcon.SetType.Set));
        Assert.True(Api.Disk.GetBool("NewIconPost", false) && HasDot());
    }

    /// A hundred notes in half a minute; the last one is still there when it ends.
    [Fact]
    public void Notes_that_nobody_hits_are_missed()
    {
        Show(new ServantRaidPanel());
        Post(E.UpdateAreaStatus.GetFromPool(1, 1, "", false, MoveAreaKind.AcceptServantRaid));
        // The product stands for 45 frames in each of 31 seconds, one more than the notes take. 99
        // are missed, and the hundredth is not counted yet.
        Headless.Run(45 * 31);
        Assert.Equal((99, 0, 0), (G.ServantRaid.MissCount, G.ServantRaid.NormalCount, G.ServantRaid.MaxCombo));
    }

    /// The first ones of a day are free, and the dot tells of them.
    [Theory]
    [InlineData(E.SetNewIcon.TargetType.MiniEx), InlineData(E.SetNewIcon.TargetType.RaidEx)]
    public void A_dot_goes_out_when_the_next_round_costs_something(E.SetNewIcon.TargetType type)
    {
        var door = Headless.Show(Build.Button(Text.Verbatim("x"), static () => { }));
        var dot = new NewIcon(type, door);
        Headless.Run(2);
        UI.G.MiniGameArray = [T.Server.MiniGame.Mine];
        var account = UserData.ServerValue;
        // With no round played the dot is lit; with four the free ones are used up and it is out.
        foreach (var played in new[] { 0, 4 })
        {
            Dq.Ask.User.SetMiniGameCount(account, T.Server.MiniGame.Mine, played);
            foreach (var raid in new[] { T.Server.RaidType.SeasonRaid, T.Server.RaidType.ServantRaid, T.Server.RaidType.ReprintDungeon })
                Dq.Ask.User.SetRaidAccept(account, raid, played);
            // Each type looks at its count on another event: MiniEx when a mini game has a result,
            // RaidEx when the stage changes.
            if (type == E.SetNewIcon.TargetType.MiniEx) Post(E.UpdateServerConnectUI.GetFromPool(P.Packet.ResultMiniGame));
            else Post(E.UpdateStageStatus.GetFromPool(RemakeStageKind.AcceptRaid, 50, 50, false));
            Assert.Equal(played == 0, door.HasNewIcon);
        }
        UI.G.MiniGameArray = null;
    }

    [Fact]
    public void A_dot_remembers_what_was_not_seen()
    {
        static Button Tab()
        {
            var tab = NewIcon.On(
                Build.Button(Text.Verbatim("x"), static () => { }), E.SetNewIcon.TargetType.Shop, E.SetNewIcon.TargetType.Guardian);
            Headless.Show(tab);
            Headless.Run(2);
            return tab;
        }

        var tab = Tab();
        Assert.False(tab.HasNewIcon);
        Post(E.SetNewIcon.GetFromPool(E.SetNewIcon.TargetType.Shop, true, E.SetNewIcon.SetType.Set));
        // Or can light a dot but cannot put it out, as true or false is still true. The tab has a
        // dot while one of its two types is lit, so clearing Guardian leaves it too.
        Post(E.SetNewIcon.GetFromPool(E.SetNewIcon.TargetType.Shop, false, E.SetNewIcon.SetType.Or));
        Post(E.SetNewIcon.GetFromPool(E.SetNewIcon.TargetType.Guardian, false, E.SetNewIcon.SetType.Set));
        Assert.True(tab.HasNewIcon && Tab().HasNewIcon);
        Post(E.SetNewIcon.GetFromPool(E.SetNewIcon.TargetType.Shop, false, E.SetNewIcon.SetType.Set));
        Assert.False(tab.HasNewIcon || Tab().HasNewIcon);
    }
}
