namespace KZ.UI.Controls;

/// A list that gets more rows when the player pulls it beyond its end, at most once a second, until there are MaxItem rows.
public abstract partial class ScrollControl : SIPanelControl
{
    const double SecondsBetweenAdditions = 1;

    readonly List<IScrollItem> _growItems = [];
    DateTime _lastAddScrollItemTime = Clock.UtcNow;

    public int MaxItem { get; set; }
    public int FirstAddItemCount { get; set; }
    public int AppendAddItemCount { get; set; }
    public ScrollDirection ScrollDirection { get; init; }

    public Scroll? ScrollRect => field ??= Get<Scroll>();
    public int ItemCounts => _growItems.Count;

    /// Overrides create a row by calling CreateItem.
    protected abstract void CreateScrollGrowItem();

    protected override void Init_Inner()
    {
        for (var i = 0; i < FirstAddItemCount && ItemCounts < MaxItem; i++) CreateScrollGrowItem();
        if (ScrollRect is { } scroll)
            scroll.Scrolled += () => OnScrollValueChanged(scroll.MaxOffset > 0 ? 1 - scroll.Offset / scroll.MaxOffset : 0);
    }

    /// place is 1 at the beginning of the list and 0 at its end. It is negative while the player pulls the list beyond its end.
    public void OnScrollValueChanged(float place)
    {
        if (ItemCounts >= MaxItem || place >= 0 || (Clock.UtcNow - _lastAddScrollItemTime).TotalSeconds < SecondsBetweenAdditions) return;
        _lastAddScrollItemTime = Clock.UtcNow;
        for (var i = 0; i < AppendAddItemCount && ItemCounts < MaxItem; i++) CreateScrollGrowItem();
    }

    protected override K.ControlType InnerGetControlType() => K.ControlType.Scroll;
}
