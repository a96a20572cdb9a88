namespace Wandlight.Recipes;

/// A colour as hue, saturation and brightness. In this form, the mixture of two bright colours is bright, too.
readonly record struct Hue(float Turn, float Saturation, float Brightness)
{
    public static Hue Of(Colour colour)
    {
        float red = colour.Red / 255f, green = colour.Green / 255f, blue = colour.Blue / 255f;
        float most = Math.Max(red, Math.Max(green, blue)), least = Math.Min(red, Math.Min(green, blue)), range = most - least;
        var turn = range < .001f ? 0
            : most == red ? (green - blue) / range
            : most == green ? 2 + (blue - red) / range
            : 4 + (red - green) / range;
        return new((turn + 6) % 6, most < .001f ? 0 : range / most, most);
    }

    public Colour ToColour()
    {
        var (strength, light) = (Saturation, Brightness);
        byte Channel(float shift, float turn)
        {
            var place = (shift + turn) % 6;
            return (byte)(255 * (light - light * strength * Math.Clamp(Math.Min(place, 4 - place), 0, 1)) + .5f);
        }
        return new(Channel(5, Turn), Channel(3, Turn), Channel(1, Turn));
    }

    /// Mixes two colours, by the shorter way around the colour wheel. Grey takes the hue of the other colour.
    public static Colour Between(Colour from, Colour to, float share)
    {
        Hue a = Of(from), b = Of(to);
        if (a.Saturation < .08f) a = a with { Turn = b.Turn };
        if (b.Saturation < .08f) b = b with { Turn = a.Turn };
        var way = (b.Turn - a.Turn + 9) % 6 - 3;
        var strength = a.Saturation + (b.Saturation - a.Saturation) * share;
        var light = a.Brightness + (b.Brightness - a.Brightness) * share;
        return new Hue((a.Turn + way * share + 6) % 6, strength, light).ToColour();
    }
}
