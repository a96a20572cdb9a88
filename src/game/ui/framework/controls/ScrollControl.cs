namespace KZ.UI.Controls;

/// A list that grows at its end while the player pulls it beyond that, a batch a second, until it has all its rows. The engine stacks them.
public abstract partial class ScrollControl : SIPanelControl
{
    const double SecondsBetween = 1;

    readonly List<IScrollItem> _growItems = [];
    DateTime _lastAddScrollItemTime = Clock.UtcNow;

    public int MaxItem { get; set; }
    public int FirstAddItemCount { get; set; }
    public int AppendAddItemCount { get; set; }
    public ScrollDirection ScrollDirection { get; init; }

    public Scroll? ScrollRect => field ??= Get<Scroll>();
    public int ItemCounts => _growItems.Count;

    /// Makes one row, by CreateItem.
    protected abstract void CreateScrollGrowItem();

    protected override void Init_Inner()
    {
        for (var i = 0; i < FirstAddItemCount && ItemCounts < MaxItem; i++) CreateScrollGrowItem();
        if (ScrollRect is { } scroll)
            scroll.Scrolled += () => OnScrollValueChanged(scroll.Range > 0 ? 1 - scroll.Offset / scroll.Range : 0);
    }

    /// From 1 at the beginning to 0 at the end; below that the player pulls.
    public void OnScrollValueChanged(float place)
    {
        if (ItemCounts >= MaxItem || place >= 0 || (Clock.UtcNow - _lastAddScrollItemTime).TotalSeconds < SecondsBetween) return;
        _lastAddScrollItemTime = Clock.UtcNow;
        for (var i = 0; i < AppendAddItemCount && ItemCounts < MaxItem; i++) CreateScrollGrowItem();
    }

    protected override K.ControlType InnerGetControlType() => K.ControlType.Scroll;
}
