namespace Engine;

/// A colour with 8 bits per channel, not premultiplied.
public readonly record struct Colour(byte Red, byte Green, byte Blue, byte Alpha = 255)
{
    public static readonly Colour White = new(255, 255, 255), Black = new(0, 0, 0), Clear = new(255, 255, 255, 0);

    /// Parses "#5D51CB", or "#5D51CB80" with alpha.
    public static Colour Hex(string hex)
    {
        var digits = hex.AsSpan().TrimStart('#');
        var value = Convert.ToUInt32(digits.ToString(), 16);
        if (digits.Length == 6) value = value << 8 | 255;
        return new((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
    }

    public Colour WithAlpha(float alpha) => this with { Alpha = (byte)(255 * Math.Clamp(alpha, 0, 1)) };

    /// Perceived brightness from 0 to 1.
    public float Luminance => GetLuminance(ToLinear(Red), ToLinear(Green), ToLinear(Blue));

    /// Returns the colour, darkened if necessary until it is readable on white. Raising the channels to a power keeps pale colours from
    /// turning grey.
    public Colour DarkenForWhite()
    {
        const float darkest = .16f, exponent = 3, amber = .72f;
        if (Luminance <= darkest) return this;
        var red = MathF.Pow(ToLinear(Red), exponent);
        var green = MathF.Pow(ToLinear(Green), exponent);
        var blue = MathF.Pow(ToLinear(Blue), exponent);
        // Dark yellow looks olive, so it is shifted towards amber.
        if (Green <= Red) green = Math.Min(green, red * MathF.Pow(amber, exponent));
        var share = darkest / GetLuminance(red, green, blue);
        return new(Byte(red * share), Byte(green * share), Byte(blue * share), Alpha);
    }

    static float GetLuminance(float red, float green, float blue) => .2126f * red + .7152f * green + .0722f * blue;
    static float ToLinear(byte part) => MathF.Pow(part / 255f, 2.2f);
    static byte Byte(float light) => (byte)(255 * MathF.Pow(Math.Min(1, light), 1 / 2.2f) + .5f);

    /// The share is clamped to 0..1.
    public static Colour Mix(Colour from, Colour to, float share) => Tint.Mix(from, to, share);

    /// Returns the premultiplied colour in the byte order of the picture pages. Additive colours have alpha 0, so both kinds need only one
    /// blend mode.
    internal uint Packed(float alpha, bool additive = false)
    {
        if (Alpha == 255 && alpha >= 1 && !additive) return (uint)(Red | Green << 8 | Blue << 16) | 0xFF000000;
        var a = (int)(Alpha * Math.Clamp(alpha, 0, 1) + .5f);
        return (uint)(Red * a / 255 | Green * a / 255 << 8 | Blue * a / 255 << 16) | (additive ? 0u : (uint)a << 24);
    }
}

/// A colour in floats, for curves and blends.
public readonly record struct Tint(float Red, float Green, float Blue, float Alpha = 1)
{
    public static Tint Mix(Tint from, Tint to, float share)
    {
        share = Math.Clamp(share, 0, 1);
        return new(
            from.Red + (to.Red - from.Red) * share,
            from.Green + (to.Green - from.Green) * share,
            from.Blue + (to.Blue - from.Blue) * share,
            from.Alpha + (to.Alpha - from.Alpha) * share);
    }

    public static implicit operator Tint(Colour c) => new(c.Red / 255f, c.Green / 255f, c.Blue / 255f, c.Alpha / 255f);
    public static implicit operator Colour(Tint t) => new(Byte(t.Red), Byte(t.Green), Byte(t.Blue), Byte(t.Alpha));

    static byte Byte(float share) => (byte)(255 * Math.Clamp(share, 0, 1) + .5f);
}
