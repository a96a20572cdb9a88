using T.Lang.UI;

namespace ForemostUI;

/// The hero's three best friends: they learn from every rebirth.
public sealed class GuardianCrewPanel : ListPanel
{
    protected override Element Layout() => Column([
        Exhibit([ Image(Art.Hero).Square(Sizes.Hero), Paragraph(Say(GuideExplain.Text71)) ]),
        .. _listItems = [ .. Each(C.Master.EndGuardianCrews, static place => new GuardianCrewItem(place)) ],
        Space(),
    ]);
}
