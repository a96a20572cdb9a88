/*
 * Checks the button for challenging a boss or giving up a fight, and the timer beside it, in the
 * main scene. The tests post events about the player's area through Enter, let frames pass where a
 * delay matters, and then read the text of the button or whether the timer is shown. Clicks are
 * checked by the requests that they post, which the constructor collects in a list.
 */
using MainUI;
using T.Map.Stage;
using Xunit;
using Request = E.ForceAreaMoveRequest.RequestKind;

namespace Checks;

public sealed class ChallengeChecks : ManagerTest
{
    const int Boss = 10_000_010;

    readonly ChallengeBtn _button;
    readonly List<Request> _requests = [];

    public ChallengeChecks()
    {
        // The expected texts are English, so the language is set before the scene is built.
        R.Lang.Reset(T.Option.SupportLanguge.US, false);
        Scenes.Active.Add(new MainUIScene(new EmptyMenu()).Object);
        Headless.Run(3);
        // The button may be hidden at this point, so hidden objects are searched too. Single fails
        // if there is not exactly one.
        _button = Scenes.GetAll<ChallengeBtn>(true).Single();
        TestEvents.Listen((E.ForceAreaMoveRequest e) => _requests.Add(e.Kind));
    }

    sealed class EmptyMenu : Behaviour
    {
        protected override Element Layout() => new Layers();
    }

    /// <summary>
    /// Empty means that the whole object is hidden. When it is shown, exactly one of its buttons
    /// must be active, otherwise Single throws.
    /// </summary>
    string ButtonText => !_button.Object.Shown ? "" : $"{_button.Object.GetAll<Button>().Single(static b => b.Active).Text}";

    static void Enter(MoveAreaKind kind, int area, bool canChallenge) =>
        Post(E.UpdateAreaStatus.GetFromPool(area, 100, "", canChallenge, kind));

    /// The button for giving up appears after half a second.
    [Theory]
    [InlineData(MoveAreaKind.GameStart, 9, true, "", "")]
    [InlineData(MoveAreaKind.GameStart, 12, true, "Challenge", "Challenge")]
    [InlineData(MoveAreaKind.StageClearOrRebirth, 1, false, "", "")]
    [InlineData(MoveAreaKind.NextArea, 9, true, "", "")]
    [InlineData(MoveAreaKind.NextArea, 11, true, "Challenge", "Challenge")]
    [InlineData(MoveAreaKind.NextArea, Boss, false, "", "Give up")]
    [InlineData(MoveAreaKind.GiveUpBossClear, 10, true, "Challenge", "Challenge")]
    [InlineData(MoveAreaKind.EndRaid, 10, false, "", "")]
    [InlineData(MoveAreaKind.EndRaid, 11, false, "Challenge", "Challenge")]
    [InlineData(MoveAreaKind.EndRaid, Boss, false, "", "Give up")]
    public void The_button_appears_when_there_is_a_boss_to_challenge_or_a_battle_to_leave(
        MoveAreaKind kind, int area, bool canChallenge, string atOnce, string later)
    {
        Enter(kind, area, canChallenge);
        // No frame has run since the event, so a text expected here must be set while the event is
        // handled.
        Assert.Equal(atOnce, ButtonText);
        // 30 frames of .02 seconds are .6 seconds, just longer than the delay.
        Headless.Run(30, .02);
        Assert.Equal(later, ButtonText);
    }

    /// After a raid, the player has the usual time for the boss again. A past season begins without a time limit.
    [Theory]
    [InlineData(MoveAreaKind.NextArea, 9, false)]
    [InlineData(MoveAreaKind.NextArea, Boss, true)]
    [InlineData(MoveAreaKind.EndRaid, 9, false)]
    [InlineData(MoveAreaKind.EndRaid, Boss, true)]
    [InlineData(MoveAreaKind.EndServantRaid, Boss, true), InlineData(MoveAreaKind.AcceptRaid, 9, true)]
    [InlineData(MoveAreaKind.AcceptReprint, Boss, false)]
    public void The_timer_runs_in_boss_fights_and_raids(MoveAreaKind kind, int area, bool runs)
    {
        Enter(kind, area, false);
        Assert.Equal(runs, Scenes.GetAll<MainUI.Timer>(true).Single().Object.Shown);
    }

    [Fact]
    public void The_timer_stops_after_another_login()
    {
        // The boss fight starts the timer, as the cases above show, so the login has something to
        // stop.
        Enter(MoveAreaKind.NextArea, Boss, false);
        Enter(MoveAreaKind.GameStart, 10, true);
        Assert.False(Scenes.GetAll<MainUI.Timer>(true).Single().Object.Shown);
    }

    [Fact]
    public void The_button_stays_hidden_if_a_warning_comes_during_its_delay()
    {
        Enter(MoveAreaKind.ForceChallengeBoss, Boss, false);
        // The warning comes before any frame has run, thus within the delay. The 50 frames below
        // last one second, twice the delay, so a button that was merely late would be noticed.
        Post(E.PlayWarning.GetFromPool(0, false));
        Headless.Run(50, .02);
        Assert.Equal("", ButtonText);
    }

    [Fact]
    public void The_button_challenges_the_boss_or_gives_up_the_fight()
    {
        Enter(MoveAreaKind.NextArea, 11, true);
        // The method is called directly, so the test need not wait until the button for giving up
        // is visible. The same call must post a different request depending on the area entered
        // before.
        _button.ButtonClick();
        Headless.Run(2);
        Enter(MoveAreaKind.NextArea, Boss, false);
        _button.ButtonClick();
        Headless.Run(2);
        // The list also proves that each click posted a single request, in this order.
        Assert.Equal([Request.ChallengeBoss, Request.GiveUpBossClear], _requests);
    }
}
