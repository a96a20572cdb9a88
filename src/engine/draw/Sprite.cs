using System.Numerics;

namespace Engine;

/// A picture made of pixels, which are read when it is first drawn, in about the size needed.
public sealed class Sprite(string name, SpriteSource source, Vector2? pivot = null) : PagePicture
{
    public string Name => name;

    /// The size of the whole picture in pixels.
    public override Vector2 Size => source.Size;

    internal bool IsMeasured => source.IsMeasured;

    /// The point of the picture at the object's position, as a share of the size from the lower left corner.
    public Vector2 Pivot => pivot ?? new(.5f);

    /// Starts reading the pixels on another thread, for a sprite that will be shown soon in a size that is not known yet.
    public void Prepare()
    {
        if (!IsOnPage) RequestCopy(0, 0, false);
    }

    internal override (Cell Cell, Rect Box)? Find(Brush brush, Rect box)
    {
        if (box.Width <= 0) return null;
        var step = StepFor(box.Width * Screen.Scale);
        if (GetCell(step, 0, brush.IsGreyedOut) is { } known) return (known, box);
        if (brush.IsVisible(box)) return Find(brush, step, 0) is { } made ? (made, box) : null;
        // It is not visible yet, for example just below the edge of a list, so another thread can make it.
        RequestCopy(step, 0, brush.IsGreyedOut);
        return null;
    }

    /// Returns how often the size is halved until the picture is less than twice as wide as needed. Simple filtering then looks good, and
    /// icons take little room.
    int StepFor(float pixels)
    {
        var step = 0;
        for (var width = source.Size.X; width >= 2 * pixels && width > 16; width /= 2) step++;
        return step;
    }

    internal Cell? Find(float pixels) => StepFor(pixels) is var step && GetCell(step, 0, false) is { } known ? known : Make(step, 0, false);

    /// Copies differ in how often the size is halved, so the step takes the place of the width.
    private protected override Func<Pixels> Maker(Raster raster, int step, int _) => () =>
    {
        var shrink = Math.Min(1f / (1 << step), Pages.MaxPictureSide / Math.Max(Size.X, Size.Y));
        return source.Read(raster, Math.Max(1, (int)(Size.X * shrink)), Math.Max(1, (int)(Size.Y * shrink)));
    };
}

/// Provides the pixels of a sprite: from a file, from a part of a larger picture, or by a recipe that combines others.
public abstract class SpriteSource
{
    public abstract Vector2 Size { get; }

    /// True if Size can be read without delay.
    public virtual bool IsMeasured => true;

    /// Called on any thread, also on several at once.
    public abstract Pixels Read(Raster raster, int width, int height);
}
