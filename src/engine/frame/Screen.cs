namespace Engine;

/// The screen in units of the game. Its size is fixed: the window scales it and adds bars.
public static class Screen
{
    public const int Width = 630, Height = 1120;
    public const float Dpi = 160;

    public static Rect Box => new(0, 0, Width, Height);

    /// Window pixels per unit. Shapes and letters are rendered at this scale to stay sharp.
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

    /// Rounds a length to whole pixels.
    public static float Snap(float units) => MathF.Round(units * Scale) / Scale;
}
