using System.Numerics;

namespace Engine;

/// A picture made of pixels. It is read when it is first drawn, in a size near the one needed.
public sealed class Sprite(string name, SpriteSource source, Vector2? pivot = null) : Picture
{
    readonly List<(int Step, bool Grey, Cell Cell)> _copies = [];

    public string Name => name;

    /// Pixels of the whole picture.
    public override Vector2 Size => source.Size;

    /// The point that stands on the object's place, as a share of the size from the lower left corner.
    public Vector2 Pivot => pivot ?? new(.5f);

    /// Somebody will see this soon: what takes long to make begins now, on another thread.
    public void Prepare() => Prepare(0);

    void Prepare(int step)
    {
        if (!_copies.Exists(static copy => copy.Cell.Alive)) source.Prepare(step);
    }

    /// What was prepared has been made: showing it holds up no frame.
    public bool IsReady => source.IsReady || _copies.Exists(static copy => copy.Cell.Alive);

    internal override (Cell Cell, Rect Box)? Find(Brush brush, Rect box)
    {
        if (box.Width <= 0) return null;
        var (step, grey) = (StepFor(box.Width * Screen.Scale), brush.Dull);
        if (Known(step, grey) is { } known) return (known, box);
        if (brush.Sees(box)) return Make(step, grey) is { } made ? (made, box) : null;
        // Near the edge of a list it is drawn before it can be seen.
        Prepare(step);
        return null;
    }

    /// Halved until it is less than twice as wide as needed: then plain filtering shows it well, and icons take little room.
    int StepFor(float pixels)
    {
        var step = 0;
        for (var width = source.Size.X; width >= 2 * pixels && width > 16; width /= 2) step++;
        return step;
    }

    internal Cell? Find(float pixels) => StepFor(pixels) is var step && Known(step, false) is { } known ? known : Make(step, false);

    Cell? Known(int step, bool grey)
    {
        foreach (var copy in _copies)
            if (copy.Step == step && copy.Grey == grey && copy.Cell.Alive) return copy.Cell;
        return null;
    }

    Cell? Make(int step, bool grey)
    {
        if (Loop.Platform.Raster is not { } raster) return null;
        _copies.RemoveAll(static c => !c.Cell.Alive);
        var (width, height) = source.PixelsOf(step);
        var pixels = source.Read(raster, width, height);
        var cell = Pages.Add(grey ? pixels.Greyed() : pixels);
        _copies.Add((step, grey, cell));
        return cell;
    }
}

/// Where the pixels of a sprite come from: a file, a part of a sheet, or a recipe over other pictures.
public abstract class SpriteSource
{
    public abstract Vector2 Size { get; }
    public abstract Pixels Read(Raster raster, int width, int height);

    /// Begins with what takes long, for Read to find. The step says how often the size is halved.
    public virtual void Prepare(int step) { }
    public virtual bool IsReady => true;

    internal (int Width, int Height) PixelsOf(int step)
    {
        var shrink = Math.Min(1f / (1 << step), Pages.Largest / Math.Max(Size.X, Size.Y));
        return (Math.Max(1, (int)(Size.X * shrink)), Math.Max(1, (int)(Size.Y * shrink)));
    }
}
