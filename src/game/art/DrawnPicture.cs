using System.Numerics;

namespace Wandlight.Recipes;

/// The pixels of a recipe, in the size that the screen needs. They are not kept once they have been shown.
sealed class DrawnPicture(string name, Pixels first) : SpriteSource
{
    readonly WeakReference<Pixels> _first = new(first);

    public override Vector2 Size { get; } = new(first.Width, first.Height);

    public override Pixels Read(Raster raster, int width, int height)
    {
        if (!_first.TryGetTarget(out var pixels)) pixels = Artist.Draw(name) ?? new((int)Size.X, (int)Size.Y);
        while (pixels.Width >= 2 * width && pixels.Height >= 2 * height) pixels = Halved(pixels);
        if ((pixels.Width, pixels.Height) == (width, height)) return pixels;
        var collage = new Collage(width, height);
        collage.Add(pixels, new Vector2(width, height) / 2, new Vector2(width, height));
        return collage.Pixels;
    }

    internal static Pixels Halved(Pixels pixels)
    {
        var half = new Pixels(pixels.Width / 2, pixels.Height / 2);
        for (var y = 0; y < half.Height; y++)
            for (var x = 0; x < half.Width; x++)
                half.Data[y * half.Width + x] = Collage.Blend(Collage.Blend(pixels[2 * x, 2 * y], pixels[2 * x + 1, 2 * y], 128), Collage.Blend(pixels[2 * x, 2 * y + 1], pixels[2 * x + 1, 2 * y + 1], 128), 128);
        return half;
    }
}
