using T.Lang.UI;

namespace ForemostUI;

/// Opens a box from which the player can choose a stone.
public sealed class SelectSealedStoneWindow : PopupWindow
{
    const float PanelHeight = 640;

    Label _title;

    protected override Element Layout()
    {
        _panels = [new SelectSealedStonePanel()];
        return Window(_title = Heading(), CloseBtn, [Column([_panels[0]]).Tall(PanelHeight)]);
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        _title.Text = Say(UI.G.FocusInventory == Gd.Storage.InventoryType.SealedStone ? Common.봉인석 : Common.스킬석);
    }
}
