/*
 * Shows one row of the crew list and looks its guardian up through find each time, so the row
 * keeps its place while sorting gives it another guardian. A tap requests the crew place in
 * MyInfoWindow.CrewIndex and then selects menu 0.
 */
using MainUI;
using T.Lang.UI;

namespace ForemostUI;

/// A guardian who can join the crew.
public sealed class SelectCrewItem(Func<Gd.Guardian.Guardian?> find) : MenuWindowItem
{
    readonly GuardianCard _card = new();

    /// <summary>
    /// A null from find does not match the pattern, so rows beyond the end of the data are not
    /// listed.
    /// </summary>
    public override bool IsListed => find() is { IsOpen: true, Level: > 0, IsGuardianCrew: false };

    protected override Element Picture() => _card.Picture;
    protected override Element Lines() => _card.Lines.Grow();

    protected override void OnCreate()
    {
        _action.Text = Say(Common.Choose);
        _price.Shown = false;
        _button.Wide(Sizes.Trade).Named("Tuto_Crew_Select");
    }

    protected override void SetMenu()
    {
        if (find() is { } guardian) _card.Show(guardian);
    }

    protected override void ButtonClick()
    {
        if (!PlayClickSound(Api.Query.Guardian.CanGuardianCrew()) || find() is not { } guardian) return;
        Api.Events.AddEvent(E.RequestGuardianCrew.GetFromPool(guardian.Type, MyInfoWindow.CrewIndex, true));
        Api.Events.AddEvent(E.SelectMenu.GetFromPool(0));
    }
}
