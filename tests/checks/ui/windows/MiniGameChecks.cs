/*
 * Plays each mini-game in a headless window at 30, 45 and 60 frames a second and compares the mean
 * scores. The constructor registers listeners that store the reported score and the end of the
 * game in two fields. Play clears these fields, requests the window, lets a simulated player act
 * once a frame until the game is over, and then closes the window and reads the report.
 */
using ForemostUI;
using Playthrough;
using Xunit;

namespace Checks;

public sealed class MiniGameChecks : SaveTest
{
    /// <summary>
    /// The round number is also the random seed, so rounds 0 to 19 use the same seeds at each rate.
    /// </summary>
    const int Rounds = 20;

    (int Score, int Hindrance)? _report;
    bool _isOver;

    public MiniGameChecks()
    {
        R.Lang.Reset(T.Option.SupportLanguge.US, false);
        TestEvents.Listen()
            .Registe((E.EndMiniGame e) => _report = (e.Score, e.Hindrance))
            .Registe((E.GameOverMiniGame _) => _isOver = true)
            .EndRegiste();
    }

    static GameWindow Show(Type game)
    {
        var window = (GameWindow)Activator.CreateInstance(game)!;
        Headless.Show(window.Object.Element!);
        window.Object.Shown = true;
        Headless.Run(2);
        return window;
    }

    /// Plays a round. Returns the score, and how long it took.
    (int Score, double Seconds) Play(GameWindow window, double pace, int rate, int round)
    {
        // Without this, a game that sends no report would return the score of the round before
        // instead of throwing at the end.
        _report = null;
        _isOver = false;
        UI.G.IsMiniGameAccepted = true;
        window.Object.Shown = true;
        Chance.Seed(round);
        Api.Events.AddEvent(E.PopupWindowRequest.GetFromPool(true, window.Type));
        Headless.Run(2, 1d / rate);
        var (gamer, begin) = (MiniGamePlayer.Of(window, pace), Clock.Now);
        // The limit of 200 seconds on the clock ends a game that never reports its end.
        while (!_isOver && Clock.Now < begin + 200)
        {
            gamer.Act();
            Headless.Run(1, 1d / rate);
        }
        var seconds = Clock.Now - begin;
        Api.Events.AddEvent(E.PopupWindowRequest.GetFromPool(false, window.Type));
        Headless.Run(3);
        return (_report!.Value.Score, seconds);
    }

    /// Each frame rate plays the same rounds, with the same random numbers.
    [Theory]
    [InlineData(typeof(MineGameWindow), .8, 156), InlineData(typeof(MineGameWindow), .6, 200), InlineData(typeof(CatchGameWindow), .5, 215)]
    [InlineData(typeof(RunnerGameWindow), .4, 130), InlineData(typeof(AvoidGameWindow), .1, 58)]
    public void Scores_of_mini_games_do_not_depend_on_the_frame_rate(Type game, double pace, int points)
    {
        var window = Show(game);
        double[] means = [.. new[] { 30, 45, 60 }.Select(rate =>
            Enumerable.Range(0, Rounds).Average(round => Play(window, pace, rate, round).Score))];
        // For 156 points, the average must lie within 15.6 of 156, and the three means may differ
        // by less than 5 percent of it, about 7.8.
        Assert.True(
            means.Max() - means.Min() < .05 * means.Average() && Math.Abs(means.Average() - points) < .1 * points,
            $"{string.Join(" ", means)}, meant {points}");
        Assert.Empty(Headless.Errors);
    }
}
