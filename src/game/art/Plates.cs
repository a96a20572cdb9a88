using System.Numerics;

namespace Wandlight.Recipes;

/// Draws buttons, frames and badges in the style of the theme.
static class Plates
{
    /// Signs that are drawn with a thick line, in coordinates from -1 to 1.
    static readonly Dictionary<string, Vector2[][]> Strokes = new()
    {
        ["left"] = [[new(.35f, -.8f), new(-.45f, 0), new(.35f, .8f)]],
        ["right"] = [[new(-.35f, -.8f), new(.45f, 0), new(-.35f, .8f)]],
        ["up"] = [[new(-.8f, .35f), new(0, -.45f), new(.8f, .35f)]],
        ["down"] = [[new(-.8f, -.35f), new(0, .45f), new(.8f, -.35f)]],
        ["plus"] = [[new(-.8f, 0), new(.8f, 0)], [new(0, -.8f), new(0, .8f)]],
        ["minus"] = [[new(-.8f, 0), new(.8f, 0)]],
        ["cross"] = [[new(-.65f, -.65f), new(.65f, .65f)], [new(-.65f, .65f), new(.65f, -.65f)]],
        ["check"] = [[new(-.75f, .05f), new(-.2f, .6f), new(.75f, -.55f)]],
        ["info"] = [[new(0, -.85f), new(0, -.8f)], [new(0, -.2f), new(0, .85f)]],
    };

    /// Draws a frame of the theme. If it is pressed, its surface is lower.
    public static void Paint(Painter painter, Rect box, Frame frame, bool pressed = false)
    {
        var sunk = pressed ? frame.Depth * .7f : 0;
        box = Rect.Between(box.Left, box.Top + sunk, box.Right, box.Bottom);
        void Layer(Rect place, float radius, Fill fill)
        {
            painter.Fill = fill;
            painter.RoundedBox(place, Math.Min(radius, Math.Min(place.Width, place.Height) / 2));
        }
        if (frame.Outline.Alpha > 0)
        {
            Layer(box, frame.Radius + frame.OutlineWidth, frame.Outline);
            box = box.Inset(frame.OutlineWidth);
        }
        if (frame.Depth > 0) Layer(box, frame.Radius, frame.Lip);
        var body = Rect.Between(box.Left, box.Top, box.Right, box.Bottom - frame.Depth + sunk);
        Layer(body, frame.Radius, Fill.Down(body.Top, body.Bottom, frame.Top, frame.Bottom));
        if (frame.Depth == 0 || pressed) return;
        painter.LineWidth = 2.5f;
        var shine = Fill.Down(body.Top, body.Top + 26, Colour.White.WithAlpha(.65f), Colour.White.WithAlpha(0));
        Layer(body.Inset(1.25f), frame.Radius - 1.25f, shine);
        painter.LineWidth = 0;
    }

    /// "state" is the last part of the picture's name:
    /// DisableClick, DisableNormal, EnableClick, EnableNormal, Click or Normal.
    public static Pixels Button(Raster raster, string shape, string sign, string state)
    {
        var (width, height) = shape switch { "wide" => (220, 84), "tab" => (120, 116), "round" => (84, 88), _ => (96, 96) };
        bool off = state.StartsWith("Disable"), pressed = state.EndsWith("Click");
        var look = shape switch { "tab" => Layout.Looks.Choice, "round" => Layout.Looks.Round, _ => Layout.Looks.Main };
        // A disabled tab is one that is not selected. It can still be pressed.
        var frame = shape == "tab" ? (off ? look.Normal : look.Selected) : off ? look.Disabled : look.Normal;
        if (shape == "round") frame = frame with { Radius = 99 };
        var collage = new Collage(width, height);
        collage.Paint(raster, painter => Paint(painter, new(0, 0, width, height), frame, pressed));
        if (sign.Length == 0) return collage.Pixels;
        if (Strokes.TryGetValue(sign, out var strokes))
        {
            collage.Paint(raster, painter =>
            {
                (painter.Fill, painter.LineWidth) = (off ? Colours.OffInk : Colours.Ink, height * .11f);
                var middle = new Vector2(width / 2f, height * .47f + (pressed ? 3 : 0));
                foreach (var stroke in strokes) painter.Path([.. stroke.Select(point => middle + point * height * .26f)]);
            });
            return collage.Pixels;
        }
        var size = height * (shape == "tab" ? .56f : .6f);
        var picture = Icons.Compose(raster, sign, (int)size * 2);
        if (off && shape != "tab") picture = picture?.Greyed();
        collage.Add(picture, new(width / 2f, height * (shape == "tab" ? .37f : .46f) + (pressed ? 4 : 0)), size);
        return collage.Pixels;
    }

