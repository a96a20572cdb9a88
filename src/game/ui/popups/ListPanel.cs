using MainUI;

namespace ForemostUI;

/// A panel with a list of rows. Each row decides whether it is shown, and updates its own texts.
public abstract class ListPanel : PopupPanel
{
    protected MenuWindowItem[] _listItems = [];

    /// Returns the scrollable list, with the arrow that appears if there are more rows below.
    protected Element List(MenuWindowItem[] rows) => Layers([
        Horizon(),
        _content = Scroll([.. _listItems = rows]),
        _arrow = MoreRows(),
    ]).Grow();

    protected override IEnumerator<Pause> Init()
    {
        SetDefaultPos();
        MarkRowsStale();
        Refresh();
        yield return Pause.Frame;
        Setting = true;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (Object.Position.X == 0) Refresh();
    }

    /// Updates all rows. Call it when the panel shows another character, because no event reports that.
    public void MarkRowsStale()
    {
        foreach (var row in _listItems) row.MarkStale();
    }

    protected void Refresh() => MenuWindowItem.Refresh(_listItems);
}
