namespace KZ;

static class Servers
{
    /// Returns a server's address from an environment variable, with a slash at the end. Empty if the variable is not set.
    internal static string Address(string setting) =>
        Environment.GetEnvironmentVariable(setting) is { Length: > 0 } address ? $"{address.TrimEnd('/')}/" : "";
}
