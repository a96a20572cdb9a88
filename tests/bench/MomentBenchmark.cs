/*
 * Plays through heavy moments in one offscreen window and prints the slowest frame or the bytes
 * per frame of each. The order matters: the stones are filled in after their window is open, then
 * sorted, then scrolled. Each mini-game is loaded twice, once to be played for time and once left
 * alone for memory. Totals show the worst game, and the error output lists them all.
 */
using System.Diagnostics;
using Engine.Native;
using ForemostUI;
using Gallery;
using MainUI;
using Playthrough;

namespace Bench;

/// Measures moments that must not stutter: ten prizes from a box, sorting and scrolling a hundred stones, and a round of each mini-game.
static class MomentBenchmark
{
    /// <summary>
    /// At 60 steps per second, 540 frames are 9 seconds of game time and 4200 are 70 seconds.
    /// </summary>
    const int DrawFrames = 60 * 9, ScrollFrames = 400, RoundFrames = 60 * 70;

    static readonly E.WindowType[] s_games = [
        E.WindowType.MineGameWindow, E.WindowType.CatchGameWindow, E.WindowType.RunnerGameWindow, E.WindowType.AvoidGameWindow,
    ];

    internal static void Run()
    {
        TrialFolder.Use();
        using var screen = DesktopWindow.Open("bench", offscreen: true);
        Loop.Start(screen);
        LoadScene("MultipleGachaWindow");
        Console.WriteLine($"draw_ms={Frames.Run(DrawFrames):0.0}");

        LoadScene("GuardianInfoWindow-stones");
        Frames.Run(60);
        FillInventory();
        Frames.Run(20);
        var panel = Scenes.GetAll<InventoryPanel>().First(static panel => !panel.IsSealed);
        var sortButtons = panel.Object.GetAll<SortButtons>()[0].Object.GetAll<Button>();
        void SortAgain(int frame)
        {
            // Presses on every tenth frame and moves on after two presses: frames 0 and 10 use the
            // first button, 20 and 30 the second.
            if (frame % 10 == 0) sortButtons[frame / 20 % sortButtons.Length].Press();
        }
        Console.WriteLine($"sort_ms={Frames.Run(60, SortAgain):0.0}");
        var list = panel.Object.GetAll<Scroll>()[0];
        // One wave takes ScrollFrames: offset 0 at frame 0, the end of the list at frame 200, and
        // back at the top by frame 400, without a jump between waves.
        void ScrollDownAndUp(int frame) => list.Offset = (1 - MathF.Cos(frame * 2 * MathF.PI / ScrollFrames)) / 2 * list.MaxOffset;
        // The changed inventory is saved during this time.
        ListBenchmark.Measure(3 * ScrollFrames, ScrollDownAndUp);
        Console.WriteLine($"stone_bytes={ListBenchmark.Measure(ScrollFrames, ScrollDownAndUp)}");

        // The array keeps the results. Without it, both maxima and the loop below would each play
        // all games again.
        var rounds = s_games
            .Select(static game => (Game: game, Slowest: MeasureSlowestFrame($"{game}"), Bytes: MeasureIdleBytes($"{game}")))
            .ToArray();
        Console.WriteLine($"round_ms={rounds.Max(static round => round.Slowest):0.0}");
        Console.WriteLine($"round_bytes={rounds.Max(static round => round.Bytes)}");
        foreach (var (game, slowest, bytes) in rounds) Console.Error.WriteLine($"{game}: {slowest:0.0} ms, {bytes} bytes");
    }

    static void LoadScene(string scene)
    {
        TestScenes.Load(scene);
        // Runs at least ten frames, then goes on until the window is there. It does not end if the
        // window never appears.
        for (var i = 0; i < 10 || TestScenes.FindMissingWindow(scene) is not null; i++) Frames.Run();
    }

    static void FillInventory()
    {
        var storage = UserData.StorageValue;
        Dq.Ask.Storage.SetCurrentInventorySize(storage, C.Storage.FinalInventorySize);
        // Kinds cycle through 1 to 3, and the second number stays within 40 to 939. For i = 25,
        // the kind is 2 and the number 40 + 925 % 900 = 65.
        for (var i = 0; i < C.Storage.FinalInventorySize; i++)
            storage.SetInventory(i, Api.Id.ToId((T.Storage.Equip)(1 + i % 3), 40 + 37 * i % 900, false, 0));
    }

    /// Returns the duration of the slowest frame of a round, in milliseconds.
    static double MeasureSlowestFrame(string game)
    {
        LoadScene(game);
        var player = MiniGamePlayer.Of(Scenes.GetAll<GameWindow>()[0]);
        var worst = 0d;
        for (var i = 0; i < RoundFrames; i++)
        {
            // The player's move stays outside the measured time. Frames follow each other without
            // sleeping.
            player.Act();
            var start = Stopwatch.GetTimestamp();
            Loop.RunFrame(Frames.Step);
            worst = Math.Max(worst, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return worst;
    }

    /// Returns the bytes that a frame allocates while the player presses nothing.
    static long MeasureIdleBytes(string game)
    {
        LoadScene(game);
        // Warms up for 2100 frames; only the next 1400 count.
        ListBenchmark.Measure(RoundFrames / 2, static _ => { });
        return ListBenchmark.Measure(RoundFrames / 3, static _ => { });
    }
}
