/*
 * Shows the guardian at a fixed place of the sorted party list and requests that it join the
 * party. Find looks the guardian up on each call, so listing, display and click follow the current
 * order. A SortedGuardians event marks the row stale, because its place may then hold another
 * guardian.
 */
using T.Lang.UI;

namespace MainUI;

/// A guardian who could join the party.
public sealed class SelectPartyItem(int place) : MenuWindowItem
{
    readonly GuardianCard _card = new();

    public override bool IsListed => Find() is { Level: > 0, IsPartyMember: false };

    protected override Element Picture() => _card.Picture;
    protected override Element Lines() => _card.Lines.Grow();

    protected override void OnCreate()
    {
        _action.Text = Say(Common.Choose);
        _price.Shown = false;
        SetButtonState(true);
        _button.Named("Tuto_Companion_PlusBtn");
    }

    protected override void SetEventRegiste(T.GameObjectEvents events) => events.Registe((E.SortedGuardians _) => MarkStale());

    /// <summary>
    /// Null while there is no sorted list; the row is then not listed, and a click does nothing.
    /// </summary>
    Gd.Guardian.Guardian? Find() => S.GameSystem.Guardian.PartySortList is { } order ? Api.Query.Guardian.GetGameData(order[place]) : null;

    protected override void SetMenu()
    {
        if (Find() is { } data) _card.Show(data);
    }

    protected override void ButtonClick()
    {
        if (Find() is { } data && PlayClickSound(!data.IsPartyMember))
            Api.Events.AddEvent(E.RequestPartyMember.GetFromPool(data.Type, UI.G.FocusPartyIndex, true));
    }
}
