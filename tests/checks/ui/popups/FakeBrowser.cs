namespace Checks.Popups;

/// A browser that only records the addresses.
sealed class FakeBrowser : Engine.Services.Browser
{
    internal readonly List<string> OpenedAddresses = [];

    protected override bool Start(Uri uri)
    {
        OpenedAddresses.Add(uri.AbsoluteUri);
        return true;
    }
}
