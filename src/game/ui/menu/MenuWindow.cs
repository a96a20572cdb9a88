namespace MainUI;

/// The tabs at the bottom of the screen, and the open list above them. Pressing its tab again closes the list.
public sealed partial class MenuWindow : Behaviour
{
    const int Closed = -1;

    static readonly MenuType[] Tabs = [MenuType.Master, MenuType.Guardian, MenuType.Servant, MenuType.Relic, MenuType.Shop];

    readonly MenuPanel?[] _menuPanels = new MenuPanel?[MenuList.All.Length];
    Tab[] _menuBtns;
    Element _window, _lists;

    /// The chosen list, and the visible one. They differ until the pictures of the chosen list are made.
    int _selectMenu = Closed, _visibleMenu = Closed;

    protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0)
        .Registe<E.MenuWindow>(Open)
        // For another place of the party, the list starts in its default order.
        .Registe((E.SortGuardiansRequest e) => { if (e.WindowOpen) _menuPanels[(int)MenuType.SelectParty]?.ResetSort(); })
        .Registe((E.RequestSKillInventorySort e) => { if (e.WindowOpen) _menuPanels[(int)MenuType.EquipSkillStone]?.ResetSort(); })
        .Registe((E.Rebirth e) => { if (e.EventType == E.Rebirth.Type.Request) Show(Closed, false); })
        .EndRegiste();

    void Open(E.MenuWindow e)
    {
        if (e.Index == (int)MenuType.Shop)
        {
            var opensLater = Dq.Game.F.IsTutorialLock();
            if (opensLater) Api.Events.AddEvent(E.TutorialMessage.GetFromPool(T.Lang.UI.TutorialMessage.OpensAfterStage10));
            if (opensLater || Api.Query.Stage.Special.KeepsStage)
            {
                // Other listeners of this event have made room for the list, so they get another event with the previous state.
                var stays = _window.Shown && _selectMenu != e.Index;
                Api.Events.AddEvent(E.MenuWindow.GetFromPool(stays ? _selectMenu : Closed, stays));
                return;
            }
            Api.NewIcon.Set(E.SetNewIcon.TargetType.Shop, false);
        }
        else if (e.Index == (int)MenuType.Guardian) Api.NewIcon.Set(E.SetNewIcon.TargetType.Guardian, false);
        Show(e.Index, e.MenuPopup);
    }

    /// With view = false the list is hidden but stays selected, so that it can be shown again when a window closes.
    void Show(int index, bool view)
    {
        // Otherwise the previous list would be visible at first.
        if (view && !_window.Shown && index != _selectMenu) MenuSelect(Closed);
        _window.Shown = view && index != Closed;
        if (view || index == Closed) MenuSelect(index);
    }

    public void MenuButtonClick(int index)
    {
        if (_window.Shown && _selectMenu == index) index = Closed;
        Api.Events.AddEvent(E.MenuWindow.GetFromPool(index, index != Closed));
        Api.Popup.Click();
    }

    void SubMenuBtnClick(MenuType type)
    {
        Api.Popup.Click();
        MenuSelect((int)type);
    }

    public void MenuSelect(int index)
    {
        if (index == _selectMenu) return;
        if (_selectMenu != _visibleMenu) SetPanelShown(_selectMenu, false);
        _selectMenu = index;
        for (var i = 0; i < Tabs.Length; i++) _menuBtns[i].IsSelected = index != Closed && MenuList.All[index].Tab == Tabs[i];
        SetPanelShown(index, true);
        ShowSelectedList();
    }

    void SetPanelShown(int index, bool show)
    {
        if (index == Closed) return;
        if (_menuPanels[index] is null)
            _lists.Add(_menuPanels[index] = new MenuPanel((MenuType)index, SubMenuBtnClick, () => MenuButtonClick(index)));
        _menuPanels[index]!.SetDefaultPos(show);
        if (show && index != _visibleMenu) (_visibleMenu == Closed ? _window : _menuPanels[index]!.Object.Element!).Preload();
    }

    protected override void OnFrame() => ShowSelectedList();

    /// Replaces the visible list when the pictures of the chosen one are made.
    void ShowSelectedList()
    {
        if (_visibleMenu == _selectMenu || _selectMenu != Closed && _menuPanels[_selectMenu]!.Object.Element!.IsPreloading) return;
        SetPanelShown(_visibleMenu, false);
        _visibleMenu = _selectMenu;
    }
}
