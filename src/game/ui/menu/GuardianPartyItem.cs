/*
 * Shows the party member at UI.G.FocusPartyIndex and lets the player remove it. The guardian's
 * card and the note for a free place lie in the same layers, and SetMenu shows one or the other.
 * The member is read anew at each use, so a press concerns the place selected at that moment.
 */
using T.Lang.UI;
using T.SubId;

namespace MainUI;

/// The guardian at the selected place of the party, or a note that the place is free.
public sealed class GuardianPartyItem : MenuWindowItem
{
    readonly GuardianCard _card = new();
    Element _free;

    static T.Guardian.GuardianType Member => UserData.SkillStorageValue.GetPartyMember(UI.G.FocusPartyIndex);

    protected override Element Picture() => Layers([_card.Picture.KeepsRoom(), _free = Image(Art.Guardians).Square(Sizes.Portrait)]);
    protected override Element Lines() => Layers([_card.Lines, _nameText = Heading(Say(LangGuardian.Name, 0)).ToLeft()]).Grow();

    protected override Element Buttons() =>
        _button = SoftButton(ButtonClick, [Small(Say(Common.Remove))]).Wide(Sizes.Buy).Tall(Sizes.Portrait);

    protected override void SetEventRegiste(T.GameObjectEvents events) => events.Registe((E.SortedGuardians _) => MarkStale());

    protected override void SetMenu()
    {
        // Member 0 means a free place. A guardian without game data is treated the same way.
        var data = Member == 0 ? null : Api.Query.Guardian.GetGameData(Member);
        _card.Picture.Shown = _card.Lines.Shown = data is not null;
        _free.Shown = _nameText.Shown = data is null;
        if (data is not null) _card.Show(data);
        SetButtonState(data is not null);
    }

    protected override void ButtonClick()
    {
        // Drops the press while an earlier change of the party is unanswered. The type 선택안함 as the
        // new member empties the place.
        if (PlayClickSound(_interactable) && !Server.IsWaiting(P.Packet.ChangePartyMember))
            Api.Events.AddEvent(E.RequestPartyMember.GetFromPool(T.Guardian.GuardianType.선택안함, UI.G.FocusPartyIndex, true));
    }
}
