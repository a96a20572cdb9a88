namespace T.Db.Server;

public sealed class Server() : Row(Kind.Db_Server)
{
    [Whole] public int[][] GuardianAppearList;
}
