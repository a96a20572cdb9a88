using System.IO.Compression;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using T.Packet;

namespace LocalServer;

/// The server on the wire: HTTP, and only for this machine.
public sealed class Host : IDisposable
{
    const int Longest = 1 << 20;

    readonly string _path;
    readonly GameServer _server;
    readonly WebApplication _web;

    /// With port 0 the system chooses a free one. Without any, only whoever is told the address finds the server:
    /// others who use this machine could fill the player's disk.
    public Host(string folder, Settings settings, int? port = null)
    {
        _path = port is null ? $"/{Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16))}/" : "/game/";
        var opening = Task.Run(() => new GameServer(folder, settings));
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(options =>
        {
            options.Listen(IPAddress.Loopback, port ?? 0);
            options.AddServerHeader = false;
            options.Limits.MaxRequestBodySize = Longest;
        });
        _web = builder.Build();
        _server = opening.GetAwaiter().GetResult();
        _web.Run(Answer);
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

    internal GameServer Server => _server;

    /// Brings the accounts and the game's own save together, and tells which guest was here last.
    public string? Meet(string[] save, string token)
    {
        _server.Meet(save, token);
        return _server.LastGuest;
    }

    /// Both were lost: the player finds himself where he was when the last copy was made.
    public bool IsCopy => _server.Database.IsCopy;

    /// Whether he has an account here.
    public bool Knows(string id) => _server.Knows(id);

    /// What proves a purchase to this server.
    public string Sign(string order, string product) => _server.Sign(order, product);

    /// Ends with a slash; the name of a kind follows.
    public string Address { get; }

    async Task Answer(HttpContext call)
    {
        // Browsers name the page that asks, and any page could fill the player's disk.
        var isGame = HttpMethods.IsPost(call.Request.Method) && call.Request.Headers.Origin.Count == 0;
        var path = call.Request.Path.Value ?? "";
        var name = path.StartsWith(_path, StringComparison.Ordinal) ? path[_path.Length..] : "";
        if (!isGame || !Names.TryGetValue(name, out var kind))
        {
            call.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        byte[] reply;
        try
        {
            using var body = new MemoryStream();
            await call.Request.Body.CopyToAsync(body);
            var isWrapped = kind != P.Packet.VersionCheck;
            var question = isWrapped ? Unpack(body.ToArray()) : Encoding.UTF8.GetString(body.ToArray());
            var answer = Encoding.UTF8.GetBytes(_server.Answer(kind, question));
            // A game that is about to sleep names no character set and reads plain text.
            if (isWrapped && call.Request.ContentType?.Contains("charset", StringComparison.OrdinalIgnoreCase) == true)
                answer = Encoding.UTF8.GetBytes(Json.ToJson(new PacketText { Bytes = KZ.Compress.Act.Compress(answer) }));
            reply = answer;
        }
        catch (Exception damage) when (damage
            is JsonException or InvalidDataException or FormatException or InvalidOperationException
            or IOException or ArgumentException or NotSupportedException)
        {
            // Without a body it counts as lost, and the client asks again.
            call.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }
        call.Response.ContentType = "application/json; charset=UTF-8";
        call.Response.ContentLength = reply.Length;
        await call.Response.Body.WriteAsync(reply);
    }

    static readonly Dictionary<string, P.Packet> Names =
        Enumerable.Range(0, (int)P.Packet.End).Select(static number => (P.Packet)number).ToDictionary(static kind => $"{kind}");

    static string Unpack(byte[] body)
    {
        var packed = Json.ToObject<PacketText>(Encoding.UTF8.GetString(body)).Bytes ?? throw new JsonException("The wrapper is empty.");
        using var gzip = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress);
        var plain = new byte[Math.Min(Longest, packed.Length * 8 + 1024)];
        var length = 0;
        for (int count; (count = gzip.Read(plain, length, plain.Length - length)) > 0;)
        {
            length += count;
            if (length < plain.Length) continue;
            if (length >= Longest) throw new InvalidDataException("This is too long for a question.");
            Array.Resize(ref plain, Math.Min(Longest, length * 2));
        }
        return Encoding.UTF8.GetString(plain, 0, length);
    }

    /// Waits for the answers that are being written.
    public void Dispose()
    {
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(3));
        _web.StopAsync(patience.Token).GetAwaiter().GetResult();
        ((IDisposable)_web).Dispose();
        _server.Dispose();
    }
}
