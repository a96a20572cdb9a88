namespace ForemostUI;

/// What hangs in a guardian's wardrobe, and how much magic it lends.
public sealed class CostumePanel(Func<Gd.Guardian.Guardian?> who) : ListPanel
{
    protected override Element Layout() =>
        List([ new GuardianCostumeItem(who), .. Each(C.CostumeState.MaxCostumeIndex, place => new CostumeListItem(who, place + 1)) ]);
}
