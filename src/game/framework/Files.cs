using KZ.Colors;

namespace KZ.IO;

/// The folders of the developers' tools.
public static partial class D
{
    public static string WebRootPath { get; set; } = "";

    /// The output folder of the code generator.
    public static string GeneratedDirectory { get; set; } = "";
}

/// Reads and writes files for the developers' tools. Failed attempts are repeated, because an editor may lock a file for a moment.
public static partial class F
{
    const int Attempts = 10, Wait = 50;

    /// The real folders, by the folders on the machine of the developers that they replace.
    static readonly Dictionary<string, string> s_redirectedFolders = [];

    static string FolderOf(string path) => path[..global::System.Math.Max(0, path.LastIndexOf('\\'))];

    /// Replaces the folder of `path` with a real folder.
    public static void RedirectFolder(string path, string folder) => s_redirectedFolders[FolderOf(path)] = folder;

    public static string RealPath(string path) =>
        s_redirectedFolders.TryGetValue(FolderOf(path), out var folder)
            ? Path.Combine(folder, path[(path.LastIndexOf('\\') + 1)..])
            : path;

    /// Returns an empty text if the file cannot be read.
    public static string ReadText(string fullPath)
    {
        var text = "";
        Retry(() => text = File.ReadAllText(RealPath(fullPath)));
        return text;
    }

    public static bool WriteAllText(string path, string contents, bool isLogToConsole)
    {
        path = RealPath(path);
        if (!Retry(() => File.WriteAllText(path, contents))) return false;
        if (isLogToConsole) Console.WriteLine($"{"Update File".Green().Bold()} = {Path.GetFileName(path).Yellow()}\n{path}");
        return true;
    }

    static bool Retry(Action action)
    {
        for (var i = 0; i < Attempts; i++)
        {
            try
            {
                action();
                return true;
            }
            catch (Exception)
            {
                Thread.Sleep(Wait);
            }
        }
        return false;
    }

    public static void EnsureFolderExist(string directory) => Directory.CreateDirectory(directory);
}
