/*
 * Opens windows in a headless game and checks two things: large pictures are drawn off the test's
 * own thread, and some window or panel is visible in each observed frame. The constructor puts a
 * RecordingPlatform around an offscreen window, and its raster forwards the work and notes large
 * pictures made on the thread that constructed it. Open and Run then advance the game frame by
 * frame, finishing pending pictures on a second thread. Construction and test must share a thread,
 * or nothing is recorded.
 */
using Engine.Native;
using Gallery;
using Xunit;

namespace Checks.Screens;

/// Windows must open without delaying a frame, so other threads draw all large pictures.
public sealed class OpeningChecks : IDisposable
{
    const int LargeArea = 64 * 64, MaxFramesToOpen = 60;

    readonly DesktopWindow _window = DesktopWindow.Open("checks", offscreen: true);
    readonly RecordingPlatform _platform;

    public OpeningChecks()
    {
        Headless.Begin();
        Loop.Start(_platform = new(_window));
        Foreground.OpensLater = true;
    }

    public void Dispose()
    {
        // These are static, so they would carry over into later tests. The loop leaves the
        // platform before the window is disposed, because that platform forwards to the window.
        Foreground.OpensLater = UI.G.DoingOtherContents = false;
        Loop.Start(Platform.None);
        _window.Dispose();
    }

    [Theory]
    [InlineData("MissionsWindow")]
    [InlineData("SubContentsWindow")]
    [InlineData("RaidResultWindow")]
    [InlineData("GuardianInfoWindow")]
    [InlineData("MainStoryWindow")]
    [InlineData("SelectGachaWindow")]
    public void An_opening_window_draws_no_large_picture_on_the_main_thread(string scene)
    {
        Open(scene);
        Assert.Equal([], _platform.Drawn);
    }

    /// The old panel stays until the next one is complete, also if the player returns to it, or presses the current tab again.
    [Fact]
    public void A_window_always_shows_one_of_its_panels()
    {
        Open("MiniGameWindow");
        var shop = Scenes.FindObject("Tuto_MiniGame_Top2")!;
        Button[] tabs = [shop.Parent!.Children[0].Get<Button>()!, shop.Get<Button>()!];
        string[] panels = [nameof(ForemostUI.ContentPanel), nameof(ForemostUI.ContentStorePanel)];
        List<string> seen = [];
        foreach (var tab in new[] { 1, 1, 0, 1, 0 })
        {
            tabs[tab].Press();
            // The first two presses get 20 frames each, so seen[39] is the last frame after the
            // repeated press. The later presses get 2 frames each, which switches tabs again
            // shortly after the last press.
            for (var frame = 0; frame < (seen.Count < 40 ? 20 : 2); frame++)
            {
                Run();
                seen.Add(string.Join(" ", panels.Where(static panel => View.Find(panel) is not null)));
            }
        }
        Assert.Equal(panels[1], seen[39]);
        // A frame without a panel gives "", and one with both gives the two names joined by a
        // space. Neither equals a single name, so either would remain here.
        Assert.Equal([], seen.Except(panels));
    }

    [Fact]
    public void The_old_window_stays_until_the_next_one_is_complete()
    {
        Open("LibraryWindow");
        List<string> seen = [];
        Api.Popup.Open(E.WindowType.GuideWindow, hideOthers: true);
        for (var frame = 0; frame < 30; frame++)
        {
            Run();
            seen.Add(string.Join(" ", new[] { "LibraryWindow", "GuideWindow" }.Where(static window => View.Find(window) is not null)));
        }
        // Both windows may be visible together during the change, but not neither.
        Assert.DoesNotContain("", seen);
        Assert.Equal("GuideWindow", seen[^1]);
    }

    void Open(string scene)
    {
        TestScenes.Load(scene);
        Headless.Run(20);
        // Pictures drawn while the scene was loading do not count.
        _platform.Drawn.Clear();
        Foreground.Open();
        for (var i = 0; i < MaxFramesToOpen && TestScenes.FindMissingWindow(scene) is not null; i++) Run();
        Assert.Null(TestScenes.FindMissingWindow(scene));
    }

    static void Run()
    {
        Headless.Run();
        // Waiting on another thread keeps pictures finished there out of Drawn, and the join
        // completes them before the next frame.
        Thread others = new(Pictures.WaitForPending);
        others.Start();
        others.Join();
    }

    /// The platform of the window. Drawn contains the sizes of the large pictures that were drawn on this thread.
    sealed class RecordingPlatform(DesktopWindow window) : Platform
    {
        internal List<string> Drawn => ((RecordingRaster)Raster).Drawn;

        /// <summary>
        /// The initialiser runs once, so Drawn reads the same list that the raster fills.
        /// </summary>
        public override Raster Raster { get; } = new RecordingRaster(window.Raster);
        public override PageStore Pages => window.Pages;
        public override float Scale => window.Scale;
    }

    sealed class RecordingRaster(Raster raster) : Raster
    {
        readonly int _thread = Environment.CurrentManagedThreadId;
        internal List<string> Drawn { get; } = [];

        public override Pixels Paint(int width, int height, float scale, Action<Painter> paint) =>
            Record(width, height, raster.Paint(width, height, scale, paint));
        public override Pixels? Decode(ReadOnlySpan<byte> file, int width, int height) =>
            Record(width, height, raster.Decode(file, width, height));
        public override (int Width, int Height)? Measure(ReadOnlySpan<byte> file) => raster.Measure(file);
        public override byte[] Png(Pixels pixels) => raster.Png(pixels);
        public override Face? ReadFace(ReadOnlyMemory<byte> fontFile) => raster.ReadFace(fontFile);

        TPicture Record<TPicture>(int width, int height, TPicture picture)
        {
            // The thread is compared first, so other threads never touch the unsynchronised list.
            // An area of exactly 64 x 64 is not large, but 65 x 64 is.
            if (Environment.CurrentManagedThreadId == _thread && width * height > LargeArea) Drawn.Add($"{width} x {height}");
            return picture;
        }
    }
}
