namespace KZ.Hash;

/// The 64-bit hash that turns names into stable numbers. Its low 32 bits are the values of the key enumerations.
public static partial class Act
{
    const long Start = 0x2aaaaaaaaaaaab67, Multiplier = 0x2aaaaaaaaaaaab6f;

    /// If `length` is below 1, the length of the text is used.
    public static long MakeHash(string text, int begin = 0, int length = 0)
    {
        if (length < 1) length = text.Length;
        var hash = Start;
        for (var i = begin; i < begin + length; i++) hash = unchecked((hash + text[i]) * Multiplier);
        return hash;
    }

    /// Returns `hash` if it is not 0, otherwise computes it.
    public static long Compute64(long hash, string? text, int begin = 0, int length = 0)
    {
        if (string.IsNullOrEmpty(text)) return 0;
        return hash != 0 && !Share.G.Configures.HasDevOptions(Share.K.DevOptions.CheckHashValid) ? hash : MakeHash(text, begin, length);
    }

    public static int Compute32(int hash, string? text, int begin = 0, int length = 0) =>
        unchecked((int)Compute64(hash, text, begin, length));
}

public readonly struct Hash32
{
    public int Hash { get; }
    public string Text { get; }
    public Hash32(string text) : this(0, text) { }
    public Hash32(int hash, string text) => (Hash, Text) = (Act.Compute32(hash, text), text);
    public Hash32(int hash, string text, int begin, int count) =>
        (Hash, Text) = (Act.Compute32(hash, text, begin, count), text.Substring(begin, count));
}
