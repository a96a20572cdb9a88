namespace ForemostUI;

/// The five places of a party.
public sealed class ExplorationPanel : ListPanel
{
    protected override Element Layout() => List([ .. Each(C.Adventure.MaxValidServant, static place => new ExplorationItem(place)) ]);
}
