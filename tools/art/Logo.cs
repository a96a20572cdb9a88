/*
 * Builds the title as one path and paints it in layers over a wand. Draw sets the letters side by
 * side, each turned and raised by its entry in Title, and adds the star that dots the i. The
 * finished path is then measured, and its width sets the scale of the canvas for both the wand and
 * the letters. The wand is painted first, so the title covers it where they meet.
 */
using SkiaSharp;
using static Art.Colours;

namespace Art;

/// Draws the title of the game: slightly tilted yellow letters with an amber edge, and a wand.
static class Logo
{
    const int Width = 1100, Height = 326;
    /// <summary>
    /// Letters is the font size, Line the y of the baseline before any lift, Lip how far the dark
    /// and amber edges reach down, and Outline how far the dark edge reaches around the letters.
    /// </summary>
    const float Letters = 250, Line = 298, Lip = 16, Outline = 21;

    /// How far each letter is rotated, in degrees, and raised. The i has a star for its dot.
    static readonly (string Letter, float Turn, float Lift)[] Title =
        [("W", -5, 0), ("a", 3, 10), ("n", -2, 16), ("d", 2, 20), ("l", -2, 22), ("ı", 2, 20), ("g", -3, 16), ("h", 2, 10), ("t", 5, 0)];

    public static SKImage Draw()
    {
        using var face = SKTypeface.FromFile(Packages.Find("@expo-google-fonts/m-plus-rounded-1c/900Black/MPLUSRounded1c_900Black.ttf"));
        using var font = new SKFont(face, Letters);
        using var word = new SKPathBuilder();
        var x = 0f;
        SKPoint dot = default;
        foreach (var (letter, turn, lift) in Title)
        {
            var width = font.MeasureText(letter);
            using var shape = font.GetTextPath(letter);
            // Turns the letter around a point in its middle, 60 above the baseline, and only then
            // moves it into place. In the other order the turn would also swing the letter away
            // from its place.
            var place = SKMatrix.CreateRotationDegrees(turn, width / 2, -60).PostConcat(SKMatrix.CreateTranslation(x, Line - lift));
            word.AddPath(shape, in place);
            // The star's centre goes through the same matrix as the letter, 184 above the
            // baseline, so it follows the turn and lift of the i.
            if (letter == "ı") dot = place.MapPoint(width / 2, -184);
            // Sets the next letter 4 closer than the font would.
            x += width - 4;
        }
        word.AddPoly(Canvas.Star(dot, 42, 5, .54f), true);
        using var title = word.Detach();
        var bounds = title.Bounds;

        return Canvas.Paint(Width, Height, canvas =>
        {
            using var paint = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round };
            // Fits only the width: the letters get 1100 - 42 - 4 = 1054 pixels, and the shift
            // below puts their left edge at 23. The height just follows, so a change to the text
            // or spacing also changes how much of Height is used.
            var scale = (Width - 2 * Outline - 4) / bounds.Width;
            canvas.Translate(Outline + 2 - bounds.Left * scale, 0);
            canvas.Scale(scale, scale);
            DrawWand(canvas, paint, new(214, 134), new(436, 66));
            DrawTitle(canvas, paint, title);
        });
    }

    static void DrawTitle(SKCanvas canvas, SKPaint paint, SKPath title)
    {
        var bounds = title.Bounds;
        paint.Style = SKPaintStyle.StrokeAndFill;
        void Layer(float down, float line, SKShader gradient)
        {
            paint.Use(gradient);
            // A stroke lies half inside and half outside the path, so it needs twice the width to
            // reach out by line.
            paint.StrokeWidth = 2 * line;
            canvas.Save();
            canvas.Translate(0, down);
            canvas.DrawPath(title, paint);
            canvas.Restore();
        }
        // Five copies, at 0, 4, 8, 12 and 16, merge into one solid dark body. The amber edge is
        // built the same way on top, in steps of 2.
        for (var down = 0f; down <= Lip; down += 4) Layer(down, Outline, SKShader.CreateColor(Night));
        for (var down = Lip; down > 0; down -= 2) Layer(down, 2, SKShader.CreateColor(Hex("#C9720B")));
        Layer(0, 2, SKShader.CreateColor(Hex("#FFF3B8")));
        paint.Style = SKPaintStyle.Fill;
        // Lies 3 lower than the light layer before it, so that layer stays visible as a shine
        // along the upper edges and is covered along the lower ones.
        Layer(3, 0, Vertical(bounds.Top, bounds.Bottom, Hex("#FFE36B"), Hex("#FFD84A"), Hex("#FFB520")));
    }

    /// Draws a twig with a leaf and a star at its tip, and sparks around it.
    static void DrawWand(SKCanvas canvas, SKPaint paint, SKPoint grip, SKPoint tip)
    {
        // Gives the point at a share of the way from grip to tip, moved straight up by up.
        // Negative values go down: Along(.5f, -6) is (325, 106), as the middle is (325, 100).
        SKPoint Along(float share, float up) => new(grip.X + (tip.X - grip.X) * share, grip.Y + (tip.Y - grip.Y) * share - up);
        using var twig = Canvas.Shape(Along(0, -9), Along(.5f, -6), Along(1, -5), Along(1, 5), Along(.5f, 8), Along(0, 9));
        using var edge = new SKPathBuilder();
        edge.MoveTo(Along(.48f, 6));
        edge.QuadTo(Along(.26f, 12), Along(.28f, 44));
        edge.QuadTo(Along(.48f, 42), Along(.48f, 6));
        using var leaf = edge.Detach();
        using var star = Canvas.Shape(Canvas.Star(tip, 40, 5, .54f));
        using var sparks = new SKPathBuilder();
        foreach (var (x, y, radius) in new[] { (-78f, -22f, 13f), (62, -14, 15), (-36, -34, 8), (50, 32, 9) })
            sparks.AddPoly(Canvas.Star(new(tip.X + x, tip.Y + y), radius, 4, .36f), true);
        using var sparkShape = sparks.Detach();

        (SKPath Shape, SKShader Face)[] parts =
        [
            (twig, Vertical(tip.Y, grip.Y, Hex("#C98A4B"), Hex("#8F5426"))), (leaf, Vertical(40, 110, Hex("#8BE07A"), Hex("#2FA35A"))),
            (star, Radial(tip, 40, White, Hex("#FFF3B8"), Hex("#FFD84A"))), (sparkShape, SKShader.CreateColor(Hex("#FFF3B8"))),
        ];
        // All dark edges are drawn before any face, so the edge of one part never cuts across the
        // face of another. The strokes reach out by 10 and then 2.5, which leaves a dark rim of
        // 7.5.
        paint.Style = SKPaintStyle.StrokeAndFill;
        paint.StrokeWidth = 20;
        paint.Use(Night);
        foreach (var part in parts) canvas.DrawPath(part.Shape, paint);
        paint.StrokeWidth = 5;
        foreach (var (shape, face) in parts)
        {
            paint.Use(face);
            canvas.DrawPath(shape, paint);
        }
    }
}
