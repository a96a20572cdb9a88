using System.Globalization;
using System.Runtime.CompilerServices;

namespace Checks;

static class TestCulture
{
    /// The game sets this culture when it starts. Without it, numbers in tests would depend on the language of the machine.
    [ModuleInitializer]
    internal static void SetCulture() => CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
}
