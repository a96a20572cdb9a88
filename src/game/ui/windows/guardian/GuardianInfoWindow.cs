/*
 * Shows one guardian at a time, held in _data, and refreshes parts of the window as events arrive.
 * Opening, paging and a repeated request for this window all go through ShowGuardian, which stores
 * the guardian and starts SetGuardianImageAndInfo. That coroutine writes the texts at once, waits
 * for the picture, and then sets _loadComplete. Later events call the small setters SetRank,
 * SetInfo and SetEquipment, except for a costume change, which loads everything again. The ids of
 * her stones are copied to UI.G along the way.
 */
using MainUI;
using T.Guardian;
using T.Map.Stage;
using T.SubId;
using Icon = Utl.Resource.Icon;
using Inventory = Gd.Storage.InventoryType;

namespace ForemostUI;

/// Shows a guardian in full size, with her skills, stones and costumes. GuardianInfoWindow.Presses.cs handles the buttons.
public sealed partial class GuardianInfoWindow : PopupWindow
{
    MainUIText _goldText, _rubyText;
    Image _land, _guardianImage, _hitImage, _shadowImage, _rank, _itemGrade;
    RaceTag _race;
    Label _name, _Level, _dps, _itemLevel;
    Tab[] _menuBtns;
    SparkShower _sparks;
    HitFace _hit;
    Clip _jump, _backgroundFade;

    Gd.Guardian.Guardian? _data;

    /// _loadComplete is true once the guardian's picture is loaded. Until then, most buttons do nothing.
    bool _isOpen, _loadComplete;

    protected override void OnCreate()
    {
        // The face and both clips wrap images that Layout creates, so this has to run after
        // Layout.
        _hit = new(_hitImage);
        _jump = Motion.Pop(_guardianImage, .5f, .5f);
        _backgroundFade = Motion.Fade(_land, .2f, 1, .3f);
    }

    protected override void SetEventRegiste()
    {
        _gameObjectEvents
            .Registe<E.EndSendPacket>(OnResponse)
            .Registe<E.UpdateCash>(OnCashUpdated)
            .Registe<E.SelectMagicStoneUpgrade>(OnUpgradeSelected)
            // The player may press another row of the list before this window covers it.
            .Registe((E.PopupUIRequest e) => { if (_isOpen && e.Type == Type) ShowGuardian(FocusedGuardian.Find()); })
            .Registe((E.UpdateStageStatus e) =>
            {
                // The "or" joins only the two kinds, not the whole condition, so both of them need
                // _loadComplete.
                if (_loadComplete && e.RemakeStageKind is RemakeStageKind.Clear or RemakeStageKind.ForceDevMove) SetEquipment();
            });
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        _isOpen = true;
        _goldText.SetGoods();
        _rubyText.SetGoods();
        ShowGuardian(FocusedGuardian.Find());
    }

    void ShowGuardian(Gd.Guardian.Guardian? selected)
    {
        // A null selection keeps the guardian who was shown before, so a failed lookup does not
        // empty the window. If there was none before either, nothing is started.
        _data = selected ?? _data;
        if (_data is not { } guardian) return;
        UI.G.FocusUnitId = guardian.UnitId();
        About = UI.G.Subject;
        foreach (var panel in _panels) (panel as ListPanel)?.MarkRowsStale();
        Start(SetGuardianImageAndInfo());
    }

    protected override void CloseThisWindow()
    {
        // Clearing _loadComplete keeps the paging and tab buttons locked at the next opening until
        // that guardian's picture has loaded.
        _isOpen = _loadComplete = _guardianImage.Enabled = false;
        _hit.Show(false);
        base.CloseThisWindow();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        _hit.Run();
    }

