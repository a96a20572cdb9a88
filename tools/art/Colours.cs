/*
 * Creates the colours and gradients of the drawings, from hexadecimal text or by mixing.
 */
using SkiaSharp;

namespace Art;

static class Colours
{
    public static readonly SKColor White = SKColors.White, Night = Hex("#221B4B"), Violet = Hex("#5D51CB");

    public static SKColor Hex(string hex) => SKColor.Parse(hex);

    /// <summary>
    /// A share of 0 gives the first colour and 1 the second. Alpha is mixed too.
    /// </summary>
    public static SKColor Mix(SKColor from, SKColor to, float share)
    {
        // The difference is an int and may be negative: from 200 to 100 with a share of .25 gives
        // 175. The share must stay between 0 and 1 to keep the result within a byte.
        byte Blend(byte a, byte b) => (byte)(a + (b - a) * share);
        return new(Blend(from.Red, to.Red), Blend(from.Green, to.Green), Blend(from.Blue, to.Blue), Blend(from.Alpha, to.Alpha));
    }

    /// A gradient from top to bottom.
    public static SKShader Vertical(float top, float bottom, params SKColor[] colours) =>
        SKShader.CreateLinearGradient(new(0, top), new(0, bottom), colours, SKShaderTileMode.Clamp);

    /// A gradient from the middle outwards.
    public static SKShader Radial(SKPoint middle, float radius, params SKColor[] colours) =>
        SKShader.CreateRadialGradient(middle, radius, colours, SKShaderTileMode.Clamp);
}