    /// The frame of an item, from common to the highest grade.
    public static Pixels Rarity(Raster raster, int grade, int side = 160)
    {
        var rarity = Of(grade);
        var collage = new Collage(side, side);
        collage.Paint(raster, painter =>
        {
            float outline = side * .036f, edge = side * .085f, radius = side * .2f;
            void Layer(float inset, Colour top, Colour bottom)
            {
                painter.Fill = Fill.Down(inset, side - inset, top, bottom);
                painter.RoundedBox(new Rect(0, 0, side, side).Inset(inset), radius - inset);
            }
            Layer(0, Colours.Night, Colours.Night);
            Layer(outline, Colour.Mix(rarity.Light, Colours.White, .55f), rarity.Deep);
            Layer(edge, Colour.Mix(rarity.Light, rarity.Deep, .75f), Colour.Mix(rarity.Light, Colours.White, .1f));
        });
        return collage.Pixels;
    }

    /// The ground behind an icon: a plain colour, or rays of light after a rebirth or an engraving.
    public static Pixels Ground(Raster raster, int number)
    {
        const int side = 160;
        string[] colours = ["#FF9B6B", "#7FC4FF", "#7FDDA6", "#9C93DE", "#9C93DE", "#C79BF0", "#FFD27A", "#8FD8FF", "#FFA9CB"];
        var colour = Colours.Hex(colours[number - 1]);
        var box = new Rect(0, 0, side, side);
        var collage = new Collage(side, side);
        collage.Paint(raster, painter =>
        {
            painter.Fill = Fill.Down(0, side, Colour.Mix(colour, Colours.White, .35f), Colour.Mix(colour, Colours.Night, .15f));
            painter.RoundedBox(box, side * .2f);
            if (number is 7 or 9) Rays.Paint(painter, new(side / 2f, side / 2f), side * .5f, Colours.White);
        });
        return collage.Pixels;
    }

    public static Rarity Of(int grade) => grade switch
    {
        <= 1 => Layout.Rarity.Common,
        2 => Layout.Rarity.Rare,
        3 => Layout.Rarity.Legend,
        _ => Layout.Rarity.Myth,
    };

    /// A badge with a text, in the colour of its grade.
    public static Pixels Grade(Raster raster, int grade, string words, string shape = "marks/badge", string crest = "")
    {
        const int side = 96;
        var rarity = Of(grade);
        var collage = new Collage(side, side);
        if (crest.Length > 0) collage.Add(PictureParts.Read(raster, crest, 40), new(side / 2f, 18), 34);
        Vector2 middle = new(side / 2f, side * .53f);
        collage.Add(PictureParts.Dyed(PictureParts.Read(raster, shape, 84), rarity.Deep), middle, 82);
        collage.Add(PictureParts.Dyed(PictureParts.Read(raster, shape, 70), rarity.Light), middle, 66);
        collage.Outline(Colours.Night, 2);
        Lettering.Write(raster, collage, words, new(middle.X, middle.Y - 2), 38, Colours.White, Colours.Night, 3, 70);
        return collage.Pixels;
    }
}
