using System.Security.Cryptography;

namespace Engine;

/// Files that only the player can read.
static class PlayerFile
{
    /// Nobody else can use it while it is open.
    internal static FileStream Open(string path, FileMode mode)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var options = new FileStreamOptions { Mode = mode, Access = FileAccess.ReadWrite, Share = FileShare.None, BufferSize = 0 };
        // Elsewhere the rights of the player's folder do the same.
        if (mode != FileMode.Open && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new(path, options);
    }

    /// In one step: whatever happens, the file is the old one or the new one.
    internal static void Replace(string path, ReadOnlySpan<byte> content)
    {
        var next = $"{path}~";
        using (var file = Open(next, FileMode.Create))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        File.Move(next, path, overwrite: true);
    }

    /// Those that no file could keep; they hold until the game ends.
    static readonly Dictionary<string, byte[]> Unkept = [];

    /// Random bytes that are drawn once and kept in this file.
    internal static byte[] Unique(string path, int length)
    {
        if (Unkept.TryGetValue(path, out var unkept)) return unkept;
        try
        {
            if (File.Exists(path) && File.ReadAllBytes(path) is var known && known.Length == length) return known;
            var drawn = RandomNumberGenerator.GetBytes(length);
            Replace(path, drawn);
            return drawn;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"This game will not be known again at the next start, because {path} cannot be used: {failure.Message}");
            return Unkept[path] = RandomNumberGenerator.GetBytes(length);
        }
    }
}
