/*
 * Checks when the reward buttons, the menu buttons and their dots and locks are visible, how gold
 * for time away is earned and paid, and how the servant raid counts notes. Each test shows a part
 * with Show, sets stored values, posts an event and runs some frames before it reads the result.
 * The event must come after the values, because it makes the part read them. Time is simulated:
 * Headless.Run takes a number of frames and the seconds for each, so minutes pass at once.
 * Accounts and mini games are set in shared state and cleared at the end.
 */
using MainUI;
using T.Map.Stage;
using Wandlight.Layout;
using Xunit;

namespace Checks;

/// The buttons around the battle, and the servant raid.
public class RewardButtonChecks : ManagerTest
{
    /// <summary>
    /// Returns the part itself, so a test can create, show and keep it in one expression. Two
    /// frames run first, so the part is on the screen before an event is posted.
    /// </summary>
    static TPart Show<TPart>(TPart part) where TPart : Behaviour
    {
        Headless.Show((Element)part);
        Headless.Run(2);
        return part;
    }

    /// <summary>
    /// The press goes to the first button without a position, so it works even if something covers
    /// the button. The part must have a button, or the index throws.
    /// </summary>
    static void Press(Behaviour part)
    {
        part.Object.GetAll<Button>()[0].Press();
        Headless.Run(3);
    }

    protected override void Prepare()
    {
        base.Prepare();
        UserData.MapValue.CurrentStage = 50;
        // Another test may have set a language with another format for numbers.
        Text.LanguageChanged();
    }

    [Fact]
    public void Gold_earned_while_the_game_was_closed_waits_until_the_vault_has_room()
    {
        var button = Show(new RewardBtn(RewardBtn.Type.Gold));
        Assert.False(button.Shown);
        S.Storage.OfflineGold = 700;
        // Storing the amount is not enough for the test: the button is shown by this event, whose
        // second argument is the amount on its label.
        Post(E.RewardGold.GetFromPool(true, G.RewardGold));
        Assert.True(button.Shown);
        var room = Api.Query.Storage.GetGameData()!.MaxGold(StorageRecord.GoldStorageLevel);
        // The vault is exactly full. The press must therefore leave both the button and the 700 as
        // they are.
        StorageRecord.Gold = room;
        Press(button);
        // The gold is still stored, in case the game is closed now.
        Assert.Equal((true, 700), (button.Shown, S.Storage.OfflineGold));
        // The vault takes as much as fits.
        StorageRecord.Gold = room - 300;
        G.IsLoginSuccess = true;
        // Of the 700 only 300 fit. The vault ends at its limit, and the 400 that did not fit are
        // not stored any longer.
        Press(button);
        Assert.Equal((false, room, 0), (button.Shown, StorageRecord.Gold, S.Storage.OfflineGold));
        // The new amount is on the disk already, in case the game is killed now.
        Assert.Equal(room, Dq.Json.ToObject<T.Ud.Storage>(Api.Disk.GetString("T.Ud.Storage.json", "{}")).Gold);
    }

    [Fact]
    public void Gold_is_also_earned_while_the_computer_sleeps()
    {
        Headless.Make(new UserData());
        var button = Show(new RewardBtn(RewardBtn.Type.Gold));
        // A gap of 240 seconds gives nothing, but the one of 600 seconds below does, so a short
        // pause is not paid.
        Sleep(minutes: 4);
        Assert.Equal((false, 0), (button.Shown, S.Storage.OfflineGold));
        Sleep(minutes: 10);
        Assert.True(button.Shown && S.Storage.OfflineGold > 0);
        // Otherwise the next login would give the same gold again.
        Assert.True(Server.IsWaiting(P.Packet.GameBackUp));
        // The backup may be lost.
        Assert.Equal(0, S.Storage.WithoutPaidRest(999));
        // Before this line the same call returned 0, because the rest was already paid. One hour
        // later it returns the full 999, so a payment is held against the next one for a limited
        // time only. The source is a function, so the clock still moves on.
        Dq.UtcClock.Source = static () => Clock.UtcNow.AddHours(1);
        Assert.Equal(999, S.Storage.WithoutPaidRest(999));

        static void Sleep(int minutes)
        {
            // Sleep looks to the game like one very long frame, here of 240 or 600 seconds. The
            // three frames of a millisecond let the game react and add almost no time.
            Headless.Run(1, minutes * 60);
            Headless.Run(3, .001);
        }
    }

    [Fact]
    public void Gold_is_also_earned_while_the_title_waits_for_a_touch()
    {
        Headless.Make(new UserData());
        Dq.Starter.SetStartStep(Dq.StartStep.Step10_WaitLoadingPanelToInGame, 1, null);
        // Ten frames of 60 seconds are ten minutes. Nothing is stored while the start is at step
        // 10. The whole wait is credited in the first frame after the last step, although that
        // frame lasts only a millisecond.
        Headless.Run(10, 60);
        Assert.Equal(0, S.Storage.OfflineGold);
        Dq.Starter.SetStartStep(Dq.StartStep.Step11_CompleteAll, 1, null);
        Headless.Run(1, .001);
        Assert.True(S.Storage.OfflineGold > 0);
    }

