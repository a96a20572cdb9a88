namespace KZ.Generation.T
{
    /// The paths of a module's files on the machine of the developers. KZ.IO.F.RealPath maps them to the folders of the build.
    public sealed class GenerateFilePaths
    {
        const string Extension = ".cs";
        readonly string _rootFolder;

        public GenerateFilePaths(string rootFolder, string projectName, string moduleName) =>
            (_rootFolder, ModuleName) = (rootFolder.TrimEnd('/', '\\'), moduleName);

        public string ModuleName { get; }
        public string KindsAutoGenPath => Generated("Kinds_AutoGen");
        public string TypesAutoGenPath => Generated("Types_AutoGen");
        public string ExtraTypesAutoGenPath => Generated("ExtraTypes_AutoGen");
        public string ActAutoGenPath => Generated("Act_AutoGen");

        /// The facade, which is edited by hand.
        public string ActPath => $@"{_rootFolder}\{ModuleName}\{ModuleName}Act{Extension}";

        string Generated(string ending) => $@"{_rootFolder}\{ModuleName}\GeneratedCode\{ModuleName}{ending}{Extension}";
    }

    /// The folders of the projects.
    public static class PathsInfo
    {
        public const string Kettric = "Kettric", SecondProject = "Wandlight";
        const string _rawOrvoProjectFolder = @"{0}Client_Orvo\Assets";

        public static string RootProjectsFolder => @"X:\Projects";
        public static string ShareFolder => string.Format(_rawOrvoProjectFolder, SecondProject) + @"\Share";
        public static string OrvoShareFolder => string.Format(_rawOrvoProjectFolder, SecondProject) + @"\OrvoShare";
        public static string GetOrvoMainAssetsFolder(string projectName) =>
            string.Format(_rawOrvoProjectFolder + @"\MainAssets", projectName);
        public static string GetOrvoMoveAssetsFolder(string projectName) => GetOrvoMainAssetsFolder(projectName);
    }
}

namespace KZ.Generation
{
    public static partial class F
    {
        /// Derives the paths from the configure file: its folder names the project, its file name the module.
        public static T.GenerateFilePaths MakeGenerateFilePaths(string srcPath, string projectName)
        {
            CodeGeneratorException Wrong(string what) => new($"{ConfigureChecker.Error}{what}") { File = srcPath };
            if (Path.GetExtension(srcPath) != ".json") throw Wrong("의 확장자가 .json이 아니다");
            var directory = Path.GetDirectoryName(srcPath)!;
            var folder = Path.GetFileName(directory);
            var module = Path.GetFileNameWithoutExtension(srcPath);
            var place = folder switch
            {
                "Share" => T.PathsInfo.ShareFolder,
                "OrvoShare" => T.PathsInfo.OrvoShareFolder,
                T.PathsInfo.Kettric or T.PathsInfo.SecondProject => T.PathsInfo.GetOrvoMainAssetsFolder(folder),
                _ => throw Wrong($" {folder}는 잘못된 폴더 종류입니다."),
            };
            return new($@"{T.PathsInfo.RootProjectsFolder}\{place}\", projectName, module);
        }
    }
}
