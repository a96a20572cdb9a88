namespace Utl
{
    /// Documents assumptions about a manager's instance. Nothing is checked at run time.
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
