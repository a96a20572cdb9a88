namespace Engine;

/// Puts the elements of its object on the screen. Canvases with a higher order cover the others;
/// where it is the same, the later one in the tree does.
/// One inside another has its own place in that order, and is seen only as long as the other is.
public sealed class Canvas(int order = 0) : Component
{
    static readonly List<Canvas> OnScreen = [];
    static readonly Comparison<Canvas> BackToFront = static (a, b) =>
        a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Object.CompareInTree(b.Object);
    static bool _sorted;

    public int Order
    {
        get;
        set
        {
            field = value;
            Unsort();
        }
    } = order;

    /// Neither drawn nor touched, while its objects go on.
    public bool Parked { get; set; }

    /// Its elements can be touched.
    public bool TakesTouches { get; set; } = true;

    protected override void OnActivate()
    {
        OnScreen.Add(this);
        Unsort();
    }

    protected override void OnDeactivate() => OnScreen.Remove(this);

    internal static void Reset() => OnScreen.Clear();

    /// An order or a place in the tree has changed.
    internal static void Unsort() => _sorted = false;

    /// Those on the screen, the lowest first.
    internal static List<Canvas> InOrder()
    {
        if (!_sorted) OnScreen.Sort(BackToFront);
        _sorted = true;
        return OnScreen;
    }
}