    /// Amounts are shortened and rounded down.
    [Theory]
    [InlineData(9_999, "9,999")]
    [InlineData(10_000, "10K")]
    [InlineData(999_999, "999K")]
    [InlineData(1_000_000, "1M")]
    [InlineData(1_299_999, "1.2M")]
    [InlineData(45_600_000_000, "45B")]
    [InlineData(999_999_999_999_999, "999T")]
    public void The_amount_of_gold_fits_on_its_button(long gold, string text)
    {
        // The cases lie on both sides of each limit. 9,999 is still written in full and 10,000 is
        // 10K. 999,999 must not become 1,000K, so it is cut to 999K, and 45.6 billion loses its
        // decimal and becomes 45B.
        var button = Show(new RewardBtn(RewardBtn.Type.Gold));
        Post(E.RewardGold.GetFromPool(true, gold));
        Assert.Equal(text, $"{button.Object.GetAll<Label>()[0].Text}");
    }

    [Fact]
    public void Gold_earned_while_the_game_was_closed_belongs_to_one_account()
    {
        // The same property gives another amount after each change of G.UserId, so the account
        // must be set before the amount is read or written.
        G.UserId = "GU_ada";
        S.Storage.OfflineGold = 700;
        G.UserId = "GU_bertram";
        Assert.Equal(0, S.Storage.OfflineGold);
        // The amounts of two accounts are independent.
        S.Storage.OfflineGold = 200;
        G.UserId = "GU_ada";
        Assert.Equal(700, S.Storage.OfflineGold);
        S.Storage.OfflineGold = 0;
        G.UserId = "GU_bertram";
        Assert.Equal(200, S.Storage.OfflineGold);
        G.UserId = "";
    }

    /// Above an open list, the buttons have several columns.
    [Theory]
    [InlineData(9_999, "9,999"), InlineData(888_888_888, "888M")]
    public void No_button_covers_the_amount_of_gold(long amount, string text)
    {
        var column = Show(new RewardButtons());
        G.CanRewardMonthlyRuby = true;
        Post(E.ReadyToPlay.GetFromPool());
        Post(E.RewardGold.GetFromPool(true, amount));
        Post(E.SetNewIcon.GetFromPool(E.SetNewIcon.TargetType.DeathCount, true, E.SetNewIcon.SetType.Set));
        Post(E.MenuWindow.GetFromPool((int)MenuType.Post, true));
        // Hidden buttons are left out, because they would change the count and could overlap the
        // label without covering anything.
        var buttons = column.Object.GetAll<Button>(includeHidden: false);
        var gold = buttons.SelectMany(static button => button.Object.GetAll<Label>()).First(label => $"{label.Text}" == text);
        // Without this count, the next check would also pass if the other buttons were missing.
        Assert.Equal(4, buttons.Length);
        Assert.DoesNotContain(buttons, button => button != gold.Parent && Room(button).Intersects(Room(gold)));
    }

    static Rect Room(Element element) => Rect.Around(element.Middle, element.Size.X, element.Size.Y);

    /// The first entry of the day is free, for each raid.
    [Theory]
    [InlineData(T.Server.RaidType.SeasonRaid, false), InlineData(T.Server.RaidType.ServantRaid, true)]
    public void The_raid_button_is_visible_until_the_free_entry_is_used(T.Server.RaidType entered, bool isShown)
    {
        var raid = Show(new RewardBtn(RewardBtn.Type.Raid));
        // The count is written before ReadyToPlay, which makes the button read it. Only an entry
        // to the season raid hides the button; the servant raid has its own count.
        Dq.Ask.User.SetRaidAccept(UserData.ServerValue, entered, 1);
        Post(E.ReadyToPlay.GetFromPool());
        Assert.Equal(isShown, raid.Shown);
    }

