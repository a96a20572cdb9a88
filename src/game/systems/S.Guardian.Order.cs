/*
 * Keeps three lists sorted for the windows: all guardians, the candidates for the party, and the
 * servants. A request or a relevant cash update leads to a sort method, which stores the order if
 * asked, sorts its list in place and sends an event with that same list. The comparers first split
 * entries into fixed groups, such as open before locked, and apply the chosen order within a
 * group. Guardian comparers index GameDatas by type, so it must be filled before they run; Sort
 * and UpdateOrder return while it is empty.
 */
using T.Guardian;

namespace S.GameSystem;

// The order in which windows list the guardians and the servants.
public sealed partial class Guardian
{
    /// <summary>
    /// Both lists also hold type 0, which is not a real guardian. The comparers put it last.
    /// </summary>
    readonly List<GuardianType> _sortList = All(), _partySortList = All();
    /// <summary>
    /// Holds the indexes from 0 to MaxServant inclusive, hence the + 1.
    /// </summary>
    readonly List<int> _servantSortList = [.. Enumerable.Range(0, C.Adventure.MaxServant + 1)];

    (bool Asc, GuardianSortType Type) _order, _partyOrder;
    (bool Asc, ServantSortType Type) _servantOrder;

    static List<GuardianType> All() => [.. Enumerable.Range(0, (int)GuardianType.End).Select(static type => (GuardianType)type)];

    /// <summary>
    /// These give out the live lists, not copies, so a caller sees each later sort and must not
    /// change them. They are null while the manager has no instance.
    /// </summary>
    public static List<GuardianType>? SortList => InstanceOrNull?._sortList;
    public static List<GuardianType>? PartySortList => InstanceOrNull?._partySortList;
    public static List<int>? ServantSortList => InstanceOrNull?._servantSortList;

    void Sort(E.SortGuardiansRequest e)
    {
        if (GameDatas.Count == 0) return;
        if (e.Target == SortTargetType.Standard) GuardianSort(e.Asc, e.SType, true);
        else
        {
            PartySort(e.Asc, e.SType, true);
            if (e.WindowOpen) Api.Events.AddEvent(E.MenuWindow.GetFromPool((int)MainUI.MenuType.SelectParty, true));
        }
    }

    /// Sorts the lists again after changes that affect their order.
    void UpdateOrder(T.Cash.Type type)
    {
        if (GameDatas.Count == 0) return;
        // Crew changes matter to the full list alone, because StandardSort uses crew positions.
        // Party changes matter to the party list alone, because CompareForParty groups by
        // membership.
        var (all, party) = type switch
        {
            T.Cash.Type.Master_GuardianCrewInfo => (true, false),
            T.Cash.Type.Guardian_RandomRankUp or T.Cash.Type.Guardian_Open => (true, true),
            T.Cash.Type.SkillStorage_ChangePartyMember => (false, true),
            _ => (false, false),
        };
        if (all) GuardianSort(default, default, false);
        if (party) PartySort(default, default, false);
        // The last argument keeps the stored sort type, so the default passed here is ignored. The
        // direction has to be handed over, because ServantSort stores it each time.
        if (type == T.Cash.Type.Guardian_ServantGet) ServantSort(_servantOrder.Asc, default, true);
    }

    /// Sorts by the last order if "change" is false.
    public void GuardianSort(bool asc, GuardianSortType sType, bool change)
    {
        // Without "change", asc and sType are ignored and the stored order stays.
        if (change) _order = (asc, sType);
        _sortList.Sort(CompareInList);
        Api.Events.AddEvent(E.SortedGuardians.GetFromPool(_sortList, SortTargetType.Standard));
    }

    public void PartySort(bool asc, GuardianSortType sType, bool change)
    {
        if (change) _partyOrder = (asc, sType);
        _partySortList.Sort(CompareForParty);
        Api.Events.AddEvent(E.SortedGuardians.GetFromPool(_partySortList, SortTargetType.PartySelect));
    }

    public void ServantSort(bool asc, ServantSortType sType, bool maintain)
    {
        _servantOrder = (asc, maintain ? _servantOrder.Type : sType);
        _servantSortList.Sort(CompareServants);
        Api.Events.AddEvent(E.SortedServants.GetFromPool(_servantSortList));
    }

    /// Each list has its own standard order.
    public static int Compare(Gd.Guardian.Guardian x, Gd.Guardian.Guardian y, (bool Asc, GuardianSortType Type) order,
        Func<Gd.Guardian.Guardian, Gd.Guardian.Guardian, bool, int> standardOrder) => order.Type switch
        {
            GuardianSortType.GuardianLevel => GuardianLevelSort(x, y, order.Asc),
            GuardianSortType.MagicStonePower => WeaponPowSort(x, y, order.Asc),
            GuardianSortType.GuardianDPS => GuardianDPSSort(x, y, order.Asc),
            _ => standardOrder(x, y, order.Asc),
        };

    int CompareInList(GuardianType a, GuardianType b)
    {
        // Type 0 compares as greater than a real guardian, so it ends up last. This also returns
        // before its entry in GameDatas is read.
        if (a == 0 || b == 0) return (a == 0).CompareTo(b == 0);
        var (x, y) = (GameDatas[(int)a], GameDatas[(int)b]);
        // Open guardians come before locked ones in both directions, because the direction is
        // applied inside Compare.
        return TrueFirst(x.IsOpen, y.IsOpen) is not 0 and var open ? open : Compare(x, y, _order, StandardSort);
    }

