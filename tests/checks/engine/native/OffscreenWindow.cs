using Engine.Native;

namespace Checks.Native;

/// A real window without a display, shared by the tests of a class.
public sealed class OffscreenWindow : IDisposable
{
    internal DesktopWindow Window { get; } = DesktopWindow.Open("checks", offscreen: true);

    /// Returns a frame in which this drawing fills the screen.
    internal Pixels Draw(Action<Brush> draw, ClipArea? clipArea = null)
    {
        Headless.Begin();
        Loop.Start(Window, Headless.Start);
        var sketch = new Layers();
        sketch.Add(new Sketch(draw));
        Headless.Show(new ClippedLayers(clipArea ?? new(Screen.Box))).Add(sketch);
        Headless.Run();
        return Window.LastFrame;
    }

    public void Dispose()
    {
        Loop.Start(Platform.None);
        Window.Dispose();
    }

    sealed class Sketch(Action<Brush> draw) : Element
    {
        protected internal override void Draw(Brush brush) => draw(brush);
    }

    sealed class ClippedLayers(ClipArea clipArea) : Layers
    {
        protected internal override ClipArea? ClipArea => clipArea;
    }
}
