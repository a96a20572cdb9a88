/*
 * Composes the figures of monsters, servants, a winged pig and a mimic from drawn parts. The
 * tables give a figure its body, colours and things to carry, with positions in a picture of 256
 * pixels, which At and Scale convert for the Collage. Monster and Servant look up a row, get the
 * coloured body from PictureParts.Dress, lay the things over it and pass the Collage to Finish,
 * which shrinks it, adds outlines and applies the variant. Where Dress gives no picture, the
 * result is null.
 */
using System.Globalization;
using System.Numerics;
using static Wandlight.Layout.Colours;
using static Wandlight.Recipes.UnitPicture;

namespace Wandlight.Recipes;

/// Positions in a picture of 256 pixels: the top of the head and its width there, for hats, and the neck, for scarves.
readonly record struct Body(float X, float Top, float Wide, float NeckX = 0, float NeckY = 0, float NeckWide = 0);

/// Ten monsters with the same body, in colours from First to Last. Each carries one of the Things on its head, which matches its name.
sealed record Family(string Picture, string First, string Last, Body Body, string Things);

/// A servant. Coat and Second colour its body. Wears lists the things that it carries:
/// each has a position to the right of and below the top of the head, and a size, all in widths of the head.
sealed record Servant(string Picture, Body Body, string Wears, string Coat = "", string Second = "");

static class Creatures
{
    /// <summary>
    /// A monster's number picks its row by position: the first row has 1 to 10, the second 11 to
    /// 20. A row inserted in between would give later numbers other pictures. Things needs ten
    /// words with single spaces, or none at all for dots. A colour after # stays in the word and
    /// goes on to PictureParts.Thing.
    /// </summary>
    static readonly Family[] Monsters =
    [
        new("sheep", "#FFFFFF", "#6B7BB8", new(73, 22, 64), "sun wind drops snowflake fog rainbow umbrella ice tornado lightning"),
        new("sloth", "#D9B48F", "#7B5EA8", new(62, 86, 74), "marks/pillow#FFFFFF moon thread teddy bed palm zzz feather tent crown"),
        new("chick", "#FFE66B", "#F2603D", new(97, 34, 84), "clock-1 clock-2 clock-3 clock-4 clock-5 clock-6 clock-7 clock-8 clock-9 clock-10"),
        new("hedgehog", "#D9A066", "#B0303A", new(150, 84, 64), "running-shoe feet tennis skate canoe judo golf boxing muscle trophy"),
        new("ladybug", "#FF5A4D", "#7A2E8C", new(128, 42, 80), ""),
        new("pumpkin", "#FFA62B", "#5B3FA8", new(128, 58, 104), "ticket balloon popcorn tent red-orb clown wand umbrella bomb top-hat"),
        new("mask", "#4FB0E8", "#C2184B", new(128, 32, 96), "blossom zzz question thought music anger medal drop rock crown"),
        new("spider", "#B9A2C9", "#5A3F7A", new(128, 48, 56), "needle thread button yarn ribbon scissors bucket heart-blue dress scroll"),
        new("pixel", "#5CE0FF", "#7A3FD6", new(128, 52, 84), "star comet moon rainbow rock satellite planet full-moon sparkles glowing-star"),
        new("snail", "#C9CED6", "#B5532E", new(168, 56, 50), "nut pin paintbrush magnet hammer saw pick gear wrench toolbox"),
        new("mouse", "#E8E4DC", "#C98A2B", new(160, 62, 60), "honey olive pizza baguette cheese apple grapes hamburger spaghetti fondue"),
        new("frog", "#9BE870", "#1F7A8C", new(128, 52, 90), "bell flute marks/harp violin guitar maraca drum trumpet violin#8C4A2B horn"),
        new("ghost", "#FFFFFF", "#8C8FE0", new(128, 20, 96, 128, 146, 122), "socks gloves pencil scarf umbrella key top-hat memo chest crown"),
        new("bee", "#FFE04D", "#D9622B", new(78, 84, 54), "butter bread waffle soup pancakes wheat omelet tangerine croissant cocoa"),
        new("boar", "#B58A6E", "#3F5FA8", new(84, 98, 58, 112, 158, 74), "gloves snowman sled scarf ski ice cap snow-globe wind mountain"),
        new("scorpion", "#F2A65A", "#8C1F2E", new(128, 168, 60), "ice-cream pretzel ginger hibiscus curry chestnut cookie pepper chili salt"),
        new("turtle", "#8FE0B0", "#2B5FA0", new(132, 104, 80), "wood canoe life-ring music ferry sailboat steamer ship anchor crossbones"),
        new("slime", "#B8F26B", "#8C3FA0", new(88, 30, 74), "lemon#8FE04A apple herb melon juice blueberries candy purple-orb grapes lollipop"),
        new("mushroom", "#FF8A80", "#4B6BD6", new(128, 36, 110), "marks/beret#D9483B sun-hat marks/party-hat ribbon cap top-hat#8C5A3C top-hat marks/chef-hat helmet crown"),
        new("lizard", "#6BE0A0", "#E0457B", new(93, 18, 50), "violin accordion ballet-shoes maraca rose feather shoe fan palm disco-ball"),
        new("bat", "#C99B8A", "#4B4A9E", new(149, 108, 46), "oyster stones/water#BFE8F2 stones/fire#B86B4B coral stones/light#F5C7D9 stones/light#F2A93B stones/fire#A3213A stones/wood#2FA36B stones/shadow#3A3A52 diamond"),
        new("cactus", "#A6E07A", "#2E8C7A", new(128, 18, 66), "zzz music bubbles drops notes lemonade wind moon soup hamburger"),
        new("crab", "#FF9A8A", "#3A4FA8", new(130, 80, 60), "anchor letter fish diving-mask thread marks/chef-hat wheel hammer lantern medal"),
        new("goose", "#F5EBDD", "#6E5AA0", new(97, 20, 46), "ballot eye clipboard stamp bell-hop memo briefcase microscope megaphone scales"),
        new("doll", "#FF6F8A", "#2E9BD6", new(128, 18, 74), "orb chess#2A2156 chess die card puzzle unicorn castle rose crown"),
        new("bookworm", "#A8E86B", "#B5472E", new(58, 48, 62), "letters collision cupcake lock fairy feather globe question book books"),
        new("cricket", "#B8F08A", "#E0A01E", new(116, 84, 56), "phone bell question hourglass megaphone cross ban lightning speaker hand"),
    ];

