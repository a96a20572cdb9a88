/*
 * Shows one crew place in two layers: the card of its guardian, or a placeholder picture and name.
 * SetMenu switches between them and sets the button to match. The button asks for the guardian's
 * removal, or stores the place and switches to the panel for choosing one. A click on the row
 * opens the guardian's information.
 */
using MainUI;
using T.Guardian;
using T.Lang.UI;
using T.SubId;

namespace ForemostUI;

/// A row for one place of the crew, empty or with a guardian.
public sealed class GuardianCrewItem(int place) : MenuWindowItem
{
    /// "Remove" is less conspicuous than "Choose", because it is rarely needed.
    static readonly ButtonLook s_buttonLook = Looks.Main with { Selected = Looks.Soft.Normal };

    readonly GuardianCard _card = new();
    Element _backGround;

    static GuardianType GetGuardianAt(int place) => Api.Query.Master.GuardianCrews(place);

    /// <summary>
    /// Looked up on each read, so clicks act on the guardian who holds the place now, not on the
    /// one drawn last. It is null for an empty place.
    /// </summary>
    Gd.Guardian.Guardian? Guardian =>
        GetGuardianAt(place) is not GuardianType.선택안함 and var guardian ? Api.Query.Guardian.GetGameData(guardian) : null;

    protected override bool CanClickRow => Guardian is not null;

    protected override Element Picture() =>
        Layers([_card.Picture.KeepsRoom(), _backGround = Image(Art.Guardians).Square(Sizes.Portrait)]);
    protected override Element Lines() =>
        Layers([_card.Lines.KeepsRoom(), _nameText = Heading(Say(LangGuardian.Name, 0)).ToLeft()]).Grow();

    protected override Element Buttons() =>
        _button = new Button(s_buttonLook, ButtonClick).Holding(_action = Small()).Wide(Sizes.Trade).Tall(Sizes.Portrait);

    protected override void OnCreate()
    {
        if (place == 0) _button.Named("Tuto_Crew_Btn");
    }

    protected override void SetMenu()
    {
        var guardian = Guardian;
        _card.Picture.Shown = _card.Lines.Shown = guardian is not null;
        _backGround.Shown = _nameText.Shown = guardian is null;
        // The card has nothing to show for an empty place, so it is only hidden then.
        if (guardian is not null) _card.Show(guardian);
        _action.Text = Say(guardian is null ? Common.Choose : Common.Remove);
        _button.IsSelected = guardian is not null;
    }

    protected override void ButtonClick()
    {
        PlayClickSound(true);
        if (Guardian is { } guardian) Api.Events.AddEvent(E.RequestGuardianCrew.GetFromPool(guardian.Type, place, false));
        else if (Api.Query.Guardian.SelectCrewCount < 1) Api.Popup.ShowDialog(E.ConfirmPopupType.CantChooseGuardian);
        else
        {
            // Stored before the event, because the event carries only the panel's index and not
            // the place.
            MyInfoWindow.CrewIndex = place;
            Api.Events.AddEvent(E.SelectMenu.GetFromPool(1));
        }
    }

    protected override void MenuClick()
    {
        if (Guardian is not { } guardian) return;
        PlayClickSound(true);
        UI.G.FocusUnitId = guardian.UnitId();
        Api.Popup.Open(E.WindowType.GuardianInfoWindow, hideOthers: true);
    }
}
