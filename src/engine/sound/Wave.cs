using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Engine;

/// The file format of sounds created at runtime: the sample rate, and uncompressed samples of one channel.
static class Wave
{
    static ReadOnlySpan<byte> Mark => "WAVE"u8;

    internal static byte[] Write(ReadOnlySpan<float> samples, int rate)
    {
        var file = new byte[8 + samples.Length * sizeof(float)];
        Mark.CopyTo(file);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(4), rate);
        MemoryMarshal.AsBytes(samples).CopyTo(file.AsSpan(8));
        return file;
    }

    /// Returns null if the file has another format.
    internal static (float[] Samples, int Rate)? Read(ReadOnlySpan<byte> file) =>
        file.Length >= 8 && file.StartsWith(Mark)
            ? (MemoryMarshal.Cast<byte, float>(file[8..]).ToArray(), BinaryPrimitives.ReadInt32LittleEndian(file[4..]))
            : null;
}
