using System.Runtime.CompilerServices;
using T.Guardian;
using T.Server;
using T.SkillStorage;
using T.Storage;
using MainType = T.Id.MainType;

namespace Api;

/// Packs and unpacks ids. An id is main type x 10,000,000 + sub type x 100,000 + index. For some types, the decimal digits of the index
/// contain several values.
/// Id.Pictures.cs has the ids of pictures, Id.Sprites.cs those of sprites, and Id.Tables.cs the properties of the types.
public static partial class Id
{
    const int MainTypeSize = 10_000_000, SubTypeSize = 100_000;

    public static int ToId(MainType main, int subType, int index) => (int)main * MainTypeSize + subType * SubTypeSize + index;

    public static MainType IdToMainType(int id) => (MainType)(id / MainTypeSize);
    public static int IdToSubTypeIndex(int id) => id % MainTypeSize / SubTypeSize;
    public static int IdToIndex(int id) => id % SubTypeSize;

    static void FromId<TSub>(int id, out TSub subType, out int index) where TSub : struct, Enum =>
        (subType, index) = (Unsafe.BitCast<int, TSub>(IdToSubTypeIndex(id)), IdToIndex(id));

    // Mail.

    public static int ToId(Msg kind, MsgPurpose purpose, MsgExprirationKind expiration, int arrayIndex) =>
        ToId(MainType.Msg, (int)kind, (int)purpose * 1000 + (int)expiration * 100 + arrayIndex);

    public static void MsgIndexParse(int msgId, out MsgPurpose purpose, out MsgExprirationKind expiration, out int arrayIndex)
    {
        var index = IdToIndex(msgId);
        (purpose, expiration, arrayIndex) = ((MsgPurpose)(index / 1000), (MsgExprirationKind)(index / 100 % 10), index % 100);
    }

    // Units and enemies of the map. Both have the main type Unit.

    public static int ToId(T.Unit.Type type, int index) => ToId(MainType.Unit, (int)type, index);
    public static int ToId(T.Map.Enemy.EnemyType type, int index) => ToId(MainType.Unit, (int)type, index);
    public static void FromId(int id, out T.Unit.Type type, out int index) => FromId<T.Unit.Type>(id, out type, out index);

    // Stones with a skill. The index is the level, plus 1,000 if the stone is locked.

    public static int ToId(GuardianSkillType type, int level, bool isLock) => ToId(MainType.SealedStone, (int)type, Stone(level, isLock));
    public static int ToId(SkillType type, int level, bool isLock) => ToId(MainType.SkillStone, (int)type, Stone(level, isLock));

    static int Stone(int level, bool isLock) => (isLock ? 1000 : 0) + level;

    public static int SealedIdToLevel(int id) => IdToIndex(id) % 1000;
    public static bool SealedIdToIsLock(int id) => IdToIndex(id) / 1000 % 2 != 0;
    public static GuardianSkillType SealedIdToSkillType(int id) => (GuardianSkillType)IdToSubTypeIndex(id);
    public static int SkillIdToLevel(int id) => SealedIdToLevel(id);
    public static bool SkillIdToIsLock(int id) => SealedIdToIsLock(id);
    public static SkillType SkillIdToSkillType(int id) => (SkillType)IdToSubTypeIndex(id);

    public static void FromId(int id, out GuardianSkillType type, out int level, out bool isLock) =>
        (type, level, isLock) = (SealedIdToSkillType(id), SealedIdToLevel(id), SealedIdToIsLock(id));

    public static void FromId(int id, out SkillType type, out int level, out bool isLock) =>
        (type, level, isLock) = (SkillIdToSkillType(id), SkillIdToLevel(id), SkillIdToIsLock(id));

    // Magic stones. The digits are: tens of the engraving x 2 + 1 if locked, grade, ones of the engraving, and four digits for the level.

    public static int ToId(Equip equip, int level, bool isLock, int engrave)
    {
        var tens = Math.Min(engrave / 10, 4);
        return ToId(MainType.Equip, (tens * 2 + (isLock ? 1 : 0)) * 10 + (int)equip, engrave % 10 * 10_000 + level);
    }

    public static int EquipIdToLevel(int id) => IdToIndex(id) % 10_000;
    public static int EquipIdToEngrave(int id) => IdToIndex(id) / 10_000 + IdToSubTypeIndex(id) / 20 * 10;
    public static Equip EquipIdToEquipType(int id) => (Equip)(IdToSubTypeIndex(id) % 10);
    public static bool EquipIdToIsLock(int id) => IdToSubTypeIndex(id) / 10 % 2 != 0;

    public static void FromId(int id, out Equip equip, out int level, out bool isLock, out int engrave) =>
        (equip, level, isLock, engrave) = (EquipIdToEquipType(id), EquipIdToLevel(id), EquipIdToIsLock(id), EquipIdToEngrave(id));
}
