using System.Security.Cryptography;
using System.Text;

namespace KZ.Hash;

partial class Act
{
    public static short Compute16(short hash, string? text, int begin = 0, int length = 0) =>
        unchecked((short)Compute64(hash, text, begin, length));

    public static class Inner
    {
        public static byte[] PureHash(string text) => MD5.HashData(Encoding.UTF8.GetBytes(text));
    }
}

/// A text and its hash.
public readonly struct Hash16(short hash, string text)
{
    public short Hash { get; } = Act.Compute16(hash, text);
    public string Text { get; } = text;
    public Hash16(string text) : this(0, text) { }
}

public readonly struct Hash64(long hash, string text)
{
    public long Hash { get; } = Act.Compute64(hash, text);
    public string Text { get; } = text;
    public Hash64(string text) : this(0, text) { }
}
