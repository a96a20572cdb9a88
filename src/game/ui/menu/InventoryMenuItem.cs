/*
 * Shows one stone of the given type and handles equipping, selling and locking it. The stone is
 * looked up by its place at each read, so after sorting the same row stands for another one. Magic
 * and sealed stones go to the focused guardian, skill stones to the focused place of the party.
 * Equipping either queues a request or returns the dialog with the reason, while selling only
 * opens a question. UI.G carries the chosen stone to these dialogs, so it is set before they open.
 */
using T.Lang.UI;
using T.Master;
using Confirm = E.ConfirmPopupType;
using Inventory = Gd.Storage.InventoryType;

namespace ForemostUI;

/// The stone at this place of the inventory's current order. It can be equipped or sold.
public sealed class InventoryMenuItem(Inventory type, int place) : StoneMenuItem(type)
{
    Button _equipBtn;

    public override bool IsListed => !IsEmpty;

    protected override bool HasLock => true;
    protected override bool Compares => Type == Inventory.MagicStone;

    protected override string LockName => Type switch
    {
        Inventory.MagicStone => "Tuto_MagicStone_Lock",
        Inventory.SealedStone => "Tuto_Seal_Lock",
        _ => "Tuto_SkillStone_Lock",
    };

    /// <summary>
    /// The id is 0 while the game data is not loaded.
    /// </summary>
    protected override int StoneId => Type switch
    {
        Inventory.MagicStone => Api.Query.Storage.GetGameData()?.GetInventoryByDisplayIndex(place) ?? 0,
        Inventory.SealedStone => Api.Query.Storage.GetGameData()?.GetSealedInventoryByDisplayIndex(place) ?? 0,
        _ => Api.Query.SkillStorage.GetGameData()?.GetInventoryByDisplayIndex(place) ?? 0,
    };

    /// <summary>
    /// Turns the place in the shown order into the stone's index in the storage, which the lock
    /// request needs. Unlike StoneId it has no fallback, so the game data must be loaded.
    /// </summary>
    int Index => Type switch
    {
        Inventory.MagicStone => Api.Query.Storage.GetGameData()!.GetIndexByDisplayIndex(place),
        Inventory.SealedStone => Api.Query.Storage.GetGameData()!.GetSealedIndexByDisplayIndex(place),
        _ => Api.Query.SkillStorage.GetGameData()!.GetIndexByDisplayIndex(place),
    };

    protected override Element Buttons() => Row(Sizes.SmallGap, [
        _equipBtn = Button(Say(Common.Equip), EquipBtnClick).Wide(Sizes.Detail).Tall(Sizes.Portrait),
        _button = SoftButton(ButtonClick, [
            Label(Say(Common.Sell)).As(Styles.Caption),
            _price = Price(_currency = Image(), _priceText = Small().As(Styles.Badge)),
        ]).Wide(Sizes.Trade).Tall(Sizes.Portrait),
    ]);

    protected override void OnCreate()
    {
        _currency.Picture = Type == Inventory.MagicStone ? Art.Coin : Art.Shard;
        if (place != 0) return;
        _equipBtn.Named(Type switch
        {
            Inventory.MagicStone => "Tuto_MagicStone_Equip",
            Inventory.SealedStone => "Tuto_Seal_Equip",
            _ => "Tuto_SkillStone_EquipBtn",
        });
        // The sell button of a sealed stone gets no name, unlike its equip button.
        if (Type != Inventory.SealedStone) _button.Named(Type == Inventory.MagicStone ? "Tuto_MagicStone_Sell" : "Tuto_SkillStone_SellBtn");
    }

    /// Updates the price in any case, because a blessing can change it.
    protected override void SetMenu()
    {
        base.SetMenu();
        // The blessing's bonus is a percentage in whole numbers, and fractions are dropped: a
        // price of 55 with a bonus of 5 gives 55 + 275 / 100 = 57.
        _priceText.Text = Text.Number(Type switch
        {
            Inventory.MagicStone => WithBlessing(DataBase.Equipment.EquipmentData(StoneId).Price),
            Inventory.SealedStone => GetPriceForLevel(C.Storage.SealedStoneSellPrice),
            _ => GetPriceForLevel(C.SkillStorage.SkillStoneSellPrice),
        });
    }

    /// <summary>
    /// The level is the index into the prices, and entry 0 is not used. An array of five prices
    /// covers levels 1 to 4; level 0 or 5 gives 0 instead of an exception.
    /// </summary>
    long GetPriceForLevel(int[] prices) =>
        Api.Id.SealedIdToLevel(StoneId) is > 0 and var level && level < prices.Length ? prices[level] : 0;

