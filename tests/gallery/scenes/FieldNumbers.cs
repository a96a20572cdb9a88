/*
 * Draws damage numbers as quads of a single mesh. Show writes the digits of a number into
 * `_digits`, a ring in which `_next` marks the slot to fill; OnFrame ages them, lets them rise and
 * rebuilds the mesh data from them. The triangles stay the same, so expired slots shrink to a
 * point instead of leaving the mesh. DigitSheet paints the texture, a row of ten cells from which
 * a digit's value selects one.
 */
using System.Numerics;

namespace Gallery;

/// Numbers that rise from the battle field. All digits are in one mesh, so that a hundred of them are drawn at once.
sealed class FieldNumbers : Behaviour
{
    const int MaxDigits = 100;
    const float Lifetime = .9f;

    struct Digit { internal int Value; internal Vector2 Place; internal float Size, Age; }

    readonly Digit[] _digits = new Digit[MaxDigits];
    readonly Vector3[] _corners = new Vector3[4 * MaxDigits];
    readonly Vector2[] _textureCoordinates = new Vector2[4 * MaxDigits];
    readonly Colour[] _colours = new Colour[4 * MaxDigits];
    readonly int[] _triangles =
        [.. Enumerable.Range(0, MaxDigits).SelectMany(static i => new[] { 4 * i, 4 * i + 1, 4 * i + 2, 4 * i + 2, 4 * i + 3, 4 * i })];
    readonly DynamicMesh _mesh;
    int _next;

    internal FieldNumbers(int order) => _mesh = new(new("digits", new DigitSheet())) { Order = order };

    protected override void OnCreate()
    {
        Object.Add(_mesh);
        for (var i = 0; i < MaxDigits; i++) _digits[i].Age = Lifetime;
    }

    /// <summary>
    /// `number` must not be negative, because a minus sign has no cell in the sheet.
    /// </summary>
    internal void Show(long number, Vector2 middle, float size)
    {
        var text = number.ToString();
        // After slot 99 the ring goes on at 0, so the digits of a long burst replace the oldest
        // ones.
        for (var i = 0; i < text.Length; i++, _next = (_next + 1) % MaxDigits)
        {
            // Centres the text on `middle`: 1348 at size .5 gets the offsets -.465, -.155, .155
            // and .465.
            var offset = (i - (text.Length - 1) / 2f) * size * .62f;
            _digits[_next] = new() { Value = text[i] - '0', Place = middle + new Vector2(offset, 0), Size = size };
        }
    }

    protected override void OnFrame()
    {
        for (var i = 0; i < MaxDigits; i++)
        {
            ref var digit = ref _digits[i];
            digit.Age += Clock.Delta;
            digit.Place.Y += Clock.Delta * 1.6f;
            var half = digit.Age < Lifetime ? digit.Size / 2 : 0;
            float left = digit.Value / 10f, right = left + .1f;
            for (var corner = 0; corner < 4; corner++)
            {
                // The corners run top left, top right, bottom right, bottom left, which is the
                // order that `_triangles` relies on.
                bool atRight = corner is 1 or 2, atTop = corner < 2;
                _corners[4 * i + corner] = new(digit.Place.X + (atRight ? half : -half), digit.Place.Y + (atTop ? half : -half), 0);
                _textureCoordinates[4 * i + corner] = new(atRight ? right : left, atTop ? 1 : 0);
                // The quotient falls to 1 at age .6 and to 0 at .9, so the fade takes the last .3
                // seconds; at .75 it is .5.
                _colours[4 * i + corner] = Colours.White.WithAlpha((Lifetime - digit.Age) / .3f);
            }
        }
        _mesh.Show(_corners, _colours, _textureCoordinates, _triangles);
    }
}

/// The ten digits in a row, yellow with a dark outline.
sealed class DigitSheet : SpriteSource
{
    const int Side = 64;

    public override Vector2 Size => new(10 * Side, Side);

    public override Pixels Read(Raster raster, int width, int height)
    {
        var sheet = new Pixels(width, height);
        if (raster.ReadFace(Shipped.Bytes("fonts/rounded.ttf")) is not { } face) return sheet;
        for (var digit = 0; digit < 10; digit++)
        {
            // The dark stamp must come first, because the bright one is blended over it and leaves
            // just the rim visible.
            Stamp(sheet, face.Draw('0' + digit, Side * .8f, 5, 0), digit * Side + Side / 4, Colours.RedLow);
            Stamp(sheet, face.Draw('0' + digit, Side * .8f, 0, 0), digit * Side + Side / 4, Colours.Spark);
        }
        return sheet;
    }

    static void Stamp(Pixels sheet, RenderedLetter letter, int x, Colour colour)
    {
        if (letter.Pixels is not { } ink) return;
        for (var i = 0; i < ink.Data.Length; i++)
        {
            // Turns the index in the letter into one in the sheet: rows count from 51 plus
            // letter.Top, columns from `x` plus letter.Left. Nothing is clipped, so a letter has
            // to fit into the sheet.
            var at = (Side * 4 / 5 + letter.Top + i / ink.Width) * sheet.Width + x + letter.Left + i % ink.Width;
            sheet.Data[at] = Cover(sheet.Data[at], colour, ink.Data[i] >> 24);
        }
    }

    static uint Cover(uint under, Colour colour, uint cover)
    {
        // Mixes one channel: a cover of 0 keeps the old value, 255 replaces it, and 128 with ink
        // 255 over 0 gives 128.
        uint Blend(int shift, uint ink) => ((under >> shift & 255) * (255 - cover) + ink * cover) / 255 << shift;
        return Blend(0, colour.Red) | Blend(8, colour.Green) | Blend(16, colour.Blue) | Blend(24, 255);
    }
}
