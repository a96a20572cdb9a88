/*
 * Turns a list of text cells into two images of 630 by 1120. The constructor checks the cells and
 * parses colours and names; DrawBack then paints sky, ridges, far things, mist and a hill from
 * back to front, and DrawGround paints the soil, its surface through Floors, and the nearer
 * things. Both take their variation from one generator seeded by the name, so the same land gives
 * the same pictures only if they are called in the same order.
 */
using SkiaSharp;
using static Art.Colours;

namespace Art;

/// Draws a land as two pictures in the size of the game's screen: the background, and the ground. Distant things take on the colour of the
/// sky. The place of the enemy stays empty.
sealed class Land
{
    public const int Width = 630, Height = 1120;
    const float Horizon = 322, Ground = 366, Arena = 424;

    readonly SKColor _sky, _distance, _ground, _accent;
    readonly string _light, _ridge, _floor;
    readonly string[] _far, _middle, _near;
    readonly Random _random;
    readonly bool _isDark;

    public string Name { get; }

    public Land(string[] cells)
    {
        // Exactly one space must part the colours, as a second one adds an empty entry and fails
        // the pattern.
        if (cells.Length != 8 || cells[1].Split(' ') is not [var sky, var distance, var ground, var accent])
            throw new InvalidDataException("a land needs a name, four colours, light, ridge, ground and three lists of things");
        (Name, _light, _ridge, _floor) = (cells[0], cells[2], cells[3], cells[4]);
        (_sky, _distance, _ground, _accent) = (Hex(sky), Hex(distance), Hex(ground), Hex(accent));
        (_far, _middle, _near) = (cells[5].Split(' '), cells[6].Split(' '), cells[7].Split(' '));
        // The seed depends on the name alone, so it repeats between runs, unlike
        // string.GetHashCode in .NET. The name "ab" gives (97 + 98) * 31 = 6045.
        _random = new(Name.Sum(letter => letter * 31));
        _isDark = Brightness(_sky) < 110;
    }

    static float Brightness(SKColor colour) => .3f * colour.Red + .59f * colour.Green + .11f * colour.Blue;

    /// Returns a darker colour that stays vivid.
    static SKColor Darken(SKColor colour, float share)
    {
        // Squaring pushes the channels apart: 200 and 100 become 156 and 39.
        static byte Squared(byte value) => (byte)(value * value / 255);
        return Mix(colour, Mix(new(Squared(colour.Red), Squared(colour.Green), Squared(colour.Blue)), Night, .3f), share);
    }

    /// Returns a colour of the same hue, with a different saturation and brightness.
    static SKColor Recolour(SKColor colour, float saturationFactor, float brightnessFactor)
    {
        colour.ToHsv(out var hue, out var saturation, out var value);
        // Saturation is capped at 78 of 100: 40 * 2.4 = 96 becomes 78.
        return SKColor.FromHsv(hue, Math.Min(78, saturation * saturationFactor), value * brightnessFactor);
    }

    float Between(float min, float max) => min + _random.NextSingle() * (max - min);

