namespace Engine;

/// Shows the elements of its object on the screen. Canvases with a higher order cover the others; if it is equal, the later one in the tree
/// is on top. A canvas inside another one has an order of its own, but is hidden together with the outer one.
public sealed class Canvas(int order = 0) : Component
{
    static readonly List<Canvas> OnScreen = [];
    static readonly Comparison<Canvas> BackToFront = static (a, b) =>
        a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Object.CompareInTree(b.Object);
    static bool s_isSorted;

    public int Order
    {
        get;
        set
        {
            field = value;
            InvalidateOrder();
        }
    } = order;

    /// True if the canvas is neither drawn nor touched. Its objects stay active.
    public bool IsHidden { get; set; }

    public bool TakesTouches { get; set; } = true;

    protected override void OnActivate()
    {
        OnScreen.Add(this);
        InvalidateOrder();
    }

    protected override void OnDeactivate() => OnScreen.Remove(this);

    internal static void Reset() => OnScreen.Clear();

    /// Called when an order or the tree has changed.
    internal static void InvalidateOrder() => s_isSorted = false;

    /// Returns the active canvases, the lowest first.
    internal static List<Canvas> InOrder()
    {
        if (!s_isSorted) OnScreen.Sort(BackToFront);
        s_isSorted = true;
        return OnScreen;
    }
}
