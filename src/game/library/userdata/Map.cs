/*
 * Tells Listener once if the area, the stage, the mimic index or the guardian boss state differs
 * from an older copy.
 */
namespace T.Ud;

public partial class Map
{
    public override void GetDifferenceMemberNames(IDqData checkRaw)
    {
        var older = (Map)RequireSameType(checkRaw);
        if ((CurrentArea, CurrentStage, MimicAppearprobabilityIndex)
                != (older.CurrentArea, older.CurrentStage, older.MimicAppearprobabilityIndex)
            || (GuardianBoss, IsAwakenGuardianBossStage) != (older.GuardianBoss, older.IsAwakenGuardianBossStage))
            Listener?.Stage();
    }
}
