using System.Numerics;

namespace Engine;

/// Draws the frame and finds what was drawn at a point, also without a window.
///
/// The screen is always 630 x 1120 units. Canvases fill Quads, which the platform draws in a few calls because all pictures, shapes and
/// letters are on equal textures (see Pages).
///
/// If a page has to be cleared after the same frame has drawn from it, the frame is drawn again. Draw methods can therefore be called
/// several times in a frame, and must not change the game.
///
/// Making a picture can take longer than a frame. Element.Preload keeps an element hidden until other threads have made its new pictures,
/// so the code that paints shapes and sprites must be able to run on any thread.
public static class View
{
    /// How far shadows, glows and badges can extend beyond their element.
    const float Reach = 160;

    /// What an element passes on to its children.
    readonly record struct InheritedStyle(Opening Opening, float Alpha, Colour TextColour, bool IsGreyedOut);

    readonly record struct DrawnElement(Element Element, Rect Opening, bool Touchable);

    static readonly List<DrawnElement> Drawn = [];
    static readonly Brush s_screenBrush = new(new()), s_preloadBrush = new(new()) { IsPreloading = true };
    static Brush Brush = s_screenBrush;

    /// After this much work on the pages, a rehearsal continues in the next frame.
    const int Enough = 2_000_000;

    public static Quads Quads => s_screenBrush.Quads;

    internal static void Draw()
    {
        const int tries = 3;
        Pages.BeginFrame();
        for (var i = 0; i == 0 || Pages.NeedsRedraw && i < tries; i++) DrawGame();
        Gui.Draw(s_screenBrush);
    }

    static void DrawGame()
    {
        Quads.Clear();
        Drawn.Clear();
        Pages.NeedsRedraw = false;
        Field.Draw(s_screenBrush);
        foreach (var canvas in Canvas.InOrder())
            if (canvas is { Enabled: true, IsHidden: false }) Guard.Run(canvas, Draw);
    }

    static void Draw(Canvas canvas)
    {
        for (var above = canvas.Object.Parent; above is not null; above = above.Parent)
            if (above.Canvas is { Enabled: false } or { IsHidden: true } || above.Element is { IsPreloading: true }) return;
        // Reset what a canvas that threw an exception may have left behind.
        Brush = s_screenBrush;
        Quads.Open(new(Screen.Box));
        Draw(canvas.Object, canvas, Above(canvas.Object));
    }

    /// A canvas inside another one is not clipped by its parents, but inherits their alpha and colours.
    static InheritedStyle Above(SceneObject at) => at.Parent switch
    {
        null => new(new(Screen.Box), 1, Colour.White, false),
        { Element: { Enabled: true } element } parent => Inside(element, Above(parent)),
        var parent => Above(parent),
    };

    static InheritedStyle Inside(Element element, in InheritedStyle around) =>
        around with { Alpha = around.Alpha * element.Alpha, TextColour = element.TextColour ?? around.TextColour, IsGreyedOut = around.IsGreyedOut || element.IsGreyedOut };

    static void Draw(SceneObject at, Canvas canvas, in InheritedStyle around)
    {
        if (!at.Shown || at.Canvas is { } other && other != canvas) return;
        var air = around;
        if (at.Element is { Enabled: true } element)
        {
            if (element.IsPreloading && Brush == s_screenBrush)
            {
                Preload(element, canvas, around);
                return;
            }
            if (Brush == s_preloadBrush && Pages.Work > Enough)
            {
                Brush.HasMissingPictures = true;
                return;
            }
            Brush.MoveTo(at, element.LastSize);
            if (Brush.Transform.GetDeterminant() == 0 || !Brush.OnScreen(Rect.Of(element.LastSize)).Inset(-Reach).Intersects(around.Opening.Box))
                return;
            if (Brush == s_screenBrush) Drawn.Add(new(element, around.Opening.Box, element.TakesTouches && canvas.TakesTouches));
            air = Inside(element, around);
            Brush.Alpha = air.Alpha;
            Brush.TextColour = air.TextColour;
            Brush.IsGreyedOut = around.IsGreyedOut;
            // A rehearsal also draws what is transparent, because it may fade in later.
            if (air.Alpha > 0 || Brush == s_preloadBrush) element.Draw(Brush);
            if (element.Opening is { } opening)
            {
                air = air with { Opening = opening with { Box = Brush.OnScreen(opening.Box).Cut(around.Opening.Box) } };
                Brush.Quads.Open(air.Opening);
            }
        }
        for (var i = 0; i < at.Children.Count; i++) Draw(at.Children[i], canvas, air);
        if (air.Opening != around.Opening) Brush.Quads.Open(around.Opening);
    }

    /// Draws an element without showing it, as far as there is time in this frame.
    static void Preload(Element element, Canvas canvas, in InheritedStyle around)
    {
        Brush = s_preloadBrush;
        Brush.Quads.Clear();
        Brush.Quads.Open(around.Opening);
        Brush.HasMissingPictures = false;
        Draw(element.Object, canvas, around);
        if (!Brush.HasMissingPictures) element.EndPreload();
        Brush = s_screenBrush;
    }

    /// Returns the topmost element at a point that takes touches. The point is measured from the lower left corner, like touches.
    public static Element? TouchedAt(Vector2 point)
    {
        for (var i = Drawn.Count - 1; i >= 0; i--)
            if (Drawn[i].Touchable && Lies(Drawn[i], point)) return Drawn[i].Element;
        return null;
    }

    /// Returns everything that was drawn at a point, the topmost first.
    public static IEnumerable<Element> At(Vector2 point) =>
        Drawn.Where(seen => Lies(seen, point)).Select(static seen => seen.Element).Reverse();

    /// Returns the element whose object has this name, if its centre is visible. Higher canvases come first, and within a canvas the
    /// element that was drawn first, such as the top row of a list.
    public static Element? Find(string name)
    {
        Element? found = null;
        Canvas? on = null;
        for (var i = Drawn.Count - 1; i >= 0; i--)
        {
            var (element, opening, _) = Drawn[i];
            if (element.Destroyed || !element.Active || element.Object.Name != name) continue;
            if (!opening.Contains(new(element.Middle.X, Screen.Height - element.Middle.Y))) continue;
            var canvas = element.Object.GetInParents<Canvas>();
            if (found is not null && canvas != on) break;
            (found, on) = (element, canvas);
        }
        return found;
    }

    static bool Lies(in DrawnElement seen, Vector2 point) =>
        seen.Opening.Contains(new(point.X, Screen.Height - point.Y))
        && seen.Element is { Destroyed: false, Active: true } element
        && element.Covers(point);
}
