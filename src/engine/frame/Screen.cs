namespace Engine;

/// The screen as the game knows it. It never changes; a window of another size shows it scaled, with bars.
public static class Screen
{
    public const int Width = 630, Height = 1120;
    public const float Dpi = 160;

    public static Rect Box => new(0, 0, Width, Height);

    /// Pixels of the window for one unit. Shapes and letters are drawn for this scale, so that they stay crisp.
    public static float Scale
    {
        get;
        internal set
        {
            if (field == value) return;
            field = value;
            Pages.Clear();
        }
    } = 1;

    /// Moves a length to the nearest whole pixel.
    public static float Snap(float units) => MathF.Round(units * Scale) / Scale;
}
