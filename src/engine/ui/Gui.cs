using System.Numerics;

namespace Engine;

/// Simple windows for developers, on top of the game. OnGui hooks call these methods in every frame.
public static class Gui
{
    static readonly Dictionary<string, TextLayout> Known = [];
    static Brush? _brush;
    static Vector2 _origin;

    /// Texts are only drawn if this is set.
    public static TextStyle? Style { get; set; }

    internal static void Draw(Brush brush)
    {
        _brush = brush;
        brush.Transform = Matrix3x2.Identity;
        brush.Alpha = 1;
        brush.TextColour = Colour.White;
        brush.IsGreyedOut = false;
        FrameHooks.RunGui();
        _brush = null;
    }

    /// Draws a window and returns its box. Coordinates in the content are relative to that box.
    public static Rect Window(Rect box, string title, Action content)
    {
        _brush?.FillBox(box.Moved(_origin.X, _origin.Y), Colour.Black.WithAlpha(.8f));
        Label(box with { Height = 20 }, title);
        _origin += new Vector2(box.Left, box.Top);
        try { content(); }
        finally { _origin -= new Vector2(box.Left, box.Top); }
        return box;
    }

    public static void Label(Rect box, string text)
    {
        if (_brush is null || Style is null || text == "") return;
        if (!Known.TryGetValue(text, out var words))
        {
            if (Known.Count > 200) Known.Clear();
            Known[text] = words = new();
            words.Set(text, Style, plain: true);
        }
        words.Draw(_brush, box.Moved(_origin.X, _origin.Y), .5f);
    }

    /// Returns true in the frame in which the button is released.
    public static bool Button(Rect box, string text)
    {
        var onScreen = box.Moved(_origin.X, _origin.Y);
        _brush?.FillBox(onScreen, Colour.White.WithAlpha(.25f));
        Label(box, text);
        return Input.MouseWentUp && onScreen.Contains(new(Input.MousePosition.X, Screen.Height - Input.MousePosition.Y));
    }
}
