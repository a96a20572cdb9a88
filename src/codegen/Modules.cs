using KZ.Generation;

namespace Codegen;

/// Generates code from the configure files in src/game/modules. They describe what the lists cannot: enumerations numbered by hashes, and
/// classes with copying, JSON and storage. The options are in KZ.Generation.T.ClassConfigs and the classes beside it.
static class Modules
{
    const string Project = KZ.Generation.T.PathsInfo.SecondProject;

    internal static void Write(string output, string[] paths)
    {
        KZ.IO.D.GeneratedDirectory = output;
        var isEvents = paths.ToLookup(static path => Path.GetFileNameWithoutExtension(path) == F.EventModule);
        // Code that is older than this program is generated again.
        F.CollectGenerationAllInfo(Project, File.GetLastWriteTimeUtc(typeof(Modules).Assembly.Location), isEvents[false], new());
        F.GenerateCode(0, true, KZ.Gen.T.Scoup.SpaceLength);
        foreach (var path in isEvents[true]) F.GenerateEvents(path, Project, new());

        Directory.CreateDirectory(output);
        foreach (var path in Directory.GetFiles(output, "*.cs", SearchOption.AllDirectories).Except(AllInfos.Instance.Outputs))
        {
            File.Delete(path);
            AllInfos.Instance.HasWritten = true;
        }
        // MSBuild compares times, but generated files have the time of their configure file. This file tells MSBuild to compile.
        if (AllInfos.Instance.HasWritten) KZ.IO.F.WriteAllText(Path.Combine(output, "written"), "", isLogToConsole: false);
    }
}
