using System.Numerics;
using Wandlight.Layout;
using Xunit;

namespace Checks.Screens;

/// Preloading always ends, and a preloading element has no effect on the screen.
public sealed class PreloadChecks : IDisposable
{
    public PreloadChecks()
    {
        Headless.Begin();
        Loop.Start(new RasterPlatform(), Headless.Start);
    }

    public void Dispose() => Loop.Start(Platform.None);

    /// The element is on no canvas, so only the time limit ends its preloading.
    [Theory]
    [InlineData(4)]
    [InlineData(10)]
    [InlineData(45)]
    [InlineData(1000)]
    public void The_time_limit_of_preloading_does_not_depend_on_the_frame_rate(int rate)
    {
        var window = new Layers();
        Headless.Run(step: 1d / rate);
        window.Preload();
        var frames = 0;
        for (; window.IsPreloading; frames++) Headless.Run(step: 1d / rate);
        Assert.InRange(frames / (double)rate, .4, .5);
    }

    sealed class Broken : SpriteSource
    {
        public override Vector2 Size => new(50);
        public override Pixels Read(Raster raster, int width, int height) => throw new InvalidOperationException("no paint");
    }

    [Fact]
    public void Preloading_ends_even_if_a_picture_throws()
    {
        Image intact = new(Pictures.ToSprite(new(50, 50)));
        var window = Headless.Show(new Layers());
        window.Add(new Image(new Sprite("broken", new Broken())), intact);
        window.Preload();
        for (var frame = 0; frame < 5; frame++)
        {
            Headless.Run();
            Pictures.WaitForPending();
        }
        Assert.False(window.IsPreloading);
        Assert.Same(intact, View.TouchedAt(new(Screen.Width / 2, Screen.Height / 2)));
        Assert.Single(Headless.Errors, static error => error.Contains("no paint"));
    }

    /// A Dim becomes paler when another one is drawn above it, but not while that one is still preloading.
    [Fact]
    public void A_preloading_window_does_not_change_the_colours_of_others()
    {
        var picture = Pictures.ToSprite(new(50, 50));
        var screen = Headless.Show(new Layers());
        Layers preloading = new();
        // The Dim of the hidden window is its third quad. The third quad of the screen is a picture, which must keep its colour.
        preloading.Add(new Image(picture), new Image(picture), new Dim(rays: false));
        screen.Add(new Dim(rays: false), new Image(picture), preloading, new Image(picture), new Dim(rays: false));
        preloading.Shown = false;
        var before = Colours();
        preloading.Shown = true;
        preloading.Preload();
        Assert.Equal(before, Colours());

        static uint[] Colours()
        {
            Headless.Run();
            return [.. Enumerable.Range(0, View.Quads.Count).Select(static quad => View.Quads.Vertices[4 * quad].Colour)];
        }
    }
}
