using System.Text;
using KZ.Colors;
using KZ.Gen.T;
using KZ.Generation.T;

namespace KZ.Generation;

public static partial class F
{
    /// NormalCode contains the members, ExtraCode the functions.
    public sealed record TypeCodeResult(string NormalCode, string ExtraCode);

    public static TypeCodeResult GenerateTypeCode(FileInfo fileInfo, int indent, bool isUseSpaceindent, int spaceLength, out bool isSIClass)
    {
        isSIClass = fileInfo.ClassConfigs.IsSIClass;
        StringBuilder normal = new(), extra = new();
        var count = fileInfo.TypesInfos.Count;
        for (var i = 0; i < count; i++)
        {
            var type = fileInfo.TypesInfos[i];
            Scoup Open(StringBuilder text, string region) =>
                Scoup.New(text, indent, 2)
                    .InitDefine(false, type.ClassConfigs.IsOnlyKZOrvo ? "KZ_ORVO" : null)
                    .InitRegion(region, i, count)
                    .Init($"namespace {type.ClassConfigs.Namespace}.T");
            using (var code = Open(normal, "generate types")) WriteMembers(code, type, indent + 2, isUseSpaceindent, spaceLength);
            using (var code = Open(extra, "generate extra types"))
                if (!type.ClassConfigs.IsSturct)
                {
                    WriteFunctions(code, type, indent, isUseSpaceindent, spaceLength);
                    // The access functions only exist if this symbol is defined, so the interface has the same condition.
                    if (type.ClassConfigs is { SupportAccess: true, IsEditorOnlyAccess: true })
                    {
                        var declaration = $"public partial class {type.Name} : {AccessBase(type)}";
                        using (Scoup.New(code.Deepest).InitDefine(false, EditorSymbol).Init(declaration)) { }
                    }
                }
            if (type.ClassConfigs.GetSupportStorage() == ClassConfigs.StorageKind.ParentOrSingle) WriteStorage(type, normal, extra, indent);
        }
        return new(normal.ToString().TrimEnd(), extra.ToString().TrimEnd());
    }

    static string GetClassHeading(TypesInfo type)
    {
        var configs = type.ClassConfigs;
        // A struct has only members, no base types or functions.
        if (configs.IsSturct) return $"public struct {type.Name}";
        List<string> bases = [];
        if (configs.BaseClassName != "") bases.Add(configs.BaseClassName);
        if (configs is { SupportAccess: true, IsEditorOnlyAccess: false }) bases.Add(AccessBase(type));
        return $"public partial class {type.Name}{(bases.Count > 0 ? " : " : "")}{string.Join(", ", bases)}";
    }

    static string AccessBase(TypesInfo type) =>
        $"{KZ.Text.Act.RemoveDuplicateAtStart("KZ.Interface.EnumAccess", type.ClassConfigs.Namespace)}<{type.Name}.Access>";

    static void WriteMembers(Scoup code, TypesInfo type, int indent, bool isUseSpaceindent, int spaceLength)
    {
        var configs = type.ClassConfigs;
        if (configs.Comment != "") code.Add(ToComment(configs.Comment));
        code.Add(Supports(
            (configs.SupportEvent, "Event"),
            (configs.GetSupportStorage() == ClassConfigs.StorageKind.ParentOrSingle, "SQL"),
            (configs.GetSupportStorage() == ClassConfigs.StorageKind.Child, "SQL Child"),
            (configs.SupportPacket, "Packet"),
            (configs.SupportAccess, "Access"),
            (configs.SupportClone, "Clone"),
            (configs.SupportDeepCopy, "DeepCopy"),
            (configs.SupportJson, "Json")));
        if (configs.IsSerializable) code.Add("[System.Serializable]");
        using (code.Child(GetClassHeading(type)))
            for (var i = 0; i < type.MemberInfos.Count; i++)
            {
                var isLast = i == type.MemberInfos.Count - 1;
                code.Buffer.Append(GenerateMemberValuesAtType(isLast, type.MemberInfos[i], indent, isUseSpaceindent, spaceLength));
            }
    }

