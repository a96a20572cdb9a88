/*
 * Prints figures for a prize draw, a full stone inventory and four mini-games, all in the same
 * offscreen window. Begin brings up a scene, and then either Frames or ListFigures runs it, for
 * time or for memory. Play and Watch each begin their game anew, so the idle measurement does not
 * start from a round that was already played. The printed round figures are maxima, which may come
 * from two different games.
 */
using System.Diagnostics;
using Engine.Native;
using ForemostUI;
using Gallery;
using MainUI;
using Playthrough;

namespace Bench;

/// Measures moments that must not stutter: ten prizes from a box, sorting and scrolling a hundred stones, and a round of each mini-game.
static class MomentFigures
{
    /// <summary>
    /// Counts of frames: 540 for the draw, 400 for one trip through the list and 4200 for a round.
    /// </summary>
    const int Prizes = 60 * 9, Scrolling = 400, Round = 60 * 70;

    static readonly E.WindowType[] s_games = [
        E.WindowType.MineGameWindow, E.WindowType.CatchGameWindow, E.WindowType.RunnerGameWindow, E.WindowType.AvoidGameWindow,
    ];

    internal static void Print()
    {
        TrialFolder.Use();
        using var screen = DesktopWindow.Open("bench", offscreen: true);
        Loop.Start(screen);
        Begin("MultipleGachaWindow");
        Console.WriteLine($"draw_ms={Frames.Run(Prizes):0.0}");

        Begin("GuardianInfoWindow-stones");
        Frames.Run(60);
        Fill();
        Frames.Run(20);
        // Throws if there is no unsealed panel, so the scene must have been opened first.
        var panel = Scenes.GetAll<InventoryPanel>().First(static panel => !panel.IsSealed);
        var orders = panel.Object.GetAll<SortButtons>()[0].Object.GetAll<Button>();
        // Six presses in 60 frames, at 0, 10, 20, 30, 40 and 50. Dividing by 20 gives each button
        // two presses in a row, and the remainder wraps around if there are fewer than three
        // buttons.
        Console.WriteLine($"sort_ms={Frames.Run(60, frame => { if (frame % 10 == 0) orders[frame / 20 % orders.Length].Press(); }):0.0}");
        var list = panel.Object.GetAll<Scroll>()[0];
        // The cosine gives 0 at frame 0, half the range at frame 100 and the full range at frame
        // 200, then the way back.
        void ThereAndBack(int frame) => list.Offset = (1 - MathF.Cos(frame * 2 * MathF.PI / Scrolling)) / 2 * list.Range;
        // The changed inventory is saved during this time.
        ListFigures.Measure(3 * Scrolling, ThereAndBack);
        // The three trips before this one are not counted.
        Console.WriteLine($"stone_bytes={ListFigures.Measure(Scrolling, ThereAndBack)}");

        // Evaluated once into an array, since the results are read three times below and each
        // evaluation would replay the games.
        var rounds = s_games.Select(static game => (Game: game, Slowest: Play($"{game}"), Bytes: Watch($"{game}"))).ToArray();
        Console.WriteLine($"round_ms={rounds.Max(static round => round.Slowest):0.0}");
        Console.WriteLine($"round_bytes={rounds.Max(static round => round.Bytes)}");
        foreach (var (game, slowest, bytes) in rounds) Console.Error.WriteLine($"{game}: {slowest:0.0} ms, {bytes} bytes");
    }

    static void Begin(string scene)
    {
        TestScenes.Load(scene);
        // The window is looked for only after ten frames, and frames continue for as long as it is
        // missing.
        for (var i = 0; i < 10 || TestScenes.FindMissingWindow(scene) is not null; i++) Frames.Run();
    }

    static void Fill()
    {
        var bag = UserData.StorageValue;
        // The size is set first, then each slot up to it gets a stone. As 37 and 900 share no
        // factor, the second number repeats only after 900 slots.
        Dq.Ask.Storage.SetCurrentInventorySize(bag, C.Storage.FinalInventorySize);
        for (var i = 0; i < C.Storage.FinalInventorySize; i++)
            bag.SetInventory(i, Api.Id.ToId((T.Storage.Equip)(1 + i % 3), 40 + 37 * i % 900, false, 0));
    }

    /// Returns the duration of the slowest frame of a round, in milliseconds.
    static double Play(string game)
    {
        Begin(game);
        var gamer = MiniGamePlayer.Of(Scenes.GetAll<GameWindow>()[0]);
        var worst = 0d;
        for (var i = 0; i < Round; i++)
        {
            // Acts before the clock starts, so only the frame itself is timed.
            gamer.Act();
            var start = Stopwatch.GetTimestamp();
            Loop.RunFrame(Frames.Step);
            worst = Math.Max(worst, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return worst;
    }

    /// Returns the bytes that a frame allocates while the player presses nothing.
    static long Watch(string game)
    {
        Begin(game);
        // This result is dropped: the first 2100 frames only warm up the game.
        ListFigures.Measure(Round / 2, static _ => { });
        return ListFigures.Measure(Round / 3, static _ => { });
    }
}
