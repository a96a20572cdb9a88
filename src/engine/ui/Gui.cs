using System.Numerics;

namespace Engine;

/// Simple windows for developers, on top of the game. OnGui hooks call these methods in every frame.
public static class Gui
{
    static readonly Dictionary<string, TextLayout> Cache = [];
    static Brush? s_brush;
    static Vector2 s_origin;

    /// Texts are only drawn if this is set.
    public static TextStyle? Style { get; set; }

    internal static void Draw(Brush brush)
    {
        s_brush = brush;
        brush.Transform = Matrix3x2.Identity;
        brush.Alpha = 1;
        brush.TextColour = Colour.White;
        brush.IsGreyedOut = false;
        FrameHooks.RunGui();
        s_brush = null;
    }

    /// Draws a window and returns its box. Coordinates in the content are relative to that box.
    public static Rect Window(Rect box, string title, Action content)
    {
        s_brush?.FillBox(box.Moved(s_origin.X, s_origin.Y), Colour.Black.WithAlpha(.8f));
        Label(box with { Height = 20 }, title);
        s_origin += new Vector2(box.Left, box.Top);
        try { content(); }
        finally { s_origin -= new Vector2(box.Left, box.Top); }
        return box;
    }

    public static void Label(Rect box, string text)
    {
        if (s_brush is null || Style is null || text == "") return;
        if (!Cache.TryGetValue(text, out var words))
        {
            if (Cache.Count > 200) Cache.Clear();
            Cache[text] = words = new();
            words.Set(text, Style, plain: true);
        }
        words.Draw(s_brush, box.Moved(s_origin.X, s_origin.Y), .5f);
    }

    /// Returns true in the frame in which the button is released.
    public static bool Button(Rect box, string text)
    {
        var onScreen = box.Moved(s_origin.X, s_origin.Y);
        s_brush?.FillBox(onScreen, Colour.White.WithAlpha(.25f));
        Label(box, text);
        return Input.MouseWentUp && onScreen.Contains(new(Input.MousePosition.X, Screen.Height - Input.MousePosition.Y));
    }
}
