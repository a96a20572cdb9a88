using System.Numerics;
using static Wandlight.Layout.Colours;

namespace Wandlight.Recipes;

/// Where something can be put on and hung round, in a picture of 256: the top of the head and how wide it is there, then the neck.
readonly record struct Body(float X, float Top, float Wide, float NeckX = 0, float NeckY = 0, float NeckWide = 0);

/// Monsters come in families of ten, from the first colour to the last.
sealed record Family(string Picture, string First, string Last, Body Body);

/// The friend of a land. A colour changes its coat, a thing says who it is.
sealed record Servant(string Picture, Body Body, string Thing = "", float Right = 0, float Down = -.3f, float Size = 1, string Coat = "", string Second = "");

static class Creatures
{
    static readonly Family[] Monsters =
    [
        new("sheep", "#FFFFFF", "#6B7BB8", new(73, 22, 64, 82, 98, 74)),
        new("sloth", "#D9B48F", "#7B5EA8", new(62, 86, 74, 66, 174, 66)),
        new("chick", "#FFE66B", "#F2603D", new(97, 34, 84, 108, 106, 112)),
        new("hedgehog", "#D9A066", "#B0303A", new(88, 112, 64, 82, 172, 56)),
        new("ladybug", "#FF5A4D", "#7A2E8C", new(128, 42, 80, 128, 84, 110)),
        new("pumpkin", "#FFA62B", "#5B3FA8", new(128, 58, 104, 128, 222, 150)),
        new("mask", "#4FB0E8", "#C2184B", new(128, 32, 96, 128, 222, 120)),
        new("spider", "#B9A2C9", "#5A3F7A", new(128, 48, 56, 128, 84, 52)),
        new("pixel", "#5CE0FF", "#7A3FD6", new(128, 52, 84, 128, 182, 128)),
        new("snail", "#C9CED6", "#B5532E", new(51, 62, 50, 51, 104, 60)),
        new("mouse", "#E8E4DC", "#C98A2B", new(66, 56, 52, 90, 124, 66)),
        new("frog", "#9BE870", "#1F7A8C", new(128, 52, 90, 128, 222, 150)),
        new("ghost", "#FFFFFF", "#8C8FE0", new(128, 20, 96, 128, 146, 122)),
        new("bee", "#FFE04D", "#D9622B", new(42, 98, 54, 66, 150, 60)),
        new("boar", "#B58A6E", "#3F5FA8", new(98, 62, 62, 150, 196, 130)),
        new("scorpion", "#F2A65A", "#8C1F2E", new(128, 146, 60, 128, 118, 62)),
        new("turtle", "#8FE0B0", "#2B5FA0", new(132, 104, 80, 40, 184, 40)),
        new("slime", "#B8F26B", "#8C3FA0", new(88, 30, 74, 116, 122, 110)),
        new("mushroom", "#FF8A80", "#4B6BD6", new(128, 36, 110, 128, 170, 90)),
        new("lizard", "#6BE0A0", "#E0457B", new(93, 18, 50, 99, 94, 44)),
        new("bat", "#C99B8A", "#4B4A9E", new(149, 102, 46, 154, 178, 56)),
        new("cactus", "#A6E07A", "#2E8C7A", new(128, 18, 66, 128, 106, 84)),
        new("crab", "#FF9A8A", "#3A4FA8", new(130, 104, 90, 130, 206, 110)),
        new("goose", "#F5EBDD", "#6E5AA0", new(97, 20, 46, 99, 84, 44)),
        new("doll", "#FF6F8A", "#2E9BD6", new(128, 18, 74, 128, 112, 92)),
        new("bookworm", "#A8E86B", "#B5472E", new(48, 66, 62, 92, 146, 62)),
        new("cricket", "#B8F08A", "#E0A01E", new(44, 98, 48, 82, 136, 48)),
    ];

