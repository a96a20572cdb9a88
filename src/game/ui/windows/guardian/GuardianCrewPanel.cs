using T.Lang.UI;

namespace ForemostUI;

/// Lists the three guardians of the hero's crew, who gain experience from each rebirth.
public sealed class GuardianCrewPanel : ListPanel
{
    protected override Element Layout() => Column([
        Heading(Say(Guide.가디언_크루)).Centred(),
        .. _listItems = [.. Each(C.Master.EndGuardianCrews, static place => new GuardianCrewItem(place))],
        Paragraph(Say(GuideExplain.Text71)).Centred(),
        Space(),
    ]);
}
