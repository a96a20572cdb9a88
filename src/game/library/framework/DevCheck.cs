namespace Utl
{
    /// Says in the code what holds for a manager's instance; nothing is tested while the game runs.
    public sealed class DevCheck
    {
        public static void AssertSingtonInstanceMustBeNull<TInstance>(TInstance? instance) { }
        public static void AssertSingtonInstanceMustBeInitialized<TInstance>(TInstance? instance) { }
        public static void AssertNotExisetInstance<TInstance>(TInstance? instance) { }
    }
}

public abstract class ISingleton
{
    public abstract void InitAtStart();
}
