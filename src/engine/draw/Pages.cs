namespace Engine;

/// A place on a picture page.
public sealed class Cell
{
    internal int Page { get; init; }
    internal int Stamp { get; init; }
    internal float Left { get; init; }
    internal float Top { get; init; }
    internal float Right { get; init; }
    internal float Bottom { get; init; }
    public int Width { get; init; }
    public int Height { get; init; }

    /// False once its page was needed for something else: draw the picture again.
    public bool Alive => Pages.StampOf(Page) == Stamp;
}

/// The picture pages: one stack of equal textures that holds every letter, shape and picture on the screen, so that
/// everything is drawn in one go. They are a cache. When all are full, the page that was not needed for longest starts anew, or the one of
/// which least is seen.
static class Pages
{
    public const int Side = 2048, Most = 16;
    const int Border = 2;

    /// The longest side that a picture may have.
    public const float Largest = Side - 2 * Border;

    sealed class Page
    {
        internal int Stamp, LastUsed, Uses;
        internal readonly List<(int Y, int Height, int X)> Shelves = [];
        internal int Bottom;
    }

    static readonly List<Page> All = [];
    static PageStore? _store;

    /// What this frame has put on the pages, in pixels. A letter costs as much as a large picture, since it is drawn right then, and a new
    /// page more than all.
    internal static int Work { get; private set; }
    const int Each = 30_000, WholePage = Side * Side;

    internal static void BeginFrame() => Work = 0;

    /// Something was drawn from a page that has started anew since: it shows what lies there now.
    internal static bool Spoilt { get; set; }

    /// Changes whenever cells may have died.
    internal static int Epoch { get; private set; }

    internal static int StampOf(int page) => page < All.Count ? All[page].Stamp : -1;

    internal static void Use(int page)
    {
        var used = All[page];
        // What the last frames drew counts less and less.
        if (used.LastUsed != Clock.Frame)
        {
            used.LastUsed = Clock.Frame;
            used.Uses /= 2;
        }
        used.Uses++;
    }

    /// Another store has none of the pages yet.
    internal static void MoveTo(PageStore? store)
    {
        if (store == _store) return;
        _store = store;
        Clear();
    }

    internal static void Clear()
    {
        foreach (var page in All) Empty(page);
    }

    static void Empty(Page page)
    {
        Epoch++;
        page.Stamp++;
        page.Shelves.Clear();
        page.Bottom = page.Uses = 0;
    }

    /// Finds room, with an empty border so that neighbours do not bleed in, and fills it.
    internal static Cell Add(Pixels pixels)
    {
        int width = pixels.Width + 2 * Border, height = pixels.Height + 2 * Border;
        if (width > Side || height > Side)
            throw new ArgumentException($"A picture of {pixels.Width} x {pixels.Height} pixels is larger than a page");
        for (var i = 0; ; i++)
        {
            if (i == All.Count) i = AddPage();
            if (Place(All[i], width, height) is not var (x, y)) continue;
            _store?.Write(i, x, y, Bordered(pixels));
            Use(i);
            Work += Each + width * height + (x + y == 0 ? WholePage : 0);
            return new()
            {
                Page = i, Stamp = All[i].Stamp, Width = pixels.Width, Height = pixels.Height,
                Left = (x + Border) / (float)Side, Top = (y + Border) / (float)Side,
                Right = (x + Border + pixels.Width) / (float)Side, Bottom = (y + Border + pixels.Height) / (float)Side,
            };
        }
    }

    /// A new page while there may be more, else the one that rested longest. After hours each has some letter that is on the screen.
    static int AddPage()
    {
        if (All.Count < Most)
        {
            All.Add(new());
            return All.Count - 1;
        }
        var oldest = All.MinBy(static page => (Math.Min(page.LastUsed, Clock.Frame - 1), page.Uses))!;
        Spoilt |= oldest.LastUsed == Clock.Frame;
        Empty(oldest);
        return All.IndexOf(oldest);
    }

    static (int X, int Y)? Place(Page page, int width, int height)
    {
        for (var i = 0; i < page.Shelves.Count; i++)
        {
            var shelf = page.Shelves[i];
            if (shelf.Height < height || shelf.Height > height * 5 / 4 + 4 || shelf.X + width > Side) continue;
            page.Shelves[i] = shelf with { X = shelf.X + width };
            return (shelf.X, shelf.Y);
        }
        if (page.Bottom + height > Side) return null;
        page.Shelves.Add((page.Bottom, height, width));
        page.Bottom += height;
        return (0, page.Bottom - height);
    }

    static Pixels Bordered(Pixels inner)
    {
        var outer = new Pixels(inner.Width + 2 * Border, inner.Height + 2 * Border);
        for (var y = 0; y < inner.Height; y++)
            inner.Data.AsSpan(y * inner.Width, inner.Width).CopyTo(outer.Data.AsSpan((y + Border) * outer.Width + Border));
        return outer;
    }
}
