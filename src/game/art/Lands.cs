using System.Numerics;
using static Wandlight.Layout.Colours;

namespace Wandlight.Recipes;

/// Draws the lands of the guardians. Each has one picture for the background and one for the ground, and can be shown at other times of the
/// year.
static class Lands
{
    public const int Width = 630, Height = 1120;

    static readonly string[] Names =
    [
        "cloudgate", "pillow-hills", "morningstar", "featherfort", "tangerine-orchard", "moonlight-circus", "festival-lane", "crumble-castle", "comet-airfield", "wrench-yard",
        "clockwork-town", "chalk-meadow", "fogbridge", "honeypot-village", "howling-ridge", "ember-hollow", "mirror-lake", "bubbling-bog", "mossback", "kite-cliffs",
        "songstone-valley", "glitter-mine", "balm-dunes", "griffin-harbor", "fairweather", "gamebox-street", "bookwood", "tulip-sea", "dandelion-exchange", "fawnwood",
    ];

    /// The times of the year: the colour of the air, its strength, and what flies through it. Time 0 is a plain day, and has no entry.
    static readonly (string Air, float Strength, string Flying)[] Times =
        [("#FF9A5A", .3f, "maple"), ("#2B2470", .56f, "star"), ("#DCEBFF", .4f, "snowflake"), ("#FFA8CC", .3f, "blossom")];

    public static Pixels? Background(Raster raster, int land, int time = 0) =>
        Find(land, time) is var (name, when) ? Read(raster, name, when, flying: true) : null;

    public static Pixels? Ground(Raster raster, int land, int time = 0) =>
        Find(land, time) is var (name, when) ? Read(raster, $"{name}-ground", when, flying: false) : null;

    /// Guardians 31 to 40 have no land. These are the lands and times that are shown for them.
    static readonly (int Land, int Time)[] SubstituteLands =
        [(28, 4), (14, 1), (8, 1), (1, 1), (9, 4), (22, 4), (7, 4), (5, 4), (30, 2), (11, 2)];

    /// Land 0 is the land of the Night Watch, with fog and stars.
    static (string Name, int Time) Find(int land, int time)
    {
        if (land > Names.Length)
        {
            var substitute = SubstituteLands[land - Names.Length - 1];
            (land, time) = (substitute.Land, substitute.Time + time);
        }
        return land == 0 ? (Names[12], 2) : (Names[land - 1], time);
    }

    static Pixels? Read(Raster raster, string name, int time, bool flying)
    {
        var pixels = PictureParts.Read(raster, $"lands/{name}", Width);
        if (pixels is null || time == 0) return pixels;
        var collage = new Collage(Width, Height);
        collage.Overlay(pixels);
        TintAir(collage, time);
        if (!flying) return collage.Pixels;
        var random = new Random(name.Length * 7 + time);
        var flake = PictureParts.Part(raster, $"things/{Times[(time - 1) % Times.Length].Flying}", 40);
        for (var i = 0; i < 34; i++)
        {
            var size = 10 + random.NextSingle() * 22;
            var place = new Vector2(random.NextSingle() * Width, random.NextSingle() * 400);
            collage.Add(flake, place, size, random.NextSingle() * 90 - 45, alpha: .5f + size / 70);
        }
        return collage.Pixels;
    }

    /// Tints a picture with the colour of the air, dark parts more than light ones.
    static void TintAir(Collage collage, int time)
    {
        var (colour, strength, _) = Times[(time - 1) % Times.Length];
        var air = Hex(colour);
        var share = (uint)(strength * 256);
        collage.Change(pixel =>
        {
            var alpha = pixel >> 24;
            var plain = (uint)(air.Red * alpha / 255 | air.Green * alpha / 255 << 8 | air.Blue * alpha / 255 << 16 | alpha << 24);
            return Collage.Blend(pixel, Collage.Blend(Collage.Multiply(pixel, air), plain, 96), share);
        });
    }

    /// Returns the background and the ground in one picture. Land 0 is a meadow here.
    public static Collage Whole(Raster raster, int land, int time = 0)
    {
        var collage = new Collage(Width, Height);
        var back = land == 0 ? PictureParts.Read(raster, "scenes/meadow", Width) : Background(raster, land, time);
        if (back is not null) collage.Overlay(back);
        if (land > 0 && Ground(raster, land, time) is { } ground) collage.Overlay(ground);
        return collage;
    }

