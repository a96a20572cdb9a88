/*
 * Shows the worn stone of one kind, sealed or magic, and offers to take it off, upgrade it or lock
 * it. The row changes no stone itself: a press checks the conditions, then raises a request event
 * or opens a window. The stone comes from UI.G, and the guardian to change comes from
 * FocusedGuardian.
 */
using T.Lang.UI;
using T.Storage;
using Confirm = E.ConfirmPopupType;
using Inventory = Gd.Storage.InventoryType;
using Request = E.RequestGuardianUpgrade;

namespace ForemostUI;

/// The row for the stone that the guardian wears. It is also shown if there is none.
public sealed class GuardianEquipItem(Inventory type) : StoneMenuItem(type)
{
    Button _upgradeBtn;

    bool IsSealed => Type == Inventory.SealedStone;

    /// <summary>
    /// Read from UI.G at each access, so the row follows the focused stone without being created
    /// again.
    /// </summary>
    protected override int StoneId => IsSealed ? UI.G.GuardianSealedId : UI.G.GuardianEquipId;
    protected override bool HasLock => true;

    protected override Element Buttons() => Row(Sizes.SmallGap, [
        _upgradeBtn = Button(UpgradeMagicStone, [Image(Art.Hammer).Square(Sizes.TabIcon)]).Wide(Sizes.Detail).Tall(Sizes.Portrait),
        _button = SoftButton(ButtonClick, [Label(Say(Common.TakeOff)).As(Styles.Caption)]).Wide(Sizes.Trade).Tall(Sizes.Portrait),
    ]);

    protected override void OnCreate()
    {
        _button.Named(IsSealed ? "Tuto_Seal_Unequip" : "Tuto_MagicStone_Unequip");
        if (IsSealed) _upgradeBtn.Named("Tuto_Seal_Upgrade");
    }

    Confirm NoStoneMessage => IsSealed ? Confirm.NoEquipSealedStone : Confirm.NoEquipMagicStone;

    protected override void ShowStone()
    {
        // Dimming does not replace the checks in the handlers, which still answer a press on an
        // empty row with a message.
        _button.Dimmed = _upgradeBtn.Dimmed = IsEmpty;
        if (IsEmpty) _infoText.Text = Confirmation.GetText(NoStoneMessage);
    }

    /// The reason why the stone cannot be taken off, or null.
    Confirm? DisabledReason
    {
        get
        {
            // The order matters: an empty row has no stone whose lock could be checked, and a
            // locked stone is reported before a full bag. A locked stone with a full bag thus
            // gives the lock message.
            if (IsEmpty) return NoStoneMessage;
            if (IsLocked(StoneId)) return IsSealed ? Confirm.SealedStoneLock : Confirm.MagicStoneLock;
            if (HasRoom) return null;
            return IsSealed ? Confirm.NotEnoughSealedStoneInventory : Confirm.NotEnoughMagicStoneInventory;
        }
    }

    /// Takes off the stone.
    protected override void ButtonClick()
    {
        // Evaluated once, so that the sound and the dialog follow the same answer.
        var disabledReason = DisabledReason;
        PlayClickSound(disabledReason is null);
        if (disabledReason is { } reason) Api.Popup.ShowDialog(reason);
        else if (FocusedGuardian.Find() is { } guardian)
        {
            // The stone is put into focus before the request is raised. If no guardian is found,
            // neither happens.
            UI.G.FocusEquipId = StoneId;
            Api.Events.AddEvent(E.RequestChangeEquipment.GetFromPool(Type, guardian.Type, StoneId, E.RequestChangeEquipment.Type.UnEquip));
        }
    }

    /// <summary>
    /// Without storage data the answer is false, so the stone stays on and the player sees the
    /// message for a full bag.
    /// </summary>
    bool HasRoom => Api.Query.Storage.GetGameData() is { } storage && (IsSealed
        ? storage.CanChangeSealedInventory(ChangeSealedInventoryKind.UnEquipItem)
        : storage.CanChangeInventory(ChangeInventoryKind.UnEquipItem));

    void UpgradeMagicStone()
    {
        // A sealed stone goes straight to its upgrade event, whereas a magic stone first opens a
        // window, which needs the upgrade type in UI.G.
        if (!PlayClickSound(!IsEmpty)) Api.Popup.ShowDialog(NoStoneMessage);
        else if (IsSealed) Api.Events.AddEvent(E.SelectMagicStoneUpgrade.GetFromPool(UI.MagicStoneUpgradeType.SealedUpgrade));
        else
        {
            UI.G.FocusItemUpgradeType = UI.ItemUpgradeType.MagicStone;
            Api.Popup.Open(E.WindowType.SelectUpgradeWindow);
        }
    }

    protected override void EquipLock()
    {
        // Ignores presses while the packet for this kind of stone is awaited. The lock state read
        // below would be out of date, and a second press would repeat the same request.
        if (IsEmpty || Server.IsWaiting(IsSealed ? P.Packet.UpdateEquipSealed : P.Packet.UpdateEquip)) return;
        if (FocusedGuardian.Find() is not { } guardian) return;
        var isLocked = IsLocked(StoneId);
        // The request is the opposite of the present state: a locked sealed stone gives
        // SealedUnlock, an unlocked magic stone gives EquipLock.
        var kind = (IsSealed, isLocked) switch
        {
            (true, true) => Request.RequestKind.SealedUnlock,
            (true, false) => Request.RequestKind.SealedLock,
            (false, true) => Request.RequestKind.EquipUnlock,
            (false, false) => Request.RequestKind.EquipLock,
        };
        Api.Events.AddEvent(Request.GetFromPool(kind, guardian.Type, 0));
    }
}