    [Fact]
    public void Reward_buttons_are_hidden_in_raids_and_for_new_players()
    {
        var raid = Show(new RewardBtn(RewardBtn.Type.Raid));
        Post(E.ReadyToPlay.GetFromPool());
        Assert.True(raid.Shown);
        Post(E.UpdateStageStatus.GetFromPool(RemakeStageKind.AcceptRaid, 50, 50, false));
        Assert.False(raid.Shown);
        // The button returns when the end of the raid is finished, as the last argument says.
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
    public void Menu_buttons_return_to_their_last_state_after_a_raid(RemakeStageKind begin, RemakeStageKind end)
    {
        var button = Build.Button(Text.Verbatim("Lobby"), static () => { });
        var view = Show(new MenuBtnsView([button]));
        void ChangeStage(RemakeStageKind kind)
        {
            // Both halves of a change are posted, the start and then the finish. The frames after
            // them give the buttons time to move.
            foreach (var isFinish in (bool[])[false, true]) Post(E.UpdateStageStatus.GetFromPool(kind, 50, 50, isFinish));
            Headless.Run(30);
        }
        foreach (var isOpen in (bool[])[true, false])
        {
            Assert.Equal(isOpen, button.Active);
            ChangeStage(begin);
            Assert.False(button.Active);
            ChangeStage(end);
            Assert.Equal(isOpen, button.Active);
            // This closes the menu buttons for the second round. Without it, a view that opens
            // them after each raid would pass too.
            view.ViewContetsBtns();
            Headless.Run(30);
        }
    }

    [Fact]
    public void The_shop_is_locked_until_a_raid_is_over()
    {
        var tab = Headless.Show(NewIcon.On(Build.Button(Text.Verbatim("x"), static () => { }), E.SetNewIcon.TargetType.BanCashBtn));
        Headless.Run(2);
        foreach (var (kind, isFinish, isLocked) in new[]
        {
            (RemakeStageKind.AcceptRaid, false, true), (RemakeStageKind.AcceptRaid, true, true), (RemakeStageKind.EndRaid, false, false),
        })
        {
            Post(E.UpdateStageStatus.GetFromPool(kind, 50, 50, isFinish));
            // The lock must be visible, not only present, so Shown is checked with the picture.
            Assert.Equal(isLocked, tab.Object.GetAll<Image>().Any(static sign => sign.Shown && sign.Picture == Wandlight.Layout.Art.Lock));
        }
    }

    /// The dot is still there after a restart.
    [Fact]
    public void New_mail_shows_a_dot()
    {
        // A new button on each call takes the place of a restart: it did not receive the event and
        // can know of the mail only from the disk.
        static bool HasDot() => Show(new RewardBtn(RewardBtn.Type.Post)).Object.GetAll<Button>()[0].HasNewIcon;
        Assert.False(HasDot());
        Post(E.SetNewIcon.GetFromPool(E.SetNewIcon.TargetType.Post, true, E.SetNewIcon.SetType.Set));
        Assert.True(Api.Disk.GetBool("NewIconPost", false) && HasDot());
    }

    /// A hundred notes in 30 seconds. The last one is still visible at the end.
    [Fact]
    public void Notes_that_are_not_hit_count_as_missed()
    {
        Show(new ServantRaidPanel());
        Post(E.UpdateAreaStatus.GetFromPool(1, 1, "", false, MoveAreaKind.AcceptServantRaid));
        // These are 1,395 frames, 45 for each of 31 seconds. The raid has run out by then, with 99
        // notes missed and the last one not counted.
        Headless.Run(45 * 31);
        Assert.Equal((99, 0, 0), (G.ServantRaid.MissCount, G.ServantRaid.NormalCount, G.ServantRaid.MaxCombo));
    }

    /// The dot shows that a free round is left today.
    [Theory]
    [InlineData(E.SetNewIcon.TargetType.MiniEx), InlineData(E.SetNewIcon.TargetType.RaidEx)]
    public void The_dot_disappears_when_the_next_round_costs_something(E.SetNewIcon.TargetType type)
    {
        var button = Headless.Show(Build.Button(Text.Verbatim("x"), static () => { }));
        var dot = new NewIcon(type, button);
        Headless.Run(2);
        UI.G.MiniGameArray = [T.Server.MiniGame.Mine];
        var account = UserData.ServerValue;
        foreach (var played in new[] { 0, 4 })
        {
            // The game and the raids get the same count, so one loop serves both types. Zero
            // leaves a free round, and four is more than the free ones.
            Dq.Ask.User.SetMiniGameCount(account, T.Server.MiniGame.Mine, played);
            foreach (var raid in new[] { T.Server.RaidType.SeasonRaid, T.Server.RaidType.ServantRaid, T.Server.RaidType.ReprintDungeon })
                Dq.Ask.User.SetRaidAccept(account, raid, played);
            if (type == E.SetNewIcon.TargetType.MiniEx) Post(E.UpdateServerConnectUI.GetFromPool(P.Packet.ResultMiniGame));
            else Post(E.UpdateStageStatus.GetFromPool(RemakeStageKind.AcceptRaid, 50, 50, false));
            Assert.Equal(played == 0, button.HasNewIcon);
        }
        UI.G.MiniGameArray = null;
    }

    [Fact]
    public void The_dot_is_stored_until_it_is_hidden()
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
        // An Or with false keeps the dot that Set has stored. Guardian is a separate value, so
        // clearing it does not clear Shop. Only the Set with false below hides the dot.
        Post(E.SetNewIcon.GetFromPool(E.SetNewIcon.TargetType.Shop, false, E.SetNewIcon.SetType.Or));
        Post(E.SetNewIcon.GetFromPool(E.SetNewIcon.TargetType.Guardian, false, E.SetNewIcon.SetType.Set));
        // The second Tab is created after the events, so it shows what was stored.
        Assert.True(tab.HasNewIcon && Tab().HasNewIcon);
        Post(E.SetNewIcon.GetFromPool(E.SetNewIcon.TargetType.Shop, false, E.SetNewIcon.SetType.Set));
        Assert.False(tab.HasNewIcon || Tab().HasNewIcon);
    }
}
