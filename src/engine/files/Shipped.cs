namespace Engine;

/// Reads files that ship with the game, by their path in its folder. Bundles in the player's folder can be read by their full path.
public static class Shipped
{
    /// Returns an empty array if there is no such file.
    public static byte[] Bytes(string path) => Find(path) is { } file ? File.ReadAllBytes(file) : [];

    /// Returns an empty string if there is no such file.
    public static string Text(string path) => Find(path) is { } file ? File.ReadAllText(file) : "";

    /// Returns the first bytes of a file, or all if it is shorter.
    internal static ReadOnlySpan<byte> Head(string path, int length)
    {
        if (Find(path) is not { } file) return [];
        var head = new byte[length];
        using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.Read, bufferSize: 0);
        return head.AsSpan(0, stream.ReadAtLeast(head, length, throwOnEndOfStream: false));
    }

    public static bool Has(string path) => Find(path) is not null;

    /// Returns the names of the files in a folder, unsorted and without subfolders.
    public static string[] List(string folder) =>
        Path.Combine(Folders.Assets, folder) is var path && Directory.Exists(path)
            ? [.. Directory.GetFiles(path).Select(Path.GetFileName)!]
            : [];

    static string? Find(string path) => Path.Combine(Folders.Assets, path) is var file && File.Exists(file) ? file : null;
}
