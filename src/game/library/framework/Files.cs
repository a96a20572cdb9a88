using KZ.Colors;

namespace KZ.IO.K
{
    public enum CurrentDiretory { CodeManager }
    public enum SpecialDirectory { CodeManagerData, WWWRoot }
}

namespace KZ.IO
{
    partial class D
    {
        public const string PorjectsRootDirectory = @"X:\",
            CodeManagerDirectory = @"Exe\CodeManager\",
            CodeManagerDataDirectory = @"Data\",
            WWWRootDirectory = @"wwwroot\";
    }

    partial class F
    {
        public static string ProjectDirectory => D.PorjectsRootDirectory;

        public static void DeleteFileIfExist(string path)
        {
            if (!File.Exists(path)) return;
            File.Delete(path);
            Console.WriteLine($"{"Delete File".Red()} = {path}");
        }

        public static void MoveFileIfExist(string srcPath, string destPath)
        {
            if (!File.Exists(srcPath)) return;
            DeleteFileIfExist(destPath);
            if (Path.GetDirectoryName(destPath) is { Length: > 0 } folder) EnsureFolderExist(folder);
            File.Move(srcPath, destPath);
            Console.WriteLine($"{"Move File".Yellow()} = from {srcPath} to {destPath}");
        }

        /// Returns an error message, or null.
        public static string? SetCurrentDirectory(K.CurrentDiretory directory)
        {
            var path = D.PorjectsRootDirectory + D.CodeManagerDirectory;
            if (!Directory.Exists(path)) return $"{path} 디랙토리가 존재하지 않는다.";
            Directory.SetCurrentDirectory(path);
            return null;
        }

        public static string GetCurrentDirectory() => Directory.GetCurrentDirectory();

        public static string GetSpecialDirectory(K.SpecialDirectory kind) => kind switch
        {
            K.SpecialDirectory.CodeManagerData => Folder(GetCurrentDirectory()) + D.CodeManagerDataDirectory,
            K.SpecialDirectory.WWWRoot => Folder(GetCurrentDirectory()) + D.WWWRootDirectory,
            _ => "",
        };

        public static string GetHtmlTempletePath(string fileName) => $@"{Folder(D.WebRootPath)}templete\{fileName}.templete.html";

        static string Folder(string path) => path.EndsWith('\\') ? path : $@"{path}\";
    }
}
