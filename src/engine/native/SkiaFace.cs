using SkiaSharp;

namespace Engine.Native;

sealed class SkiaFace(SKTypeface typeface) : Face
{
    /// Letters are measured at this size, so that widths do not depend on the window.
    const int Measuring = 1000;

    readonly SKFont _font = new(typeface, Measuring) { Subpixel = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias };

    public override bool Has(int letter) => _font.GetGlyph(letter) != 0;

    public override float Advance(int letter)
    {
        _font.Size = Measuring;
        return _font.MeasureText(char.ConvertFromUtf32(letter)) / Measuring;
    }

    public override RenderedLetter Draw(int letter, float size, float outline, float shift)
    {
        var text = char.ConvertFromUtf32(letter);
        _font.Size = size;
        _font.MeasureText(text, out var ink);
        if (ink.Width <= 0 || ink.Height <= 0) return default;
        var drop = outline * .6f;
        int left = (int)MathF.Floor(ink.Left - outline) - 1, top = (int)MathF.Floor(ink.Top - outline) - 1;
        int right = (int)MathF.Ceiling(ink.Right + outline + shift) + 1, bottom = (int)MathF.Ceiling(ink.Bottom + outline + drop) + 1;
        return new(SkiaRaster.Draw(right - left, bottom - top, canvas =>
        {
            using var paint = new SKPaint
            {
                Color = SKColors.White, IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, StrokeWidth = outline * 2,
                Style = outline > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill,
            };
            canvas.DrawText(text, shift - left, -top, SKTextAlign.Left, _font, paint);
            if (outline > 0) canvas.DrawText(text, shift - left, drop - top, SKTextAlign.Left, _font, paint);
        }), left, top);
    }
}
