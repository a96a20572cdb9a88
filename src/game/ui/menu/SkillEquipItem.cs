using T.Lang.UI;
using Change = E.RequestChangeSkillStone;
using Inventory = Gd.Storage.InventoryType;
using Update = E.RequestUpdateEquipSkill;

namespace MainUI;

/// The skill stone in the place of the party that the player has pointed at: it can be taken off, locked and made stronger.
public sealed class SkillEquipItem : MenuWindowItem
{
    Image _lock;
    Button _upgrade;
    int _skillId = -1;

    /// A change is on its way.
    bool _lockClick;

    static int Place => UI.G.FocusPartyIndex;
    bool HasStone => Dq.Ask.Equip.IsValidEquipId(_skillId);

    protected override Element[] Marks() => [ Slot(EquipLock, [ _lock = Image().Square(Sizes.Sign) ]).At(Spot.TopLeft, -4, -4) ];

    protected override Element Buy() => Row(Sizes.Near, [
        _upgrade = RoundButton(Art.Plus, UpgradeMagicStone).Named("Tuto_SkillStone_UpgradeBtn"),
        _button = Button(ButtonClick, [ _action = Small(Say(Common.TakeOff)) ]).Wide(Sizes.Amount).Tall(Sizes.Portrait).Named("Tuto_SkillStone_UnEquipBtn"),
    ]);

    protected override void SetEventRegiste(T.GameObjectEvents events) => events.Registe((E.UpdateSkillInventory _) => Mark()).Registe((E.ChangeLanguage _) => { _skillId = -1; Mark(); }).Registe((E.EndSendPacket _) => _lockClick = false);

    protected override void SetMenu()
    {
        var id = UserData.SkillStorageValue.GetEquipSkillStone(Place);
        UI.G.PartySkillId = id;
        if (Changed(ref _skillId, id))
        {
            Utl.Resource.Icon.Equip.SetIcon(Inventory.SkillStone, id, _image, null, null, null);
            Utl.Resource.Icon.Equip.SetText(Inventory.SkillStone, id, null, _nameText, _infoText, null, null, null, false);
            if (!HasStone) (_image.Picture, _image.Enabled, _nameText.Text) = (null, true, Say(T.SubId.LangGuardian.Name, 0));
            _lock.Shown = HasStone;
            (_lock.Picture, _lock.Alpha) = Api.Id.SkillIdToIsLock(id) ? (Art.Lock, 1) : (Art.Unlock, .5f);
        }
        SetButtonState(HasStone);
        _upgrade.Dimmed = !HasStone;
    }

    /// Who cannot do it is told why.
    protected override void ButtonClick()
    {
        var storage = Api.Query.SkillStorage.GetGameData();
        var isFull = storage is null || !storage.CanChangeInventory(T.SkillStorage.ChangeInventoryKind.UnEquipItem);
        var trouble = !HasStone ? E.ConfirmPopupType.NoEquipSkillStone : Api.Id.SkillIdToIsLock(_skillId) ? E.ConfirmPopupType.SkillStoneLock : isFull ? E.ConfirmPopupType.NotEnoughSkillStoneInventory : E.ConfirmPopupType.None;
        if (!Clicked(trouble == E.ConfirmPopupType.None))
        {
            Api.Popup.Tell(trouble);
            return;
        }
        (UI.G.FocusInventory, UI.G.PartySkillId) = (Inventory.SkillStone, _skillId);
        Api.Events.AddEvent(Change.GetFromPool(Place, _skillId, Change.Type.UnEquip));
    }

    protected override void MenuClick()
    {
        if (!HasStone) return;
        (UI.G.FocusUpgradeType, UI.G.FocusEquipId) = (UI.UpgradeType.SkillStone, _skillId);
        Clicked(true);
        Api.Popup.Open(E.WindowType.RelicUpgradeWindow, alone: true);
    }

    void UpgradeMagicStone()
    {
        if (Clicked(HasStone)) Api.Events.AddEvent(E.SelectSkillStoneUpgrade.GetFromPool(Place));
        else Api.Popup.Tell(E.ConfirmPopupType.NoEquipSkillStone);
    }

    void EquipLock()
    {
        if (!HasStone || _lockClick) return;
        _lockClick = true;
        Api.Events.AddEvent(Update.GetFromPool(Place, Api.Id.SkillIdToIsLock(_skillId) ? Update.Type.Unlock : Update.Type.Lock));
    }
}
