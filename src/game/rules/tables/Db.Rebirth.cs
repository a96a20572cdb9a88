/*
 * Holds the arrays for rebirth, which loading replaces whole instead of merging by position.
 */
namespace T.Db.Rebirth;

public sealed class Rebirth() : Row(Kind.Db_Rebirth)
{
    [ReplaceWhole] public int[] StageVenusPoints;
    [ReplaceWhole] public int[] MasterVenusPoints;
    [ReplaceWhole] public int[] GuardianVenusPoints;
    [ReplaceWhole] public int[]? StageGuardianRebirthExp;
}
