using Engine;
using LocalServer;

namespace Wandlight;

/// Runs the local game server in the game's process, on its own threads. They also load the tables while the logo is shown.
public sealed class OwnServer : IDisposable
{
    /// The environment variable with the address of another server. If it is set, no local server is started.
    const string VariableName = "WANDLIGHT_SERVER";

    /// The value of the variable, or null. The player may have entered only the host and the port.
    static string? OtherAddress => Environment.GetEnvironmentVariable(VariableName) switch
    {
        "" => null,
        { } hostAndPort when hostAndPort.Contains(':') && !hostAndPort.Contains("://") => $"http://{hostAndPort}",
        var address => address,
    };

    internal static Uri? OtherServer => Uri.TryCreate(OtherAddress, UriKind.Absolute, out var uri) ? uri : null;

    readonly Task<Host?> _start;

    public OwnServer()
    {
        // The save may only be read on this thread.
        var save = Array.ConvertAll(Account.Keys, static key => Preferences.Get(key));
        var token = Preferences.Get(C.Disk.LogInToken);
        _start = Task.Run(() => Start(save, token));
        var defaultSign = Device.Store.Sign;
        Device.Store.Sign = (order, product) => _start.GetAwaiter().GetResult() is { } host
            ? host.Sign(order, product)
            : defaultSign(order, product);
    }

    static Host? Start(string[] save, string token)
    {
        try
        {
            var tables = Task.Run(Utl.DqData.LoadTablesOnce);
            var host = OtherAddress is { } other ? UseOtherServer(other) : StartHost();
            tables.GetAwaiter().GetResult();
            if (host is null) return null;
            C.DQServer.LastGuest = host.UpdateFromSave(save, token);
            C.DQServer.IsRestoredFromBackup = host.IsRestoredFromBackup;
            // Older versions used this id for every social account. Players who linked their account to it must still find it.
            const string SharedId = "test-user";
            if (C.Game.IdPrefixes.Any(prefix => host.HasAccount(prefix + SharedId))) Device.SocialAccount = new(SharedId);
            // The packet queue waits until the address is set.
            C.DQServer.Url = host.Address;
            return host;
        }
        catch (Exception failure)
        {
            // Nothing was played yet, so nothing has to be saved.
            Environment.Exit(Desktop.Fail($"The game cannot start: {failure.Message}", 1));
            return null;
        }
    }

    /// Starts the server. It accepts any token from guests, because no other program knows its address.
    static Host StartHost()
    {
        var settings = Settings.Read(Folders.Data);
        settings.GuestToken = null;
        return new(Folders.Data, settings);
    }

    static Host? UseOtherServer(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri))
        {
            C.DQServer.AllowedHosts.Add(uri.Host);
            if (uri.PathAndQuery == "/") address = $"{new Uri(uri, Host.KnownPath)}";
        }
        return C.DQServer.TrySetUrl(address)
            ? null
            : throw new ArgumentException(
                $"{VariableName} is not the address of a server: {Environment.GetEnvironmentVariable(VariableName)}");
    }

    /// Called after the last frame. Waits until the server has responded to all requests and stored their results.
    public void Dispose()
    {
        _start.GetAwaiter().GetResult()?.Dispose();
        C.DQServer.Url = "";
    }
}
