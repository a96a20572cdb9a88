using System.Text;
using KZ.Gen.T;
using KZ.Generation.T;

namespace KZ.Generation;

public static partial class F
{
    /// KindCode contains the enumerations and their helper classes, ActCode the base class of the module's facade.
    public sealed record KindCodeResult(string KindCode, string ActCode);

    /// An enumeration. Text after a value's name, such as a comment, is copied to the code.
    sealed class Kind(KindsInfo info)
    {
        internal readonly KindConfigs Configs = info.KindConfigs;
        internal readonly string Name = info.Name;
        internal readonly int First = info.Begin, End = info.End;
        internal readonly string[] Names = [.. info.KindConfigs.Values.Select(static line => line.Split(' ')[0])];
        internal bool IsNormal => Configs.EnumValueType == "normal";

        /// All members with their indices, including None and End.
        internal IEnumerable<(string Name, int Position)> Positions =>
        [
            .. Configs.SupportNone ? [("None", 0)] : Array.Empty<(string, int)>(),
            .. Names.Select((name, i) => (name, First + i)),
            .. Configs.SupportEnd ? [("End", End)] : Array.Empty<(string, int)>(),
        ];
    }

    public static KindCodeResult GenerateKindCode(FileInfo fileInfo, int indent, bool isUseSpaceindent = true, int spaceLength = 2)
    {
        var text = new StringBuilder();
        var space = fileInfo.ClassConfigs.Namespace;
        Kind[] kinds = [.. fileInfo.KindsInfos.Select(static info => new Kind(info))];
        using (var code = Scoup.New(text, indent, 2).InitRegion("generate kind").Init($"namespace {space}.K"))
            foreach (var kind in kinds) WriteKind(code, kind, fileInfo);
        using (var code = Scoup.New(text, indent, 0).InitRegion("generate enum").Init($"namespace {space}"))
        using (code.Child("public partial class Enum"))
        {
            foreach (var kind in kinds.Where(static kind => kind.Configs.SupportEnumLevel >= 1)) WriteIsValid(code, kind);
            foreach (var kind in kinds.Where(static kind => kind.Configs.SupportEnumLevel >= 2 || HasFunctions(kind)))
                WriteHelpers(code, kind);
        }

        var act = new StringBuilder();
        var configs = fileInfo.ClassConfigs;
        var name = configs.IsSIClass ? "SIAct" : "Act";
        using (var code = Scoup.New(act, indent, 2).InitRegion("generate act").Init($"namespace {space}"))
        using (code.Child($"public abstract class {name}_AutoGen{(configs.IsInheritSIClass ? $" : SI{name}" : "")}")) { }
        return new(text.ToString().TrimEnd(), act.ToString().TrimEnd());
    }

    static void WriteKind(Scoup code, Kind kind, FileInfo fileInfo)
    {
        const int MaxFlags = 31;
        if (kind.Configs.EnumValueType == "flag" && kind.Names.Length > MaxFlags)
            throw ConfigureChecker.Wrong($"{kind.Name}: {kind.Names.Length} > {MaxFlags}", fileInfo.FullName);
        using var scope = code.Child($"public enum {kind.Name}");
        if (kind.Configs.SupportNone)
        {
            code.Add("None,");
            code.Add();
        }
        for (var i = 0; i < kind.Names.Length; i++)
        {
            var name = kind.Names[i];
            var value = kind.Configs.EnumValueType switch
            {
                "hash" => $" = {KZ.Hash.Act.Compute32(0, name)}",
                "flag" => $" = 0x{1 << i:X8}",
                _ => "",
            };
            code.Add($"{name}{value},{kind.Configs.Values[i][name.Length..]}");
        }
        if (!kind.Configs.SupportEnd) return;
        code.Add();
        code.Add($"End = {kind.End}");
    }

