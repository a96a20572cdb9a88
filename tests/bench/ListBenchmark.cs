using Engine.Native;
using Gallery;
using MainUI;

namespace Bench;

/// Measures how much memory a frame allocates while the player scrolls a list, and while banners slide in the lobby. Prints the worst list.
static class ListBenchmark
{
    const int WarmUp = 120, Frames = 400;

    /// More frames than the banners need for one round.
    const int LobbyFrames = 1000;

    internal static void Run()
    {
        TrialFolder.Use();
        using var screen = DesktopWindow.Open("bench", offscreen: true);
        Loop.Start(screen);
        var bytes = Enum.GetValues<MenuType>().Select(static type => (Type: type, Bytes: MeasureList(type)));
        var lists = bytes.OrderByDescending(static item => item.Bytes).ToArray();
        Console.WriteLine($"list_bytes={lists[0].Bytes}");
        Console.Error.WriteLine($"scrolled: {string.Join(", ", lists.Select(static item => $"{item.Type} {item.Bytes}"))}");
        TestScenes.Load("GameLobbyScene");
        RunFrames(WarmUp);
        Measure(LobbyFrames, static _ => { });
        Console.WriteLine($"lobby_bytes={Measure(LobbyFrames, static _ => { })}");
    }

    static long MeasureList(MenuType type)
    {
        TestScenes.Load($"MenuWindow-{type}");
        RunFrames(WarmUp);
        var list = Scenes.GetAll<Scroll>().MaxBy(static scroll => scroll.MaxOffset);
        void ScrollDownAndUp(int frame) => list?.Offset = (1 - MathF.Cos(frame * 2 * MathF.PI / Frames)) / 2 * list.MaxOffset;
        Measure(Frames, ScrollDownAndUp);
        return Measure(Frames, ScrollDownAndUp);
    }

    static void RunFrames(int frames) => Measure(frames, static _ => { });

    /// Returns the allocated bytes per frame.
    internal static long Measure(int frames, Action<int> before)
    {
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < frames; i++)
        {
            before(i);
            Loop.RunFrame(TimeSpan.FromSeconds(1 / 45d));
        }
        return (GC.GetAllocatedBytesForCurrentThread() - bytes) / frames;
    }
}
