namespace Engine;

/// Puts the elements of its object on the screen. Canvases with a higher order cover the others; one inside another has its own place in that order.
public sealed class Canvas(int order = 0) : Component
{
    static readonly List<Canvas> OnScreen = [];
    static bool _sorted;
    static int _serial;

    int _arrival;

    public int Order
    {
        get;
        set
        {
            field = value;
            _sorted = false;
        }
    } = order;

    /// Neither drawn nor touched, while its objects go on.
    public bool Parked { get; set; }

    /// Its elements can be touched.
    public bool TakesTouches { get; set; } = true;

    protected override void OnActivate()
    {
        _arrival = ++_serial;
        OnScreen.Add(this);
        _sorted = false;
    }

    protected override void OnDeactivate() => OnScreen.Remove(this);

    internal static void Reset() => OnScreen.Clear();

    /// Those on the screen, the lowest first.
    internal static List<Canvas> InOrder()
    {
        if (!_sorted) OnScreen.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a._arrival.CompareTo(b._arrival));
        _sorted = true;
        return OnScreen;
    }
}
