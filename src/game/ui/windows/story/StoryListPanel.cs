/*
 * Builds a row for each available chapter and keeps the rows' buttons up to date. Init refreshes
 * them before it reports the panel as ready through Setting, and later the events for a read story
 * or a reward do the same through UpdateList.
 */
using T.Lang.UI;
using Type = T.Story.Type;

namespace ForemostUI;

/// Lists the chapters of a story. The last row announces that more may follow.
public sealed class StoryListPanel(Type type) : PopupPanel
{
    const int SarvoTales = 6, ChaptersMissingInSarvo = 3;

    StoryMenuItem[] _listItems;

    protected override Element Layout()
    {
        var isSarvo = KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo;
        // Side stories are counted from the start, but main chapters are cut off at the end: ^3
        // drops the last three, and ^0 keeps the whole list.
        var films = type == Type.Sub ? DataBase.Story.GetSubPart().Films[..(isSarvo ? SarvoTales : T.Story.Tales.FinishedCount)]
            : (T.Db.Story.Film[])DataBase.Story.GetMainPart().Films[..^(isSarvo ? ChaptersMissingInSarvo : 0)];
        _listItems = Each(films.Length, i => new StoryMenuItem(films[i], i));
        return Layers([
            _content = Scroll([
                .. Each(_listItems, static row => (Element)row),
                Tray([Paragraph(Say(Common.NotOpenYet)).As(Styles.Small).Centred()]),
            ]),
            _arrow = MoreRows(),
        ]).Grow();
    }

    protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0)
        .Registe((E.UpdateCash e) => { if (e is { Category: T.Cash.Category.Master, Type: T.Cash.Type.Master_StoryRead }) UpdateList(); })
        .Registe((E.RewardStory _) => UpdateList())
        .EndRegiste();

    void UpdateList()
    {
        foreach (var row in _listItems) row.SetButtonEnable();
    }

    protected override IEnumerator<Pause> Init()
    {
        SetDefaultPos();
        UI.G.FocusStoryType = type;
        UpdateList();
        yield return Pause.Frame;
        Setting = true;
    }
}
