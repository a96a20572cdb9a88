using System.Numerics;
using static Wandlight.Layout.Colours;

namespace Wandlight.Recipes;

/// Draws small pictures of one to three things and a short text: "potion#FF5C78+crown:10%".
static class Icons
{
    public const int Side = 128;

    /// Stands for a guardian instead of a thing. The digits of the guardian's picture follow.
    const string GuardianPrefix = "guardian/";

    public static Pixels? Compose(Raster raster, string recipe, int side = Side)
    {
        var collage = new Collage(side, side);
        var cut = recipe.IndexOf(':');
        var words = cut < 0 ? "" : recipe[(cut + 1)..];
        var parts = (cut < 0 ? recipe : recipe[..cut]).Split('+');
        for (var i = 0; i < parts.Length; i++)
        {
            var (x, y, size) = (i, parts.Length) switch
            {
                (0, 1) => (.5f, .5f, .9f),
                (0, _) => (.44f, .46f, .82f),
                (1, _) => (.74f, .72f, .48f),
                _ => (.26f, .74f, .42f),
            };
            var picture = parts[i].StartsWith(GuardianPrefix)
                ? Portrait(Artist.Draw($"Guardian_{parts[i][GuardianPrefix.Length..]}"), side)
                : PictureParts.Thing(raster, parts[i], size * side);
            if (picture is null)
            {
                Dev.LogWarning($"There is no thing \"{parts[i]}\" for the picture {recipe}.");
                return null;
            }
            collage.Add(picture, new Vector2(x, y) * side, size * side);
        }
        collage.Outline(Night, Math.Max(1, side / 64));
        if (words.Length > 0)
            Lettering.Write(raster, collage, words, new Vector2(.52f, .8f) * side, side * .27f, White, Night, side * .03f, side * .96f);
        return collage.Pixels;
    }

    /// Cuts off the empty border of a figure, and scales the rest to this size.
    public static Pixels? Portrait(Pixels? figure, int side = 160)
    {
        if (figure is null) return null;
        int left = figure.Width, top = figure.Height, right = 0, bottom = 0;
        for (var y = 0; y < figure.Height; y++)
            for (var x = 0; x < figure.Width; x++)
            {
                if (figure[x, y] >> 24 <= 24) continue;
                left = Math.Min(left, x);
                top = Math.Min(top, y);
                right = Math.Max(right, x);
                bottom = Math.Max(bottom, y);
            }
        if (right <= left) return null;
        var scale = side * .98f / Math.Max(right - left + 1, bottom - top + 1);
        // Halves the size first, because a greater reduction in one step would skip pixels.
        var half = scale < .75f ? figure.Reduced(figure.Width / 2, figure.Height / 2) : figure;
        var collage = new Collage(side, side);
        Vector2 off = new((left + right) / 2f - figure.Width / 2f, (top + bottom) / 2f - figure.Height / 2f);
        collage.Add(half, new Vector2(side / 2f) - off * scale, figure.Width * scale);
        return collage.Pixels;
    }

    /// Draws a magic stone. Each tier stands for a hundred levels, and has another cut than the one before.
    /// The colour changes with every fifth tier. Higher tiers have sparkles or a crown.
    public static Pixels? Stone(Raster raster, int tier)
    {
        string[] cuts = ["stones/fire", "stones/water", "stones/wood", "stones/light", "stones/trillion"];
        int cut = (tier - 1) % cuts.Length, rank = (tier - 1) / cuts.Length;
        string[] colours =
        [
            "#F0304A", "#FF8FC4", "#2F7BFF", "#4FD8EC", "#1FB45A", "#B4E04A",
            "#FF8A2B", "#FFD83F", "#7B4BE8", "#C99BFF", "#F2F2FF", "#3B2F6E",
        ];
        var decoration = rank >= 8 ? "+crown" : rank >= 4 ? "+sparkles" : "";
        return Compose(raster, cuts[cut] + colours[rank % colours.Length] + decoration);
    }
}
