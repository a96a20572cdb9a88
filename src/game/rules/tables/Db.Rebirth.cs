namespace T.Db.Rebirth;

public sealed class Rebirth() : Row(Kind.Db_Rebirth)
{
    [Whole] public int[] StageVenusPoints;
    [Whole] public int[] MasterVenusPoints;
    [Whole] public int[] GuardianVenusPoints;
    [Whole] public int[]? StageGuardianRebirthExp;
}
