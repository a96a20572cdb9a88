/*
 * Creates the bundle manager without a window and runs frames until the Load coroutine reports the
 * end. Frames keep to the real clock, so the figure includes the waits between them. The flag set
 * before loading must still hold afterwards, or an exception replaces both figures.
 */
using System.Diagnostics;
using KZ;
using State = KZ.K.AssetBundleState.E;

namespace Bench;

/// Measures how long the game takes at the start to load all bundles of its edition, at its usual frame rate.
static class BundleBenchmark
{
    const double Frame = 1 / 45d;

    internal static void Run()
    {
        Loop.Start(Platform.None);
        var start = Stopwatch.GetTimestamp();
        SceneObject.Create("AssetBundleR").Add<AssetBundleR>();
        var manager = SceneObject.Create("AssetBundleManager").Add<AssetBundleManager>();
        G.IsDoneDownLoad = true;
        var done = false;

        IEnumerator<Pause> Load()
        {
            yield return manager.Start(manager.LoadAllAssetBundle());
            done = true;
        }

        manager.Start(Load());
        for (var frame = 1; !done; frame++)
        {
            // Frame n is due n / 45 seconds after the start: frame 45 at 1000 ms, so at 990 ms
            // this sleeps for 10 ms. A late frame runs at once, which lets the schedule catch up.
            if (TimeSpan.FromSeconds(frame * Frame) - Stopwatch.GetElapsedTime(start) is var rest && rest > TimeSpan.Zero)
                Thread.Sleep(rest);
            Loop.RunFrame(TimeSpan.FromSeconds(Frame));
        }
        var milliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        var loaded = AssetBundleR_AutoGen.AssetBundleDatas.Count(static data => data.State == State.LoadComplete);
        if (!G.IsDoneDownLoad) throw new InvalidOperationException($"Only {loaded} bundles were loaded.");
        Console.WriteLine($"bundles_ready_ms={milliseconds:0}");
        Console.WriteLine($"bundles_ready={loaded}");
    }
}
