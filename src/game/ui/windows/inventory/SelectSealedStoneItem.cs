/*
 * Offers one stone out of a selection box. The row builds its stone id at the box's level, is
 * listed only if its type matches the focused inventory, and enables its button only while the
 * player has the box. A press stores the id in UI.G.FocusEquipId before a popup opens.
 */
using T.Lang.UI;
using T.Storage;
using Confirm = E.ConfirmPopupType;
using Inventory = Gd.Storage.InventoryType;

namespace ForemostUI;

/// A stone that the player can choose from the box.
public sealed class SelectSealedStoneItem(Inventory type, Func<int, int> getStoneId) : StoneMenuItem(type)
{
    /// <summary>
    /// A pair without a case, such as sealed stones at level 7, gives None, and HasBox then looks
    /// up that item.
    /// </summary>
    static StoreItemType Box => (UI.G.FocusInventory, UI.G.FocusItemLevel) switch
    {
        (Inventory.SealedStone, 4) => StoreItemType.선택_4레벨_봉인석_상자,
        (Inventory.SealedStone, 5) => StoreItemType.선택_5레벨_봉인석_상자,
        (Inventory.SkillStone, 4) => StoreItemType.선택_4레벨_스킬석_상자,
        (Inventory.SkillStone, 7) => StoreItemType.선택_7레벨_스킬석_상자,
        _ => StoreItemType.None,
    };

    static bool HasBox => Api.Query.Storage.GetGameData()?.GetStoreItem(Box).IsHasItem == true;

    protected override int StoneId => getStoneId(UI.G.FocusItemLevel);

    public override bool IsListed => Type == UI.G.FocusInventory;

    protected override Element Buttons() => _button = Button(Say(Common.Choose), ButtonClick).Wide(Sizes.Trade).Tall(Sizes.Portrait);

    protected override void SetMenu()
    {
        base.SetMenu();
        SetButtonState(HasBox);
    }

    protected override void ButtonClick()
    {
        if (!PlayClickSound(_interactable)) return;
        UI.G.FocusEquipId = StoneId;
        Api.Popup.ShowDialog(UserData.Server.CanAddUserMsg(1) ? Confirm.SelectEventItem : Confirm.NotEnoughMsgBox);
    }
}
