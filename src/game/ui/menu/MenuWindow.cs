using T.Guardian;
using T.Master;

namespace MainUI;

/// The lists at the bottom of the screen, one open at a time. Pressing the tab of the open one gives the land its room back.
public sealed partial class MenuWindow : Behaviour
{
    const int Closed = -1;

    Scroll[] _menuObjects;
    Tab[] _menuBtns;
    Element _window;
    int _selectMenu = Closed;

    protected override void OnFirstFrame()
    {
        new T.GameObjectEvents(this, 0)
            .Registe<E.MenuWindow>(Open)
            .Registe((E.Rebirth e) => { if (e.EventType == E.Rebirth.Type.Request) MenuSelect(Closed); })
            .EndRegiste();
        MenuSelect(Closed);
    }

    void Open(E.MenuWindow e) => MenuSelect(e.Index < _menuObjects.Length ? e.Index : Closed);

    void MenuButtonClick(int index)
    {
        if (index == _selectMenu) index = Closed;
        Api.Events.AddEvent(E.MenuWindow.GetFromPool(index, index != Closed));
        Api.Events.AddEvent(E.ButtonClick.GetFromPool(ButtonClickType.EnableButton));
    }

    public void MenuSelect(int index)
    {
        _selectMenu = index;
        _window.Shown = index != Closed;
        for (var i = 0; i < _menuObjects.Length; i++) (_menuObjects[i].Shown, _menuBtns[i].Chosen) = (i == index, i == index);
        if (index != Closed) Api.Events.AddEvent(E.UpdateStorageStatus.GetFromPool(T.Storage.UpdateStorageKind.None, 0, 0, T.Storage.StoreItemType.None));
    }
}