    /// The background of a guardian's page in the album. If it is locked, it is dark and has a lock.
    public static Pixels Album(Raster raster, int guardian, int costume, bool locked)
    {
        var collage = Whole(raster, guardian, costume < 2 ? 0 : costume);
        if (guardian > 0 && People.Guardians[guardian - 1] is var person)
            collage.Paint(raster, painter =>
            {
                var colour = Hex(person.Element);
                var warm = Colour.Mix(colour, White, .65f).WithAlpha(.45f);
                painter.Fill = Fill.Out(new(Width / 2f, 420), 420, warm, colour.WithAlpha(.1f), colour.WithAlpha(0));
                painter.Oval(Rect.Around(new(Width / 2f, 420), 840, 840));
            });
        if (!locked) return collage.Pixels;
        var night = Collage.ToPixel(Night);
        collage.Change(pixel => Collage.Blend(Collage.Blend(pixel, Grey(pixel), 110), night, 110));
        // Above the head of the guardian.
        collage.Add(PictureParts.Part(raster, "things/lock", 128), new(Width / 2f, 345), 150);
        return collage.Pixels;
    }

    /// A small version of the album's background for the selection. If it is not locked, it shows the guardian.
    public static Pixels Card(Raster raster, int guardian, int costume, bool locked)
    {
        const int width = 270, height = 360;
        var card = new Collage(width, height);
        card.Add(Album(raster, guardian, costume, locked), new(width / 2f, height / 2f + 40), width);
        if (guardian > 0 && !locked)
        {
            var figure = Figures.DrawPerson(raster, People.Guardians[guardian - 1], guardian, costume, Variant.Normal);
            card.Add(Icons.Portrait(figure), new(width / 2f, height * .68f), width * .66f);
        }
        return RoundCorners(raster, card, 24);
    }

    static uint Grey(uint pixel)
    {
        var light = (77 * (pixel & 255) + 151 * (pixel >> 8 & 255) + 28 * (pixel >> 16 & 255)) >> 8;
        return light | light << 8 | light << 16 | pixel & 0xFF000000;
    }

    /// Returns the time of the year on a season's banner, which changes every fifteen seasons. Night is replaced by day, because the banner
    /// would be too dark.
    public static int TimeOf(int season) => (season + 14) / 15 % 5 is var time and not 2 ? time : 0;

    /// A wide strip of a land with a large thing and a text.
    public static Pixels Banner(Raster raster, int land, int time, string thing, string words, int width = 590, int height = 160,
        float letters = .3f)
    {
        var shade = new Fill([Night.WithAlpha(.36f), Night.WithAlpha(.14f), Night.WithAlpha(0)], new(0, 0), new(width * .75f, 0), false);
        var banner = View(raster, land, time, width, height, shade);
        if (thing.Length > 0) banner.Add(Icons.Compose(raster, thing, 160), new(width - height * .62f, height * .5f), height * .88f);
        if (words.Length > 0)
            Lettering.Write(raster, banner, words, new(width * .33f, height * .5f), height * letters, White, Night, 4, width * .56f);
        return RoundCorners(raster, banner, 24);
    }

    /// An upright banner, with room for a name at the bottom.
    public static Pixels Poster(Raster raster, int land, int time, string thing, int width = 176, int height = 184)
    {
        var shade = new Fill([Night.WithAlpha(0), Night.WithAlpha(.1f), Night.WithAlpha(.8f)], new(0, height * .4f), new(0, height), false);
        var poster = View(raster, land, time, width, height, shade);
        poster.Add(Icons.Compose(raster, thing, 160), new(width * .5f, height * .38f), width * .62f);
        return RoundCorners(raster, poster, 24);
    }

    /// The part of a land where sky and ground meet, with a shade behind the text.
    static Collage View(Raster raster, int land, int time, int width, int height, Fill shade)
    {
        var view = new Collage(width, height);
        var size = Math.Max(width, height);
        foreach (var layer in new[] { Background(raster, land), Ground(raster, land) })
            view.Add(layer, new(width / 2f, height / 2f + (Height / 2f - 330) * size / Width), size);
        if (time > 0) TintAir(view, time);
        view.Paint(raster, painter =>
        {
            painter.Fill = shade;
            painter.RoundedBox(new(0, 0, width, height), 0);
        });
        return view;
    }

    /// Rounds the corners, and draws a dark line around the picture.
    public static Pixels RoundCorners(Raster raster, Collage picture, float radius)
    {
        var mask = raster.Paint(picture.Width, picture.Height, 1, painter =>
        {
            painter.Fill = White;
            painter.RoundedBox(new(0, 0, picture.Width, picture.Height), radius);
        });
        for (var i = 0; i < mask.Data.Length; i++)
            picture.Pixels.Data[i] = Collage.Scale(picture.Pixels.Data[i], (mask.Data[i] >> 24) + (mask.Data[i] >> 31));
        picture.Paint(raster, painter =>
        {
            (painter.Fill, painter.LineWidth) = (Night, 4);
            painter.RoundedBox(new Rect(0, 0, picture.Width, picture.Height).Inset(2), radius - 2);
        });
        return picture.Pixels;
    }
}