    static void WriteIsValid(Scoup code, Kind kind)
    {
        using var function = code.Child($"public static bool IsValid(K.{kind.Name} kind)");
        using (code.Child($"for (int i = {kind.First}; i < {kind.End}; ++i)"))
        {
            var check = $"{kind.Name}.GetByIndex(i)";
            if (kind.Configs.EnumValueType.Equals("normal", StringComparison.OrdinalIgnoreCase)) check = $"(K.{kind.Name})i";
            else if (kind.Configs.SupportEnumLevel == 1)
            {
                check = "check";
                code.Add($"var check = (K.{kind.Name})0;");
                if (kind.Names.Length > 0)
                    using (code.Child("switch (i)"))
                        for (var i = 0; i < kind.Names.Length; i++)
                            code.Add($"case {kind.First + i}: check = K.{kind.Name}.{kind.Names[i]}; break;");
            }
            using (code.Child($"if ({check} == kind)")) code.Add("return true;");
        }
        code.Add("return false;");
    }

    static void WriteHelpers(Scoup code, Kind kind)
    {
        var name = $"K.{kind.Name}";
        var level = kind.Configs.SupportEnumLevel;
        using var type = code.Child($"public sealed class {kind.Name}");
        if (level >= 2)
        {
            foreach (var (bound, value) in ((string, int)[])[("Begin", kind.First), ("End", kind.End)])
                using (code.Child($"public static int {bound}"))
                using (code.Child("get")) code.Add($"return {value};");
            // End of a flag enumeration may have the same number as one of the flags.
            var members = kind.Positions.Where(member => kind.Configs.EnumValueType != "flag" || member.Name != "End");
            WriteSwitch(code, kind, $"public static int EnumToIndex({name} e)", "e", "(int)e",
                members.Select(member => $"case {name}.{member.Name} : return {member.Position};"));
            WriteSwitch(code, kind, $"public static {name} GetByIndex(int index)", "index", $"({name})index",
                kind.Positions.Select(member => $"case {member.Position}: return {name}.{member.Name};"));
        }
        if (level >= 3)
        {
            using (code.Child("public static bool IsDefined(string name)"))
                code.Add($"return System.Enum.IsDefined(typeof({name}), name);");
            using (code.Child($"public static {name} Parse(string name)"))
            {
                using (code.Child("if (!IsDefined(name))")) code.Add("return 0;");
                code.Add($"var result = ({name})System.Enum.Parse(typeof({name}), name);");
                code.Add("return result;");
            }
        }
        if (level >= 4) WriteNames(code, name);
        for (var i = KindConfigs.OrderedInfo.Begin; i < KindConfigs.OrderedInfo.End; i++)
        {
            var line = 0;
            Utl.F.KindFunction(code, KindConfigs.OrderedInfo.GetItemByIndex(kind.Configs, i)!, ref line, kind.Names, -1);
        }
    }

    static bool HasFunctions(Kind kind) =>
        Enumerable.Range(0, KindConfigs.OrderedInfo.End).Any(i => KindConfigs.OrderedInfo.GetItemByIndex(kind.Configs, i)!.Count > 0);

    /// Writes a function that converts between values and indices: a cast for normal enumerations, a switch for others.
    static void WriteSwitch(Scoup code, Kind kind, string heading, string value, string cast, IEnumerable<string> cases)
    {
        using var function = code.Child(heading);
        if (kind.IsNormal)
        {
            code.Add($"return {cast};");
            return;
        }
        if (cases.Any())
            using (code.Child($"switch ({value})"))
                foreach (var line in cases) code.Add(line);
        code.Add("return 0;");
    }

    static void WriteNames(Scoup code, string name)
    {
        // Enum.GetNames would sort them by value instead of by declaration.
        const string flags = "System.Reflection.BindingFlags.Public | System.Reflection.BindingFlags.Static";
        var fill = $"s_Name = System.Array.ConvertAll(typeof({name}).GetFields({flags}), member => member.Name);";
        code.Add("private static string[] s_Name;");
        using (code.Child("public static string[] Names"))
        using (code.Child("get"))
        {
            using (code.Child("if (s_Name == null)")) code.Add(fill);
            using (Scoup.New(code.Deepest).InitDefine(false, EditorSymbol).Init(null))
            {
                code.Add("bool needReset = false;");
                using (code.Child("if (s_Name.Length != End)")) code.Add("needReset = true;");
                using (code.Child("for (int i = 0; i < s_Name.Length; i++)"))
                {
                    using (code.Child("if (needReset)")) code.Add("break;");
                    using (code.Child($"if (s_Name[i] == (({name})i).ToString())")) code.Add("needReset = true;");
                }
                using (code.Child("if (needReset)")) code.Add(fill);
            }
            code.Add("return s_Name;");
        }
    }
}
