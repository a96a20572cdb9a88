using System.IO.Compression;
using System.Text;
using System.Text.Json;
using T.Packet;

public sealed partial class Server
{
    /// In bytes. Much more than any response needs.
    const int MaxResponseLength = 16 << 20;

    public static string MakeUrl(P.Packet packet) => $"{C.DQServer.Url}{packet}";

    /// Returns the request as JSON, or as compressed JSON inside a PacketText.
    public static byte[] MakeData(P.IReq req, bool isCompress)
    {
        var text = Encoding.UTF8.GetBytes(Dq.Json.ToJson(req));
        return isCompress ? Encoding.UTF8.GetBytes(Dq.Json.ToJson(new PacketText { Bytes = KZ.Compress.Act.Compress(text) })) : text;
    }

    /// Reads a response in either form. Returns null if it is invalid, or belongs to another kind of request.
    public static P.IRes? Read(P.IReq req, byte[] body)
    {
        try
        {
            if (Unpack(body) is not { Length: > 0 } text) return null;
            return req.ParseRes(text) is var response && response.Packet == req.Packet ? response : null;
        }
        catch (Exception failure) when (IsDataError(failure))
        {
            Dev.LogFormat("{0}: the response cannot be read: {1}", req.Packet, failure.Message);
            return null;
        }
    }

    /// Uncompressed text must contain a result. Otherwise a damaged PacketText would be read as a successful response without contents.
    static string Unpack(byte[] body)
    {
        if (body.Length is 0 or > MaxResponseLength) return "";
        using var response = JsonDocument.Parse(body);
        if (response.RootElement.ValueKind != JsonValueKind.Object) return "";
        if (response.RootElement.TryGetProperty(nameof(PacketText.Bytes), out var packed))
        {
            using var gzip = new GZipStream(new MemoryStream(packed.GetBytesFromBase64()), CompressionMode.Decompress);
            using var text = new LimitedStream(MaxResponseLength);
            gzip.CopyTo(text);
            return Encoding.UTF8.GetString(text.ToArray());
        }
        foreach (var value in response.RootElement.EnumerateObject())
            if (value.Name.Equals(nameof(P.IRes.Result), StringComparison.OrdinalIgnoreCase)) return Encoding.UTF8.GetString(body);
        return "";
    }

    /// True for the exceptions that invalid data can cause.
    static bool IsDataError(Exception failure) =>
        failure is JsonException or InvalidDataException or FormatException or OverflowException
            or ArgumentException or InvalidOperationException or NotSupportedException or InvalidCastException;
}
