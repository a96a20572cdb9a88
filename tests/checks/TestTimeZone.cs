using System.Runtime.CompilerServices;

namespace Checks;

static class TestTimeZone
{
    /// Where this is run the clock often shows universal time, which hides whoever confuses the two.
    [ModuleInitializer]
    internal static void SetTimeZone()
    {
        Environment.SetEnvironmentVariable("TZ", "Asia/Kolkata");
        TimeZoneInfo.ClearCachedData();
    }
}