    /// What the ten of a family wear: on the head, or round the neck.
    static readonly string[] Extras = ["", "leaf", "blossom", "scarf", "ribbon", "feather", "top-hat", "tulip", "star", "crown"];

    static readonly Servant[] Servants =
    [
        new("armor", new(128, 14, 84), "helmet", Down: .05f, Size: 1.5f),
        new("rabbit-doll", new(128, 84, 80), "ribbon", .75f, .05f, .7f, Coat: "#FFE3EC"),
        new("rabbit-butler", new(66, 66, 60), "top-hat", 0, -.35f, .95f),
        new("penguin", new(128, 48, 74), "halo", 0, -.35f, 1.1f, Second: "#6FB7F2"),
        new("dream-imp", new(128, 30, 90), "zzz", 1.1f, .1f, .7f, Coat: "#E98AD8"),
        new("night-imp", new(128, 30, 90), "moon", 0, -.2f, .7f, Coat: "#4B4FB8"),
        new("penguin", new(128, 48, 74), "imp-horns", Second: "#B8324B"),
        new("manticore", new(128, 18, 90), "", Coat: "#B5472E"),
        new("mechanic", new(128, 22, 80), "wrench", 1.35f, 1.9f, .9f),
        new("drone", new(132, 56, 70), "satellite", 0, -.35f, .8f),
        new("steam-dog", new(80, 60, 50), "gear", 1.75f, 1.45f, 1.3f, Coat: "#D9A04A"),
        new("summon", new(45, 16, 44), "sparkles", 1.3f, .6f, 1.2f),
        new("raccoon", new(128, 62, 80), "cap", 0, -.05f, 1.15f),
        new("duck", new(87, 16, 60), "clipboard", 1.9f, 1.5f, 1),
        new("wolf", new(128, 58, 70), "snowflake", 1.25f, .1f, .7f, Coat: "#9FB9DC"),
        new("phoenix", new(118, 70, 40), "fire", 0, -.6f, 1.1f, Coat: "#FF7A2E", Second: "#FFD34D"),
        new("undine", new(128, 14, 90), "lotus", 0, -.1f, .8f),
        new("anubi", new(69, 56, 50), "necklace", .35f, 1.35f, 1.2f, Coat: "#3F3B66"),
        new("golem", new(134, 16, 96), "herb", 0, -.25f, .7f, Coat: "#93B58A"),
        new("sylph", new(128, 56, 50), "wind", 1.7f, -.1f, 1, Coat: "#3A6FC9", Second: "#8FE3FF"),
        new("sword", new(212, 20, 40), "eyes", -2.1f, 2.9f, 1.5f, Coat: "#A8E8F2"),
        new("minotaur", new(84, 34, 60), "pick", 1.5f, .1f, 1.3f),
        new("mandrake", new(138, 16, 60), "eyes", -.15f, 3.1f, 1),
        new("griffin", new(50, 84, 44), "crown", 0, -.35f, .9f, Coat: "#D99A3A"),
        new("baphomet", new(50, 64, 44), "scroll", 1.8f, 1.2f, 1.3f, Coat: "#8F7FD9"),
        new("witch-cat", new(62, 44, 50), "wand", 1.6f, -.2f, 1.3f),
        new("owl", new(128, 20, 90), "glasses", 0, .55f, 1.5f),
        new("unicorn", new(118, 30, 60), "tulip", .55f, .1f, .75f),
        new("meerkat", new(76, 38, 50), "phone", 1.8f, .5f, 1.1f),
        new("fawn", new(45, 54, 44), "flower", 1.1f, .3f, .9f),
    ];

    const float Scale = 1.25f, Left = (Figures.Side - Wardrobe.Side) / 2f, Top = 62;
    const int Line = 3;

    static Vector2 At(float x, float y) => new(Left + x * Scale, Top + y * Scale);

