namespace Engine;

/// Calls code of the game and logs what it throws, so that one failing hook does not stop the frame.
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
