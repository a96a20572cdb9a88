using System.IO.Compression;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using T.Packet;

namespace LocalServer;

/// Receives requests over HTTP, from this machine only, and passes them to a GameServer.
public sealed class Host : IDisposable
{
    const int MaxRequestSize = 1 << 20;

    /// Other users of this machine could open so many connections that the process has no file handles left, which ends it.
    const int MaxConnections = 3000;

    /// The path of all addresses with a known port.
    public const string KnownPath = "/game/";

    readonly string _path;
    readonly GameServer _server;
    readonly WebApplication _web;

    /// With port 0, the system chooses a free port. Null does the same and adds a random path to the address, so that other users of this
    /// machine cannot find the server and fill the player's disk.
    public Host(string folder, Settings settings, int? port = null)
    {
        _path = port is null ? $"/{Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16))}/" : KnownPath;
        var opening = Task.Run(() => new GameServer(folder, settings));
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(options =>
        {
            options.Listen(IPAddress.Loopback, port ?? 0);
            options.AddServerHeader = false;
            options.Limits.MaxRequestBodySize = MaxRequestSize;
            options.Limits.MaxConcurrentConnections = MaxConnections;
        });
        builder.Services.AddSingleton<IHostLifetime, Lifetime>();
        _web = builder.Build();
        _server = opening.GetAwaiter().GetResult();
        _web.Run(Handle);
        try
        {
            _web.StartAsync().GetAwaiter().GetResult();
        }
        catch
        {
            _server.Dispose();
            throw;
        }
        Address = $"{_web.Urls.Single()}{_path}";
    }

    /// Replaces the default, which catches Ctrl+C and SIGTERM. The program that contains the server would not end.
    sealed class Lifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }

    internal GameServer Server => _server;

    /// Updates the account if the game's own save is newer. Returns the id of the last player if it was a guest, otherwise null.
    public string? UpdateFromSave(string[] save, string token)
    {
        _server.UpdateFromSave(save, token);
        return _server.LastGuest;
    }

    /// True if the accounts and the game's own save were both lost, so that the player continues from a backup copy.
    public bool IsRestoredFromBackup => _server.Database.IsRestoredFromBackup;

    /// Whether there is an account with this id.
    public bool HasAccount(string id) => _server.HasAccount(id);

    /// Returns the receipt that a purchase needs.
    public string Sign(string order, string product) => _server.Sign(order, product);

    /// The base URL of all requests, which ends with a slash. The name of the request's kind follows.
    public string Address { get; }

    async Task Handle(HttpContext context)
    {
        // Browsers send an Origin header. Web pages are refused, because any page could fill the player's disk.
        var isGame = HttpMethods.IsPost(context.Request.Method) && context.Request.Headers.Origin.Count == 0;
        var path = context.Request.Path.Value ?? "";
        var name = path.StartsWith(_path, StringComparison.Ordinal) ? path[_path.Length..] : "";
        if (!isGame || !s_kindsByName.TryGetValue(name, out var kind))
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        byte[] response;
        try
        {
            using var body = new MemoryStream();
            await context.Request.Body.CopyToAsync(body);
            var isCompressed = kind != P.Packet.VersionCheck;
            var request = isCompressed ? Unpack(body.ToArray()) : Encoding.UTF8.GetString(body.ToArray());
            response = Encoding.UTF8.GetBytes(_server.Handle(kind, request));
            // The backup that the game sends before it is suspended has no charset, and expects an uncompressed response.
            if (isCompressed && context.Request.ContentType?.Contains("charset", StringComparison.OrdinalIgnoreCase) == true)
                response = Encoding.UTF8.GetBytes(Json.ToJson(new PacketText { Bytes = KZ.Compress.Act.Compress(response) }));
        }
        catch (Exception damage) when (damage
            is JsonException or InvalidDataException or FormatException or InvalidOperationException
            or IOException or ArgumentException or NotSupportedException)
        {
            // The client treats a response without a body as lost, and repeats the request.
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }
        context.Response.ContentType = "application/json; charset=UTF-8";
        context.Response.ContentLength = response.Length;
        await context.Response.Body.WriteAsync(response);
    }

    static readonly Dictionary<string, P.Packet> s_kindsByName =
        Enumerable.Range(0, (int)P.Packet.End).Select(static number => (P.Packet)number).ToDictionary(static kind => $"{kind}");

    static string Unpack(byte[] body)
    {
        var packed = Json.ToObject<PacketText>(Encoding.UTF8.GetString(body)).Bytes ?? throw new JsonException("The wrapper is empty.");
        using var gzip = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress);
        var plain = new byte[Math.Min(MaxRequestSize, packed.Length * 8 + 1024)];
        var length = 0;
        for (int count; (count = gzip.Read(plain, length, plain.Length - length)) > 0;)
        {
            length += count;
            if (length < plain.Length) continue;
            if (length >= MaxRequestSize) throw new InvalidDataException("The request is too long.");
            Array.Resize(ref plain, Math.Min(MaxRequestSize, length * 2));
        }
        return Encoding.UTF8.GetString(plain, 0, length);
    }

    /// Waits up to three seconds for unfinished responses.
    public void Dispose()
    {
        const int Seconds = 3, SecondsToClose = 2;
        using var timeout = new CancellationTokenSource(TimeSpan.FromSeconds(Seconds));
        // The connections are closed after the timeout, and may never report that they are. The game would not end, and could not be started
        // again.
        var stopping = Task.Run(() => _web.StopAsync(timeout.Token));
        if (stopping.Wait(TimeSpan.FromSeconds(Seconds + SecondsToClose))) ((IDisposable)_web).Dispose();
        _server.Dispose();
    }
}