    /// Adds the bonus of a blessing, which is 0 until the player has it.
    static long WithBlessing(long price) =>
        price + (int)Dq.Ask.Blessing.GetValue(UserData.MasterValue, BlessingKind.SellStoneGoldUp) * price / 100;

    Confirm LockMessage => Type switch
    {
        Inventory.MagicStone => Confirm.MagicStoneLock,
        Inventory.SealedStone => Confirm.SealedStoneLock,
        _ => Confirm.SkillStoneLock,
    };

    Confirm SellQuestion => Type switch
    {
        Inventory.MagicStone => Confirm.EquipSell,
        Inventory.SealedStone => Confirm.SealedEquipSell,
        _ => Confirm.SkillEquipSell,
    };

    /// Asks whether to sell the stone, or shows that it is locked.
    protected override void ButtonClick()
    {
        PlayClickSound(true);
        // Set before the dialog opens, because ShowDialog is given only the kind of question and
        // not the stone.
        UI.G.FocusEquipId = StoneId;
        Api.Popup.ShowDialog(IsLocked(StoneId) ? LockMessage : SellQuestion);
    }

    void EquipBtnClick()
    {
        // Runs before the sound, because the sound depends on whether there is a reason for
        // refusal.
        var error = Equip();
        PlayClickSound(error is null);
        if (error is { } reason) Api.Popup.ShowDialog(reason);
    }

    /// Equips the stone. If that is not possible, returns the dialog that explains the reason, otherwise null.
    Confirm? Equip()
    {
        // A skill stone belongs to a place in the party, so it needs no focused guardian.
        if (Type == Inventory.SkillStone) return EquipInParty();
        return FocusedGuardian.Find() is { } guardian ? Equip(guardian) : null;
    }

    Confirm? EquipInParty()
    {
        UI.G.FocusEquipId = StoneId;
        var worn = UserData.SkillStorageValue.GetEquipSkillStone(UI.G.FocusPartyIndex);
        // Equipping replaces the worn stone, so a lock on either one stops it. A place without a
        // valid stone skips the second test, and a locked new stone is refused in any case.
        if (IsLocked(StoneId) || Dq.Ask.Equip.IsValidEquipId(worn) && IsLocked(worn)) return Confirm.SkillStoneLock;
        Api.Events.AddEvent(E.RequestChangeSkillStone.GetFromPool(UI.G.FocusPartyIndex, StoneId, E.RequestChangeSkillStone.Type.Equip));
        return null;
    }

    Confirm? Equip(Gd.Guardian.Guardian guardian)
    {
        // Level 0 means that the guardian is not hired yet.
        if (guardian.Level < 1) return Confirm.NotHireGuardian;
        // Set before the checks, so both values stay changed even if the stone is then refused.
        UI.G.FocusInventory = Type;
        UI.G.FocusEquipId = StoneId;
        var worn = Type == Inventory.SealedStone ? guardian.SealedStoneId : guardian.MagicStoneId;
        if (IsLocked(StoneId) || Dq.Ask.Equip.IsValidEquipId(worn) && IsLocked(worn)) return LockMessage;
        // Only sealed stones have this extra rule about which guardian can wear them. It comes
        // after the locks, so a locked stone shows the lock message first.
        if (Type == Inventory.SealedStone
            && !Dq.Ask.Guardian.CanEquipSealedStone(DataBase.Instance!.GuardiansValue, guardian.Type, StoneId))
            return Confirm.CantEquipSealedStone;
        Api.Events.AddEvent(E.RequestChangeEquipment.GetFromPool(Type, guardian.Type, StoneId, E.RequestChangeEquipment.Type.Equip));
        return null;
    }

    /// Skill stones open a window that shows their next level.
    protected override bool CanClickRow => Type == Inventory.SkillStone;

    protected override void MenuClick()
    {
        PlayClickSound(true);
        UI.G.FocusUpgradeType = UI.UpgradeType.SkillStone;
        UI.G.FocusEquipId = StoneId;
        Api.Popup.Open(E.WindowType.RelicUpgradeWindow, hideOthers: true);
    }

    protected override void EquipLock()
    {
        PlayClickSound(true);
        // Sends the opposite of the current lock state, so the same button locks and unlocks.
        Api.Events.AddEvent(E.RequestStoneLock.GetFromPool(Type, Index, StoneId, !IsLocked(StoneId)));
    }
}
