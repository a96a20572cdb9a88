using System.ComponentModel;
using System.Diagnostics;

namespace Engine.Services;

/// Opens web pages and mails in the programs that the player uses for them.
public class Browser
{
    /// Returns false for anything but web and mailto addresses, so that no address can start a program.
    public bool Open(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https" or "mailto") return Start(uri);
        Log.Warn("Only web pages and mails can be opened");
        return false;
    }

    /// The system receives the address itself, not a command line.
    protected virtual bool Start(Uri uri)
    {
        try
        {
            using var program = Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true });
            return true;
        }
        catch (Win32Exception failure)
        {
            Log.Warn($"No program opens web pages or mails here: {failure.Message}");
            return false;
        }
    }
}
