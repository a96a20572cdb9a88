namespace ForemostUI;

/// Lists the costumes of a guardian, and the magic power that they add.
public sealed class CostumePanel(Func<Gd.Guardian.Guardian?> find) : ListPanel
{
    protected override Element Layout() =>
        List([new GuardianCostumeItem(find), .. Each(C.CostumeState.MaxCostumeIndex, place => new CostumeListItem(find, place + 1))]);
}
