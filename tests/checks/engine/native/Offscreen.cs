using Engine.Native;

namespace Checks.Native;

/// A real window without a display, for the checks of one class.
public sealed class Offscreen : IDisposable
{
    internal DesktopWindow Window { get; } = DesktopWindow.Open("checks", offscreen: true);

    /// What one frame shows of this drawing, which fills the screen.
    internal Pixels Draw(Action<Brush> draw, Opening? opening = null)
    {
        Headless.Begin();
        Loop.Start(Window, Headless.Start);
        var sketch = new Layers();
        sketch.Hold(new Sketch(draw));
        Headless.Show(new Cut(opening ?? new(Screen.Box))).Hold(sketch);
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

    sealed class Cut(Opening opening) : Layers
    {
        protected internal override Opening? Opening => opening;
    }
}
