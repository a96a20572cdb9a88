using System.Runtime.CompilerServices;

namespace Checks;

static class TestTimeZone
{
    /// Many machines use UTC as their local time. There, code that confuses the two would pass the tests.
    [ModuleInitializer]
    internal static void SetTimeZone()
    {
        Environment.SetEnvironmentVariable("TZ", "Asia/Kolkata");
        TimeZoneInfo.ClearCachedData();
    }
}
