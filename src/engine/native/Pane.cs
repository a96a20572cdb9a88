using System.Numerics;

namespace Engine.Native;

/// The part of a window that shows the screen: as large as fits, in the middle. What is left are bars. All in pixels.
readonly record struct Pane(int WindowWidth, int WindowHeight, int Width, int Height)
{
    internal static Pane In(int windowWidth, int windowHeight)
    {
        var width = Math.Min(windowWidth, (int)MathF.Round(windowHeight * Screen.Width / (float)Screen.Height));
        return new(windowWidth, windowHeight, width, Math.Min(windowHeight, (int)MathF.Round(width * Screen.Height / (float)Screen.Width)));
    }

    internal int Left => (WindowWidth - Width) / 2;
    internal int Top => (WindowHeight - Height) / 2;
    internal int Bottom => WindowHeight - Height - Top;

    /// Pixels for one unit. It is the same both ways, so that letters lie on whole pixels from the first line to the last.
    internal float Scale => Width / (float)Screen.Width;

    /// From a pixel of the window, y downwards, to the screen as touches are measured.
    internal Vector2 ToScreen(float x, float y) => new((x - Left) / Scale, Screen.Height - (y - Top) / Scale);

    internal Rect ToWindow(Rect box) => new(Left + box.Left * Scale, Top + box.Top * Scale, box.Width * Scale, box.Height * Scale);
}
