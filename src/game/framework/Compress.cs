/*
 * Packs byte arrays as gzip and unpacks them again in memory, with CopyTo as the read loop for
 * unpacking.
 */
using System.IO.Compression;

namespace KZ.Compress;

public static class Act
{
    /// The compressed form of empty data, for which GZipStream writes nothing.
    static readonly byte[] Empty = [0x1F, 0x8B, 8, 0, 0, 0, 0, 0, 0, 3, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0];

    public static byte[] Compress(byte[] buffer)
    {
        if (buffer.Length == 0) return Empty;
        using var packed = new MemoryStream();
        // Disposing the GZipStream writes the last block and the trailer, so it has to happen
        // before ToArray.
        using (var gzip = new GZipStream(packed, CompressionMode.Compress, leaveOpen: true)) gzip.Write(buffer);
        return packed.ToArray();
    }

    public static byte[] Decompress(byte[] buffer)
    {
        using var gzip = new GZipStream(new MemoryStream(buffer), CompressionMode.Decompress);
        using var plain = new MemoryStream();
        // At least 1, because reading into a zero-length buffer returns 0 and would end the loop
        // at once.
        CopyTo(gzip, plain, global::System.Math.Max(1, buffer.Length));
        return plain.ToArray();
    }

    public static void CopyTo(Stream input, Stream output, int length)
    {
        var buffer = new byte[length];
        for (int count; (count = input.Read(buffer)) > 0;) output.Write(buffer, 0, count);
    }
}
