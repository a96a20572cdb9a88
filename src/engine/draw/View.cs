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
    const float MaxOverhang = 160;

    /// What an element passes on to its children.
    readonly record struct InheritedStyle(ClipArea ClipArea, float Alpha, Colour TextColour, bool IsGreyedOut);

    readonly record struct DrawnElement(Element Element, Rect ClipBox, bool Touchable);

    static readonly List<DrawnElement> Drawn = [];
    static readonly Brush s_screenBrush = new(new()), s_preloadBrush = new(new()) { IsPreloading = true };
    static Brush s_brush = s_screenBrush;

    /// If Pages.FrameCost exceeds this, preloading continues in the next frame.
    const int MaxPreloadCost = 2_000_000;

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
        s_brush = s_screenBrush;
        Quads.SetClipArea(new(Screen.Box));
        Draw(canvas.Object, canvas, GetInheritedStyle(canvas.Object));
    }

    /// A canvas inside another one is not clipped by its parents, but inherits their alpha and colours.
    static InheritedStyle GetInheritedStyle(SceneObject at) => at.Parent switch
    {
        null => new(new(Screen.Box), 1, Colour.White, false),
        { Element: { Enabled: true } element } parent => Inherit(element, GetInheritedStyle(parent)),
        var parent => GetInheritedStyle(parent),
    };

    static InheritedStyle Inherit(Element element, in InheritedStyle outer) =>
        outer with
        {
            Alpha = outer.Alpha * element.Alpha,
            TextColour = element.TextColour ?? outer.TextColour,
            IsGreyedOut = outer.IsGreyedOut || element.IsGreyedOut,
        };

    static void Draw(SceneObject at, Canvas canvas, in InheritedStyle outer)
    {
        if (!at.Shown || at.Canvas is { } other && other != canvas) return;
        var style = outer;
        if (at.Element is { Enabled: true } element)
        {
            if (element.IsPreloading && s_brush == s_screenBrush)
            {
                Preload(element, canvas, outer);
                return;
            }
            if (s_brush == s_preloadBrush && Pages.FrameCost > MaxPreloadCost)
            {
                s_brush.HasMissingPictures = true;
                return;
            }
            s_brush.SetTransform(at, element.LastSize);
            if (s_brush.Transform.GetDeterminant() == 0) return;
            if (!s_brush.ToScreen(Rect.Of(element.LastSize)).Inset(-MaxOverhang).Intersects(outer.ClipArea.Box)) return;
            if (s_brush == s_screenBrush) Drawn.Add(new(element, outer.ClipArea.Box, element.TakesTouches && canvas.TakesTouches));
            style = Inherit(element, outer);
            s_brush.Alpha = style.Alpha;
            s_brush.TextColour = style.TextColour;
            s_brush.IsGreyedOut = outer.IsGreyedOut;
            // Preloading also draws transparent elements, because they may fade in later.
            if (style.Alpha > 0 || s_brush == s_preloadBrush) element.Draw(s_brush);
            if (element.ClipArea is { } clipArea)
            {
                style = style with { ClipArea = clipArea with { Box = s_brush.ToScreen(clipArea.Box).Intersection(outer.ClipArea.Box) } };
                s_brush.Quads.SetClipArea(style.ClipArea);
            }
        }
        for (var i = 0; i < at.Children.Count; i++) Draw(at.Children[i], canvas, style);
        if (style.ClipArea != outer.ClipArea) s_brush.Quads.SetClipArea(outer.ClipArea);
    }

    /// Draws an element without showing it, as far as there is time in this frame.
    static void Preload(Element element, Canvas canvas, in InheritedStyle outer)
    {
        s_brush = s_preloadBrush;
        s_brush.Quads.Clear();
        s_brush.Quads.SetClipArea(outer.ClipArea);
        s_brush.HasMissingPictures = false;
        Draw(element.Object, canvas, outer);
        if (!s_brush.HasMissingPictures) element.EndPreload();
        s_brush = s_screenBrush;
    }

    /// Returns the topmost element that takes touches at a point. The point is measured from the lower left corner, like touches.
    public static Element? TouchedAt(Vector2 point)
    {
        for (var i = Drawn.Count - 1; i >= 0; i--)
            if (Drawn[i].Touchable && IsHit(Drawn[i], point)) return Drawn[i].Element;
        return null;
    }

    /// Returns everything that was drawn at a point, the topmost first.
    public static IEnumerable<Element> At(Vector2 point) =>
        Drawn.Where(seen => IsHit(seen, point)).Select(static seen => seen.Element).Reverse();

    /// Returns the element whose object has this name, if its centre is visible. Higher canvases come first, and within a canvas the
    /// element that was drawn first, such as the top row of a list.
    public static Element? Find(string name)
    {
        Element? found = null;
        Canvas? on = null;
        for (var i = Drawn.Count - 1; i >= 0; i--)
        {
            var (element, clipBox, _) = Drawn[i];
            if (element.Destroyed || !element.Active || element.Object.Name != name) continue;
            if (!clipBox.Contains(new(element.Middle.X, Screen.Height - element.Middle.Y))) continue;
            var canvas = element.Object.GetInParents<Canvas>();
            if (found is not null && canvas != on) break;
            (found, on) = (element, canvas);
        }
        return found;
    }

    static bool IsHit(in DrawnElement seen, Vector2 point) =>
        seen.ClipBox.Contains(new(point.X, Screen.Height - point.Y))
        && seen.Element is { Destroyed: false, Active: true } element
        && element.Covers(point);
}
