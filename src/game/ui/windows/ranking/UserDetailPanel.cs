using T.Ranking;

namespace ForemostUI;

/// Lists everything of one kind that another player owns. show fills a row, or returns false to hide it.
public sealed class UserDetailPanel(int count, Func<UserDetailItem, UserDetail, int, bool> show) : PopupPanel
{
    UserDetailItem[] _listItems;

    internal UserDetail Player { get; set; } = new();

    protected override Element Layout() => Layers([Horizon(), _content = Scroll([.. _listItems = Each<UserDetailItem>(count)])]).Grow();

    protected override IEnumerator<Pause> Init()
    {
        SetDefaultPos();
        for (var i = 0; i < count; i++) _listItems[i].Shown = show(_listItems[i], Player, i);
        yield return Pause.Frame;
        Setting = true;
    }
}