    /// The names that generated code uses in a class, by the option that generates the code.
    static readonly (Func<ClassConfigs, bool> IsSet, string[] Names)[] s_reservedNames =
    [
        (static _ => true, ["rhs", "flag", .. typeof(object).GetMethods().Select(static method => method.Name)]),
        (static type => type.SupportClone, ["Clone", "obj"]),
        (static type => type.SupportDeepCopy, ["DeepCopy"]),
        (static type => type.SupportJson, ["ToJson", "FromJson", "json", "jobject", "obj", "writer"]),
        (static type => type.IsResourceData, ["SetByJson", "FindTextByKey", "jObject", "item", "text"]),
        (static type => type.GetSupportStorage() != ClassConfigs.StorageKind.NoUse, ["FromInstance", "ToInstance", "lhs"]),
        (static type => type.SupportAccess,
        [
            "accessKind", "GetObjectByIndex", "SetObjectByIndex", "AccessBegin", "AccessEnd", "AccessNames", "s_AccessNames",
            .. new[] { "Bool", "Enum", "Float", "Int", "Long", "UInt", "Object" }
                .SelectMany(static kind => new[] { $"Get{kind}", $"Set{kind}" }),
        ]),
    ];

    /// True if a member of this name would not compile, or would be hidden by a parameter of a generated function.
    static bool IsReservedName(ClassConfigs type, string member) =>
        !type.IsSturct && Array.Exists(s_reservedNames, entry => entry.IsSet(type) && entry.Names.Contains(member));

    static void WriteFunctions(Scoup code, TypesInfo type, int indent, bool isUseSpaceindent, int spaceLength)
    {
        var configs = type.ClassConfigs;
        var members = type.MemberInfos;
        var name = type.Name;
        foreach (var member in members.Where(static member => member.IsObject)) CheckMemberClass(type, member);
        using var body = code.Child(GetClassHeading(type));
        using (code.Child($"public {name}()"))
            Each(code, members.Where(static member => member.IsArray), member => WriteNewArray(code, member));
        // The base class copies and serialises its own members.
        var baseCopies = type.Inherits(static parent => parent.SupportDeepCopy);
        var baseClones = type.Inherits(static parent => parent.SupportClone);
        var baseWrites = type.Inherits(static parent => parent.SupportJson);
        if (configs.SupportClone)
            using (code.Child($"public {NewModifier(baseClones)}{name} Clone()"))
            {
                if (baseClones && !baseCopies)
                    throw ConfigureChecker.Wrong(
                        $"{name} --> {configs.BaseClassName}: {nameof(configs.SupportDeepCopy).Yellow()}", type.Parent.FullName);
                code.Add($"var obj = new {name}();");
                if (baseCopies) code.Add($"(({configs.BaseClassName})obj).DeepCopy(this);");
                var cloned = members.Where(static member => member.MemberValueConfigs.IsClone);
                Each(code, cloned, member => WriteCopy(code, member, "obj.", ""));
                code.Add("return obj;");
            }
        if (configs.SupportDeepCopy)
            using (code.Child($"public void DeepCopy({name} rhs)"))
            {
                if (baseCopies) code.Add("base.DeepCopy(rhs);");
                var copied = members.Where(static member => member.MemberValueConfigs.IsDeepCopy);
                Each(code, copied, member => WriteCopy(code, member, "", "rhs."));
            }
        if (configs.SupportJson)
        {
            using (code.Child($"public {NewModifier(baseWrites)}string ToJson()"))
            {
                code.Add("var writer = new KZ.Json.Writer();");
                code.Add("writer.WriteStartObject();");
                if (baseWrites) code.Add("writer.WriteMembers(base.ToJson());");
                Each(code, members, member => WriteToJson(code, member));
                code.Add("writer.WriteEndObject();");
                code.Add("return writer.ToString();");
            }
            using (code.Child($"public {NewModifier(baseWrites)}{name} FromJson(string json)"))
            {
                if (baseWrites) code.Add("base.FromJson(json);");
                code.Add("var jobject = KZ.Json.Token.Parse(json);");
                Each(code, members, member => WriteFromJson(code, member));
                code.Add("return this;");
            }
        }
        if (configs.IsResourceData)
        {
            var plain = members.FindAll(static member => member.MemberValueConfigs.IsAccess && !member.IsArray && !member.IsObject);
            WriteByName(code, type.Inherits(static parent => parent.IsResourceData), plain);
        }
        var module = type.Parent.GenerateFilePaths.ModuleName;
        foreach (var member in members)
            code.Buffer.Append(GenerateMemberValuesAtExtraType(module, member, indent + 2, AllInfos.Instance.Events));
        if (!configs.SupportAccess) return;
        var cases = new AccessFunctionContent();
        foreach (var member in members.Where(static member => member.HasAccess))
            GenerateAccessFunctions(cases, member.Name, member.MemberValueConfigs, indent + 4, isUseSpaceindent, spaceLength);
        WriteAccess(code, type, cases);
    }

