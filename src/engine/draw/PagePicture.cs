namespace Engine;

/// A picture that is cached on the picture pages, with a copy for each size it has on the screen. Making a copy can take longer than a
/// frame, so other threads can do it in advance.
public abstract class PagePicture : Picture
{
    sealed class Copy(int width, int height, bool grey)
    {
        internal Cell? Cell;
        internal PixelJob? Job;

        internal bool Is(int otherWidth, int otherHeight, bool isGrey) => width == otherWidth && height == otherHeight && grey == isGrey;

        /// True if the copy is on no page and is not being made.
        internal bool IsGone => Cell is not { IsValid: true } && Job is not { IsReleased: false };
    }

    readonly List<Copy> _copies = [];

    /// Returns a function that makes the pixels. It is called later and on any thread.
    private protected abstract Func<Pixels> Maker(Raster raster, int width, int height);

    private protected Cell? GetCell(int width, int height, bool grey)
    {
        foreach (var copy in _copies)
            if (copy.Is(width, height, grey) && copy.Cell is { IsValid: true } cell) return cell;
        return null;
    }

    /// Returns the copy on its page, and makes it if necessary. Returns null if nothing can be drawn, or if the brush only preloads and
    /// another thread is still making the copy.
    private protected Cell? Find(Brush brush, int width, int height)
    {
        if (GetCell(width, height, brush.IsGreyedOut) is { } known) return known;
        if (!brush.IsPreloading || RequestCopy(width, height, brush.IsGreyedOut)) return Make(width, height, brush.IsGreyedOut);
        brush.HasMissingPictures = true;
        return null;
    }

    private protected Cell? Make(int width, int height, bool grey)
    {
        if (Loop.Platform.Raster is not { } raster) return null;
        var copy = Get(width, height, grey);
        return copy.Cell = Pages.Add(copy.Job?.Take() ?? Maker(raster, width, height, grey)());
    }

    /// Requests a copy that will be needed soon. Returns true if it can be shown without delaying a frame.
    private protected bool RequestCopy(int width, int height, bool grey)
    {
        foreach (var copy in _copies)
            if (copy.Is(width, height, grey) && !copy.IsGone) return copy.Cell is { IsValid: true } || copy.Job!.IsReady;
        if (Loop.Platform.Raster is not { } raster) return true;
        Get(width, height, grey).Job = new(Maker(raster, width, height, grey));
        return false;
    }

    /// True if all requested copies are made.
    public bool IsReady => !_copies.Exists(static copy => copy.Job is { IsReady: false });

    private protected bool IsOnPage => _copies.Exists(static copy => copy.Cell is { IsValid: true });

    Copy Get(int width, int height, bool grey)
    {
        if (_copies.Find(copy => copy.Is(width, height, grey)) is { } known) return known;
        _copies.RemoveAll(static copy => copy.IsGone);
        Copy made = new(width, height, grey);
        _copies.Add(made);
        return made;
    }

    Func<Pixels> Maker(Raster raster, int width, int height, bool grey)
    {
        var make = Maker(raster, width, height);
        return () =>
        {
            try
            {
                return grey ? make().Greyed() : make();
            }
            catch (Exception failure)
            {
                // An empty pixel takes the picture's place, so that nothing waits for it forever.
                Loop.PostToNextFrame(() => Log.Error(this, failure));
                return new(1, 1);
            }
        };
    }
}
