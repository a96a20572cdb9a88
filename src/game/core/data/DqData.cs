/*
 * Creates one object of each class in s_infos when DqData is first used, and hands it out by its
 * kind. A new data class needs both a kind of its own and an entry in s_infos, or its slot stays
 * empty and VaildCheck rejects its objects.
 */
using static T.IDqData;

namespace T;

/// The current data of the game, with one object for each kind. Loading changes the values of these objects and never replaces them.
public static partial class DqData
{
    /// <summary>
    /// The kind is the index, so Kind.End must stay the last member. Markers such as Ud_Min have no
    /// object, and their slots start as null.
    /// </summary>
    static readonly IDqData?[] s_data = new IDqData?[(int)Kind.End];

    /// <summary>
    /// ToDictionary throws if a class is listed twice, and then DqData cannot be used at all.
    /// </summary>
    static readonly Dictionary<Type, TypeToDqDataInfo> s_infos = new TypeToDqDataInfo[]
    {
        TypeToDqDataInfo.MakeData<Ud.Achievements>(),
        TypeToDqDataInfo.MakeData<Ud.Guardians>(),
        TypeToDqDataInfo.MakeData<Ud.Master>(),
        TypeToDqDataInfo.MakeData<Ud.Map>(),
        TypeToDqDataInfo.MakeData<Ud.Relics>(),
        TypeToDqDataInfo.MakeData<Ud.Storage>(),
        TypeToDqDataInfo.MakeData<Ud.SkillStorage>(),
        TypeToDqDataInfo.MakeData<Ud.CostumeState>(),
        TypeToDqDataInfo.MakeData<Ud.Post>(),
        TypeToDqDataInfo.MakeData<Ud.Reprint>(),
        TypeToDqDataInfo.MakeData<Ud.Server>(),
        TypeToDqDataInfo.MakeData<Ud.Puzzle>(),
        TypeToDqDataInfo.MakeData<Db.Achievement.Achs>(),
        TypeToDqDataInfo.MakeData<Db.Common.Common>(),
        TypeToDqDataInfo.MakeData<Db.Guardian.Guardians>(),
        TypeToDqDataInfo.MakeData<Db.Map.Map>(),
        TypeToDqDataInfo.MakeData<Db.Master.Master>(),
        TypeToDqDataInfo.MakeData<Db.Relic.Relics>(),
        TypeToDqDataInfo.MakeData<Db.Storage.Storage>(),
        TypeToDqDataInfo.MakeData<Db.Equipment.Equipments>(),
        TypeToDqDataInfo.MakeData<Db.Story.Story>(),
        TypeToDqDataInfo.MakeData<Db.Rebirth.Rebirth>(),
        TypeToDqDataInfo.MakeData<Db.Server.Server>(),
        TypeToDqDataInfo.MakeData<Db.Puzzle.Datas>(),
        TypeToDqDataInfo.MakeData<Global.Client>(),
    }.ToDictionary(info => info.Type);

    static DqData()
    {
        foreach (var info in s_infos.Values)
        {
            var data = info.New();
            s_data[(int)data.GetKind()] = data;
        }
        // Must follow the loop, which also fills this slot. Client's parameterless constructor
        // leaves values unset, for example Fps at int.MinValue, while this object starts with the
        // defaults, such as 45.
        s_data[(int)Kind.Global_Client] = new Global.Client(Global.Client.InitType.SetByDefault);
    }

    public static IDqData? Get(Kind kind) => s_data[(int)kind];
    /// <summary>
    /// The kind is not compared with data.GetKind(), so the caller must pass the right one.
    /// </summary>
    public static void Set(Kind kind, IDqData data) => s_data[(int)kind] = data;

    /// <summary>
    /// The order matters: GetType needs an object, and only classes listed in s_infos reach
    /// ValidChecker.
    /// </summary>
    public static ValidTypes.Result VaildCheck(IDqData? data) =>
        data == null ? new("dq data == null")
        : GetInfo(data) == null ? new("dq data == null(데이터 변환 시)")
        : ValidChecker.Check(data, data.GetType().Name);

    /// Returns the functions that create objects of exactly this class, or null for other classes.
    public static TypeToDqDataInfo? GetInfo(IDqData? data) => data == null ? null : s_infos.GetValueOrDefault(data.GetType());
}
