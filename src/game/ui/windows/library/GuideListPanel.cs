namespace ForemostUI;

/// Lists the short guides. They are updated after each response, because it may have changed them.
public sealed class GuideListPanel : PopupPanel
{
    GuideMenuItem[] _listItems;

    protected override Element Layout() =>
        Column(Sizes.SmallGap, [.. _listItems = Each(C.Guide.EndGuideChapter, static i => new GuideMenuItem(i + 1))]);

    protected override void OnFirstFrame() =>
        new T.GameObjectEvents(this, 0).Registe((E.UpdateServerConnectUI _) => SetButtonEnable()).EndRegiste();

    protected override IEnumerator<Pause> Init()
    {
        SetButtonEnable();
        yield return Pause.Frame;
        Setting = true;
    }

    void SetButtonEnable()
    {
        foreach (var row in _listItems) row.SetButtonEnable();
    }
}
