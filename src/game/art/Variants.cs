using System.Numerics;
using static Wandlight.Layout.Colours;

namespace Wandlight.Recipes;

/// Changes the whole picture for a Variant: a hit, a silhouette, or a sign beside it for the mood.
static class Variants
{
    static readonly Dictionary<Variant, (string Sign, float X, float Y, float Size)> Signs = new()
    {
        [Variant.Pleasure] = ("blossom", .82f, .17f, .2f),
        [Variant.Laugh] = ("sparkles", .82f, .17f, .2f),
        [Variant.Sadness] = ("drop", .8f, .3f, .13f),
        [Variant.Surprised] = ("exclamation", .84f, .17f, .2f),
        [Variant.Aggro] = ("anger", .82f, .17f, .2f),
    };

    public static Pixels Show(Raster raster, Collage picture, Variant variant)
    {
        switch (variant)
        {
            case Variant.Hit: return AddHitStars(raster, picture);
            case Variant.Silhouette: return Hide(picture);
        }
        if (Signs.TryGetValue(variant, out var sign))
        {
            var size = sign.Size * picture.Width;
            picture.Add(PictureParts.Part(raster, $"things/{sign.Sign}", (int)size), new Vector2(sign.X, sign.Y) * picture.Width, size);
        }
        return picture.Pixels;
    }

    /// Adds stars. The picture does not become brighter, because the battle field makes it flash, and limits how often.
    static Pixels AddHitStars(Raster raster, Collage picture)
    {
        float side = picture.Width;
        var struck = new Collage(picture.Width, picture.Height);
        struck.Overlay(picture.Pixels);
        foreach (var (x, y, size, turn) in new[] { (.14f, .2f, .15f, -12f), (.87f, .26f, .11f, 14), (.84f, .1f, .07f, 0) })
            struck.Add(PictureParts.Part(raster, "things/star", 64), new Vector2(x, y) * side, size * side, turn);
        return struck.Pixels;
    }

    /// Turns the picture into a dark silhouette, slightly lighter at the top.
    static Pixels Hide(Collage picture)
    {
        var pixels = picture.Pixels;
        for (var y = 0; y < pixels.Height; y++)
        {
            var shade = Collage.ToPixel(Colour.Mix(Violet, Night, .35f + .6f * y / pixels.Height));
            for (var x = 0; x < pixels.Width; x++)
            {
                ref var pixel = ref pixels.Data[y * pixels.Width + x];
                if (pixel != 0) pixel = Collage.Scale(shade, (pixel >> 24) + 1);
            }
        }
        return pixels;
    }
}
