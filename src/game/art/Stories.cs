using System.Numerics;

namespace Wandlight.Recipes;

/// Draws the pictures of the main story: a land, and the characters who meet there.
static class Stories
{
    const int Width = 630, Height = 480;

    /// The cast contains the numbers of guardians, p for Pirel, s for Senagel, n for Nazar, and m with the number of a monster family.
    /// The last digit of each is its Variant.
    static readonly (int Land, int Time, string Cast, string Thing)[] Chapters =
    [
        (0, 0, "p6", "feather"), (12, 0, "m19:0 p6", "sparkles"), (1, 0, "1:7 p6", "boot"), (14, 0, "14:3 p4", "soup"), (3, 0, "3:6 p6", "jar"), (5, 0, "4:4 5:4", "pie"),
        (13, 2, "n7 p6", "bell"), (11, 0, "11:6 p5", "abacus"), (13, 0, "13:6 p3", "feet"), (15, 2, "15:3 p5", "bulb"), (17, 0, "17:6 p6", "jar"), (21, 0, "21:3 p3", "notes"),
        (25, 0, "p7 25:3 p5", "scroll"), (29, 2, "29:6 p6", "phone"), (3, 2, "s7 p6", "glowing-star"), (30, 2, "n3 s5", "star"), (12, 4, "1:4 p6 5:4 s4", "sparkles"), (28, 4, "14:4 4:4 p4 2:3 s4", "glowing-star"),
    ];

    /// The lands and times of the short stories, in the order of their backgrounds' numbers.
    static readonly (int Land, int Time)[] Places =
        [(1, 0), (3, 0), (5, 0), (6, 0), (7, 0), (8, 0), (28, 0), (29, 0), (30, 0), (5, 4), (2, 0), (14, 2), (14, 0), (4, 0)];

    public static Pixels? Background(Raster raster, int number) =>
        number < 1 || number > Places.Length ? null : Lands.Whole(raster, Places[number - 1].Land, Places[number - 1].Time).Pixels;

    public static Pixels? Chapter(Raster raster, int number)
    {
        if (number < 0 || number >= Chapters.Length) return null;
        var (land, time, names, thing) = Chapters[number];
        var picture = new Collage(Width, Height);
        picture.Add(Lands.Whole(raster, land, time).Pixels, new(Width / 2f, Lands.Height / 2f - 150), Lands.Width);
        var cast = names.Split(' ');
        var size = cast.Length > 3 ? 230f : 290;
        for (var i = 0; i < cast.Length; i++)
        {
            // The characters at the sides stand slightly behind the others.
            float place = (i + .5f) / cast.Length, back = MathF.Abs(place - .5f) * 30;
            var x = Width * (.5f + (place - .5f) * (cast.Length < 3 ? .82f : .98f));
            picture.Paint(raster, painter =>
            {
                (painter.Fill, painter.Blur) = (Layout.Colours.Night.WithAlpha(.4f), 6);
                painter.Oval(Rect.Around(new(x, 420 - back), size * .56f, size * .09f));
            });
            picture.Add(DrawCharacter(raster, cast[i]), new(x, 420 - back - size * .45f), size);
        }
        picture.Add(PictureParts.Part(raster, $"things/{thing}", 110), new(Width / 2f, 104), 104, 8);
        return Lands.RoundCorners(raster, picture, 30);
    }

    /// The icon of a story: a character, and the thing that the story is about.
    public static Pixels? Icon(Raster raster, int number, bool isShort)
    {
        if (isShort) number--;
        if (number < 0 || number >= (isShort ? T.Story.Tales.Pictures.Length : Chapters.Length)) return null;
        var (character, thing) = isShort ? T.Story.Tales.Pictures[number] : (Chapters[number].Cast.Split(' ')[0], Chapters[number].Thing);
        var icon = new Collage(Icons.Side, Icons.Side);
        icon.Add(Icons.Portrait(DrawCharacter(raster, character)), new Vector2(.45f, .47f) * Icons.Side, Icons.Side * .88f);
        icon.Add(PictureParts.Thing(raster, thing, 52), new Vector2(.76f, .76f) * Icons.Side, 54);
        return icon.Pixels;
    }

    static Pixels? DrawCharacter(Raster raster, string name)
    {
        var variant = (Variant)(name[^1] - '0');
        switch (name[0])
        {
            case 'p': return Figures.DrawPerson(raster, People.Pirel, 0, 0, variant);
            case 's': return Figures.DrawPerson(raster, People.Story[0], 1, 0, variant);
            case 'n': return Figures.DrawPerson(raster, People.Story[1], 2, 0, variant);
            case 'm': return Creatures.Monster(raster, int.Parse(name.AsSpan(1, name.IndexOf(':') - 1)) * 10, variant);
        }
        var guardian = int.Parse(name.AsSpan(0, name.IndexOf(':')));
        return Figures.DrawPerson(raster, People.Guardians[guardian - 1], guardian, 0, variant);
    }
}
