/*
 * Keeps a row in step with the servant number that the subclass supplies. OnFrame marks the row
 * stale when that number differs from the displayed one, and SetMenu calls Show only if the
 * number, grade or level has changed. The displayed number starts at -1, so the first SetMenu
 * draws even an empty row, whose number is 0.
 */
using MainUI;
using T.Guardian;
using T.Lang.UI;
using T.SubId;

namespace ForemostUI;

/// Base of the rows that show a servant, and how much the servant adds to the success rate of an exploration.
public abstract class ExplorerItem : MenuWindowItem
{
    (int Id, Grade Grade, int Level) _displayed = (-1, Grade.None, 0);

    protected abstract int Servant { get; }
    protected override bool CanClickRow => Servant > 0;

    protected override void OnFrame()
    {
        if (_displayed.Id != Servant) MarkStale();
        base.OnFrame();
    }

    protected override void SetMenu()
    {
        var (id, ud) = (Servant, UserData.GuardiansValue);
        var grade = id > 0 ? ud.GetServantGrade(id) : Grade.None;
        if (SetIfChanged(ref _displayed, (id, grade, id > 0 ? ud.GetServantLevel(id) : 0))) Show(_displayed.Id, grade, _displayed.Level);
    }

    /// <summary>
    /// SetMenu also calls this with id 0 and Grade.None, so a subclass whose rows can be empty must
    /// handle that case itself.
    /// </summary>
    protected virtual void Show(int id, Grade grade, int level)
    {
        Dq.Game.F.SetServantIcon(id, isAwake: grade > Grade.Normal, _image);
        SetFrame(grade);
        SetLevel(level);
        _nameText.Text = Say(LangMBoss.Name, id);
        _infoText.Text = Say(Common.ExplorationSuccessRate).With(C.Adventure.GradeIncreasePercentByGrade[(int)grade]);
    }

    protected override void MenuClick()
    {
        global::UI.G.FocusUnitId = Servant;
        global::UI.G.FocusInfoType = global::UI.InformationType.ServantInfo;
        PlayClickSound(true);
        Api.Popup.Open(E.WindowType.InfomationWindow);
    }
}
