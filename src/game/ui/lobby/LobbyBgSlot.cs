using T.SubId;

namespace GameLobby;

/// A background to choose. Pressed, it opens in full.
public sealed class LobbyBgSlot : Behaviour
{
    /// Cards are a quarter higher than wide.
    const float Width = 176, Height = Width * 4 / 3;

    const int Numbers = 100_000;

    Image _icon;
    Mark _chosen;
    int _id;

    protected override Element Layout() => Slot(SelectLobbyBg, [
        _icon = Image().Tall(Height),
        _chosen = Mark(Colours.Green, Art.Check).At(Spot.TopRight, -Sizes.Hair, Sizes.Hair),
    ]);

    public void Show(int id, bool owned)
    {
        _id = id;
        _icon.Picture = R.UI.Sprite(GetSpriteAtExtend.UIPanelList__LobbyBg, id % Numbers + (owned ? 0 : 1));
        _chosen.Shown = id == Math.Max(0, UI.G.LobbyBgId);
    }

    void SelectLobbyBg()
    {
        UI.G.SelectedLobbyBgId = _id;
        Api.Popup.Click();
        Api.Popup.Open(E.WindowType.UnEquipWindow);
    }
}
