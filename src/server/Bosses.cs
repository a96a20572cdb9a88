namespace LocalServer;

/// The guardians that are the bosses of the lands. Their order changes every C.Map.WorldOneCycle stages.
static class Bosses
{
    internal static GuardianType Of(T.Ud.Server profile, int stage)
    {
        var orders = DataBase.Instance!.ServerValue.GuardianAppearList;
        var land = (stage - 1) / C.Map.StageOneTheme;
        var order = orders[(profile.GuardianOrderIndex + (stage - 1) / C.Map.WorldOneCycle) % orders.Length];
        return (GuardianType)order[land % order.Length];
    }
}
