/*
 * Paints the castle from back to front with one paint that changes its colour: first each tower
 * with its shading, flag, roof and window, then the wall, its teeth and the gate over the towers'
 * lower parts. All places are relative to the given point.
 */
using SkiaSharp;
using static Art.Colours;

namespace Art;

/// Draws a distant castle: towers behind a wall with a gate.
static class Castle
{
    /// <summary>
    /// How far the towers and the wall reach below y.
    /// </summary>
    const float Foot = 70;

    public static void Draw(SKCanvas canvas, SKPaint paint, float x, float y)
    {
        // Left and top are offsets from x and y. A later tower covers an earlier one where they
        // overlap.
        foreach (var (left, top, width) in new[] { (-40f, -38f, 16f), (26, -46, 16), (-16, -68, 21), (7, -54, 13) })
        {
            // The roof is 1.4 times as high as the tower is wide: 22.4 for a width of 16.
            float middle = x + left + width / 2, tip = y + top - width * 1.4f;
            paint.Use(Hex("#EEF1FD"));
            // Subtracting the top makes all towers end at the same line: a top of -38 gives a
            // height of 108, which ends at y + 70.
            canvas.DrawRect(x + left, y + top, width, Foot - top, paint);
            paint.Use(Hex("#C9D2F3"));
            canvas.DrawRect(x + left + width * .62f, y + top, width * .38f, Foot - top, paint);
            paint.Use(Hex("#FF8FA6"));
            canvas.DrawShape(paint, new(middle, tip - 9), new(middle + 9, tip - 6), new(middle, tip - 2));
            paint.Use(Hex("#857DDB"));
            canvas.DrawRect(middle - .6f, tip - 9, 1.2f, 12, paint);
            canvas.DrawShape(paint, new(x + left - 3, y + top), new(middle, tip), new(x + left + width + 3, y + top));
            paint.Use(Hex("#6F66C8"));
            // Covers the right part of the roof with a darker shade, as the strip on the tower
            // does.
            canvas.DrawShape(paint, new(middle + width * .12f, y + top), new(middle, tip), new(x + left + width + 3, y + top));
            paint.Use(Hex("#8C9AD6"));
            canvas.DrawRoundRect(SKRect.Create(x + left + width * .3f, y + top + 9, width * .28f, 9), 3, 3, paint);
        }
        paint.Use(Hex("#E0E6FA"));
        canvas.DrawRect(x - 36, y - 16, 74, Foot + 16, paint);
        // Each tooth is 8 wide, with a gap of 5. The sixth ends at 73 of the wall's 74, and all
        // reach 2 into the wall, so no gap shows.
        for (var tooth = 0; tooth < 6; tooth++) canvas.DrawRect(x - 36 + tooth * 13, y - 22, 8, 8, paint);
        paint.Use(Hex("#8C9AD6"));
        // The radius is half of the width, which makes the top a round arch.
        canvas.DrawRoundRect(SKRect.Create(x - 9, y + 6, 20, Foot), 10, 10, paint);
    }
}
