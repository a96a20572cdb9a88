/*
 * Generates an Access enumeration for a class, and functions that read or write its members by an
 * Access value. GenerateAccessFunctions handles one member at a time and appends its switch cases
 * to the buffers of an AccessFunctionContent. WriteAccess then writes the enumeration and wraps
 * the collected cases in a getter and a setter for each kind of value. The cases of the whole
 * class must therefore be in the buffers before WriteAccess runs.
 */
using System.Text;
using KZ.Gen.T;
using KZ.Generation.T;

namespace KZ.Generation;

public static partial class F
{
    /// Defined in development builds only.
    const string EditorSymbol = "EDITOR";

    /// The cases of the functions that read and write members by their Access value.
    public sealed class AccessFunctionContent
    {
        /// <summary>
        /// The buffers hold bare cases, without the switch around them. One that stays empty still
        /// gets its function, but without a switch.
        /// </summary>
        public StringBuilder GetBool = new(), SetBool = new();
        public StringBuilder GetEnum = new(), SetEnum = new();
        public StringBuilder GetFloat = new(), SetFloat = new();
        public StringBuilder GetInt = new(), SetInt = new();
        public StringBuilder GetLong = new(), SetLong = new();
        public StringBuilder GetUInt = new(), SetUInt = new();
        public StringBuilder GetObject = new(), SetObject = new();
    }

    /// <summary>
    /// Adds one member to the functions of its own kind and to the object functions. An enumeration
    /// member Mood gets three getter cases: GetEnum and GetObject return Mood, and GetInt returns
    /// (int)Mood. Setter cases are added only if IsSet is true, because they call SetMood, which
    /// the generated class must then have.
    /// </summary>
    public static void GenerateAccessFunctions(AccessFunctionContent content, string memberValueName,
        MemberValueConfigs memberValueConfigures, int indent, bool isUseSpaceindent, int spaceLength)
    {
        var type = memberValueConfigures.Type!;
        var isFlag = memberValueConfigures.IsFlag;
        var isEnum = memberValueConfigures.IsEnum;
        var cast = Types.F.GetAccessTypeAtGenerate(type, isFlag, isEnum);
        // The label and its statements are wrapped together, so that the member's Define applies
        // to the complete case.
        void Case(StringBuilder cases, Action write) =>
            WrapInIf(memberValueConfigures.Define, line => cases.Append(line).Append(Scoup.NewLine), write);
        void Add(StringBuilder get, string getCast, StringBuilder set, string setCast)
        {
            Case(get, () => MakeGetAccessContent(get, memberValueName, getCast, indent, isUseSpaceindent, spaceLength));
            if (memberValueConfigures.IsSet)
                Case(set, () => MakeSetAccessContent(set, memberValueName, setCast, indent, isUseSpaceindent, spaceLength));
        }

        // A kind without a branch here, such as String, gets its cases from the object functions
        // below alone.
        switch (Types.F.GetAccessType(type, isFlag, isEnum))
        {
            case MemberValueConfigs.AccessType.Bool: Add(content.GetBool, "", content.SetBool, ""); break;
            case MemberValueConfigs.AccessType.Float: Add(content.GetFloat, "", content.SetFloat, ""); break;
            case MemberValueConfigs.AccessType.Int: Add(content.GetInt, "", content.SetInt, ""); break;
            case MemberValueConfigs.AccessType.Long: Add(content.GetLong, "", content.SetLong, ""); break;
            case MemberValueConfigs.AccessType.UInt: Add(content.GetUInt, "", content.SetUInt, ""); break;
            case MemberValueConfigs.AccessType.Enum:
                Add(content.GetEnum, "", content.SetEnum, cast);
                Add(content.GetInt, "int", content.SetInt, cast);
                break;
        }
        // Reading needs no cast, because the value converts to object implicitly. Writing does,
        // because object does not convert back by itself.
        Add(content.GetObject, "", content.SetObject, cast);
    }

    static string Cast(string type) => type == "" ? "" : $"({type})";

    /// <summary>
    /// Mood with the cast "int" becomes "case Access.Mood:" and "return (int)Mood;". The return
    /// ends the case, so no break is needed, unlike in the setter.
    /// </summary>
    public static void MakeGetAccessContent(StringBuilder sb, string memberValueName, string castType, int indent, bool isUseSpaceindent,
        int spaceLength)
    {
        AddIndent(ref sb, indent, isUseSpaceindent, spaceLength);
        sb.Append($"case Access.{memberValueName}:{Scoup.NewLine}");
        AddIndent(ref sb, indent + 1, isUseSpaceindent, spaceLength);
        sb.Append($"return {Cast(castType)}{memberValueName};{Scoup.NewLine}");
    }

