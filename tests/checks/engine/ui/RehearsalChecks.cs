using System.Numerics;
using Engine.Native;
using Wandlight.Layout;
using Xunit;

namespace Checks.Screens;

/// What waits out of sight for its pictures comes in any case, and nobody notices it before.
public sealed class RehearsalChecks : IDisposable
{
    sealed class Painting : Platform
    {
        public override Raster Raster { get; } = new SkiaRaster();
    }

    public RehearsalChecks()
    {
        Headless.Begin();
        Loop.Start(new Painting(), Headless.Start);
    }

    public void Dispose() => Loop.Start(Platform.None);

    /// Nobody draws it, so nothing tells that its pictures are there.
    [Theory]
    [InlineData(4)]
    [InlineData(10)]
    [InlineData(45)]
    [InlineData(1000)]
    public void It_waits_as_long_whatever_the_frame_rate(int rate)
    {
        var window = new Layers();
        Headless.Run(step: 1d / rate);
        window.Rehearse();
        var frames = 0;
        for (; window.Rehearses; frames++) Headless.Run(step: 1d / rate);
        Assert.InRange(frames / (double)rate, .4, .5);
    }

    sealed class Broken : SpriteSource
    {
        public override Vector2 Size => new(50);
        public override Pixels Read(Raster raster, int width, int height) => throw new InvalidOperationException("no paint");
    }

    [Fact]
    public void A_picture_that_cannot_be_made_holds_up_nothing()
    {
        Image sound = new(Pictures.ToSprite(new(50, 50)));
        var window = Headless.Show(new Layers());
        window.Hold(new Image(new Sprite("broken", new Broken())), sound);
        window.Rehearse();
        for (var frame = 0; frame < 5; frame++)
        {
            Headless.Run();
            Pictures.Finish();
        }
        Assert.False(window.Rehearses);
        Assert.Same(sound, View.TouchedAt(new(Screen.Width / 2, Screen.Height / 2)));
        Assert.Single(Headless.Errors, static error => error.Contains("no paint"));
    }

    /// Each night gives way to the one above it, but not to one that is still unseen.
    [Fact]
    public void A_window_that_is_not_there_yet_darkens_nothing()
    {
        var picture = Pictures.ToSprite(new(50, 50));
        var screen = Headless.Show(new Layers());
        Layers coming = new();
        // Its night is its third piece; the third of the screen is a picture.
        coming.Hold(new Image(picture), new Image(picture), new Dim(rays: false));
        screen.Hold(new Dim(rays: false), new Image(picture), coming, new Image(picture), new Dim(rays: false));
        coming.Shown = false;
        var before = Colours();
        coming.Shown = true;
        coming.Rehearse();
        Assert.Equal(before, Colours());

        static uint[] Colours()
        {
            Headless.Run();
            return [.. Enumerable.Range(0, View.Quads.Count).Select(static quad => View.Quads.Vertices[4 * quad].Colour)];
        }
    }
}
