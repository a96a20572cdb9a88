/*
 * Shows the skill stone at the party place in UI.G.FocusPartyIndex and turns clicks into requests.
 * Place and StoneId are read anew on each use, so the row follows the focused place. Taking off,
 * locking and upgrading are sent as events that carry Place; the stone is not changed here. The
 * base class draws the stone and derives IsEmpty from StoneId.
 */
using T.Lang.UI;
using Change = E.RequestChangeSkillStone;
using Confirm = E.ConfirmPopupType;
using Inventory = Gd.Storage.InventoryType;
using Update = E.RequestUpdateEquipSkill;

namespace MainUI;

/// The skill stone at the selected place of the party. It can be taken off, locked and upgraded.
public sealed class SkillEquipItem() : ForemostUI.StoneMenuItem(Inventory.SkillStone)
{
    Button _upgrade;

    static int Place => UI.G.FocusPartyIndex;

    protected override int StoneId => UserData.SkillStorageValue.GetEquipSkillStone(Place);
    protected override bool HasLock => true;

    protected override Element Picture() => base.Picture().Named("Tuto_SkillStone_Explain");

    protected override Element Buttons() => Row(Sizes.SmallGap, [
        _upgrade = RoundButton(Art.Plus, UpgradeMagicStone).Named("Tuto_SkillStone_UpgradeBtn"),
        _button = SoftButton(Say(Common.TakeOff), ButtonClick).Wide(Sizes.Amount).Tall(Sizes.Portrait).Named("Tuto_SkillStone_UnEquipBtn"),
    ]);

    protected override void SetMenu()
    {
        // The base method fills _infoText, so the text for an empty place has to be written after
        // it. It returns early if the stone and stage are unchanged, but the lines below still
        // run.
        base.SetMenu();
        UI.G.PartySkillId = StoneId;
        if (IsEmpty) _infoText.Text = Say(T.SubId.LangGuardian.Name, 0);
        SetButtonState(!IsEmpty);
        _upgrade.Dimmed = IsEmpty;
    }

    /// Takes the stone off, or shows why that is not possible.
    protected override void ButtonClick()
    {
        // Without storage data, the inventory counts as full.
        var hasRoom = Api.Query.SkillStorage.GetGameData()?.CanChangeInventory(T.SkillStorage.ChangeInventoryKind.UnEquipItem) ?? false;
        // The first obstacle wins: a locked stone with a full inventory reports the lock. Null
        // means that the stone can be taken off.
        Confirm? error = IsEmpty ? Confirm.NoEquipSkillStone
            : IsLocked(StoneId) ? Confirm.SkillStoneLock
            : hasRoom ? null
            : Confirm.NotEnoughSkillStoneInventory;
        PlayClickSound(error is null);
        if (error is { } disabledReason)
        {
            Api.Popup.ShowDialog(disabledReason);
            return;
        }
        UI.G.FocusInventory = Inventory.SkillStone;
        UI.G.PartySkillId = StoneId;
        Api.Events.AddEvent(Change.GetFromPool(Place, StoneId, Change.Type.UnEquip));
    }

    protected override bool CanClickRow => !IsEmpty;

    protected override void MenuClick()
    {
        // RelicUpgradeWindow is opened for relics too, so the kind of upgrade has to be set before
        // it opens.
        UI.G.FocusUpgradeType = UI.UpgradeType.SkillStone;
        UI.G.FocusEquipId = StoneId;
        PlayClickSound(true);
        Api.Popup.Open(E.WindowType.RelicUpgradeWindow, hideOthers: true);
    }

    void UpgradeMagicStone()
    {
        if (PlayClickSound(!IsEmpty)) Api.Events.AddEvent(E.SelectSkillStoneUpgrade.GetFromPool(Place));
        else Api.Popup.ShowDialog(Confirm.NoEquipSkillStone);
    }

    protected override void EquipLock()
    {
        // A click is ignored while an UpdateEquipSkill answer is pending, as the lock state that
        // decides between Unlock and Lock may be about to change.
        if (!IsEmpty && !Server.IsWaiting(P.Packet.UpdateEquipSkill))
            Api.Events.AddEvent(Update.GetFromPool(Place, IsLocked(StoneId) ? Update.Type.Unlock : Update.Type.Lock));
    }
}