    /// <summary>
    /// Runs in stages, with a check against _data after each wait, so that a run for an earlier
    /// guardian ends without changing what the newer one shows. The name of the land's sprite holds
    /// the type times 1,000 in five digits: type 3 gives AlbumGuardianBg_03000.
    /// </summary>
    IEnumerator<Pause> SetGuardianImageAndInfo()
    {
        _loadComplete = false;
        if (_data is not { } guardian) yield break;
        UI.G.GuardianSealedId = guardian.SealedStoneId;
        _name.Text = Say(LangGuardian.Name, (int)guardian.Type);
        _race.Show(guardian.UnitRace());
        SetRank();
        SetInfo();
        SetEquipment();
        ResetSort();
        ShowPanel(0, _menuBtns);
        yield return Utl.Resource.UnitLoadResource.Load(
            Utl.Resource.UnitLoadResource.LoadType.UILargeUnit, T.Unit.Type.가디언, (int)guardian.Type, guardian.EquipCostume(),
            _guardianImage, _hitImage, _shadowImage, null);
        // The player may have switched to another guardian in the meantime.
        if (_data != guardian) yield break;
        _jump.Play();
        _loadComplete = true;
        // The land takes longest to load, so it comes last.
        var land = R.Named.Sprite($"AlbumGuardianBg_{(int)guardian.Type * 1000:D5}");
        land.Prepare();
        yield return Start(Utl.Resource.UnitLoadResource.WaitUntilReady(land));
        // Checked a second time because the buttons are already unlocked while the land loads.
        // Without this, a slow land could replace that of a guardian chosen since.
        if (_data != guardian) yield break;
        _land.Picture = land;
        _backgroundFade.Play();
    }

    void ResetSort()
    {
        foreach (var panel in _panels) (panel as InventoryPanel)?.ResetSort();
    }

    void SetRank() => _rank.Picture = R.UI.Sprite(GetSpriteAtForemostUI.UIPanelList__IconWake, (int)_data!.Rank);

    void SetInfo()
    {
        _Level.Text = Text.Verbatim($"{_data!.Level}");
        _dps.Text = Text.Number(_data.DPS);
    }

    void SetEquipment()
    {
        UI.G.GuardianEquipId = _data!.MagicStoneId;
        Icon.Equip.SetText(Inventory.MagicStone, UI.G.GuardianEquipId, null, null, null, _itemGrade, _itemLevel, null, comparison: false);
    }

    void OnResponse(E.EndSendPacket e)
    {
        // The id of the sealed stone is copied again after each response, but the magic stone is
        // redrawn only for a null result or one that concerns stones or equipment.
        if (!Object.Active || _data is not { } guardian) return;
        UI.G.GuardianSealedId = guardian.SealedStoneId;
        if (e.Res is null or P.UpdateMagicStone.Res or P.UpdateEquip.Res) SetEquipment();
    }

    void OnCashUpdated(E.UpdateCash e)
    {
        // Changes to other guardians are ignored, as are those that arrive before the picture is
        // loaded.
        if (!Object.Active || !_loadComplete || _data is not { } guardian || e.GuardianType != guardian.Type) return;
        UI.G.GuardianSealedId = guardian.SealedStoneId;
        SetInfo();
        switch (e.Type)
        {
            // Below Platinum, a new rebirth level leaves the rank picture as it is.
            case T.Cash.Type.Guardian_ChangeRebirthLevel when guardian.Rank >= Grade.Platinum: SetRank(); break;
            case T.Cash.Type.Guardian_ChangeEquip: SetEquipment(); break;
            case T.Cash.Type.Guardian_ChangeEquipCostume:
                // The costume is part of the loaded picture, so the whole coroutine runs again.
                // This also locks the buttons for a while and returns to the first panel.
                Start(SetGuardianImageAndInfo());
                _sparks.Play();
                break;
            case T.Cash.Type.Guardian_Promotion:
                Api.Events.AddEvent(E.ProduceAnimState.GetFromPool(E.ProduceAnimState.Type.ItemBoxOpen));
                _jump.Play();
                _sparks.Play();
                break;
        }
    }

    void ImageClick() => _hit.Show(true);
}
