using T.Guardian;
using Order = S.GameSystem.Guardian;

namespace ForemostUI;

/// Puts guardians who can join the crew first. Within each group, they are in the order that the player has chosen.
public sealed class GuardianComparer : IComparer<Gd.Guardian.Guardian>
{
    public GuardianSortType sType;
    public bool asc = true;

    public void SetConfig(bool asc, GuardianSortType sType) => (this.asc, this.sType) = (asc, sType);

    public int Compare(Gd.Guardian.Guardian? x, Gd.Guardian.Guardian? y)
    {
        var group = Group(x!).CompareTo(Group(y!));
        return group != 0 ? group : Order.Compare(x!, y!, (asc, sType), static (x, y, asc) =>
            asc ? x.Type.CompareTo(y.Type) : y.Type.CompareTo(x.Type));
    }

    static (bool IsNone, bool IsInCrew, bool IsLevelZero, bool IsMissing) Group(Gd.Guardian.Guardian guardian) =>
        (guardian.Type == GuardianType.선택안함, guardian.IsGuardianCrew, guardian.Level < 1, !guardian.IsOpen);
}
