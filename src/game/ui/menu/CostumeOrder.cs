namespace MainUI;

/// The offers of a costume shop. Those that can still be bought come first.
public sealed class CostumeOrder<TOffer>(TOffer[] offers, Func<TOffer, bool> canBuy)
{
    readonly TOffer[] _order = [.. offers];
    readonly int[] _keys = new int[offers.Length];
    int _sorted = -1;

    public TOffer this[int place]
    {
        get
        {
            Sort();
            return _order[place];
        }
    }

    public int Count => offers.Length;

    /// The first of the unsorted offers.
    public TOffer First => offers[0];

    /// Sorts the offers at most once in a frame.
    void Sort()
    {
        if (_sorted == Clock.Frame) return;
        _sorted = Clock.Frame;
        for (var i = 0; i < offers.Length; i++)
        {
            _order[i] = offers[i];
            _keys[i] = canBuy(offers[i]) ? i : i + offers.Length;
        }
        Array.Sort(_keys, _order);
    }
}
