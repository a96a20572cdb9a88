using System.Numerics;
using Wandlight.Recipes;

/// A picture with all letters that appear on the battle field. They are white with a dark outline, so that they can be tinted.
/// "!" is drawn as a coin.
sealed class NumberSheet : SpriteSource
{
    public const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789,.?!";

    /// The space between thousands in languages without a comma.
    public const int Gap = -1;

    const int Side = 64, Columns = 8, Rows = 5;
    const float LetterSize = 60, Outline = 5, LetterSpacing = 3;

    public static readonly Sprite Sprite = new("numbers", new NumberSheet());

    static readonly float[] s_widths = new float[Letters.Length];

    public override Vector2 Size => new(Columns * Side, Rows * Side);

    /// Returns the corners of a letter's cell as fractions of the sheet, from its lower left corner. The cells have an empty border, so
    /// that no neighbour becomes visible.
    public static (Vector2 Least, Vector2 Most) Cell(int letter)
    {
        Vector2 corner = new(letter % Columns, Rows - 1 - letter / Columns), sheet = new(Columns, Rows);
        return (corner / sheet, (corner + Vector2.One) / sheet);
    }

    /// Returns the width of a letter as a fraction of its cell.
    public static float Width(int letter)
    {
        if (letter == Gap) return .35f;
        if (s_widths[letter] == 0 && Loop.Platform.Raster is { } raster && raster.ReadFace(Shipped.Bytes("fonts/rounded.ttf")) is { } face)
            for (var i = 0; i < Letters.Length; i++)
                s_widths[i] = Letters[i] == '!' ? .9f : (face.Advance(Letters[i]) * LetterSize + LetterSpacing) / Side;
        return s_widths[letter] == 0 ? .6f : s_widths[letter];
    }

    public override Pixels Read(Raster raster, int width, int height)
    {
        var sheet = new Collage(Columns * Side, Rows * Side);
        for (var i = 0; i < Letters.Length; i++)
        {
            var middle = new Vector2(i % Columns + .5f, i / Columns + .5f) * Side;
            if (Letters[i] == '!') sheet.Add(raster.Paint(Side, Side, 1, Coin), middle, Side);
            else Lettering.Write(raster, sheet, Letters[i..(i + 1)], middle, LetterSize, Colours.White, Colours.Night, Outline, Side - 2);
        }
        return sheet.Pixels.Reduced(width, height);
    }

    static void Coin(Painter painter)
    {
        foreach (var (colour, inset) in new[] { (Colours.Night, 8f), (Colours.GoldLow, 13), (Colours.Spark, 19) })
        {
            painter.Fill = colour;
            painter.Oval(new Rect(0, 0, Side, Side).Inset(inset));
        }
    }
}
