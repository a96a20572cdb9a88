namespace Engine;

/// A picture that lies on the pages, once for each size in which it stands on the screen. Making one takes longer than a frame can spare,
/// so other threads do it where somebody knows what comes next.
public abstract class PagePicture : Picture
{
    sealed class Copy(int width, int height, bool grey)
    {
        internal Cell? Cell;
        internal Order? Order;

        internal bool Is(int otherWidth, int otherHeight, bool isGrey) => width == otherWidth && height == otherHeight && grey == isGrey;

        /// Neither on a page nor on its way there.
        internal bool IsGone => Cell is not { Alive: true } && Order is not { IsForgotten: false };
    }

    readonly List<Copy> _copies = [];

    /// What makes a copy, whenever and on whichever thread that happens.
    private protected abstract Func<Pixels> Maker(Raster raster, int width, int height);

    private protected Cell? Known(int width, int height, bool grey)
    {
        foreach (var copy in _copies)
            if (copy.Is(width, height, grey) && copy.Cell is { Alive: true } cell) return cell;
        return null;
    }

    /// On its page, if need be at once. Null where nothing can be drawn, or while a rehearsal waits for it.
    private protected Cell? Find(Brush brush, int width, int height)
    {
        if (Known(width, height, brush.Dull) is { } known) return known;
        if (!brush.Rehearses || Ask(width, height, brush.Dull)) return Make(width, height, brush.Dull);
        brush.Lacks = true;
        return null;
    }

    private protected Cell? Make(int width, int height, bool grey)
    {
        if (Loop.Platform.Raster is not { } raster) return null;
        var copy = Get(width, height, grey);
        return copy.Cell = Pages.Add(copy.Order?.Take() ?? Maker(raster, width, height, grey)());
    }

    /// Somebody will see this copy soon. True once showing it holds up no frame.
    private protected bool Ask(int width, int height, bool grey)
    {
        foreach (var copy in _copies)
            if (copy.Is(width, height, grey) && !copy.IsGone) return copy.Cell is { Alive: true } || copy.Order!.IsReady;
        if (Loop.Platform.Raster is not { } raster) return true;
        Get(width, height, grey).Order = new(Maker(raster, width, height, grey));
        return false;
    }

    /// All that was asked for is there.
    public bool IsReady => !_copies.Exists(static copy => copy.Order is { IsReady: false });

    private protected bool IsOnPage => _copies.Exists(static copy => copy.Cell is { Alive: true });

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
                // Its place stays empty: whatever waits for it comes all the same, and what lies around it is drawn.
                Loop.Arrive(() => Log.Error(this, failure));
                return new(1, 1);
            }
        };
    }
}