    public static void MakeSetAccessContent(StringBuilder sb, string memberValueName, string castType, int indent, bool isUseSpaceindent,
        int spaceLength)
    {
        AddIndent(ref sb, indent, isUseSpaceindent, spaceLength);
        sb.Append($"case Access.{memberValueName}:{Scoup.NewLine}");
        foreach (var line in (string[])[$"Set{memberValueName}({Cast(castType)}rhs);", "break;"])
        {
            AddIndent(ref sb, indent + 1, isUseSpaceindent, spaceLength);
            sb.Append(line).Append(Scoup.NewLine);
        }
    }

    /// <summary>
    /// The return after the switch answers for None, End and members without a case of this type.
    /// </summary>
    public static void GenerateAccessGet(Scoup scope, string type, string functionName, string memberValueName, string returnText)
    {
        using var function = scope.Child($"public {type} {functionName}(Access accessKind)");
        WriteCases(scope, memberValueName);
        scope.Add($"return {returnText};");
    }

    /// <summary>
    /// An Access value without a case changes nothing, since the generated setter has no code after
    /// its switch.
    /// </summary>
    public static void GenerateAccessSet(Scoup scope, string type, string functionName, string memberValueName)
    {
        using var function = scope.Child($"public void {functionName}(Access accessKind, {type} rhs)");
        WriteCases(scope, memberValueName);
    }

    static void WriteCases(Scoup scope, string cases)
    {
        // This test and the one for '#' look at the very start of the text, so callers must pass
        // it trimmed, as WriteAccess does.
        if (cases == "") return;
        using (scope.Child("switch (accessKind)"))
        {
            scope.Add(cases);
            // If all cases are inside #if, the switch may be empty, which is a compiler warning.
            if (cases.StartsWith('#')) scope.Add("default: break;");
        }
    }

    /// Writes the Access enumeration, and the functions that read and write members by it.
    static void WriteAccess(Scoup code, TypesInfo type, AccessFunctionContent cases)
    {
        // The modifier depends on the parents, because a nested Access and its index functions
        // would hide those of a parent that has them too.
        var modifier = NewModifier(type.Inherits(static parent => parent.SupportAccess));
        // The parameter is replaced by a new scope on the same buffer, so all that follows is
        // written inside the region, and the using closes it when the method ends.
        using var region = code = Scoup.New(code.Buffer, code.Deepest.Indent, 0)
            .InitDefine(false, type.ClassConfigs.IsEditorOnlyAccess ? EditorSymbol : null)
            .InitRegion("generate kind access")
            .Init(null);
        // Members Hp and Mood give "None, Hp, Mood, End" with the values 0 to 3. AccessBegin then
        // returns 1 and AccessEnd 3, so a loop runs from begin to below end. The generated cases
        // name these constants, so a member with cases must also have HasAccess. Inserting a
        // member shifts the numbers after it.
        var names = type.MemberInfos.Where(static member => member.HasAccess).Select(static member => member.Name);
        code.Add($"public {modifier}enum Access {{ {string.Join(", ", names.Prepend("None").Append("End"))} }}");
        foreach (var (name, kind, otherwise, get, set) in (ReadOnlySpan<(string, string, string, StringBuilder, StringBuilder)>)
        [
            ("bool", "Bool", "false", cases.GetBool, cases.SetBool),
            ("System.Enum", "Enum", "Access.None", cases.GetEnum, cases.SetEnum),
            ("float", "Float", "0", cases.GetFloat, cases.SetFloat),
            ("int", "Int", "0", cases.GetInt, cases.SetInt),
            ("long", "Long", "0", cases.GetLong, cases.SetLong),
            ("uint", "UInt", "0", cases.GetUInt, cases.SetUInt),
            ("object", "Object", "null", cases.GetObject, cases.SetObject),
        ])
        {
            GenerateAccessGet(code, name, $"Get{kind}", get.ToString().Trim(), otherwise);
            GenerateAccessSet(code, name, $"Set{kind}", set.ToString().Trim());
        }
        using (code.Child($"public {modifier}object GetObjectByIndex(int accessIndex)")) code.Add("return GetObject((Access)accessIndex);");
        using (code.Child($"public {modifier}void SetObjectByIndex(int accessIndex, object rhs)"))
            code.Add("SetObject((Access)accessIndex, rhs);");
        using (code.Child($"public {modifier}int AccessBegin()")) code.Add("return (int)Access.None + 1;");
        using (code.Child($"public {modifier}int AccessEnd()")) code.Add("return (int)Access.End;");
        // The names are fetched at the first call and kept. Callers share this one array, and they
        // include None and End.
        code.Add("private static string[] s_AccessNames;");
        using (code.Child($"public {modifier}string[] AccessNames()"))
        {
            using (code.Child("if (s_AccessNames == null)")) code.Add("s_AccessNames = System.Enum.GetNames(typeof(Access));");
            code.Add("return s_AccessNames;");
        }
    }
}
