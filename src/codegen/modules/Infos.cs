using System.Diagnostics;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using KZ.Colors;
using KZ.Generation.T;

namespace KZ.Generation;

/// The content of all configure files of a run.
public sealed class AllInfos
{
    public static AllInfos Instance = new();
    public List<FileInfo> FileInfos = [];

    /// The events of all modules, from which GenerateEvents writes the event code.
    public EventGenerateBuffer Events = new();

    /// True if a file was written, so that the game has to be compiled.
    public bool HasWritten;

    /// All generated files, including those that were up to date. Others are deleted from the output folder.
    public HashSet<string> Outputs = [];
}

/// A configure file: a module with its kinds and types.
public sealed class FileInfo(string fullName)
{
    public bool NeedGenerationKindsFile, NeedGenerationTypeFile, NeedGenerationExtraTypesFile;
    public DateTime SrcLastWriteTime;
    public ClassConfigs ClassConfigs = new();
    public MemberValueConfigs MemberValueConfigs = new();
    public KindConfigs KindConfigs = new();
    public required GenerateFilePaths GenerateFilePaths;
    public List<TypesInfo> TypesInfos = [];
    public List<KindsInfo> KindsInfos = [];

    public string FullName => fullName;

    /// The folder and the module, such as "OrvoShare/Admin".
    public string FileCoreName
    {
        get
        {
            if (field is not null) return field;
            var parts = Path.ChangeExtension(fullName, null).Split(['/', '\\'], StringSplitOptions.RemoveEmptyEntries);
            return field = parts is [_, .., var folder, var module] ? $"{folder}/{module}" : fullName;
        }
    }

    public string GetCoreName(string fieldName) => $"{FileCoreName}.Types.{fieldName}".Replace('/', '.').Replace('\\', '.');
}

/// An enumeration or a type that a reference like "@Folder.Module.Types.Name" can mean.
public abstract class IInfos
{
    public required string Name { get; init; }
    public required FileInfo Parent { get; init; }
    public required ClassConfigs ClassConfigs { get; init; }
}

public sealed class KindsInfo : IInfos
{
    public required KindConfigs KindConfigs { get; init; }

    public string TypePrefixName => $"{ClassConfigs.Namespace}.K";
    public string TypeName => $"{TypePrefixName}.{Name}";
    public int Begin => KindConfigs.SupportNone ? 1 : 0;
    public int End => Begin + KindConfigs.Values.Count;

    /// True if the values are equal to their indices. Otherwise the helper class converts them.
    public bool IsOrdinal => KindConfigs.EnumValueType is not ("hash" or "flag");
    public string HelperName => $"{ClassConfigs.Namespace}.Enum.{Name}";

    public string GetTypeName(string duplicatedCheck) => KZ.Text.Act.RemoveDuplicateAtStart(TypeName, duplicatedCheck);
    public string GetTypeNameWithoutDuplicate(string frontCheckText) => GetTypeName(frontCheckText);
}

public sealed class TypesInfo : IInfos
{
    public List<MemberInfo> MemberInfos = [];
    public string FullName => Name;

    /// True if the option is set in any generated base class of this one.
    public bool Inherits(Func<ClassConfigs, bool> isSet)
    {
        HashSet<TypesInfo> seen = [];
        for (var type = Base; type is not null && seen.Add(type); type = type.Base)
            if (isSet(type.ClassConfigs)) return true;
        return false;
    }

    TypesInfo? Base => Find(ClassConfigs.BaseClassName);

    /// Finds a generated class or struct by its name in this class's code: with the namespace, or without if both have the same.
    public TypesInfo? Find(string name)
    {
        return AllInfos.Instance.FileInfos.SelectMany(static file => file.TypesInfos).FirstOrDefault(IsMeant);

        bool IsMeant(TypesInfo type)
        {
            var space = type.ClassConfigs.Namespace;
            return name == $"{space}.T.{type.Name}" || space == ClassConfigs.Namespace && (name == type.Name || name == $"T.{type.Name}");
        }
    }

