using Engine;
using LocalServer;

namespace Wandlight;

/// The game server that comes with the game, in its process and on threads of its own.
/// The tables are read there, too, while the logo shows.
public sealed class OwnServer : IDisposable
{
    /// Names another server; then none is started here.
    const string Variable = "WANDLIGHT_SERVER";

    internal static Uri? Other =>
        Uri.TryCreate(Environment.GetEnvironmentVariable(Variable), UriKind.Absolute, out var place) ? place : null;

    readonly Task<Host?> _start;

    public OwnServer()
    {
        // Only this thread may read them.
        var save = Array.ConvertAll(Account.Keys, static key => Preferences.Get(key));
        var token = Preferences.Get(C.Disk.LogInToken);
        _start = Task.Run(() => Start(save, token));
        var usual = Device.Store.Sign;
        Device.Store.Sign = (order, product) => _start.GetAwaiter().GetResult() is { } host
            ? host.Sign(order, product)
            : usual(order, product);
    }

    static Host? Start(string[] save, string token)
    {
        try
        {
            var tables = Task.Run(Utl.DqData.LoadTablesOnce);
            var host = Environment.GetEnvironmentVariable(Variable) is { Length: > 0 } other
                ? Follow(other)
                : Open();
            tables.GetAwaiter().GetResult();
            if (host is null) return null;
            C.DQServer.LastGuest = host.Meet(save, token);
            C.DQServer.IsCopy = host.IsCopy;
            // The social networks once gave this name to everybody. Whoever has linked his account to it must find it again.
            const string Everybody = "test-user";
            if (C.Game.IdPrefixes.Any(way => host.Knows(way + Everybody))) Device.SocialAccount = new(Everybody);
            // Until now the queue has kept everything.
            C.DQServer.Url = host.Address;
            return host;
        }
        catch (Exception failure)
        {
            // Nothing was played yet, so there is nothing to save.
            Environment.Exit(Desktop.Fail($"The game cannot start: {failure.Message}", 1));
            return null;
        }
    }

    /// Here guests are at home, whatever they have shown when they began, or show at another server.
    static Host Open()
    {
        var settings = Settings.Read(Folders.Data);
        settings.GuestToken = null;
        return new(Folders.Data, settings);
    }

    static Host? Follow(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var place)) C.DQServer.Hosts.Add(place.Host);
        return C.DQServer.Move(address) ? null : throw new ArgumentException($"{Variable} is no address of a server: {address}");
    }

    /// After the last frame: whatever was sent is answered and stored.
    public void Dispose()
    {
        _start.GetAwaiter().GetResult()?.Dispose();
        C.DQServer.Url = "";
    }
}
