using System.Numerics;

namespace Engine;

/// What the last frame drew, and what of it can be touched. It is filled without a window too.
/// The screen is always 630 x 1120 units, whatever the window. Canvases fill Quads, four corners each, and the platform hands them to the
/// graphics card in few goes. That works because everything visible lies in cells of equal pages (Pages): pictures (Sprite, from a file or
/// painted by a Drawing), vectors (Shape, Frame), letters (Glyphs). The pages are a cache, drawn for the pixels of this window; a full one
/// starts anew, and Cell.Alive tells who must draw again. Where that takes away what the same frame has drawn already, the frame is drawn
/// once more; so Draw only draws, and changes nothing.
/// Making a picture takes longer than a frame can spare. Element.Rehearse keeps something out of sight for the frames in which other
/// threads make what is new in it and the pages take it in, bit by bit. Who comes this way need not know which of his pictures are slow.
/// Shapes and recipes must not mind on which thread they run.
public static class View
{
    /// Shadows, glows and badges may reach this far out of their element.
    const float Reach = 160;

    /// What an element passes on to those in it.
    readonly record struct Air(Opening Opening, float Alpha, Colour Ink, bool Dull);

    readonly record struct Seen(Element Element, Rect Opening, bool Touchable);

    static readonly List<Seen> Drawn = [];
    static readonly Brush Onstage = new(new()), Backstage = new(new()) { Rehearses = true };
    static Brush Brush = Onstage;

    /// So much work for the pages leaves a rehearsal to the next frame.
    const int Enough = 2_000_000;

    public static Quads Quads => Onstage.Quads;

    internal static void Draw()
    {
        const int tries = 3;
        Pages.BeginFrame();
        for (var i = 0; i == 0 || Pages.Spoilt && i < tries; i++) DrawGame();
        Gui.Draw(Onstage);
    }

    static void DrawGame()
    {
        Quads.Clear();
        Drawn.Clear();
        Pages.Spoilt = false;
        Field.Draw(Onstage);
        foreach (var canvas in Canvas.InOrder())
            if (canvas is { Enabled: true, Parked: false }) Guard.Run(canvas, Draw);
    }

    static void Draw(Canvas canvas)
    {
        for (var above = canvas.Object.Parent; above is not null; above = above.Parent)
            if (above.Canvas is { Enabled: false } or { Parked: true } || above.Element is { Rehearses: true }) return;
        // One that failed may have left another opening.
        Brush = Onstage;
        Quads.Open(new(Screen.Box));
        Draw(canvas.Object, canvas, Above(canvas.Object));
    }

    /// A canvas inside another is cut by nothing, but fades with what it stands on.
    static Air Above(SceneObject at) => at.Parent switch
    {
        null => new(new(Screen.Box), 1, Colour.White, false),
        { Element: { Enabled: true } element } parent => Inside(element, Above(parent)),
        var parent => Above(parent),
    };

    static Air Inside(Element element, in Air around) =>
        around with { Alpha = around.Alpha * element.Alpha, Ink = element.Ink ?? around.Ink, Dull = around.Dull || element.Dull };

    static void Draw(SceneObject at, Canvas canvas, in Air around)
    {
        if (!at.Shown || at.Canvas is { } other && other != canvas) return;
        var air = around;
        if (at.Element is { Enabled: true } element)
        {
            if (element.Rehearses && Brush == Onstage)
            {
                Rehearse(element, canvas, around);
                return;
            }
            if (Brush == Backstage && Pages.Work > Enough)
            {
                Brush.Lacks = true;
                return;
            }
            Brush.MoveTo(at, element.LastSize);
            if (Brush.Place.GetDeterminant() == 0 || !Brush.OnScreen(Rect.Of(element.LastSize)).Inset(-Reach).Meets(around.Opening.Box))
                return;
            if (Brush == Onstage) Drawn.Add(new(element, around.Opening.Box, element.TakesTouches && canvas.TakesTouches));
            air = Inside(element, around);
            Brush.Alpha = air.Alpha;
            Brush.Ink = air.Ink;
            Brush.Dull = around.Dull;
            // What fades in later is to be ready by then.
            if (air.Alpha > 0 || Brush == Backstage) element.Draw(Brush);
            if (element.Opening is { } opening)
            {
                air = air with { Opening = opening with { Box = Brush.OnScreen(opening.Box).Cut(around.Opening.Box) } };
                Brush.Quads.Open(air.Opening);
            }
        }
        for (var i = 0; i < at.Children.Count; i++) Draw(at.Children[i], canvas, air);
        if (air.Opening != around.Opening) Brush.Quads.Open(around.Opening);
    }

    /// Draws it for nobody, as far as this frame has time.
    static void Rehearse(Element element, Canvas canvas, in Air around)
    {
        Brush = Backstage;
        Brush.Quads.Clear();
        Brush.Quads.Open(around.Opening);
        Brush.Lacks = false;
        Draw(element.Object, canvas, around);
        if (!Brush.Lacks) element.EndRehearsal();
        Brush = Onstage;
    }

    /// The topmost element at a point that takes touches. Points are measured as touches are: from the lower left corner.
    public static Element? TouchedAt(Vector2 point)
    {
        for (var i = Drawn.Count - 1; i >= 0; i--)
            if (Drawn[i].Touchable && Lies(Drawn[i], point)) return Drawn[i].Element;
        return null;
    }

    /// All that was drawn at a point, the topmost first.
    public static IEnumerable<Element> At(Vector2 point) =>
        Drawn.Where(seen => Lies(seen, point)).Select(static seen => seen.Element).Reverse();

    /// The element whose object bears this name, as far as its middle is seen: rows of a list share a name, and the first in sight counts.
    /// Higher canvases go first.
    public static Element? Find(string name)
    {
        Element? found = null;
        Canvas? on = null;
        for (var i = Drawn.Count - 1; i >= 0; i--)
        {
            var (element, opening, _) = Drawn[i];
            if (element.Destroyed || !element.Active || element.Object.Name != name) continue;
            if (!opening.Contains(new(element.Middle.X, Screen.Height - element.Middle.Y))) continue;
            var canvas = element.Object.GetAbove<Canvas>();
            if (found is not null && canvas != on) break;
            (found, on) = (element, canvas);
        }
        return found;
    }

    static bool Lies(in Seen seen, Vector2 point) =>
        seen.Opening.Contains(new(point.X, Screen.Height - point.Y))
        && seen.Element is { Destroyed: false, Active: true } element
        && element.Covers(point);
}
