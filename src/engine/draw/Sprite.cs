using System.Numerics;

namespace Engine;

/// A picture made of pixels. It is read when it is first drawn, in a size near the one needed.
public sealed class Sprite(string name, SpriteSource source, Vector2? pivot = null) : PagePicture
{
    public string Name => name;

    /// Pixels of the whole picture.
    public override Vector2 Size => source.Size;

    internal bool IsMeasured => source.IsMeasured;

    /// The point that stands on the object's place, as a share of the size from the lower left corner.
    public Vector2 Pivot => pivot ?? new(.5f);

    /// Somebody will see this soon, nobody knows how large: what takes long to make begins now, on another thread.
    public void Prepare()
    {
        if (!IsOnPage) Ask(0, 0, false);
    }

    internal override (Cell Cell, Rect Box)? Find(Brush brush, Rect box)
    {
        if (box.Width <= 0) return null;
        var step = StepFor(box.Width * Screen.Scale);
        if (Known(step, 0, brush.Dull) is { } known) return (known, box);
        if (brush.Sees(box)) return Find(brush, step, 0) is { } made ? (made, box) : null;
        // Near the edge of a list it is drawn before it can be seen.
        Ask(step, 0, brush.Dull);
        return null;
    }

    /// Halved until it is less than twice as wide as needed: then plain filtering shows it well, and icons take little room.
    int StepFor(float pixels)
    {
        var step = 0;
        for (var width = source.Size.X; width >= 2 * pixels && width > 16; width /= 2) step++;
        return step;
    }

    internal Cell? Find(float pixels) => StepFor(pixels) is var step && Known(step, 0, false) is { } known ? known : Make(step, 0, false);

    /// Its copies are told apart by how often the size is halved.
    private protected override Func<Pixels> Maker(Raster raster, int step, int _) => () =>
    {
        var shrink = Math.Min(1f / (1 << step), Pages.Largest / Math.Max(Size.X, Size.Y));
        return source.Read(raster, Math.Max(1, (int)(Size.X * shrink)), Math.Max(1, (int)(Size.Y * shrink)));
    };
}

/// Where the pixels of a sprite come from: a file, a part of a sheet, or a recipe over other pictures.
public abstract class SpriteSource
{
    public abstract Vector2 Size { get; }

    /// Asking for the size takes no time.
    public virtual bool IsMeasured => true;

    /// Any thread may ask, also several at once.
    public abstract Pixels Read(Raster raster, int width, int height);
}
