using T.Guardian;
using T.Map.Enemy;
using T.Unit;
using Type = T.Unit.Type;

namespace Api;

/// Finds units by their ids: the hero, the guardians and characters of stories. Also returns which unit an enemy looks like.
public static class Unit
{
    /// The range of valid indices for each type. Most types have none.
    static readonly int[] gBegins = new int[(int)Type.End], gEnds = new int[(int)Type.End];

    public readonly record struct Info(Type UnitType, int UnitIndex, int Costume);

    public static void StaticInit()
    {
        (gBegins[(int)Type.마스터], gEnds[(int)Type.마스터]) = (1, 2);
        (gBegins[(int)Type.가디언], gEnds[(int)Type.가디언]) = (1, (int)GuardianType.End);
    }

    public static int Begin() => 0;

    public static IUnit? Get(Type type, int index) => type switch
    {
        Type.마스터 => S.Master.Instance.GameData,
        Type.가디언 => Query.Guardian.GetGameData((GuardianType)index),
        Type.스토리 => DataBase.Instance!.StoryValue.StoryUnitInfo[index],
        _ => null,
    };

    public static IUnit? GetById(int id) => Get((Type)Id.IdToSubTypeIndex(id), Id.IdToIndex(id));

    public static bool IsValidId(int id)
    {
        var (type, index) = (Id.IdToSubTypeIndex(id), Id.IdToIndex(id));
        return type > 0 && type < gBegins.Length && index >= gBegins[type] && index < gEnds[type];
    }

    // These methods treat several types as one list, such as the hero and the guardians in a window with arrows.

    static int Count(Type type) => gEnds[(int)type] - gBegins[(int)type];

    public static int End(Type type0, Type type1) => Count(type0) + Count(type1);
    public static int End(Type type0, Type type1, Type type2) => End(type0, type1) + Count(type2);

    public static IUnit? GetByIndex(int index, Type type0, Type type1) =>
        index < Count(type0) ? Get(type0, gBegins[(int)type0] + index) : Get(type1, gBegins[(int)type1] + index - Count(type0));

    public static int IdToIndex(int id, Type type0, Type type1)
    {
        for (var i = 0; i < End(type0, type1); i++)
            if (GetByIndex(i, type0, type1)?.UnitId() == id) return i;
        return 0;
    }

    public static Info EnemyDbToUnitInfo(T.Db.Map.Enemy enemyDb) => enemyDb.eType switch
    {
        EnemyType.Monster => new(Type.몬스터, enemyDb.Index, 0),
        EnemyType.MBossHigh => new(Type.중간_보스_하이, enemyDb.Index, 0),
        EnemyType.MBoss => new(Type.중간_보스, enemyDb.Index, 0),
        EnemyType.GBoss => new(Type.가디언, enemyDb.Index, 0),
        EnemyType.AGBoss => new(Type.가디언, enemyDb.Index, AwakenedCostume()),
        EnemyType.Mimic => new(Type.미믹, enemyDb.Index, 0),
        EnemyType.SeasonChampion => Champion(),
        // The reaper looks like Vesper if the player has this guardian.
        EnemyType.Death when Query.Guardian.GetGameData(GuardianType.Vesper) is { IsOpen: true } death =>
            new(Type.가디언, death.UnitIndex(), death.EquipCostume()),
        EnemyType.Death => new(Type.사신, enemyDb.Index, 0),
        EnemyType.Senagel => new(Type.세나그엘, enemyDb.Index, 0),
        EnemyType.ServantChampion => new(Type.서번트_챔피언, enemyDb.Index, 0),
        EnemyType.None or EnemyType.End => Unknown(enemyDb, "잘못된 타입"),
        _ => Unknown(enemyDb, "정의 되지 않은 타입"),
    };

    static Info Unknown(T.Db.Map.Enemy enemyDb, string message)
    {
        Dev.LogError(message);
        return new(Type.None, enemyDb.Index, 0);
    }

    /// Returns the costume of an awakened guardian who appears as the boss: the one that the player has chosen, or that of the awakening.
    static int AwakenedCostume()
    {
        var boss = Query.Guardian.GetGameData(UserData.Map.GuardianBoss);
        return boss is { Rank: > Grade.Silver } ? Math.Max(1, boss.EquipCostume()) : 1;
    }

    /// The champion of a season wears the costume that its raid gives.
    static Info Champion()
    {
        var (season, isBetter) = ChampionSeason;
        var isBetterShown = isBetter && KZ.App.Act.Publisher == KZ.App.K.Publisher.QuorvulGames;
        return RaidCostume(season, isBetterShown) is { } costume
            ? new(Type.가디언, costume.UnitIndex, costume.CostumeIndex)
            : new(Type.가디언, 1, 0);
    }

    /// The season of the current champion, and whether the better of two costumes is shown. Only the first seasons have two, and a raid
    /// shows the better one from the second entry of a day on.
    internal static (int Season, bool IsBetter) ChampionSeason
    {
        get
        {
            var isRaid = Query.Stage.IsRaidStage;
            var season = isRaid ? Query.Raid.GetRaidBossData()?.cType
                : Query.Stage.IsWarpStage ? Query.Raid.GetWarpBossData()?.cType
                : G.ReprintDungeon.Season;
            var isRepeated = !isRaid || Dq.Ask.User.GetRaidAccept(UserData.ServerValue, T.Server.RaidType.SeasonRaid) > 1;
            return (season ?? 0, isRepeated && (season ?? 0) < C.Raid.FirstSeasonWithOneCostume);
        }
    }

    internal static T.Db.Guardian.SpecialCostume? RaidCostume(int season, bool isBetter) => Dq.Ask.Guardian.GetRaidCostume(
        DataBase.Instance!.GuardiansValue, season, isBetter ? SpecialCostumeType.RaidGrade2 : SpecialCostumeType.RaidGrade1);
}
