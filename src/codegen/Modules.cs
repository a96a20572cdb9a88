using KZ.Generation;

namespace Codegen;

/// Configure files are for what no list can say: kinds that count by the hashes of their names, classes with copies, texts and columns.
/// They lie in src/game/modules; what can stand there is told by KZ.Generation.T.ClassConfigs and its neighbours.
static class Modules
{
    const string Project = KZ.Generation.T.PathsInfo.SecondProject;

    internal static void Write(string output, string[] paths)
    {
        KZ.IO.D.GeneratedDirectory = output;
        var isEvents = paths.ToLookup(static path => Path.GetFileNameWithoutExtension(path) == F.EventModule);
        // Whatever is older than this tool may look different now.
        F.CollectGenerationAllInfo(Project, File.GetLastWriteTimeUtc(typeof(Modules).Assembly.Location), isEvents[false], new());
        F.GenerateCode(0, true, KZ.Gen.T.Scoup.SpaceLength);
        foreach (var path in isEvents[true]) F.GenerateEvents(path, Project, new());

        Directory.CreateDirectory(output);
        foreach (var path in Directory.GetFiles(output, "*.cs", SearchOption.AllDirectories).Except(AllInfos.Instance.Outputs))
        {
            File.Delete(path);
            AllInfos.Instance.HasWritten = true;
        }
        // The compiler goes by time, and an output is as old as its configure file.
        if (AllInfos.Instance.HasWritten) KZ.IO.F.WriteAllText(Path.Combine(output, "written"), "", isLogToConsole: false);
    }
}