    public static Pixels? Monster(Raster raster, int number, Moment moment)
    {
        if ((number - 1) / 10 >= Monsters.Length) return null;
        var (family, step) = (Monsters[(number - 1) / 10], (number - 1) % 10);
        var coat = Hue.Between(Hex(family.First), Hex(family.Last), step / 9f);
        if (Wardrobe.Dress(raster, $"monsters/{family.Picture}", coat, Colour.Clear) is not { } pixels) return null;
        var collage = new Collage(Figures.Side, Figures.Side);
        collage.Add(pixels, new(Figures.Side / 2f, Top + Wardrobe.Side / 2f), Wardrobe.Side);
        var body = family.Body;
        if (Extras[step] == "scarf")
            collage.Add(Wardrobe.Dyed(Wardrobe.Part(raster, "marks/scarf", 140), Colour.Mix(Hex("#FF5C78"), coat, .1f)), At(body.NeckX, body.NeckY + body.NeckWide * .12f), body.NeckWide * 1.1f * Scale);
        else if (Extras[step].Length > 0) Wear(raster, collage, body, $"things/{Extras[step]}", 0, -.28f, step is 6 or 9 ? .95f : .7f);
        return Finish(raster, collage, moment, .86f + step * .014f);
    }

    /// Met again in the later stages of its land a servant is larger and brighter, with a crest.
    public static Pixels? Servant(Raster raster, int number, bool high, Moment moment)
    {
        var servant = Servants[number - 1];
        var coat = servant.Coat.Length > 0 ? Hex(servant.Coat) : Colour.Clear;
        var second = servant.Second.Length > 0 ? Hex(servant.Second) : Colour.Clear;
        if (Wardrobe.Dress(raster, $"servants/{servant.Picture}", coat, second) is not { } pixels) return null;
        var collage = new Collage(Figures.Side, Figures.Side);
        collage.Add(pixels, new(Figures.Side / 2f, Top + Wardrobe.Side / 2f), Wardrobe.Side);
        switch (servant.Thing)
        {
            case "": break;
            case "halo": Wear(raster, collage, servant.Body, "marks/halo", servant.Right, servant.Down, servant.Size); break;
            case "imp-horns":
                Wear(raster, collage, servant.Body, "marks/horn", .42f, -.05f, .42f);
                Wear(raster, collage, servant.Body, "marks/horn", -.42f, -.05f, .42f, true);
                break;
            default: Wear(raster, collage, servant.Body, $"things/{servant.Thing}", servant.Right, servant.Down, servant.Size); break;
        }
        if (high)
        {
            Wear(raster, collage, servant.Body, "things/glowing-star", 0, servant.Down < -.2f && servant.Right == 0 ? -1.05f : -.35f, .62f);
            collage.Change(static pixel => Collage.Blend(pixel, (pixel >> 24) * 0x010101 | pixel & 0xFF000000, 26));
        }
        return Finish(raster, collage, moment, high ? 1 : .9f, high);
    }

    /// A treasure chest that wants to be opened.
    public static Pixels? Mimic(Raster raster, Moment moment)
    {
        var collage = new Collage(Figures.Side, Figures.Side);
        collage.Add(Wardrobe.Part(raster, "marks/mimic", 300), new(Figures.Side / 2f, 224), 300);
        return Finish(raster, collage, moment, 1);
    }

    static void Wear(Raster raster, Collage collage, Body body, string part, float right, float down, float size, bool mirrored = false)
    {
        var width = body.Wide * size * Scale;
        collage.Add(Wardrobe.Part(raster, part, width), At(body.X + right * body.Wide, body.Top + down * body.Wide), width, 0, mirrored);
    }

    static Pixels Finish(Raster raster, Collage collage, Moment moment, float size, bool golden = false)
    {
        if (size < 1) collage.Resize(size);
        collage.Outline(Night, Line);
        if (golden)
        {
            collage.Outline(Hex("#FFD84A").Fade(.8f), 4);
            collage.Outline(Hex("#FFD84A").Fade(.35f), 5);
        }
        return Moments.Show(raster, collage, moment);
    }
}
