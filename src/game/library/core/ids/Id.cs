/*
 * Splits ids into their parts; a mail id yields its Msg from the sub type, and MsgIndexParse reads
 * the other three values.
 */
using T.Server;

namespace Api;

partial class Id
{
    public static void FromId(int id, out Msg kind, out MsgPurpose purpose, out MsgExprirationKind expiration, out int arrayIndex)
    {
        kind = (Msg)IdToSubTypeIndex(id);
        MsgIndexParse(id, out purpose, out expiration, out arrayIndex);
    }

    /// <summary>
    /// The explicit type argument keeps this from calling itself.
    /// </summary>
    public static void FromId(int id, out T.Map.Enemy.EnemyType type, out int index) =>
        FromId<T.Map.Enemy.EnemyType>(id, out type, out index);
}
