namespace ForemostUI;

/// Lists the five places of an exploration party.
public sealed class ExplorationPanel : ListPanel
{
    protected override Element Layout() => List([.. Each(C.Adventure.MaxValidServant, static place => new ExplorationItem(place))]);
}
