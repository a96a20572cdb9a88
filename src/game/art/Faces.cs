using System.Numerics;
using static Wandlight.Layout.Colours;
using static Wandlight.Recipes.UnitPicture;

namespace Wandlight.Recipes;

/// Draws new eyes and a new mouth over the old ones.
static class Faces
{
    public static void Change(Raster raster, Pixels body, (Head Head, float Mouth) look, Variant variant)
    {
        var face = look.Head;
        if (!face.Open && !face.Mouth) return;
        float x = face.X * Scale, y = face.Y * Scale, gap = face.Eyes * Scale, unit = gap / 23.75f, mouth = y + gap * look.Mouth;
        // The colour of the skin. If a mask covers the face, it is taken from the chin.
        var cheek = face.Open ? body[(int)(x - gap * 1.1f), (int)(y + 17 * unit)] : body[(int)x, (int)(mouth + 15 * unit)];
        var skin = new Colour((byte)cheek, (byte)(cheek >> 8), (byte)(cheek >> 16));
        // Dark lines would not be visible on dark skin.
        var lineColour = skin.Red + skin.Green + skin.Blue < 240 ? Colour.Mix(skin, White, .7f) : Ink;
        var drawn = raster.Paint(body.Width, body.Height, 1, painter =>
        {
            (painter.Fill, painter.Blur) = (skin, Math.Min(2, 2 * unit));
            // If glasses or a mask cover the eyes, only the mouth changes.
            if (face.Open)
                foreach (var side in new[] { -1, 1 })
                    painter.RoundedBox(Rect.Around(new(x + side * gap, y - 6 * unit), (face.Bust ? 35 : 39) * unit, 37 * unit), 14 * unit);
            if (face.Mouth) painter.Oval(Rect.Around(new(x, mouth), 46 * unit, 20 * unit));
            (painter.Fill, painter.Blur) = (lineColour, 0);
            if (face.Open)
                foreach (var side in new[] { -1, 1 }) Eye(painter, variant, new(x + side * gap, y), side, unit, lineColour);
            if (face.Mouth) Mouth(painter, variant, new(x, mouth), unit);
        });
        for (var i = 0; i < drawn.Data.Length; i++)
        {
            // Draws only on the figure, and not beside it.
            var (over, under) = (drawn.Data[i], body.Data[i]);
            if (over != 0 && under >> 24 == 255) body.Data[i] = over + Collage.Scale(under, 256 - (over >> 24));
        }
    }

    static void Eye(Painter painter, Variant variant, Vector2 at, int side, float unit, Colour lineColour)
    {
        Vector2 P(float outwards, float down) => at + new Vector2(side * outwards, down) * unit;
        void Stroke(float width, params Vector2[] points)
        {
            painter.LineWidth = width * unit;
            painter.Path(points);
            painter.LineWidth = 0;
        }
        void Ball(float height, float pupil)
        {
            painter.Fill = White;
            painter.Oval(Rect.Around(at, 24 * unit, height * unit));
            painter.Fill = Ink;
            painter.Oval(Rect.Around(at, pupil * unit, pupil * unit));
            painter.Fill = White;
            painter.Oval(Rect.Around(at + new Vector2(-2.5f, -3) * unit, pupil * .35f * unit, pupil * .35f * unit));
            painter.Fill = lineColour;
        }
        switch (variant)
        {
            case Variant.Hit: Stroke(4.5f, P(9, -9), P(-8, -1), P(9, 7)); break;
            case Variant.Pleasure or Variant.Laugh: Stroke(4.5f, P(-11, 4), P(-7, -4), P(0, -7), P(7, -4), P(11, 4)); break;
            case Variant.Sadness:
                Ball(19, 13);
                Stroke(4, P(-9, -20), P(9, -13));
                break;
            case Variant.Surprised:
                Ball(27, 10);
                Stroke(4, P(-9, -20), P(0, -23), P(9, -20));
                break;
            case Variant.Aggro:
                Ball(18, 12);
                Stroke(5.5f, P(-11, -7), P(11, -17));
                break;
        }
    }

    static void Mouth(Painter painter, Variant variant, Vector2 at, float unit)
    {
        Rect Box(float width, float height, float down = 0) => Rect.Around(at + new Vector2(0, down) * unit, width * unit, height * unit);
        void Arc(Rect box, float from)
        {
            painter.LineWidth = 4 * unit;
            painter.Arc(box, from + 20, 140);
            painter.LineWidth = 0;
        }
        painter.Fill = Hex("#8C1244");
        switch (variant)
        {
            case Variant.Hit: Arc(Box(18, 14, 6), 180); break;
            case Variant.Pleasure: Arc(Box(28, 20, -6), 0); break;
            case Variant.Laugh:
                painter.Arc(Box(34, 34, -8), 0, 180);
                painter.Fill = Hex("#FF7B9C");
                painter.Oval(Box(16, 8, 4));
                break;
            case Variant.Sadness: Arc(Box(24, 18, 8), 180); break;
            case Variant.Surprised: painter.Oval(Box(14, 19, 2)); break;
            case Variant.Aggro: Arc(Box(28, 16, 7), 180); break;
        }
    }
}
