namespace LocalServer;

/// Which guardian waits at the end of a land. Each journey through the world meets them in another order.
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
