using System.Runtime.CompilerServices;

namespace Checks;

static class TestTimeZone
{
    /// Tests must not run in UTC, where code that confuses local time with UTC would pass.
    [ModuleInitializer]
    internal static void SetTimeZone()
    {
        Environment.SetEnvironmentVariable("TZ", "Asia/Kolkata");
        TimeZoneInfo.ClearCachedData();
    }
}