    /// <summary>
    /// The place in the list is the servant's number, counted from 1, so the order must stay. In
    /// Wears, | separates the things; each is a name, right, down and size with single spaces, and
    /// a leading - mirrors it. Later things lie over earlier ones.
    /// </summary>
    static readonly Servant[] Servants =
    [
        new("armor", new(128, 14, 84), "helmet 0 .05 1.5|eyes 0 1.2 .8|gloves#C9D2E6 -1.15 1.7 .6|swords 1.2 1.7 .85"),
        new("rabbit-doll", new(128, 84, 80), "ribbon .75 .05 .7|thread -.95 1.5 .5", Coat: "#FFE3EC"),
        new("rabbit-butler", new(66, 66, 60), "top-hat 0 -.35 .95|ribbon#3A3183 .45 1.15 .6|tray 2 1.9 1"),
        new("penguin", new(128, 48, 74), "marks/halo 0 -.35 1.1|marks/feather-wing 1.15 1.25 .9|-marks/feather-wing -1.15 1.25 .9", Second: "#6FB7F2"),
        new("dream-imp", new(128, 30, 90), "zzz 1.1 .1 .7", Coat: "#E98AD8"),
        new("night-imp", new(128, 30, 90), "moon 0 -.2 .7|star 1 .2 .4", Coat: "#4B4FB8"),
        new("penguin", new(128, 48, 74), "marks/horn .42 -.05 .42|-marks/horn -.42 -.05 .42|marks/arrow-tail 1.35 2.1 .9", Second: "#B8324B"),
        new("manticore", new(128, 18, 90), "marks/horn .7 -.02 .34|-marks/horn -.7 -.02 .34|ribbon#8F3FD0 0 2.4 .7", Coat: "#B5472E"),
        new("mechanic", new(128, 22, 80), "wrench 1.3 2 .9|cap#FF8A1F 0 -.05 1.1"),
        new("drone", new(132, 56, 70), "satellite 0 -.35 .8|eyes 0 .35 .6"),
        new("steam-dog", new(80, 60, 50), "gear 1.75 1.45 1.3|top-hat .1 -.35 .9", Coat: "#D9A04A"),
        new("summon", new(45, 16, 44), "sparkles 1.3 .6 1.2|crayon 1.9 3 1.3"),
        new("raccoon", new(128, 62, 80), "cap 0 -.05 1.15|key .95 1.6 .6"),
        new("duck", new(87, 16, 60), "clipboard 1.9 1.5 1|ribbon#D9482B .2 1.25 .6"),
        new("wolf", new(128, 58, 70), "snowflake 1.25 .1 .7|marks/scarf#E8504A 0 2.2 1.25", Coat: "#9FB9DC"),
        new("phoenix", new(118, 70, 40), "fire 0 -.6 1.1|fire 2.3 3.1 1|fire -2.1 3.1 1", Coat: "#FF7A2E", Second: "#FFD34D"),
        new("undine", new(128, 14, 90), "lotus 0 -.1 .8|eyes 0 .75 .55"),
        new("anubi", new(69, 56, 50), "necklace .35 1.35 1.2|crown .05 -.3 .9", Coat: "#4B4680"),
        new("golem", new(134, 16, 96), "herb 0 -.25 .7|flower .45 -.1 .4|mushroom -.4 -.1 .35", Coat: "#93B58A"),
        new("sylph", new(128, 56, 50), "eyes 0 .35 .8|wind 1.9 -.3 1", Coat: "#3A6FC9", Second: "#8FE3FF"),
        new("sword", new(212, 20, 40), "eyes -2.1 2.9 1.5|sparkles -.2 4 1.3", Coat: "#A8E8F2"),
        new("minotaur", new(84, 34, 60), "pick 1.5 .1 1.3|rescue-helmet#FFC93D -.1 -.2 .9"),
        new("mandrake", new(138, 16, 60), "eyes -.15 3.1 1"),
        new("griffin", new(50, 84, 44), "crown 0 -.35 .9", Coat: "#D99A3A"),
        new("baphomet", new(50, 64, 44), "scroll 1.8 1.2 1.3|glasses#3A3183 -.2 .45 1", Coat: "#8F7FD9"),
        new("witch-cat", new(62, 44, 50), "wand 1.6 -.2 1.3|ribbon#FF7BB8 .1 1.75 .9"),
        new("owl", new(128, 20, 90), "glasses 0 .55 1.5|books .75 2.1 .7"),
        new("unicorn", new(118, 30, 60), "tulip .55 .1 .75|blossom 1 .7 .6|flower 1.2 1.5 .6"),
        new("meerkat", new(76, 38, 50), "phone 1.8 .5 1.1|bluebell 0 -.3 .8"),
        new("fawn", new(45, 54, 44), "flower 1.1 .3 .9|lantern .6 2.6 1"),
    ];

