using System.Security.Cryptography;

namespace Engine;

/// Files that only the player can read.
static class PlayerFile
{
    /// No other program can use the file while it is open.
    internal static FileStream Open(string path, FileMode mode, FileOptions kind = FileOptions.None)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var options = new FileStreamOptions
        {
            Mode = mode, Access = FileAccess.ReadWrite, Share = FileShare.None, BufferSize = 0, Options = kind,
        };
        // On Windows, the permissions of the player's folder have the same effect.
        if (mode != FileMode.Open && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new(path, options);
    }

    /// Waits up to two seconds for a file that another program has opened. On Windows, virus scanners and backup programs do that for a
    /// moment, and nobody else can use the file. Other systems never report this error.
    internal static TResult WaitForFile<TResult>(Func<TResult> use)
    {
        const int SharingViolation = unchecked((int)0x80070020), MaxTries = 20, Pause = 100;
        for (var tries = 1; ; tries++)
            try
            {
                return use();
            }
            catch (IOException inUse) when (inUse.HResult == SharingViolation && tries < MaxTries)
            {
                Thread.Sleep(Pause);
            }
    }

    /// Replaces a file in one step. After a crash it has either the old or the new content.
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

    /// The keys that could not be stored, by path. They are used until the game ends.
    static readonly Dictionary<string, byte[]> s_unsaved = [];

    /// Returns random bytes that are created once and then read from this file.
    internal static byte[] ReadOrCreateKey(string path, int length)
    {
        if (s_unsaved.TryGetValue(path, out var unsaved)) return unsaved;
        try
        {
            if (File.Exists(path) && WaitForFile(() => File.ReadAllBytes(path)) is var known && known.Length == length) return known;
            var created = RandomNumberGenerator.GetBytes(length);
            Replace(path, created);
            return created;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} cannot be used, so its key is only valid until the game ends: {failure.Message}");
            return s_unsaved[path] = RandomNumberGenerator.GetBytes(length);
        }
    }
}
