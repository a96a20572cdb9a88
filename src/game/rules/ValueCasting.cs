using T.Server;
using T.Storage;

/// Converts values of one kind to the matching values of another, such as mail items to shop items.
public static partial class Casting
{
    const int MinUserIdLength = 5, LastUsableMsg = 58;

    /// The shop item for each mail item. Both enumerations use the same names, except for the fruits.
    static readonly StoreItemType[] s_items = [.. Enumerable.Range(0, LastUsableMsg + 1).Select(msg => FindStoreItem((Msg)msg))];

    static StoreItemType FindStoreItem(Msg msg)
    {
        if (msg == Msg.이그드라실열매) return StoreItemType.이그드라실열매_50;
        return Enum.TryParse<StoreItemType>($"{msg}", out var item) ? item : StoreItemType.None;
    }

    public static StoreItemType MsgTypeToStoreItemType(Msg msg) => (uint)msg < s_items.Length ? s_items[(int)msg] : StoreItemType.None;

    /// Returns the provider of an account by the prefix of its id, or End if the id is too short.
    public static CA GetCAFromUserId(string userId)
    {
        if (userId.Length < MinUserIdLength) return CA.End;
        var prefix = Array.FindIndex(C.Game.IdPrefixes, prefix => prefix != "" && userId.StartsWith(prefix, StringComparison.Ordinal));
        return prefix < 0 ? CA.Google : (CA)prefix;
    }

    public static Api.Game.LogInType CAToLoginType(CA ca) => ca switch
    {
        CA.FaceBook => Api.Game.LogInType.FaceBook,
        CA.Guest => Api.Game.LogInType.Guest,
        CA.Apple => Api.Game.LogInType.GameCenter,
        CA.Twitter => Api.Game.LogInType.Twitter,
        _ => Api.Game.LogInType.Google,
    };

    /// Returns the region of a stage for an area: the last region for the boss, a random other one for areas above 8.
    public static int AreaToRegion(int area) =>
        area is > 8 and <= C.Map.BossAreaFlag ? Dq.RandomNumbers.Source.Next(1, C.Map.MaxRegion) : AreaToIconCount(area);

    public static int AreaToIconCount(int area) => area > C.Map.BossAreaFlag ? C.Map.MaxRegion : Math.Min(area, C.Map.MaxRegion - 1);

    public static int IdToIndex(int id) => id % 1000;

    public static int AwakenGageStoreItemToSummonGage(StoreItemType type) => C.Game.ShowAwakenGage * type switch
    {
        StoreItemType.소환_물약_1_퍼센트 => 1,
        StoreItemType.소환_물약_10_퍼센트 => 10,
        _ => 0,
    };

    public static int AwakenGageStoreItemToAwakenGage(StoreItemType type) => C.Game.ShowAwakenGage * type switch
    {
        StoreItemType.각성_물약_1_퍼센트 => 1,
        StoreItemType.각성_물약_2_퍼센트 => 2,
        StoreItemType.각성_물약_10_퍼센트 => 10,
        StoreItemType.각성_물약_20_퍼센트 => 20,
        StoreItemType.각성_물약_40_퍼센트 => 40,
        StoreItemType.각성_물약_100_퍼센트 => 100,
        _ => 0,
    };
}
