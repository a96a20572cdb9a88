/*
 * Shows the servant that the panel's array holds at this place, so sorting moves servants between
 * rows and not the rows themselves. The button sends the servant for the place in
 * ExplorationIndex, then returns to the party panel.
 */
using T.Lang.UI;

namespace ForemostUI;

/// A servant who can be added to the party.
public sealed class SelectServantItem(SelectServantPanel panel, int place) : ExplorerItem
{
    protected override int Servant => panel[place];

    public override bool IsListed => panel.CanChoose(Servant);

    protected override Element Buttons() => _button = Button(Say(Common.Choose), ButtonClick).Wide(Sizes.Trade).Tall(Sizes.Portrait);

    protected override void ButtonClick()
    {
        PlayClickSound(true);
        Api.Events.AddEvent(E.RequestServantSelect.GetFromPool(Servant, ExplorationWindow.ExplorationIndex));
        Api.Events.AddEvent(E.SelectMenu.GetFromPool(0));
    }
}