    /// Finds what a reference means: "@Folder.Module.Kinds.Name" or "@Folder.Module.Types.Name".
    public IInfos FindInfo(string text)
    {
        CodeGeneratorException Wrong(string what) =>
            ConfigureChecker.Wrong($"{Parent.FileCoreName.Yellow()} --> {Name}에서 찾는 타입 {text}을 {what}", Parent.FullName);
        if (!text.StartsWith('@')
            || text.Split(['@', '.'], StringSplitOptions.RemoveEmptyEntries) is not [var folder, var module, var section, var name]
            || section is not ("Kinds" or "Types"))
            throw Wrong("잘못된 타입니다.");
        var file = AllInfos.Instance.FileInfos.Find(file => file.FileCoreName == $"{folder}/{module}");
        IInfos? found = section == "Kinds"
            ? file?.KindsInfos.Find(kind => kind.Name == name)
            : file?.TypesInfos.Find(type => type.Name == name);
        return found ?? throw Wrong("찾을 수 없다");
    }
}

public static partial class F
{
    const BindingFlags Members = BindingFlags.Public | BindingFlags.Instance;

    /// Reads the configure files. Code is generated again if its time differs from that of its file, or is not later than
    /// projectLastWriteTime.
    public static void CollectGenerationAllInfo(string projectName, DateTime projectLastWriteTime, IEnumerable<string> srcPaths,
        AllConfigures projectAllConfigures)
    {
        AllInfos.Instance = new();
        foreach (var path in srcPaths) Collect(projectName, projectLastWriteTime, path.Replace('\\', '/'), projectAllConfigures);
    }

    static JsonObject Read(string path)
    {
        try
        {
            return JsonNode.Parse(IO.F.ReadText(path), null, new() { AllowDuplicateProperties = false }) as JsonObject
                ?? throw new JsonException("{ }");
        }
        catch (JsonException error)
        {
            throw new CodeGeneratorException(error.Message) { File = path };
        }
    }

    /// Returns the members of an object. Throws if a name is no valid identifier.
    static JsonObject Entries(JsonNode? node, string key, string path)
    {
        if (node is not JsonObject all) throw ConfigureChecker.Wrong($"Key {key}가 없다.", path);
        if (all.FirstOrDefault(static entry => !Codegen.Enumerations.IsName(entry.Key)).Key is { } invalid)
            throw ConfigureChecker.Wrong($"{key} --> \"{invalid}\"", path);
        return all;
    }