    public static Pixels? Monster(Raster raster, int number, Variant variant)
    {
        // Numbers start at 1. One past the last family gives null instead of an error.
        if ((number - 1) / 10 >= Monsters.Length) return null;
        // Number 43 gives 42 / 10 = 4, the ladybug, and 42 % 10 = 2, which means three dots.
        var (family, step) = (Monsters[(number - 1) / 10], (number - 1) % 10);
        // The steps run from 0 to 9, so dividing by 9 gives the first monster 0 and the tenth 1.
        var coat = Hue.Between(Hex(family.First), Hex(family.Last), step / 9f);
        if (PictureParts.Dress(raster, $"monsters/{family.Picture}", coat, Colour.Clear) is not { } pixels) return null;
        var collage = new Collage(Side, Side);
        collage.AddBody(pixels);
        var body = family.Body;
        // A family without things gets dots, a scarf goes to the neck, and other things go on the
        // head.
        if (family.Things.Length == 0) DrawDots(raster, collage, coat, step + 1);
        else if (family.Things.Split(' ')[step] is var thing && thing == "scarf") DrawScarf(raster, collage, body, coat);
        else
        {
            // Things on a small head must be large enough to be recognised.
            var wide = Math.Max(58, body.Wide * .8f);
            // Lets the thing overlap the head a little. For the sheep, .8 * 64 is raised to 58, so
            // the middle is at 22 + 5.12 - 24.36 = 2.76, and a square thing ends at 31.76, almost
            // 10 below the top of the head.
            var middle = At(body.X, body.Top + .08f * body.Wide - .42f * wide);
            collage.Add(PictureParts.Thing(raster, thing, wide * Scale), middle, wide * Scale);
        }
        // Monsters grow with their step, from .86 to .986. This stays below 1, so Finish shrinks
        // them.
        return Finish(raster, collage, variant, .86f + step * .014f);
    }

