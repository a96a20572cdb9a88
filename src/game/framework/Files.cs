using KZ.Colors;

namespace KZ.IO
{
    /// The folders of the developers' tools.
    public static partial class D
    {
        public static string WebRootPath { get; set; } = "";

        /// Where generated code goes.
        public static string GeneratedDirectory { get; set; } = "";
    }

    /// Files of the developers' tools. An editor may hold one for a moment, so reading and writing try again.
    public static partial class F
    {
        const int Attempts = 10, Wait = 50;

        /// Folders of that machine, and where they are on this one.
        static readonly Dictionary<string, string> s_places = [];

        static string FolderOf(string path) => path[..global::System.Math.Max(0, path.LastIndexOf('\\'))];

        /// From now on, everything in the folder of this file lies here.
        public static void Place(string path, string folder) => s_places[FolderOf(path)] = folder;

        public static string RealPath(string path) =>
            s_places.TryGetValue(FolderOf(path), out var folder) ? Path.Combine(folder, path[(path.LastIndexOf('\\') + 1)..]) : path;

        /// Empty if it cannot be read.
        public static string ReadText(string fullPath)
        {
            var text = "";
            Try(() => text = File.ReadAllText(RealPath(fullPath)));
            return text;
        }

        public static bool WriteAllText(string path, string contents, bool isLogToConsole)
        {
            path = RealPath(path);
            if (!Try(() => File.WriteAllText(path, contents))) return false;
            if (isLogToConsole) Console.WriteLine($"{"Update File".Green().Bold()} = {Path.GetFileName(path).Yellow()}\n{path}");
            return true;
        }

        static bool Try(Action work)
        {
            for (var i = 0; i < Attempts; i++)
            {
                try
                {
                    work();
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
}
