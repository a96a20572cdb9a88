/*
 * Feeds damaged or oversized downloads to the bundle loader and the picture decoder and checks
 * that they are refused. Packed and Archive build compressed archives in memory, OneResponseServer
 * hands one of them to WebBundles over local HTTP, and the check then looks at both the result and
 * the folders on disk. The picture check needs no server: it rewrites the size in a real PNG and
 * repairs the checksum with Crc.
 */
using System.Formats.Tar;
using System.IO.Compression;
using System.Net;
using Engine.Native;
using Xunit;

namespace Checks.Files;

/// The files of a server can be damaged or malicious.
public class BundleLimitChecks : DataFolderTest
{
    static byte[] Packed(Action<Stream> write)
    {
        using var memory = new MemoryStream();
        // The packer must be closed before ToArray, because closing it writes the last compressed
        // bytes.
        using (var packer = new GZipStream(memory, CompressionLevel.Fastest)) write(packer);
        return memory.ToArray();
    }

    static byte[] Archive(TarEntryType type) => Packed(stream =>
    {
        using var archive = new TarWriter(stream);
        var entry = new PaxTarEntry(type, "sound.ogg");
        if (type == TarEntryType.RegularFile) entry.DataStream = new MemoryStream("x"u8.ToArray());
        if (type == TarEntryType.SymbolicLink) entry.LinkName = "/etc/passwd";
        archive.WriteEntry(entry);
    });

    [Theory]
    [InlineData("file", true), InlineData("pipe", false), InlineData("link", false), InlineData("300 MB of zeros", false)]
    public void Bundles_with_links_pipes_or_too_much_data_are_rejected(string what, bool accepted)
    {
        // Zeros compress so well that the last body is small to send, yet it unpacks to 300 *
        // 1,048,576 bytes.
        var body = what switch
        {
            "file" => Archive(TarEntryType.RegularFile),
            "pipe" => Archive(TarEntryType.Fifo),
            "link" => Archive(TarEntryType.SymbolicLink),
            _ => Packed(static stream => { for (var i = 0; i < 300; i++) stream.Write(new byte[1 << 20]); }),
        };
        using var server = new OneResponseServer(body);
        var loading = new WebBundles().Load($"{server.Address}/voices", 1);
        // Frames must keep running while the download proceeds. 12,000 passes with a pause of 5 ms
        // allow about a minute.
        for (var wait = 0; !loading.Done && wait < 12_000; wait++)
        {
            Headless.Run();
            Thread.Sleep(5);
        }
        Assert.Equal((true, accepted), (loading.Done, loading.Result is not null));
        // A rejected bundle must leave no folder behind; the parent folder may not even exist
        // then.
        var stored = Directory.Exists(Folders.Bundles) ? Directory.GetDirectories(Folders.Bundles).Length : 0;
        Assert.Equal(accepted ? 1 : 0, stored);
    }

    [Fact]
    public void A_small_picture_that_claims_a_huge_size_is_rejected()
    {
        byte[] Sized(int side)
        {
            // The header contains the size, and has a checksum of its own.
            byte[] picture = [.. new SkiaRaster().Png(new(1, 1))];
            // In a PNG, the width is at byte 16 and the height at 20. The checksum at 29 covers
            // the 17 bytes from 12: four for the chunk type and 13 of data. Without a matching
            // checksum, the picture could be refused for that instead of its size.
            System.Buffers.Binary.BinaryPrimitives.WriteInt32BigEndian(picture.AsSpan(16), side);
            System.Buffers.Binary.BinaryPrimitives.WriteInt32BigEndian(picture.AsSpan(20), side);
            System.Buffers.Binary.BinaryPrimitives.WriteUInt32BigEndian(picture.AsSpan(29), Crc(picture.AsSpan(12, 17)));
            return picture;
        }
        var raster = new SkiaRaster();
        Assert.Equal((4096, 4096), raster.Measure(Sized(4096)));
        Assert.Null(raster.Measure(Sized(65536)));
        Assert.Null(raster.Decode(Sized(65536), 8, 8));
    }

    /// <summary>
    /// The CRC-32 that PNG uses, bit by bit from the lowest: a bit of 1 that is shifted out mixes
    /// in the polynomial.
    /// </summary>
    static uint Crc(ReadOnlySpan<byte> data)
    {
        var crc = uint.MaxValue;
        foreach (var value in data)
        {
            crc ^= value;
            for (var bit = 0; bit < 8; bit++) crc = crc >> 1 ^ (crc & 1) * 0xEDB88320;
        }
        return ~crc;
    }

    /// A server that responds to one request with this body.
    sealed class OneResponseServer : IDisposable
    {
        readonly HttpListener _listener = new();
        internal string Address { get; }

        internal OneResponseServer(byte[] body)
        {
            // Port 0 lets the system choose a free port, which is released again for the
            // HttpListener.
            var free = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0);
            free.Start();
            Address = $"http://localhost:{((IPEndPoint)free.LocalEndpoint).Port}";
            free.Stop();
            _listener.Prefixes.Add($"{Address}/");
            _listener.Start();
            // If the listener is closed before a request comes, the task fails and the
            // continuation is skipped.
            _listener.GetContextAsync().ContinueWith(
                call => call.Result.Response.Close(body, willBlock: true), TaskContinuationOptions.OnlyOnRanToCompletion);
        }

        public void Dispose() => _listener.Close();
    }
}
