/*
 * Holds the map table: enemies, stages with their regions, and raid bosses. Enemies and raid
 * bosses have an id packed from type and index. Enemies.Search unpacks it to create champions and
 * reapers, and finds other enemies by binary search. Stages and regions are found by position, so
 * their order is part of the data.
 */
using T.Guardian;
using T.Map.Enemy;
using Element = T.Unit.Element;

namespace T.Db.Map;

public sealed class Map() : Row(Kind.Db_Map)
{
    public Enemies Enemies;
    public Stages Stages;
    public Raid Raid;
    [ReplaceWhole] public int[][] MimicAppearprobabilityList;
}

public sealed class Enemies() : Row(Kind.DbPiece_Map)
{
    readonly EnemyComparer comparer = new();
    bool _isSorted;

    public List<Enemy> EnemyList;

    /// Returns null for an unknown id. Champions and reapers have no row, and are created from their id.
    public Enemy? Search(int id)
    {
        // The first remainder drops the leading 3. Id 30_200_005 leaves 200_005, which gives type
        // 2, and id % 100_000 gives index 5.
        var type = (EnemyType)(id % 10_000_000 / 100_000);
        // Each call creates a new object without guardians or elements, so two results for the
        // same id are not the same reference.
        if (type is EnemyType.SeasonChampion or EnemyType.Death or EnemyType.Senagel or EnemyType.ServantChampion)
            return new() { eType = type, Index = id % 100_000 };
        // The binary search needs ascending ids, so the first search that gets here sorts the list
        // in place. Rows added later would not be sorted in, because the flag stays set.
        if (!_isSorted) EnemyList.Sort(comparer);
        _isSorted = true;
        for (int low = 0, high = EnemyList.Count - 1; low <= high;)
        {
            var middle = low + (high - low) / 2;
            var found = EnemyList[middle].GetId();
            if (found == id) return EnemyList[middle];
            if (id < found) high = middle - 1;
            else low = middle + 1;
        }
        return null;
    }
}

public sealed class EnemyComparer : IComparer<Enemy>
{
    public int Compare(Enemy? x, Enemy? y) => x!.GetId().CompareTo(y!.GetId());
}

public sealed class Enemy() : Row(Kind.DbPiece_Map)
{
    int _id = -1;

    public int Index;
    public EnemyType eType;

    /// The guardians in whose stages the enemy appears.
    public List<GuardianType>? AttachGuardian;
    public List<Element>? Element;

    /// <summary>
    /// The id is computed once and kept, so set eType and Index before the first call. Index must
    /// stay below 100_000, or it would spill into the digits of the type.
    /// </summary>
    public int GetId() => _id == -1 ? _id = 30_000_000 + (int)eType * 100_000 + Index : _id;
    public bool IsExistAttachGuardian(GuardianType type) => AttachGuardian?.Contains(type) ?? false;
}

public sealed class Stages() : Row(Kind.DbPiece_Map)
{
    public List<Stage> StageList;
}

public sealed class Stage() : Row(Kind.DbPiece_Map)
{
    public List<Region> RegionList;
    public int MinDropGold, MaxDropGold, MinBossDropGold, MaxBossDropGold;

    public Region Get(int regionIndex) => RegionList[regionIndex];
}

public sealed class Region() : Row(Kind.DbPiece_Map)
{
    public long MaxEnemyHp;
}

public sealed class Raid() : Row(Kind.DbPiece_Map)
{
    public RaidBosses RaidBosses;
}

public sealed class RaidBosses() : Row(Kind.DbPiece_Map)
{
    public List<RaidBoss> BossList;
}

public sealed class RaidBoss() : KeyedRow(Kind.DbPiece_Map)
{
    int _id = -1;

    /// The champion's number, as in T.Champion.Type.
    public int cType;

    /// <summary>
    /// Has the layout of Enemy.GetId, so Enemies.Search turns this id into an enemy whose Index is
    /// cType.
    /// </summary>
    public int GetId() => _id == -1 ? _id = 30_000_000 + (int)EnemyType.SeasonChampion * 100_000 + cType : _id;

    protected internal override int Key => cType;
}
