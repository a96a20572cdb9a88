/*
 * Drives the detail view of one album entry, which the caller selects through UI.G.FocusAlbumType,
 * FocusUnitId and FocusCostume before opening the window. OpenWinodw resolves it to a unit, passed
 * to Show, or to a servant's enemy record. Both paths end in Begin, which resets the state and
 * starts SetSpriteAndName to load the figure and, where there is one, the background. Until that
 * routine sets _loadComplete, view buttons and presses on the figure change nothing. Afterwards
 * _interactable, _bgId and _haveBg decide which views can be chosen, dimmed or locked.
 */
using GameLobby;
using T.Guardian;
using T.SubId;
using T.Unit;
using Element = Engine.Element;
using Kind = T.Unit.Type;

namespace ForemostUI;

/// Shows a character of the album in full size, with the description and the story. The hero and guardians also have costumes, each with a
/// background.
public sealed partial class AlbumDetailWindow : FigureWindow
{
    const int NoBackground = -1;

    Image _scaleBg, _race, _shadowHitImage;
    Element _subBtnObj, _leftBtn, _rightBtn, _unitScript, _monsterScript, _locked;
    Button[] _subBtns;
    Label _title;
    Paragraph _storyText;
    Scroll _story;

    Api.Unit.Info _unitInfo;

    /// The id of the background once it is loaded, otherwise NoBackground.
    int _bgId = NoBackground;
    /// <summary>
    /// Tells whether the player has the background. It can be false while _bgId is set: the
    /// background is then shown in its locked form.
    /// </summary>
    bool _haveBg;

    static bool IsServant => UI.G.FocusAlbumType == UI.AlbumType.Servant;
    /// <summary>
    /// Meaningful only while IsServant is true, because _unitInfo is filled only for servants and
    /// otherwise keeps its last value.
    /// </summary>
    bool IsAwakenedServant => _unitInfo.UnitType == Kind.중간_보스_하이;

    /// True for the hero and guardians. Servants and story characters have neither costumes nor backgrounds.
    bool HasCostumes => !IsServant && _unit?.UnitType() is Kind.마스터 or Kind.가디언;

    protected override void SetEventRegiste()
    {
        _gameObjectEvents.Registe((E.ChangedHaveBg _) =>
        {
            // Reloads the same costume, so that a background the player has just received loses
            // its lock.
            if (Shown && _unit is { } unit && !IsServant) Show(unit, _costumeIndex);
        });
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        _unitScript.Shown = !IsServant;
        _monsterScript.Shown = IsServant;
        if (!IsServant)
        {
            // An unknown id keeps the unit shown before. If there was none either, nothing is
            // loaded.
            _unit = Api.Unit.GetById(UI.G.FocusUnitId) ?? _unit;
            if (_unit is { } unit) Show(unit, UI.G.FocusCostume);
        }
        else if (DataBase.Map.Enemy(UI.G.FocusUnitId) is { } enemy)
        {
            _unitInfo = Api.Unit.EnemyDbToUnitInfo(enemy);
            var servants = UserData.GuardiansValue;
            _interactable = IsAwakenedServant
                ? servants.GetServantGrade(_unitInfo.UnitIndex) > Grade.Normal
                : servants.GetServantOpen(_unitInfo.UnitIndex);
            // An awakened servant takes texts and icons with costume 1, but its picture index
            // stays 0, because the unit type already tells the two kinds apart.
            Begin(_unitInfo.UnitType, _unitInfo.UnitIndex, Race.None, IsAwakenedServant ? 1 : 0, 0);
        }
    }

    /// <summary>
    /// Story characters can always be pressed. For a guardian who has not joined, costume 0 passes
    /// Owns but fails the second test, as costume &gt; 0 and IsOpen are both false.
    /// </summary>
    protected override void Show(IUnit unit, int costume)
    {
        // Owns returns true for costume 0 of every guardian, even if the guardian has not joined the player yet.
        _interactable = unit.UnitType() == Kind.스토리
            || Owns(unit, costume) && (costume > 0 || unit is not Gd.Guardian.Guardian { IsOpen: false });
        Begin(unit.UnitType(), unit.UnitIndex(), unit.UnitRace(), costume, costume);
    }

    void Begin(Kind type, int index, Race race, int costume, int picture)
    {
        // Stops a load still running for the previous entry, which could otherwise finish later
        // and overwrite this one.
        StopRoutines();
        _costumeIndex = costume;
        _loadComplete = false;
        _bgId = NoBackground;
        _haveBg = false;
        _storyText.Text = Text.Verbatim(SetTexts(type, index, costume));
        _story.Offset = 0;
        _title.Text = !HasCostumes ? Say(LangGuide.Title, 39)
            : type == Kind.마스터 ? Say(LangMaster.Name, index)
            : Say(LangGuardian.Name, index);
        Dq.Game.F.SetAlbumIcons(type, index, race, costume, true, _icon, _frame, _race);
        _detail.Shown = !IsServant;
        _subBtnObj.Shown = _leftBtn.Shown = _rightBtn.Shown = HasCostumes;
        // Must follow the reset of _loadComplete: ShowHit then leaves a servant's figure and
        // shadow alone instead of enabling them before the new picture is loaded.
        ShowHit(false);
        Start(SetSpriteAndName(type, index, picture));
    }

