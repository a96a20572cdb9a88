using T.Guardian;

namespace ForemostUI;

/// Sorts servants by number, or by level or grade with the highest first. Equal ones are sorted by number.
public sealed class ServantComparer : IComparer<int>
{
    /// False reverses the order, except that of equal servants.
    bool _ascending;

    ServantSortType _type;

    public void SetConfig(bool asc, ServantSortType type)
    {
        _ascending = asc;
        _type = type;
    }

    public int Compare(int x, int y)
    {
        var ud = UserData.GuardiansValue;
        var order = _type switch
        {
            ServantSortType.ServantLevel => ud.GetServantLevel(y).CompareTo(ud.GetServantLevel(x)),
            ServantSortType.ServantGrade => ud.GetServantGrade(y).CompareTo(ud.GetServantGrade(x)),
            _ => x.CompareTo(y),
        };
        if (order == 0) return x.CompareTo(y);
        return _ascending ? order : -order;
    }
}