    /// Throws if this class is copied or serialised, but a member's class has no functions for it. If the member's class is not generated,
    /// the compiler reports the error instead.
    static void CheckMemberClass(TypesInfo type, MemberInfo member)
    {
        if (type.Find(member.MemberValueConfigs.Type!)?.ClassConfigs is not { } other) return;
        var own = type.ClassConfigs;
        var configs = member.MemberValueConfigs;
        var isCopied = own.SupportClone && configs.IsClone || own.SupportDeepCopy && configs.IsDeepCopy;
        if (own.SupportJson && (other.IsSturct || !other.SupportJson)) throw Missing(nameof(own.SupportJson));
        if (isCopied && (other.IsSturct || !other.SupportClone)) throw Missing(nameof(own.SupportClone));

        CodeGeneratorException Missing(string option) =>
            ConfigureChecker.Wrong($"{type.Name} --> {member.Name}: {configs.Type} --> {option.Yellow()}", type.Parent.FullName);
    }

    static string NewModifier(bool isInherited) => isInherited ? "new " : "";

    /// Encloses the written lines in #if and #endif, if the member has a condition.
    static void WrapInIf(string? define, Action<string> add, Action write)
    {
        if (!string.IsNullOrEmpty(define)) add($"#if {define}");
        write();
        if (!string.IsNullOrEmpty(define)) add($"#endif // {define}");
    }

    static void Each(Scoup code, IEnumerable<MemberInfo> members, Action<MemberInfo> write)
    {
        foreach (var member in members) WrapInIf(member.MemberValueConfigs.Define, line => code.Add(line), () => write(member));
    }

    static string CodeType(MemberInfo member) => member.GetCodeGenerateType(member.TypePrefixName);

    static Scoup Loop(Scoup code, MemberInfo member) =>
        code.Child($"for (int i = {member.ArrayBegin}; i < {member.GetArrayEnd(member.TypePrefixName)}; ++i)");

    /// Returns the code that sets a member, or one element of an array.
    static string GetSetterCode(MemberInfo member, string target, string index, string value) =>
        (member.MemberValueConfigs.IsSet, member.IsArray) switch
        {
            (true, true) => $"{target}Set{member.MemberdNameWithoutArraySuffix}({member.GetIndexArgument(index)}, {value});",
            (true, false) => $"{target}Set{member.Name}({value});",
            (false, true) => $"{target}{member.FieldName}[{index}] = {value};",
            (false, false) => $"{target}{member.FieldName} = {value};",
        };

    static string GetElementCode(MemberInfo member, string owner, string index) =>
        $"{owner}Get{member.MemberdNameWithoutArraySuffix}({member.GetIndexArgument(index)})";

    static void WriteNewArray(Scoup code, MemberInfo member)
    {
        code.Add($"{member.FieldName} = new {CodeType(member)}[{member.GetArrayEnd(member.TypePrefixName)}];");
        if (!member.IsObject) return;
        using (Loop(code, member)) code.Add($"{member.FieldName}[i] = new {CodeType(member)}();");
    }

