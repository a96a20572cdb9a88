namespace Engine;

/// Files that the game writes and deletes by name.
public static class Persistent
{
    public static string[] List() =>
        Directory.Exists(Folders.Persistent) ? [.. Directory.GetFiles(Folders.Persistent).Select(Path.GetFileName)!] : [];

    /// Returns an empty array if there is no such file.
    public static byte[] Read(string name) => Find(name) is var path && File.Exists(path) ? File.ReadAllBytes(path) : [];

    public static void Write(string name, ReadOnlySpan<byte> content) => PlayerFile.Replace(Find(name), content);

    public static void Delete(string name)
    {
        if (Find(name) is var path && File.Exists(path)) File.Delete(path);
    }

    /// Throws if a name leads out of the folder.
    static string Find(string name) => name is "" or "." or ".." || name.AsSpan().ContainsAny('/', '\\', ':')
        ? throw new ArgumentException($"\"{name}\" is not a plain file name")
        : Path.Combine(Folders.Persistent, name);
}
