using T.SubId;

namespace GameLobby;

/// A background in the list. Pressing it shows it in full size.
public sealed class LobbyBgSlot : Behaviour
{
    /// The pictures have a ratio of 3:4.
    const float Width = 176, Height = Width * 4 / 3;

    const int IndexRange = 100_000;

    Image _icon;
    Mark _chosen;
    int _id;

    protected override Element Layout() => Slot(SelectLobbyBg, [
        _icon = Image().Tall(Height),
        _chosen = Mark(Colours.Green, Art.Check).At(Spot.TopRight, -Sizes.TinyGap, Sizes.TinyGap),
    ]);

    public void Show(int id, bool owned)
    {
        _id = id;
        _icon.Picture = R.UI.Sprite(GetSpriteAtExtend.UIPanelList__LobbyBg, id % IndexRange + (owned ? 0 : 1));
        _chosen.Shown = id == Math.Max(0, UI.G.LobbyBgId);
    }

    void SelectLobbyBg()
    {
        UI.G.SelectedLobbyBgId = _id;
        Api.Popup.Click();
        Api.Popup.Open(E.WindowType.UnEquipWindow);
    }
}