    static void WriteCopy(Scoup code, MemberInfo member, string target, string source)
    {
        // A single member may be null. Array elements are created in the constructor.
        if (!member.IsArray) code.Add(GetSetterCode(member, target, "", $"{source}{member.Name}{(member.IsObject ? "?.Clone()" : "")}"));
        else
            using (Loop(code, member))
                code.Add(GetSetterCode(member, target, "i", GetElementCode(member, source, "i") + (member.IsObject ? ".Clone()" : "")));
    }

    static void WriteToJson(Scoup code, MemberInfo member)
    {
        var cast = member.MemberValueConfigs.IsEnum ? "(int)" : "";
        code.Add($"writer.WritePropertyName(\"{member.Name}\");");
        if (!member.IsArray)
        {
            code.Add($"writer.WriteValue({cast}{member.Name}{(member.IsObject ? "?.ToJson()" : "")});");
            return;
        }
        code.Add("writer.WriteStartArray();");
        using (Loop(code, member))
            code.Add($"writer.WriteValue({cast}{GetElementCode(member, "", "i")}{(member.IsObject ? ".ToJson()" : "")});");
        code.Add("writer.WriteEndArray();");
    }

    /// Writes code that reads a member from JSON. It ignores values of a wrong type.
    static void WriteFromJson(Scoup code, MemberInfo member)
    {
        var configs = member.MemberValueConfigs;
        var type = CodeType(member);
        var isValid = Types.F.JsonConvertText(configs.Type!, configs.IsFlag, configs.IsEnum, "obj.Type");
        string Read(string current)
        {
            var plain = configs.IsEnum ? $"({type})(int)obj" : $"({type})obj";
            return $"{isValid} ? {(member.IsObject ? $"({current} ?? new {type}()).FromJson((string)obj)" : plain)} : {current}";
        }

        using var scope = code.Child($"// {member.Name}");
        if (!member.IsArray)
        {
            code.Add($"var obj = jobject[\"{member.Name}\"];");
            code.Add(GetSetterCode(member, "", "", Read(member.Name)));
            return;
        }
        code.Add($"var array = jobject.Array(\"{member.Name}\");");
        using var exists = code.Child("if (array != null)");
        var (begin, index) = member.ArrayBegin == "0" ? ("", "i") : ($" - {member.ArrayBegin}", $"(i + {member.ArrayBegin})");
        code.Add($"var len = System.Math.Min(array.Length, {member.GetArrayEnd(member.TypePrefixName)}{begin});");
        using var loop = code.Child("for (int i = 0; i < len; i++)");
        code.Add("var obj = array[i];");
        code.Add(GetSetterCode(member, "", index, Read(GetElementCode(member, "", index))));
    }

    /// Writes SetByJson and FindTextByKey, which access the members by name, and their values as text.
    static void WriteByName(Scoup code, bool isInherited, List<MemberInfo> members)
    {
        using (code.Child($"public {NewModifier(isInherited)}void SetByJson(System.Text.Json.Nodes.JsonObject jObject)"))
        {
            if (isInherited) code.Add("base.SetByJson(jObject);");
            using var each = code.Child("foreach (var item in jObject)");
            code.Add("var text = $\"{item.Value}\";");
            Each(code, members, member =>
            {
                var value = member.MemberValueConfigs.IsEnum
                    ? $"({CodeType(member)})KZ.Utl.F.GetValueByText(text, (int){member.Name})"
                    : $"KZ.Utl.F.GetValueByText(text, {member.Name})";
                code.Add($"if (item.Key == \"{member.Name}\") {GetSetterCode(member, "", "", value)}");
            });
        }
        using (code.Child($"public {NewModifier(isInherited)}string FindTextByKey(string key)"))
        {
            Each(code, members, member => code.Add($"if (key == \"{member.Name}\") return $\"{{{member.Name}}}\";"));
            code.Add(isInherited ? "return base.FindTextByKey(key);" : "return \"\";");
        }
    }
}
