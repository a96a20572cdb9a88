/*
 * Holds one jagged array, which loading replaces as a whole.
 */
namespace T.Db.Server;

public sealed class Server() : Row(Kind.Db_Server)
{
    [ReplaceWhole] public int[][] GuardianAppearList;
}
