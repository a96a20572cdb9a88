namespace KZ;

static class Servers
{
    /// Where files are fetched from, as the player has set it, with a slash at the end. Empty if he has not.
    internal static string Address(string setting) =>
        Environment.GetEnvironmentVariable(setting) is { Length: > 0 } address ? $"{address.TrimEnd('/')}/" : "";
}
