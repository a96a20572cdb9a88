using static T.IDqData;

/// The static tables of the game, and methods that read them, grouped by table.
/// The files are in assets/DefaultDatas/Db. Do not edit them: tools/balance writes them from the formulas in Curves.cs and the lists in
/// Tables.cs. After a change, run it with "play". It simulates half a year of play in seconds, marks what misses its target, and draws the
/// progress of each player in docs/road.png. tests/playthrough plays the real game by the same rules. If their results differ, one of them
/// is wrong.
/// TableCheck has the rules for the tables, and names the file, the key and the rule if one is broken. Costumes, stones and puzzles have no
/// file; their code is beside the classes of the tables.
public sealed partial class DataBase
{
    public static DataBase? Instance { get; private set; }

    public static void Init() => Instance = new();

    public T.Db.Achievement.Achs AchievementsValue { get => Get<T.Db.Achievement.Achs>(Kind.Db_Achievement); set => Set(Kind.Db_Achievement, value); }
    public T.Db.Common.Common CommonValue { get => Get<T.Db.Common.Common>(Kind.Db_Common); set => Set(Kind.Db_Common, value); }
    public T.Db.Guardian.Guardians GuardiansValue { get => Get<T.Db.Guardian.Guardians>(Kind.Db_Guardian); set => Set(Kind.Db_Guardian, value); }
    public T.Db.Map.Map MapValue { get => Get<T.Db.Map.Map>(Kind.Db_Map); set => Set(Kind.Db_Map, value); }
    public T.Db.Master.Master MasterValue { get => Get<T.Db.Master.Master>(Kind.Db_Master); set => Set(Kind.Db_Master, value); }
    public T.Db.Relic.Relics RelicsValue { get => Get<T.Db.Relic.Relics>(Kind.Db_Relic); set => Set(Kind.Db_Relic, value); }
    public T.Db.Storage.Storage StorageValue { get => Get<T.Db.Storage.Storage>(Kind.Db_Storage); set => Set(Kind.Db_Storage, value); }
    public T.Db.Equipment.Equipments EquipmentsValue { get => Get<T.Db.Equipment.Equipments>(Kind.Db_Equipment); set => Set(Kind.Db_Equipment, value); }
    public T.Db.Story.Story StoryValue { get => Get<T.Db.Story.Story>(Kind.Db_Story); set => Set(Kind.Db_Story, value); }
    public T.Db.Rebirth.Rebirth RebirthValue { get => Get<T.Db.Rebirth.Rebirth>(Kind.Db_Rebirth); set => Set(Kind.Db_Rebirth, value); }
    public T.Db.Server.Server ServerValue { get => Get<T.Db.Server.Server>(Kind.Db_Server); set => Set(Kind.Db_Server, value); }

    public static T.Db.Common.Common Common() => Tables.CommonValue;
    public static T.Db.Storage.Storage Storage() => Tables.StorageValue;

    static DataBase Tables => Instance ?? throw new InvalidOperationException("The tables do not exist yet. Call DataBase.Init first.");

    static TTable Get<TTable>(Kind kind) where TTable : T.IDqData => (TTable)T.DqData.Get(kind)!;
    static void Set(Kind kind, T.IDqData table) => T.DqData.Set(kind, table);

    /// Returns a price after a discount in percent. A discount reduces the price by at least 1.
    internal static long Discounted(long price, int percent) =>
        price * percent > 99 || percent < 1 ? price - price * percent / 100 : price - 1;

    // Small tables. Large ones have their own files.

    public static class Achievement
    {
        static T.Db.Achievement.Achs Table => Tables.AchievementsValue;

        public static T.Db.Achievement.Challenge ChallengeData(T.Achievement.ChallengeMissionType type) => Table.Challenges[(int)type];
        public static T.Db.Achievement.Achievement AchievementData(T.Achievement.AchievementType type) => Table.Achievements[(int)type];
        public static T.Db.Achievement.Mission MissionData(T.Achievement.MissionType type) => Table.Missions[(int)type];
        public static int Transcendences => Table.Transcendences.Count;
        public static T.Db.Achievement.Transcendence TranscendenceData(int index) => Table.Transcendences[index];
    }

    public static class Relic
    {
        static T.Db.Relic.Relics Table => Tables.RelicsValue;

        public static T.Db.Relic.Relic GetRelic(T.Relic.RelicType type) => Table.RelicInfo[(int)type];
        public static int SummonPrice(int openCount) => Table.Prices[openCount];
        public static int ResetPrice(int openCount) => Table.Rubys[openCount];
        public static int GetRetireReward(T.Relic.RelicType type, int Level) => GetRelic(type).Prices.Take(Level + 1).Sum();
    }

    public static class Story
    {
        public static T.Db.Story.MainPart GetMainPart() => Tables.StoryValue.MainStory;
        public static T.Db.Story.SubPart GetSubPart() => Tables.StoryValue.SubStory;
    }

    public static class Equipment
    {
        public static T.Db.Equipment.Equipment EquipmentData(int id) => Tables.EquipmentsValue.GetEquipment(id);
    }
}