    static void DrawScarf(Raster raster, Collage collage, Body body, Colour coat)
    {
        var scarf = PictureParts.Dyed(PictureParts.Part(raster, "marks/scarf", 140), Colour.Mix(Hex("#FF5C78"), coat, .1f));
        // The ghost's neck of 122 gives a scarf 134.2 wide with its middle at 146 + 14.64 =
        // 160.64. Only ghost and boar have a scarf among their things, so only they need neck
        // values; at a neck width of 0, Add would draw nothing.
        collage.Add(scarf, At(body.NeckX, body.NeckY + body.NeckWide * .12f), body.NeckWide * 1.1f * Scale);
    }

    /// Draws the ladybug's wings with one to ten dots. They are in pairs; an odd one is in the middle.
    static void DrawDots(Raster raster, Collage collage, Colour coat, int count) => collage.Paint(raster, painter =>
    {
        Vector2 middle = At(128, 153);
        const float reach = 84 * Scale;
        var shine = middle - new Vector2(.3f, .35f) * reach;
        painter.Fill = Fill.Out(shine, reach * 1.4f, Colour.Mix(coat, White, .22f), coat, Colour.Mix(coat, Night, .45f));
        // Runs clockwise from the upper right, at -58 degrees, in 60 steps to 237.8 at the upper
        // left. The polygon closes with a straight edge about .85 of reach above the middle, where
        // the line between the wings begins.
        painter.Polygon([.. Enumerable.Range(0, 61)
            .Select(i => MathF.SinCos((i * 4.93f - 58) * MathF.PI / 180))
            .Select(turn => middle + new Vector2(turn.Cos, turn.Sin) * reach)]);
        painter.Fill = Hex("#3A2A4E");
        // The line's width and the sizes of the dots are in pixels of the collage and do not
        // follow Scale, unlike the lengths with reach.
        painter.RoundedBox(new Rect(middle.X - 3, middle.Y - .85f * reach, 6, 1.83f * reach), 3);
        // Offsets from the middle, in shares of reach. The order decides which dots appear first,
        // and ten dots need all five pairs.
        Vector2[] pairs = [new(.42f, -.2f), new(.42f, .4f), new(.76f, .12f), new(.2f, .1f), new(.19f, .68f)];
        // Seven dots make 7 / 2 = 3 pairs, and the remainder adds the single dot on the line.
        for (var i = 0; i < count / 2; i++)
            foreach (var side in new[] { -1, 1 })
                painter.Oval(Rect.Around(middle + new Vector2(side * pairs[i].X, pairs[i].Y) * reach, 25, 27));
        if (count % 2 == 1) painter.Oval(Rect.Around(middle - new Vector2(0, .5f * reach), 32, 32));
    });

