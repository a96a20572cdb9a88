using System.Numerics;

namespace Engine;

/// What the last frame drew, and what of it can be touched. It is filled without a window too.
public static class View
{
    /// Shadows, glows and badges may reach this far out of their element.
    const float Reach = 160;

    /// What an element passes on to those in it.
    readonly record struct Air(Opening Opening, float Alpha, Colour Ink, bool Dull);

    static readonly List<(Element Element, Rect Opening)> Touchable = [];
    static readonly Brush Brush = new(new());

    public static Quads Quads => Brush.Quads;

    internal static void Draw()
    {
        Quads.Clear();
        Touchable.Clear();
        Field.Draw(Brush);
        var air = new Air(new(Screen.Box), 1, Colour.White, false);
        foreach (var canvas in Canvas.InOrder())
            if (canvas is { Enabled: true, Parked: false })
                Draw(canvas.Object, canvas, air);
        Gui.Draw(Brush);
    }

    static void Draw(SceneObject at, Canvas canvas, in Air around)
    {
        if (!at.Shown || at.Canvas is { } other && other != canvas) return;
        var air = around;
        if (at.Element is { Enabled: true } element)
        {
            Brush.MoveTo(at, element.LastSize);
            if (Brush.Place.GetDeterminant() == 0 || !Brush.OnScreen(Rect.Of(element.LastSize)).Inset(-Reach).Meets(around.Opening.Box)) return;
            if (element.TakesTouches && canvas.TakesTouches) Touchable.Add((element, around.Opening.Box));
            air = around with { Alpha = around.Alpha * element.Alpha, Ink = element.Ink ?? around.Ink, Dull = around.Dull || element.Dull };
            (Brush.Alpha, Brush.Ink, Brush.Dull) = (air.Alpha, air.Ink, around.Dull);
            if (air.Alpha > 0) element.Draw(Brush);
            if (element.Opening is { } opening)
            {
                air = air with { Opening = opening with { Box = Brush.OnScreen(opening.Box).Cut(around.Opening.Box) } };
                Quads.Open(air.Opening);
            }
        }
        for (var i = 0; i < at.Children.Count; i++) Draw(at.Children[i], canvas, air);
        if (air.Opening != around.Opening) Quads.Open(around.Opening);
    }

    /// The topmost element at a point that takes touches. Points are measured as touches are: from the lower left corner.
    public static Element? TouchedAt(Vector2 point)
    {
        var onScreen = new Vector2(point.X, Screen.Height - point.Y);
        for (var i = Touchable.Count - 1; i >= 0; i--)
        {
            var (element, opening) = Touchable[i];
            if (opening.Contains(onScreen) && element is { Destroyed: false, Active: true } && element.Covers(point)) return element;
        }
        return null;
    }
}
