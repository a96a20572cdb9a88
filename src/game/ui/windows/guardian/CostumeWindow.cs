using T.Guardian;
using T.Option;
using T.Unit;
using Load = Utl.Resource.UnitLoadResource;

namespace ForemostUI;

/// The costumes of the hero or a guardian, one after the other, also those that are still missing.
public sealed partial class CostumeWindow : PopupWindow
{
    const float HitViewTime = .3f;

    Image _charactor, _hitImage, _shadowImage, _icon, _frame;
    Label _nameText, _rank, _rankText;
    Paragraph _detail;
    Button _checkBtn;

    IUnit? _unit;
    int _costumeIndex;
    float _time;

    /// The costume on the picture can be put on.
    bool _interactable;
    bool _loadComplete;

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        _unit = Api.Unit.GetById(UI.G.FocusUnitId) ?? _unit;
        _rankText.Shown = R.Lang.Chosen is SupportLanguge.KR or SupportLanguge.JP or SupportLanguge.TW;
        if (_unit is { } unit) Show(unit, unit.EquipCostume());
    }

    protected override void CloseThisWindow()
    {
        _loadComplete = _charactor.Enabled = _hitImage.Enabled = _shadowImage.Enabled = false;
        base.CloseThisWindow();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!_hitImage.Enabled) return;
        _time += Dq.Timer.DeltaTime(T.Timer.Type.Default);
        if (_time >= HitViewTime) (_hitImage.Enabled, _time) = (false, 0);
    }

    void Show(IUnit unit, int costume)
    {
        _costumeIndex = costume;
        var (rank, name, detail, story) = ("", "", "", "");
        Dq.Game.F.SetAlbumDetail(unit.UnitType(), unit.UnitIndex(), costume, ref rank, ref name, ref detail, ref story);
        (_rank.Text, _nameText.Text, _detail.Text) = (Text.Verbatim(rank), Text.Verbatim(name), Text.Verbatim(detail));
        // A guardian's second costume is for those who have awakened.
        _interactable = unit.HasCostume(costume) && (costume != 1 || unit is not Gd.Guardian.Guardian { Rank: <= Grade.Normal });
        _checkBtn.Dimmed = !_interactable;
        _time = 0;
        Start(ShowPicture(unit, costume));
    }

    IEnumerator<Pause> ShowPicture(IUnit unit, int costume)
    {
        _loadComplete = false;
        Dq.Game.F.SetAlbumIcons(unit.UnitType(), unit.UnitIndex(), unit.UnitRace(), costume, true, _icon, _frame, null);
        yield return Load.Load(Load.LoadType.UILargeUnit, unit.UnitType(), unit.UnitIndex(), costume, _charactor, _hitImage, _shadowImage, null);
        // The window may show somebody else by now.
        _loadComplete = _unit == unit && _costumeIndex == costume;
    }

    /// The first two need no row in the table.
    static bool Exists(IUnit unit, int costume) =>
        costume < C.CostumeState.StartCostumeIndex || DataBase.Instance!.GuardiansValue.GetSpecialCostume(unit.UnitType(), unit.UnitIndex(), costume) is not null;

    void Turn(int step)
    {
        if (!_loadComplete || _unit is not { } unit) return;
        Api.Popup.Click();
        var (next, count) = (_costumeIndex, unit.EndCostume());
        do next = (next + step + count) % count;
        while (!Exists(unit, next));
        Show(unit, next);
    }

    void LeftBtn() => Turn(-1);
    void RightBtn() => Turn(1);

    void ImageClick()
    {
        if (_loadComplete && _interactable) _hitImage.Enabled = true;
    }

    void CheckBtn()
    {
        if (!_interactable || _unit is not { } unit)
        {
            Api.Popup.Click(works: false);
            return;
        }
        if (unit is Gd.Guardian.Guardian guardian) Api.Events.AddEvent(E.RequestGuardianCostume.GetFromPool(E.RequestGuardianCostume.RequestKind.Equip, guardian.Type, _costumeIndex));
        else Api.Events.AddEvent(E.RequestMasterCostume.GetFromPool(E.RequestMasterCostume.RequestKind.Equip, _costumeIndex));
        if (unit.UnitId() == UserData.MasterValue.MainUnit) UI.G.IsChangeMainUnit = true;
        CloseBtn();
    }
}
