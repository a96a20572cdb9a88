namespace Engine;

/// The files that come with the game, read at once by their path below its folder. A full path stands for itself:
/// kept bundles lie elsewhere.
public static class Shipped
{
    /// Empty if there is no such file.
    public static byte[] Bytes(string path) => Find(path) is { } file ? File.ReadAllBytes(file) : [];

    /// Empty if there is no such file.
    public static string Text(string path) => Find(path) is { } file ? File.ReadAllText(file) : "";

    /// The first bytes of a file, or fewer if it is shorter.
    internal static ReadOnlySpan<byte> Head(string path, int length)
    {
        if (Find(path) is not { } file) return [];
        var head = new byte[length];
        using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.Read, bufferSize: 0);
        return head.AsSpan(0, stream.ReadAtLeast(head, length, throwOnEndOfStream: false));
    }

    public static bool Has(string path) => Find(path) is not null;

    /// The names of the files in a folder, in no order, without those in folders below it.
    public static string[] List(string folder) =>
        Path.Combine(Folders.Shipped, folder) is var path && Directory.Exists(path)
            ? [.. Directory.GetFiles(path).Select(Path.GetFileName)!]
            : [];

    static string? Find(string path) => Path.Combine(Folders.Shipped, path) is var file && File.Exists(file) ? file : null;
}
