/*
 * Compares the stone equipped at this place with the last one drawn in each frame and redraws only
 * on a change; a click stores the place in UI.G.FocusPartyIndex before it requests the sorted
 * stone list.
 */
namespace MainUI;

/// The skill stone of a place in the party.
public sealed class PartySetEquip(int index) : Behaviour
{
    Portrait _icon;
    int _skillStoneId = -1;

    protected override Element Layout() => Slot(ButtonClick, [_icon = Portrait().Square(Sizes.Round)])
        .Named(index == 0 ? "Tuto_SkillStone_SelectBtn" : nameof(PartySetEquip));

    protected override void OnFrame()
    {
        var id = UserData.SkillStorageValue.GetEquipSkillStone(index);
        if (id == _skillStoneId) return;
        _skillStoneId = id;
        Utl.Resource.Icon.Equip.SetIcon(Gd.Storage.InventoryType.SkillStone, id, _icon, null, null, null);
        // Must follow SetIcon, so that the plus replaces what it drew.
        if (!Dq.Ask.Equip.IsValidEquipId(id))
        {
            _icon.Enabled = true;
            _icon.Picture = Art.Plus;
        }
    }

    void ButtonClick()
    {
        UI.G.FocusPartyIndex = index;
        Api.Events.AddEvent(E.RequestSKillInventorySort.GetFromPool(T.SkillStorage.InventorySortType.SkillType, true, true));
        Api.Popup.Click();
    }
}
