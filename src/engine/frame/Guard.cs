namespace Engine;

/// The boundary at which a failure in one hook is logged and everything else goes on.
static class Guard
{
    internal static void Run<TTarget>(TTarget target, Action<TTarget> call) where TTarget : notnull
    {
        try
        {
            call(target);
        }
        catch (Exception failure)
        {
            Log.Error(target, failure);
        }
    }
}
