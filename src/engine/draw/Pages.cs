namespace Engine;

/// The place of a picture on a picture page.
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

    /// False if the page has been cleared since. The picture then has to be made again.
    public bool IsValid => Pages.StampOf(Page) == Stamp;
}

/// The picture pages: textures of equal size that cache every letter, shape and picture on the screen, so that a frame needs few draw
/// calls. If all are full, the least recently used page is cleared, or the one with the fewest uses if all are on the screen.
static class Pages
{
    public const int Side = 2048, MaxCount = 16;
    const int Border = 2;

    /// The longest side of a picture in pixels.
    public const float MaxPictureSide = Side - 2 * Border;

    sealed class Page
    {
        internal int Stamp, LastUsed, Uses;
        internal readonly List<(int Y, int Height, int X)> Shelves = [];
        internal int Bottom;
    }

    static readonly List<Page> All = [];
    static PageStore? s_store;

    /// How much was added to the pages in this frame: pixels, plus a fixed cost for each picture and for each new page.
    internal static int FrameCost { get; private set; }
    const int PictureCost = 30_000, PageCost = Side * Side;

    internal static void BeginFrame() => FrameCost = 0;

    /// True if a page was cleared after this frame had drawn from it. The frame then has to be drawn again.
    internal static bool NeedsRedraw { get; set; }

    /// Increases whenever a page is cleared.
    internal static int Epoch { get; private set; }

    internal static int StampOf(int page) => page < All.Count ? All[page].Stamp : -1;

    internal static void Use(int page)
    {
        var used = All[page];
        // Older uses count less: they are halved with every frame.
        if (used.LastUsed != Clock.Frame)
        {
            used.LastUsed = Clock.Frame;
            used.Uses /= 2;
        }
        used.Uses++;
    }

    /// Clears the pages, because a new store contains none of them.
    internal static void MoveTo(PageStore? store)
    {
        if (store == s_store) return;
        s_store = store;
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

    /// Copies pixels to a page. An empty border keeps neighbouring pictures from bleeding in.
    internal static Cell Add(Pixels pixels)
    {
        int width = pixels.Width + 2 * Border, height = pixels.Height + 2 * Border;
        if (width > Side || height > Side)
            throw new ArgumentException($"A picture of {pixels.Width} x {pixels.Height} pixels is larger than a page");
        for (var i = 0; ; i++)
        {
            if (i == All.Count) i = AddPage();
            if (Place(All[i], width, height) is not var (x, y)) continue;
            s_store?.Write(i, x, y, Bordered(pixels));
            Use(i);
            FrameCost += PictureCost + width * height + (x + y == 0 ? PageCost : 0);
            return new()
            {
                Page = i, Stamp = All[i].Stamp, Width = pixels.Width, Height = pixels.Height,
                Left = (x + Border) / (float)Side, Top = (y + Border) / (float)Side,
                Right = (x + Border + pixels.Width) / (float)Side, Bottom = (y + Border + pixels.Height) / (float)Side,
            };
        }
    }

    /// Returns a new page, or clears one if there is no room for more. After hours of play every page has a letter that is on the screen,
    /// so the time of the last use is not enough to choose one.
    static int AddPage()
    {
        if (All.Count < MaxCount)
        {
            All.Add(new());
            return All.Count - 1;
        }
        var oldest = All.MinBy(static page => (Math.Min(page.LastUsed, Clock.Frame - 1), page.Uses))!;
        NeedsRedraw |= oldest.LastUsed == Clock.Frame;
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