    static void Collect(string projectName, DateTime projectLastWriteTime, string path, AllConfigures project)
    {
        CodeGeneratorException Wrong(string what) => ConfigureChecker.Wrong(what, path);
        var paths = RegisterFilePaths(path, projectName);
        var time = File.GetLastWriteTimeUtc(path);
        if (time <= projectLastWriteTime)
        {
            File.SetLastWriteTimeUtc(path, DateTime.UtcNow);
            time = File.GetLastWriteTimeUtc(path);
        }
        bool IsOld(string output)
        {
            var written = File.GetLastWriteTimeUtc(IO.F.RealPath(output));
            return Debugger.IsAttached || written <= projectLastWriteTime || written != time;
        }

        var json = Read(path);
        var file = new FileInfo(path)
        {
            GenerateFilePaths = paths,
            SrcLastWriteTime = time,
            NeedGenerationKindsFile = IsOld(paths.KindsAutoGenPath),
            NeedGenerationTypeFile = IsOld(paths.TypesAutoGenPath),
            NeedGenerationExtraTypesFile = IsOld(paths.ExtraTypesAutoGenPath),
            ClassConfigs = Copy(project.ClassConfigs),
            MemberValueConfigs = Copy(project.MemberValueConfigs),
            KindConfigs = Copy(project.KindConfigs),
        };
        var configs = json["Configs"] ?? throw Wrong("Key Configures가 없다.");
        foreach (var configure in (object[])[file.ClassConfigs, file.MemberValueConfigs, file.KindConfigs])
            AssignConfigure(configs, configure.GetType(), configure, path);
        if (file.ClassConfigs is { IsSIClass: true, IsInheritSIClass: true }) throw Wrong("IsSIClass, IsInheritSIClass");
        AllInfos.Instance.FileInfos.Add(file);

        IEnumerable<KeyValuePair<string, JsonNode?>> Sorted(JsonNode? node, string key) =>
            Entries(node, key, path).OrderBy(static entry => entry.Key, StringComparer.Ordinal);
        foreach (var (name, value) in Sorted(json["Kinds"], "Kinds"))
        {
            var configure = Override(file.KindConfigs, name, value, path);
            if (configure.Values.Find(static line => !Codegen.Enumerations.IsName(line.Split(' ')[0])) is { } invalid)
                throw Wrong($"{name} --> \"{invalid}\"");
            List<string> names = [.. configure.Values.Select(static line => line.Split(' ')[0])];
            if (configure.SupportNone) names.Add("None");
            if (configure.SupportEnd) names.Add("End");
            if (names.CountBy(static value => value).FirstOrDefault(static value => value.Value > 1).Key is { } duplicate)
                throw Wrong($"{name} --> \"{duplicate}\" x 2");
            file.KindsInfos.Add(new() { Name = name, Parent = file, ClassConfigs = file.ClassConfigs, KindConfigs = configure });
        }

        foreach (var (name, value) in Sorted(json["Types"], "Types"))
        {
            if (value is not JsonObject members || members[nameof(ClassConfigs)] is not JsonObject own)
                throw Wrong($"Key {name.Yellow()} --> {nameof(ClassConfigs).Yellow()}가 없다.");
            var type = new TypesInfo { Name = name, Parent = file, ClassConfigs = Override(file.ClassConfigs, name, own, path) };
            if (type.ClassConfigs is { IsSturct: true, BaseClassName: not "" })
                throw Wrong($"{name} --> IsSturct, {nameof(ClassConfigs.BaseClassName).Yellow()}");
            file.TypesInfos.Add(type);
            foreach (var (member, configure) in Sorted(members, name))
            {
                if (member == nameof(ClassConfigs)) continue;
                var values = Override(file.MemberValueConfigs, $"{name}.{member}", configure, path);
                if (values is { IsEnum: true, IsFlag: true }) throw Wrong($"{member}는 IsFlag와 IsEnum 모두 true로 했다. 둘 중 하나만 true여야 한다.");
                if (string.IsNullOrEmpty(values.Type)) throw Wrong($"{name}.{member} --> {nameof(values.Type).Yellow()}가 없다.");
                if (member == name || IsReservedName(type.ClassConfigs, member)
                    || type.ClassConfigs.SupportAccess && values.IsAccess && member is "Access" or "None" or "End")
                    throw Wrong($"{name} --> \"{member}\"");
                values.Type = Types.F.NormalizeNumberType(values.Type);
                values.IsFlag |= values.IsFlagType();
                // Built-in types that are not supported, such as decimal, would be treated as classes.
                if (Types.F.IsClass(values.Type, values.IsFlag, values.IsEnum) && Codegen.Enumerations.IsKeyword(values.Type))
                    throw Wrong($"{name}.{member} --> {nameof(values.Type).Yellow()} {values.Type}");
                var suffix = string.IsNullOrEmpty(values.ArrayLengthOrType) ? "" : C.ArrayMemberSuffix;
                type.MemberInfos.Add(new(member + suffix, type, values));
            }
        }
    }

    /// Maps the paths of a module to real folders. The facade is edited by hand, so it is stored beside its configure file.
    static GenerateFilePaths RegisterFilePaths(string path, string projectName)
    {
        var paths = MakeGenerateFilePaths(path, projectName);
        var folder = Path.GetDirectoryName(path)!;
        IO.F.RedirectFolder(paths.KindsAutoGenPath, Path.Combine(IO.D.GeneratedDirectory, Path.GetFileName(folder), "GeneratedCode"));
        IO.F.RedirectFolder(paths.ActPath, folder);
        return paths;
    }

    static TConfigure Copy<TConfigure>(TConfigure from) where TConfigure : new()
    {
        var copy = new TConfigure();
        KZ.Reflection.F.AssignMemberValues(copy, from, Members);
        return copy;
    }

    /// Returns the options of the file, with the changes of this entry.
    static TConfigure Override<TConfigure>(TConfigure from, string name, JsonNode? changes, string path) where TConfigure : class, new()
    {
        if (changes is not JsonObject)
            throw ConfigureChecker.Wrong($"Key {name.Yellow()}가 없다.", path);
        var configure = Copy(from);
        AssignConfigure(new JsonObject { [typeof(TConfigure).Name] = changes.DeepClone() }, typeof(TConfigure), configure, path);
        return configure;
    }

    /// Sets the options from the section that is named like their type.
    public static void AssignConfigure(JsonNode configures, Type configureType, object configure, string srcPath)
    {
        if (configures is not JsonObject all || all[configureType.Name] is not JsonObject item)
            throw ConfigureChecker.Wrong($"Configures의 자식으로 {configureType.Name.Yellow()}가 없다.", srcPath);
        ConfigureChecker.Check(configureType, all, srcPath, ConfigureChecker.CheckKind.OnlyValid);
        KZ.Reflection.F.AssignMemberValuesByJsonObject(configure, item, Members);
    }
}
