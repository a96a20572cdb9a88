using System.Runtime.CompilerServices;

namespace Checks;

static class Somewhere
{
    /// Where this is run the clock often shows universal time, which hides whoever confuses the two.
    [ModuleInitializer]
    internal static void BeFarFromGreenwich()
    {
        Environment.SetEnvironmentVariable("TZ", "Asia/Kolkata");
        TimeZoneInfo.ClearCachedData();
    }
}