    public SKImage DrawBack() => Canvas.Paint(Width, Height, canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true };
        SKColor[] sky =
        [
            _isDark ? Darken(_sky, .35f) : Recolour(_sky, 2.4f, .88f), Recolour(_sky, 1.35f, 1),
            Mix(_sky, _distance, .45f), Mix(Mix(_sky, _distance, .5f), White, _isDark ? .12f : .5f),
        ];
        paint.Use(Vertical(0, Horizon + 30, sky));
        canvas.DrawRect(0, 0, Width, Height, paint);
        Lights.Draw(_light, canvas, paint, _random, _accent, _sky, _isDark);
        var haze = Mix(Mix(_sky, _distance, .35f), White, _isDark ? .08f : .35f);
        // Pale colours are strengthened, to stand out from the sky.
        var far = Brightness(_distance) > 200 ? Recolour(_distance, 2.2f, .9f) : _distance;
        Ridges.Draw(_ridge, canvas, paint, _random, Horizon - 26, 64, Mix(far, haze, .56f), haze);
        Ridges.Draw(_ridge, canvas, paint, _random, Horizon + 4, 46, Mix(far, haze, .2f), Mix(_distance, haze, .7f));
        DrawInPairs(canvas, _far, [86, 548, 196, 452], Horizon + 30, 118, .34f, haze);
        // Mist where the distance ends.
        paint.Use(Vertical(Horizon - 10, Horizon + 64, haze.WithAlpha(0), haze.WithAlpha(170)));
        canvas.DrawRect(0, Horizon - 10, Width, 74, paint);
        SKColor crest = Mix(Mix(_ground, haze, .34f), White, _isDark ? .05f : .2f), slope = Mix(_ground, haze, .1f);
        Ridges.DrawHill(canvas, paint, Horizon + 40, 12, 104, Between(0, 6), crest, slope);
        paint.Use(slope);
        canvas.DrawRect(0, Horizon + 128, Width, Height, paint);
        DarkenTop(canvas, paint);
    });

    /// Darkens the top, where the game displays values.
    static void DarkenTop(SKCanvas canvas, SKPaint paint)
    {
        paint.Use(Vertical(0, 200, Night.WithAlpha(64), Night.WithAlpha(0)));
        canvas.DrawRect(0, 0, Width, 200, paint);
    }

    public SKImage DrawGround() => Canvas.Paint(Width, Height, canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true };
        SKColor light = Mix(_ground, White, _isDark ? .1f : .22f), deep = Darken(_ground, .62f);
        var phase = Between(0, 6);
        // The two waves keep the edge within 12 of y = 366, from 354 to 378.
        var edge = Ridges.AreaBelow(6, x => Ground + 8 * MathF.Sin(x / 90 + phase) + 4 * MathF.Sin(x / 37));
        paint.Use(Mix(light, White, .45f));
        canvas.DrawShape(paint, edge);
        canvas.Save();
        // Moving the same shape down by 3 leaves the pale one showing as a thin rim. The clip is
        // set after the move, so the floor can't cover the rim.
        canvas.Translate(0, 3);
        SKColor[] soil = [light, _ground, Mix(_ground, deep, .5f), deep];
        // The stops fall at about y = 366, 517, 818 and 1120; there must be one for each colour.
        paint.Use(SKShader.CreateLinearGradient(new(0, Ground), new(0, Height), soil, [0, .2f, .6f, 1], SKShaderTileMode.Clamp));
        canvas.DrawShape(paint, edge);
        canvas.ClipPath(Canvas.Shape(edge), antialias: true);
        Floors.Draw(_floor, canvas, paint, _random, _ground, _accent, _isDark);
        paint.Use(Vertical(Height - 300, Height, deep.WithAlpha(0), Mix(deep, Night, .25f).WithAlpha(170)));
        canvas.DrawRect(0, Height - 300, Width, 300, paint);
        // A bright area where the enemy stands.
        var glow = _isDark ? Mix(_accent, White, .2f) : Mix(_ground, Mix(_accent, Hex("#FFF8D8"), .8f), .62f);
        SKColor inner = glow.WithAlpha((byte)(_isDark ? 120 : 210)), outer = glow.WithAlpha((byte)(_isDark ? 60 : 110));
        Floors.DrawPatch(canvas, paint, Width / 2f, Arena, 240, .3f, inner, outer, glow.WithAlpha(0));
        // Ends the shift and the clip, so that the things below can rise above the edge of the
        // ground.
        canvas.Restore();
        DrawInPairs(canvas, _middle, [70, 566], Ground + 36, 138, .1f, Mix(_distance, _sky, .5f));
        DrawNear(canvas);
    });

    /// <summary>
    /// The places run from far to near, so nearer things cover farther ones, and keep to the sides,
    /// which leaves the middle free.
    /// </summary>
    void DrawNear(SKCanvas canvas)
    {
        (float X, float Y, float Size)[] places =
        [
            (34, 486, 84), (598, 500, 92), (70, 640, 118), (566, 700, 130), (66, 852, 150), (556, 936, 160),
        ];
        for (var i = 0; i < places.Length; i++)
        {
            var (x, y, size) = places[i];
            // The list repeats when it is shorter than the places: with four things, the fifth
            // place gets the first again. Split returns at least one entry, so the remainder never
            // divides by zero.
            Props.Draw(canvas, _near[i % _near.Length], x + Between(-10, 10), y, size, 0, White, x > Width / 2f, _accent);
        }
    }

    /// Draws things in pairs. Each pair is farther away than the one before.
    void DrawInPairs(SKCanvas canvas, string[] things, float[] positions, float foot, float size, float haze, SKColor colour)
    {
        // Needs a position for each thing: up to four in the far list, two in the middle one.
        for (var i = 0; i < things.Length; i++)
        {
            var pair = i / 2;
            float x = positions[i] + Between(-12, 12), y = foot + Between(-5, 5) - pair * 7;
            // The second pair is 26 percent smaller: 118 becomes about 87, before a random change
            // of up to 6 percent.
            var thingSize = size * (1 - pair * .26f) * Between(.94f, 1.06f);
            Props.Draw(canvas, things[i], x, y, thingSize, haze + pair * .12f, colour, positions[i] > Width / 2f, _accent);
        }
    }
}
