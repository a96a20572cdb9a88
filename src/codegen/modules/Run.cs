using KZ.Gen.T;

namespace KZ.Generation;

public static partial class F
{
    /// Writes the code of all collected files, if it is out of date.
    public static void GenerateCode(int indent, bool isUseSpaceindent, int spaceLength)
    {
        foreach (var file in AllInfos.Instance.FileInfos)
        {
            try
            {
                var space = file.ClassConfigs.Namespace;
                var paths = file.GenerateFilePaths;
                var time = file.SrcLastWriteTime;
                var kinds = GenerateKindCode(file, indent);
                var types = GenerateTypeCode(file, indent, isUseSpaceindent, spaceLength, out var isSIClass);
                (string, string)[] outputs =
                [
                    (paths.KindsAutoGenPath, kinds.KindCode), (paths.ActAutoGenPath, kinds.ActCode),
                    (paths.TypesAutoGenPath, types.NormalCode), (paths.ExtraTypesAutoGenPath, types.ExtraCode),
                ];
                foreach (var (path, text) in outputs)
                    if (text != "") AllInfos.Instance.Outputs.Add(IO.F.RealPath(path));
                if (file.NeedGenerationKindsFile)
                {
                    CommonGenerate(paths.KindsAutoGenPath, kinds.KindCode, space, time);
                    ActGenerate(paths.ActAutoGenPath, paths.ActPath, kinds.ActCode, space, time, isSIClass);
                }
                if (!file.NeedGenerationTypeFile && !file.NeedGenerationExtraTypesFile) continue;
                CommonGenerate(paths.TypesAutoGenPath, types.NormalCode, space, time);
                CommonGenerate(paths.ExtraTypesAutoGenPath, types.ExtraCode, space, time);
            }
            catch (CodeGeneratorException error) when (error.File == "")
            {
                error.File = file.FullName;
                throw;
            }
        }
    }

    /// Writes a generated file, and sets its time to that of its configure file.
    public static void CommonGenerate(string path, string content, string namespaceText, DateTime lastWriteTime)
    {
        if (content == "") return;
        var real = IO.F.RealPath(path);
        IO.F.EnsureFolderExist(Path.GetDirectoryName(real)!);
        if (File.Exists(real)) File.SetAttributes(real, File.GetAttributes(real) & ~FileAttributes.ReadOnly);
        Write(path, content);
        File.SetLastWriteTimeUtc(real, lastWriteTime);
    }

    static void Write(string path, string content)
    {
        if (!IO.F.WriteAllText(path, content, isLogToConsole: true))
            throw ConfigureChecker.Wrong(path, IO.F.RealPath(path));
        AllInfos.Instance.HasWritten = true;
    }

    /// Writes the base class of a module's facade. The facade itself is only written if it does not exist, because it is edited by hand.
    public static void ActGenerate(string autoGenPath, string path, string content, string namespaceText, DateTime lastWriteTime,
        bool isSIClass)
    {
        if (content == "") return;
        CommonGenerate(autoGenPath, content, namespaceText, lastWriteTime);
        if (File.Exists(IO.F.RealPath(path))) return;
        var name = isSIClass ? "SIAct" : "Act";
        var code = Scoup.New(new(), 0, 0).Init($"namespace {namespaceText}");
        using (code)
        using (code.Child($"public {(isSIClass ? "abstract" : "sealed")} class {name} : {name}_AutoGen"))
            if (isSIClass)
            {
                code.Add("public static SIAct _instance;");
                using (code.Child("public static SIAct Instance"))
                using (code.Child("get"))
                {
                    using (code.Child("if (_instance == null)")) code.Add("_instance = App.SIAct.FindSIImpl<SIAct>()!;");
                    code.Add("return _instance;");
                }
            }
        Write(path, code.Buffer.Replace(Scoup.NewLine, "\n").Append('\n').ToString());
    }
}
