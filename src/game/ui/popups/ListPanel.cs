using MainUI;

namespace ForemostUI;

/// A panel of rows. Each of them knows by itself whether it belongs there now, and what it says.
public abstract class ListPanel : PopupPanel
{
    protected MenuWindowItem[] _listItems = [];

    /// The list itself, with the arrow that says that there is more below.
    protected Element List(MenuWindowItem[] rows) => Layers([
        Horizon(),
        _content = Scroll([ .. _listItems = rows ]),
        _arrow = MoreRows(),
    ]).Grow();

    protected override IEnumerator<Pause> Init()
    {
        SetDefaultPos();
        Renew();
        Refresh();
        yield return Pause.Frame;
        Setting = true;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (Object.Position.X == 0) Refresh();
    }

    /// The rows are about somebody else now, which nothing else tells them.
    public void Renew()
    {
        foreach (var row in _listItems) row.MarkStale();
    }

    protected void Refresh() => MenuWindowItem.Refresh(_listItems);
}
