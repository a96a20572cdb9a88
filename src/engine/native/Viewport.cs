using System.Numerics;

namespace Engine.Native;

/// The part of a window that shows the game, in pixels. It is centred and as large as possible, with bars around it.
readonly record struct Viewport(int WindowWidth, int WindowHeight, int Width, int Height)
{
    internal static Viewport In(int windowWidth, int windowHeight)
    {
        var width = Math.Min(windowWidth, (int)MathF.Round(windowHeight * Screen.Width / (float)Screen.Height));
        return new(windowWidth, windowHeight, width, Math.Min(windowHeight, (int)MathF.Round(width * Screen.Height / (float)Screen.Width)));
    }

    internal int Left => (WindowWidth - Width) / 2;
    internal int Top => (WindowHeight - Height) / 2;
    internal int Bottom => WindowHeight - Height - Top;

    /// Pixels per unit. It is the same in both directions, so that letters are at whole pixels everywhere.
    internal float Scale => Width / (float)Screen.Width;

    /// Converts a pixel of the window to units from the lower left corner of the screen.
    internal Vector2 ToScreen(float x, float y) => new((x - Left) / Scale, Screen.Height - (y - Top) / Scale);

    internal Rect ToWindow(Rect box) => new(Left + box.Left * Scale, Top + box.Top * Scale, box.Width * Scale, box.Height * Scale);
}
