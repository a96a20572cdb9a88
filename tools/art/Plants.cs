/*
 * Draws small plants and rocks from flat shapes, each standing on the point x, y. Offsets are in
 * units of a plant of size 1 and are multiplied by size, with heights subtracted from y because y
 * grows downwards. Each method paints from back to front, shadow or stem first, and sets the
 * colour of the shared paint before each shape. The paint has to be in fill style when they are
 * called, as none of them sets it.
 */
using SkiaSharp;
using static Art.Colours;

namespace Art;

/// <summary>
/// The common shape lets Meadow keep different plants in one table and one list. DrawFlower also
/// needs a colour, so Meadow wraps it in a lambda.
/// </summary>
delegate void Plant(SKCanvas canvas, SKPaint paint, float x, float y, float size);

/// Draws plants, and rocks between them. x and y are the point on which a plant stands.
static class Plants
{
    public static void DrawPine(SKCanvas canvas, SKPaint paint, float x, float y, float scale)
    {
        SKColor dark = Hex("#3FA888"), light = Hex("#5CC29A");
        paint.Use(Mix(dark, Night, .35f));
        canvas.DrawRect(x - 3 * scale, y - 10 * scale, 6 * scale, 14 * scale, paint);
        // Three tiers from the bottom up, each narrower: they span 8 to 38, 25 to 55 and 42 to 72
        // above y. Each one covers the top 13 of the tier below, so no trunk shows between them.
        for (var i = 0; i < 3; i++)
        {
            float width = (24 - i * 5) * scale, foot = y - (8 + i * 17) * scale, top = foot - 30 * scale;
            paint.Use(dark);
            canvas.DrawShape(paint, new(x - width, foot), new(x, top), new(x + width, foot));
            paint.Use(light);
            // Covers the left part only, to just short of the middle, so the light seems to come
            // from the left.
            canvas.DrawShape(paint, new(x - width, foot), new(x, top), new(x - width * .1f, foot));
        }
    }

    public static void DrawTuft(SKCanvas canvas, SKPaint paint, float x, float y, float size) =>
        DrawTuft(canvas, paint, x, y, size, Hex("#1F8F52").WithAlpha(150));

    public static void DrawTuft(SKCanvas canvas, SKPaint paint, float x, float y, float size, SKColor colour)
    {
        paint.Use(colour);
        // The middle blade is 8 high and the outer ones 6, with tips 5 to the side. Feet are 3
        // wide and 3 apart, so they touch.
        for (var blade = -1; blade <= 1; blade++)
        {
            SKPoint tip = new(x + blade * 5 * size, y - (8 - Math.Abs(blade) * 2) * size);
            canvas.DrawShape(paint, new(x + (blade * 3 - 1.5f) * size, y), tip, new(x + (blade * 3 + 1.5f) * size, y));
        }
    }

    public static void DrawFlower(SKCanvas canvas, SKPaint paint, float x, float y, float size, SKColor colour)
    {
        float head = y - 9 * size;
        paint.Use(Hex("#1F8F52"));
        canvas.DrawRect(x - .45f * size, head, .9f * size, 9 * size, paint);
        SKPoint At(float left, float up) => new(x + left * size, y - up * size);
        foreach (var side in new[] { -1, 1 })
            canvas.DrawShape(paint, At(0, 0), At(side * 3.4f, 2.6f), At(side * 4.6f, 6), At(side * 1.4f, 3.6f));
        // The darker petals have radius 2. The coloured ones over them have 1.65 and sit slightly
        // higher, so a dark rim remains, mostly below.
        foreach (var (petals, shrink) in new[] { (Mix(colour, Violet, .3f), 0f), (colour, .35f) })
        {
            paint.Use(petals);
            for (var petal = 0; petal < 5; petal++)
            {
                // 1.257 is about a fifth of a full turn in radians. The first petal points
                // straight up, and the others follow clockwise.
                float turn = petal * 1.257f, distance = 2.5f * size;
                float left = x + distance * MathF.Sin(turn), top = head - distance * MathF.Cos(turn) - shrink * size * .5f;
                canvas.DrawCircle(left, top, (2 - shrink) * size, paint);
            }
        }
        paint.Use(Hex("#FFB520"));
        canvas.DrawCircle(x, head, 1.4f * size, paint);
    }