    /// Draws a servant. If "high" is true, it is a servant of the later stages, which is larger and brighter, and has a crest.
    public static Pixels? Servant(Raster raster, int number, bool high, Variant variant)
    {
        // The number must be from 1 to the length of the list; others throw.
        var servant = Servants[number - 1];
        var coat = servant.Coat.Length > 0 ? Hex(servant.Coat) : Colour.Clear;
        var second = servant.Second.Length > 0 ? Hex(servant.Second) : Colour.Clear;
        if (PictureParts.Dress(raster, $"servants/{servant.Picture}", coat, second) is not { } pixels) return null;
        var collage = new Collage(Side, Side);
        collage.AddBody(pixels);
        foreach (var worn in servant.Wears.Split('|'))
        {
            var words = worn.Split(' ');
            // The tables write decimals with a point, which must be read alike in any language
            // setting.
            float Number(int word) => float.Parse(words[word], CultureInfo.InvariantCulture);
            // The - only tells the direction, so it is cut off before the part is looked up.
            Wear(raster, collage, servant.Body, words[0].TrimStart('-'), Number(1), Number(2), Number(3), mirrored: words[0][0] == '-');
        }
        if (high)
        {
            // Moves each pixel 22/256 of the way to white: an opaque channel of 100 becomes 113.
            // The white is first scaled to the pixel's own alpha, so the alpha does not change.
            // This comes before the crest, which keeps its own colours.
            collage.Change(static pixel => Collage.Blend(pixel, Collage.Scale(uint.MaxValue, (pixel >> 24) + 1), 22));
            // The star must follow the badge to lie on it. At converts the positions, but the
            // widths 70 and 42 are pixels of the collage.
            collage.Add(PictureParts.Thing(raster, "marks/badge#FFC93D", 66), At(216, 214), 70);
            collage.Add(PictureParts.Thing(raster, "star#FFFFFF", 40), At(216, 211), 42);
        }
        return Finish(raster, collage, variant, high ? .97f : .9f, high);
    }

    /// The pig that flies past the battle and offers an advert.
    public static Pixels? AngelPig(Raster raster)
    {
        // This figure does not go through Finish, so it gets no outline and no variant.
        if (PictureParts.Dress(raster, "servants/pig", Colour.Clear, Colour.Clear) is not { } pig) return null;
        var collage = new Collage(Side, Side);
        // The wings come before the pig, to lie behind it. Both use the same part, mirrored on the
        // left.
        foreach (var side in new[] { -1, 1 })
            collage.Add(PictureParts.Part(raster, "marks/feather-wing", 150), new(Side / 2f + side * 120, 170), 150, mirrored: side < 0);
        collage.Add(pig, new(Side / 2f, 230), 250);
        collage.Add(PictureParts.Part(raster, "marks/halo", 110), new(Side / 2f - 60, 92), 110);
        return collage.Pixels;
    }

    /// <summary>
    /// Passes size 1 to Finish, which therefore skips Resize.
    /// </summary>
    public static Pixels? Mimic(Raster raster, Variant variant)
    {
        var collage = new Collage(Side, Side);
        collage.Add(PictureParts.Part(raster, "marks/mimic", 300), new(Side / 2f, 224), 300);
        return Finish(raster, collage, variant, 1);
    }

    static void Wear(Raster raster, Collage collage, Body body, string part, float right, float down, float size, bool mirrored = false)
    {
        // Turns widths of the head into pixels. The rabbit-butler's top-hat, 0 -.35 .95 on a head
        // 60 wide at (66, 66), gets its middle at (66, 45) and a width of 57, before Scale.
        var width = body.Wide * size * Scale;
        var middle = At(body.X + right * body.Wide, body.Top + down * body.Wide);
        collage.Add(PictureParts.Thing(raster, part, width), middle, width, 0, mirrored);
    }

    static Pixels Finish(Raster raster, Collage collage, Variant variant, float size, bool golden = false)
    {
        // Comes before the outlines, so that shrinking does not make them thinner.
        if (size < 1) collage.Resize(size);
        // Each outline surrounds what is there already, so the later ones lie outside the dark
        // one.
        collage.Outline(Night, Outline);
        // A light line keeps dark figures visible in dark lands.
        if (!golden) collage.Outline(White.WithAlpha(.6f), 2);
        if (golden)
        {
            // The gold fades outwards: a strong line of 4 pixels, then a faint one of 5 around it.
            collage.Outline(Hex("#FFD84A").WithAlpha(.8f), 4);
            collage.Outline(Hex("#FFD84A").WithAlpha(.35f), 5);
        }
        return Variants.Show(raster, collage, variant);
    }
}
