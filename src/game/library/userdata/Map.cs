namespace T.Ud;

public partial class Map
{
    public override void GetDifferenceMemberNames(IDqData checkRaw)
    {
        var older = (Map)Alike(checkRaw);
        if ((CurrentArea, CurrentStage, GuardianBoss, IsAwakenGuardianBossStage, MimicAppearprobabilityIndex)
            != (older.CurrentArea, older.CurrentStage, older.GuardianBoss, older.IsAwakenGuardianBossStage,
                older.MimicAppearprobabilityIndex))
                Listener?.Stage();
    }
}