    public static void DrawBush(SKCanvas canvas, SKPaint paint, float x, float y, float size)
    {
        DrawShadow(canvas, paint, x, y, 30 * size);
        (float X, float Up, float Radius)[] leaves = [(-19, 8, 10), (-7, 16, 14), (9, 13, 12), (21, 7, 8), (2, 8, 11)];
        void Crown(float shrink, float up, params SKColor[] colours)
        {
            // The gradient spans the whole bush, not each circle, so the circles merge into one
            // crown. Its 30 is the top of the highest circle, 16 + 14.
            paint.Use(Vertical(y - 30 * size, y, colours));
            foreach (var leaf in leaves)
                canvas.DrawCircle(x + leaf.X * size, y - (leaf.Up + up) * size, (leaf.Radius - shrink) * size, paint);
        }
        // The dark crown stays visible as a rim around the lighter one, which is smaller and a
        // little higher.
        Crown(0, 0, Hex("#2B9C5E"), Hex("#17704A"));
        Crown(1.6f, 1.4f, Hex("#74D47F"), Hex("#3DB368"), Hex("#228A55"));
    }

    public static void DrawRock(SKCanvas canvas, SKPaint paint, float x, float y, float size)
    {
        DrawShadow(canvas, paint, x, y, 12 * size);
        SKPoint At(float left, float up) => new(x + left * size, y - up * size);
        paint.Use(Hex("#8E9CC4"));
        canvas.DrawShape(paint, At(-9, 0), At(-8, 5), At(-3, 9), At(4, 8), At(9, 4), At(9, 0), At(0, -1.5f));
        paint.Use(Hex("#C3CEE9"));
        // The two lighter faces reuse corners of the outline and share the edge from (-8, 5) to
        // (1, 5). What they leave free on the right keeps the darker base colour.
        canvas.DrawShape(paint, At(-8, 5), At(-3, 9), At(4, 8), At(1, 5));
        paint.Use(Hex("#A9B6DA"));
        canvas.DrawShape(paint, At(-9, 0), At(-8, 5), At(1, 5), At(0, -1.5f));
    }

    public static void DrawMushroom(SKCanvas canvas, SKPaint paint, float x, float y, float size)
    {
        DrawShadow(canvas, paint, x, y, 7 * size);
        paint.Use(Hex("#FFF1DC"));
        canvas.DrawRoundRect(SKRect.Create(x - 2 * size, y - 8 * size, 4 * size, 8.5f * size), 1.6f * size, 1.6f * size, paint);
        paint.Use(Hex("#F2506B"));
        // Starting at 180 degrees and sweeping 180 gives the upper half of a circle of radius 7.
        // Its flat side is 7 above y, while the stem reaches 8, so the cap hides the stem's top.
        canvas.DrawArc(SKRect.Create(x - 7 * size, y - 14 * size, 14 * size, 14 * size), 180, 180, true, paint);
        paint.Use(White);
        foreach (var (left, up, radius) in new[] { (-3.4f, 9.2f, 1.2f), (.6f, 11.4f, 1.5f), (4, 8.8f, 1) })
            canvas.DrawCircle(x + left * size, y - up * size, radius * size, paint);
    }

    static void DrawShadow(SKCanvas canvas, SKPaint paint, float x, float y, float radius)
    {
        paint.Use(Hex("#0F5A4A").WithAlpha(70));
        canvas.DrawOval(x + radius * .1f, y, radius, radius * .2f, paint);
    }
}