    IEnumerator<Pause> SetSpriteAndName(Kind type, int index, int costume)
    {
        yield return Start(LoadFigure(type, index, costume));
        _shadowHitImage.Picture = _hitImage.Picture;
        // The pattern fails on null, so a costume without a background takes the else branch and
        // _bgId stays NoBackground.
        if (HasCostumes && AlbumBg.Of(_unit!, costume) is var (guardian, land))
        {
            _haveBg = guardian == 0 || Dq.Ask.CostumeState.HaveCostumeBg(guardian, land, UserData.CostumeStateValue);
            yield return Start(AlbumBg.Show(Api.Id.AlbumGuardianBgResourceId(guardian, land, _haveBg), _scaleBg));
            // The picture above is loaded by the id that depends on ownership, but _bgId always
            // holds the id of the owned form, which SetImageView hands to UnEquipWindow.
            _bgId = Api.Id.AlbumGuardianBgResourceId(guardian, land, true);
        }
        else _scaleBg.Enabled = false;
        SetButtonEnable(_bgId == NoBackground ? ViewType.Charactor : ViewType.All);
        _loadComplete = true;
    }

    void SetButtonEnable(ViewType view)
    {
        _figure.IsInert = !_interactable || view == ViewType.Background;
        // Nothing is selected if the player has neither the costume nor its background. The locked
        // background can then still be viewed through the undimmed All button.
        for (var i = 0; i < _subBtns.Length; i++) _subBtns[i].IsSelected = i == (int)view && (_interactable || _haveBg);
        _subBtns[(int)ViewType.Charactor].Dimmed = !_interactable;
        _subBtns[(int)ViewType.All].Dimmed = _bgId == NoBackground;
        _locked.Shown = _bgId != NoBackground && !_haveBg;
    }

    void SetImageView(ViewType view)
    {
        var can = _loadComplete && view switch
        {
            ViewType.Charactor => _interactable,
            ViewType.Background => _haveBg,
            _ => _bgId != NoBackground,
        };
        Api.Popup.Click(can);
        if (can)
        {
            _charactor.Enabled = _shadowImage.Enabled = view != ViewType.Background;
            // The &= can only switch the hit picture off: it disappears together with the figure,
            // but returning to the figure does not bring back an old hit.
            _hitImage.Enabled &= _charactor.Enabled;
            _scaleBg.Enabled = view != ViewType.Charactor;
            SetButtonEnable(view);
        }
        else if (_loadComplete && view == ViewType.Background && _bgId != NoBackground && _unit is Gd.Guardian.Guardian)
        {
            // Backgrounds of guardians can be bought in UnEquipWindow.
            UI.G.SelectedLobbyBgId = _bgId;
            Api.Popup.Open(E.WindowType.UnEquipWindow);
        }
    }

    void ImageClick()
    {
        // Both pictures are tested because a servant's normal figure is disabled while its hit
        // picture is shown, and a further press must still count.
        if (!_loadComplete || !_interactable || !_charactor.Enabled && !_hitImage.Enabled) return;
        if (IsServant)
        {
            if (KZ.App.Act.Publisher == KZ.App.K.Publisher.QuorvulGames)
                Api.Events.AddEvent(E.MonsterScript.GetFromPool(true, _unitInfo.UnitIndex, IsAwakenedServant));
        }
        else if (HasCostumes || _unit!.UnitIndex() == (int)T.Story.UnitType.세나그엘)
            Api.Events.AddEvent(E.PlayVoice.GetFromPool(VoiceType.Costume, _unit!.UnitId(), HasCostumes ? _costumeIndex : 0));
        ShowHit(true);
    }

    /// For servants, the hit picture replaces the whole figure. For others, it only covers the face.
    protected override void ShowHit(bool hit)
    {
        base.ShowHit(hit);
        _shadowHitImage.Enabled = hit && IsServant;
        if (IsServant && _loadComplete) _charactor.Enabled = _shadowImage.Enabled = !hit;
    }

    protected override void ShowNext(int step)
    {
        // A voice can only have been started by ImageClick, which requires a finished load, so
        // there is nothing to stop during loading.
        if (_loadComplete) StopVoice();
        base.ShowNext(step);
    }

    static void StopVoice()
    {
        Api.Events.AddEvent(E.StopVoice.GetFromPool(VoiceType.Costume));
        Api.Events.AddEvent(E.BalloonMessage.GetFromPool());
    }

    protected override void CloseThisWindow()
    {
        _scaleBg.Enabled = _shadowHitImage.Enabled = false;
        base.CloseThisWindow();
        StopVoice();
    }
}
