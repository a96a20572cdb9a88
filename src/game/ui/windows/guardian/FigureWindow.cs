using T.Guardian;
using T.Unit;
using Kind = T.Unit.Type;
using Load = Utl.Resource.UnitLoadResource;

namespace ForemostUI;

/// Base of the windows that show a character in full size. The player can page through all costumes, including missing ones.
public abstract class FigureWindow : PopupWindow
{
    protected Image _charactor, _hitImage, _shadowImage, _icon, _frame;
    protected Label _nameText, _rank, _rankText;
    protected Paragraph _detail;
    protected Button _figure;

    protected IUnit? _unit;
    protected int _costumeIndex;

    /// True if the player owns both the character and the costume in the picture.
    protected bool _interactable;
    protected bool _loadComplete;

    HitFace _hit;
    Routine? _loading;

    protected override void OnCreate() => _hit = new(_hitImage);

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        _rankText.Shown = R.Lang.Current is T.Option.SupportLanguge.KR or T.Option.SupportLanguge.JP or T.Option.SupportLanguge.TW;
    }

    protected override void CloseThisWindow()
    {
        StopRoutines();
        _loadComplete = _charactor.Enabled = _hitImage.Enabled = _shadowImage.Enabled = false;
        base.CloseThisWindow();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_hit.Run()) ShowHit(false);
    }

    protected virtual void ShowHit(bool hit) => _hit.Show(hit);

    protected abstract void Show(IUnit unit, int costume);

    /// Sets the texts. Returns the story, which only some windows show.
    protected string SetTexts(Kind type, int index, int costume)
    {
        var (rank, name, detail, story) = ("", "", "", "");
        Dq.Game.F.SetAlbumDetail(type, index, costume, ref rank, ref name, ref detail, ref story);
        _rank.Text = Text.Verbatim(rank);
        _nameText.Text = Text.Verbatim(name);
        _detail.Text = Text.Verbatim(detail);
        return story;
    }

    /// Waits until the previous picture is loaded. Otherwise, it could replace this one if it arrives later.
    protected IEnumerator<Pause> LoadFigure(Kind type, int index, int costume)
    {
        if (_loading is { } last) yield return last;
        yield return _loading = Load.Load(Load.LoadType.UILargeUnit, type, index, costume, _charactor, _hitImage, _shadowImage, null);
    }

    /// Costume 1 of a guardian also requires an awakening.
    protected static bool Owns(IUnit unit, int costume) =>
        unit.HasCostume(costume) && (costume != 1 || unit is not Gd.Guardian.Guardian { Rank: <= Grade.Normal });

    /// Costumes below StartCostumeIndex need no row in the table.
    static bool Exists(IUnit unit, int costume) =>
        costume < C.CostumeState.StartCostumeIndex
            || DataBase.Instance!.GuardiansValue.GetSpecialCostume(unit.UnitType(), unit.UnitIndex(), costume) is not null;

    protected virtual void ShowNext(int step)
    {
        if (!_loadComplete || _unit is not { } unit) return;
        Api.Popup.Click();
        var (next, count) = (_costumeIndex, unit.EndCostume());
        do next = (next + step + count) % count;
        while (!Exists(unit, next));
        Show(unit, next);
    }

    protected void LeftBtn() => ShowNext(-1);
    protected void RightBtn() => ShowNext(1);
}
