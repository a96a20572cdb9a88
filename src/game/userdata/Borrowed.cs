// Until the vocabulary is there.
namespace Api;

public static class Id
{
    public static int IdToSubTypeIndex(int id) => id % 10_000_000 / 100_000;
    public static void MsgIndexParse(int id, out T.Server.MsgPurpose purpose, out T.Server.MsgExprirationKind expiration, out int arrayIndex)
    {
        var d = id % 100_000;
        (purpose, expiration, arrayIndex) = ((T.Server.MsgPurpose)(d / 1000), (T.Server.MsgExprirationKind)(d / 100 % 10), d % 100);
    }
    public static int ToId(T.Server.Msg kind, T.Server.MsgPurpose purpose, T.Server.MsgExprirationKind expiration, int arrayIndex) =>
        20_000_000 + (int)kind * 100_000 + (int)purpose * 1000 + (int)expiration * 100 + arrayIndex;
    public static int ToId(T.Storage.Equip equip, int level, bool isLock, int engrave) => 10_000_000 + (int)equip * 100_000 + level;
    public static int ToId(T.Guardian.GuardianSkillType type, int level, bool isLock) => 50_000_000 + (int)type * 100_000 + level;
    public static int ToId(T.SkillStorage.SkillType type, int level, bool isLock) => 60_000_000 + (int)type * 100_000 + level;
}

public static class Disk
{
    static readonly Dictionary<string, string> s_texts = [];
    public static void SetString(string key, string text) => s_texts[key] = text;
    public static string GetString(string key, string text) => s_texts.GetValueOrDefault(key, text);
    public static void DeleteKey(string key) => s_texts.Remove(key);
}
