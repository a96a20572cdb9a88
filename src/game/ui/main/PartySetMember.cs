/*
 * Shows one place of the party in two rhythms: the cooldown gauge and the highlight change in
 * every frame, while the portrait and the stone are redrawn only when _stale is set. Server
 * responses, cash events and SetInteractable set it, and OnFrame clears it. A click stores the
 * place before it requests the guardian list.
 */
using T.Guardian;

namespace MainUI;

/// A guardian in the party, and the time until the skill stone of this place is used.
public sealed class PartySetMember(int index) : Behaviour
{
    /// <summary>
    /// The portrait is highlighted strictly between this and 1: at .9 it is, at 1 no longer.
    /// </summary>
    const float AlmostReady = .8f;

    Portrait _icon;
    Button _slot;
    Image _stone;
    Gauge _coolTimeBar;
    /// <summary>
    /// Starts as true, so the first frame draws everything.
    /// </summary>
    bool _stale = true;

    static GuardianType Member(int place) => UserData.SkillStorageValue.GetPartyMember(place);

    protected override Element Layout() => _slot = Slot(ButtonClick, [
        _icon = Portrait().Square(Sizes.Round),
        _stone = Image().Untouchable().Square(Sizes.Small).At(Spot.TopRight, Sizes.TinyGap, -Sizes.TinyGap),
        _coolTimeBar = Gauge(Bars.Cycle).Untouchable().Wide(Sizes.Round).At(Spot.Bottom, 0, Sizes.TinyGap),
    ]).Named(index == 0 ? "Tuto_Companion_SelectBtn" : nameof(PartySetMember));

    protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0)
        .Registe((E.UpdateCash _) => _stale = true)
        .Registe((E.EndSendPacket _) => _stale = true)
        .EndRegiste();

    /// While the party is not being edited, touches pass through to the battle.
    public void SetInteractable(bool enable)
    {
        // An empty place shows a plus only while it takes touches, so the picture must be redrawn
        // too.
        _slot.TakesTouches = _icon.TakesTouches = enable;
        _stale = true;
    }

    protected override void OnFrame()
    {
        var isFree = Member(index) == 0;
        // A free place counts as full, which also keeps it from being highlighted.
        var value = isFree ? 1 : Api.Query.SkillStorage.GetSkillCoolTimeValue(index);
        _coolTimeBar.Value = value;
        _icon.IsSelected = value is > AlmostReady and < 1;
        if (!_stale) return;
        _stale = false;
        if (Api.Query.Guardian.GetGameData(Member(index)) is { Type: not 0 } data)
            _icon.Picture = R.UI.Sprite(Utl.Resource.Icon.Guardian.GetId(data));
        else _icon.Picture = _slot.TakesTouches ? Art.Plus : null;
        _coolTimeBar.Shown = !isFree;
        var stone = UserData.SkillStorageValue.GetEquipSkillStone(index);
        Utl.Resource.Icon.Equip.SetIcon(Gd.Storage.InventoryType.SkillStone, stone, _stone, null, null, null);
    }

    void ButtonClick()
    {
        UI.G.FocusPartyIndex = index;
        Api.Events.AddEvent(E.SortGuardiansRequest.GetFromPool(GuardianSortType.Standard, true, SortTargetType.PartySelect, true));
        Api.Popup.Click();
    }
}
