namespace ForemostUI;

/// Lists the costumes of a guardian, and the magic power that they add.
public sealed class CostumePanel(Func<Gd.Guardian.Guardian?> who) : ListPanel
{
    protected override Element Layout() =>
        List([ new GuardianCostumeItem(who), .. Each(C.CostumeState.MaxCostumeIndex, place => new CostumeListItem(who, place + 1)) ]);
}