    int CompareForParty(GuardianType a, GuardianType b)
    {
        if (a == 0 || b == 0) return (a == 0).CompareTo(b == 0);
        var (x, y) = (GameDatas[(int)a], GameDatas[(int)b]);
        // Guardians outside the party come first, since they can still be chosen. Within each
        // half, hired ones precede those at level 0, so a level 0 candidate is listed before a
        // level 50 member.
        if (TrueFirst(!x.IsPartyMember, !y.IsPartyMember) is not 0 and var candidate) return candidate;
        if (TrueFirst(x.Level > 0, y.Level > 0) is not 0 and var hired) return hired;
        // Both guardians are in the same group by now, so testing x is enough. Members and unhired
        // guardians keep the order of their types, whatever the window asked for.
        if (x.IsPartyMember || x.Level < 1) return a.CompareTo(b);
        return TrueFirst(x.IsOpen, y.IsOpen) is not 0 and var open ? open : Compare(x, y, _partyOrder, PartyStandardSort);
    }

    int CompareServants(int a, int b)
    {
        var ud = UserData.GuardiansValue;
        if (TrueFirst(ud.GetServantOpen(a), ud.GetServantOpen(b)) is not 0 and var open) return open;
        // Both servants are locked here. They stay in index order and ignore the chosen type and
        // direction.
        if (!ud.GetServantOpen(a)) return a.CompareTo(b);
        // The values are compared b against a, so Asc lists the highest first. The default case
        // compares a against b, so there Asc lists the lowest index first.
        var order = _servantOrder.Type switch
        {
            ServantSortType.ServantLevel => ud.GetServantLevel(b).CompareTo(ud.GetServantLevel(a)),
            ServantSortType.ServantGrade => ud.GetServantGrade(b).CompareTo(ud.GetServantGrade(a)),
            ServantSortType.ServantDamage => ServantDamage(b).CompareTo(ServantDamage(a)),
            _ => a.CompareTo(b),
        };
        return _servantOrder.Asc ? order : -order;
    }

    static long ServantDamage(int servant)
    {
        var ud = UserData.GuardiansValue;
        return Dq.Ask.Servant.Damage(
            DataBase.Instance!.GuardiansValue, UserData.MasterValue, ud.GetServantLevel(servant), ud.GetServantGrade(servant));
    }

    /// Compares so that true comes before false.
    static int TrueFirst(bool x, bool y) => y.CompareTo(x);

    /// <summary>
    /// Negating the whole result reverses the tie-breaks too, not just the main value.
    /// </summary>
    static int ApplyDirection(int order, bool asc) => asc ? order : -order;

    /// <summary>
    /// Both arguments are worked out before the call, so next must be computable even when order
    /// already decides.
    /// </summary>
    static int FirstNonZero(int order, int next) => order != 0 ? order : next;

    /// Hired guardians come first, beginning with the crew in the order of its positions.
    public static int StandardSort(Gd.Guardian.Guardian x, Gd.Guardian.Guardian y, bool asc)
    {
        var order = FirstNonZero(TrueFirst(x.Level > 0, y.Level > 0), TrueFirst(x.IsGuardianCrew, y.IsGuardianCrew));
        // An order of 0 means that both are crew members or neither is, so testing x is enough
        // before both positions are looked up.
        if (order == 0 && x.IsGuardianCrew)
            order = Api.Query.Master.GuardianCrewIndex(x.Type).CompareTo(Api.Query.Master.GuardianCrewIndex(y.Type));
        return ApplyDirection(FirstNonZero(order, x.Type.CompareTo(y.Type)), asc);
    }

    /// <summary>
    /// In CompareForParty both guardians are already hired when this runs, so the type decides
    /// there.
    /// </summary>
    public static int PartyStandardSort(Gd.Guardian.Guardian x, Gd.Guardian.Guardian y, bool asc) =>
        ApplyDirection(FirstNonZero(TrueFirst(x.Level > 0, y.Level > 0), x.Type.CompareTo(y.Type)), asc);
    /// <summary>
    /// With asc, the higher level comes first: for levels 30 and 10, 10.CompareTo(30) is negative,
    /// which puts 30 in front. Equal levels fall back to the type, which gives the sort a definite
    /// result. GuardianDPSSort works the same way.
    /// </summary>
    public static int GuardianLevelSort(Gd.Guardian.Guardian x, Gd.Guardian.Guardian y, bool asc) =>
        ApplyDirection(FirstNonZero(y.Level.CompareTo(x.Level), x.Type.CompareTo(y.Type)), asc);
    public static int GuardianDPSSort(Gd.Guardian.Guardian x, Gd.Guardian.Guardian y, bool asc) =>
        ApplyDirection(FirstNonZero(y.DPS.CompareTo(x.DPS), x.Type.CompareTo(y.Type)), asc);

    public static int WeaponPowSort(Gd.Guardian.Guardian x, Gd.Guardian.Guardian y, bool asc)
    {
        // Compares the equipped stones by power and then by rank, both highest first with asc. The
        // type settles what is still equal.
        var order = FirstNonZero(Power(y).CompareTo(Power(x)), StoneRank(y).CompareTo(StoneRank(x)));
        return ApplyDirection(FirstNonZero(order, x.Type.CompareTo(y.Type)), asc);
    }

    static long Power(Gd.Guardian.Guardian guardian) => DataBase.Equipment.EquipmentData(guardian.MagicStoneId).Value;
    /// <summary>
    /// Integer division drops the remainder, so ids within the same multiple of DivideRank have
    /// equal rank.
    /// </summary>
    static int StoneRank(Gd.Guardian.Guardian guardian) => guardian.MagicStoneId / C.Equipment.DivideRank;
}
