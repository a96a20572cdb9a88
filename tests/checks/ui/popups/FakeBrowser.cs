namespace Checks.Popups;

/// A browser that only records the addresses.
sealed class FakeBrowser : Engine.Services.Browser
{
    internal readonly List<string> Seen = [];

    protected override bool Start(Uri uri)
    {
        Seen.Add(uri.AbsoluteUri);
        return true;
    }
}
