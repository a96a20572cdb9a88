using System.Text;
using KZ.Gen.T;

namespace KZ.Generation;

public static partial class F
{
    static string Supports(params ReadOnlySpan<(bool Has, string What)> all)
    {
        List<string> names = [];
        foreach (var (has, what) in all)
            if (has) names.Add(what);
        return $"// Supports = [{string.Join(", ", names)}]";
    }

    static string Quoted(string? text) => $"\"{text?.Replace("\\", "\\\\").Replace("\"", "\\\"").ReplaceLineEndings("\\n")}\"";
    static string ToComment(string text) => $"// {text.ReplaceLineEndings(" ")}";

    /// Returns the declaration of the member.
    public static string GenerateMemberValuesAtType(bool isLast, MemberInfo memberInfo, int indent, bool isUseSpaceindent, int spaceLength)
    {
        var text = new StringBuilder();
        var type = memberInfo.ClassConfigs;
        var member = memberInfo.MemberValueConfigs;
        void Line(string line)
        {
            AddIndent(ref text, indent, isUseSpaceindent, spaceLength);
            text.Append(line).Append(Scoup.NewLine);
        }

        if (!string.IsNullOrEmpty(member.Define)) text.Append($"#if {member.Define}{Scoup.NewLine}");
        if (!string.IsNullOrEmpty(member.Comment)) Line(ToComment(member.Comment));
        Line(Supports(
            (memberInfo.HasAccess, "Access"),
            (member.IsSet, "Set"),
            (member.IsEncryptionType, "Encryption"),
            (type.SupportClone && member.IsClone, "Clone"),
            (type.SupportDeepCopy && member.IsDeepCopy, "DeepCopy"),
            (type.SupportEvent && member.IsSetEvent, "SetEvent"),
            (type.SupportEvent && member.IsEncryptionEventType, "EncryptionEvent"),
            (type.SupportEvent && member.IsStorageSearch, "SqlSearch"),
            (memberInfo.IsArray, $"Array Length = {memberInfo.ArrayEnd}")));
        if (member.IsUseMemberValueAttr)
        {
            var canEdit = member.AttrCanEditAtOrvoEditor ? "true" : "false";
            Line($"[KZAttr.MemberValue({canEdit}, {Quoted(member.AttrName)}, {Quoted(member.AttrComment)})]");
        }
        if (!string.IsNullOrEmpty(member.HtmlTitle) || !string.IsNullOrEmpty(member.HtmlComment))
        {
            var attribute = KZ.Text.Act.RemoveDuplicateAtStart("KZ.KZAttribute.T.HtmlText", type.Namespace);
            Line($"[{attribute}({Quoted(member.HtmlTitle)}, {Quoted(member.HtmlComment)})]");
        }

        var access = member.IsSerializeField || member.IsFlagType() ? "private" : "public";
        string Ending()
        {
            if (member.IsSerializeField) return $"{memberInfo.FieldName};";
            if (type.IsSturct && !type.IsResourceData) return $"{memberInfo.Name};";
            // The setter of a private property cannot be declared private again.
            var isOpen = type.IsResourceData || access == "private";
            return $"{memberInfo.Name} {{ get; {(isOpen ? "" : "private ")}set; }}";
        }
        Line($"{access} {memberInfo.GetCodeGenerateType(memberInfo.TypePrefixName)}{(memberInfo.IsArray ? "[]" : "")} {Ending()}");
        if (!string.IsNullOrEmpty(member.Define)) text.Append($"#endif // {member.Define}{Scoup.NewLine}");
        if (memberInfo.HasDisplay)
            Line($"public System.String {memberInfo.Name}Display {{ get; {(type.IsResourceData ? "" : "private ")}set; }}");
        if (!isLast) text.Append(Scoup.NewLine);
        return text.ToString();
    }

    /// Returns the functions that read and change the member.
    public static string GenerateMemberValuesAtExtraType(string presentName, MemberInfo memberInfo, int indent,
        EventGenerateBuffer eventBuffer)
    {
        var text = new StringBuilder();
        var member = memberInfo.MemberValueConfigs;
        var name = memberInfo.Name;
        var field = memberInfo.FieldName;
        var type = memberInfo.GetCodeGenerateType(memberInfo.TypePrefixName);
        var index = memberInfo.IndexCode;
        var parameter = memberInfo.ArrayLengthType is { } kind ? $"{kind.GetTypeName(memberInfo.TypePrefixName)} kind" : "int index";
        var ifOutside = $"if ({index} < {memberInfo.ArrayBegin} || {index} >= {memberInfo.GetArrayEnd(memberInfo.TypePrefixName)})";
        Scoup Scope(string heading) => Scoup.New(text, indent, 1).Init(heading);

        if (!string.IsNullOrEmpty(member.Define)) text.Append($"#if {member.Define}{Scoup.NewLine}");
        if (memberInfo.IsArray)
            using (var get = Scope($"public {type} Get{memberInfo.MemberdNameWithoutArraySuffix}({parameter})"))
            {
                using (get.Child(ifOutside)) get.Add($"return default({type});");
                get.Add($"return {field}[{index}];");
            }
        else if (member.IsSerializeField)
            using (var property = Scope($"public {type} {name}"))
            {
                using (property.Child("get")) property.Add($"return {field};");
                if (memberInfo.ClassConfigs.IsResourceData)
                    using (property.Child("set")) property.Add($"{field} = value;");
            }

        var setter = memberInfo.IsArray
            ? $"public void Set{memberInfo.MemberdNameWithoutArraySuffix}({parameter}, {type} rhs)"
            : $"public void Set{name}({type} rhs)";
        if (member.IsSet)
            using (var set = Scope(setter))
            {
                if (memberInfo.IsArray)
                    using (set.Child(ifOutside)) set.Add("return;");
                if (member.IsSetEvent)
                    WriteSetEvent(set, presentName, memberInfo, memberInfo.IsArray ? $"{field}[{index}]" : field, eventBuffer);
                set.Add($"{field}{(memberInfo.IsArray ? $"[{index}]" : "")} = rhs;");
                if (memberInfo.HasDisplay)
                {
                    set.Add("#if DEBUG");
                    set.Add($"{name}Display = KZ.Text.Act.MakeFlagDisplay({name}, typeof({memberInfo.FlagType}));");
                    set.Add("#endif");
                }
            }

        if (member.IsFlag)
        {
            // Each element of an array has its own flags.
            var flags = memberInfo.MemberdNameWithoutArraySuffix;
            var argument = parameter.Split(' ')[^1];
            var (firstParameter, current, firstArgument) =
                memberInfo.IsArray ? ($"{parameter}, ", $"Get{flags}({argument})", $"{argument}, ") : ("", name, "");
            // IsFlagTrue counts bits from 1, AddFlag and RemoveFlag count from 0.
            var (test, add, remove) = memberInfo.HasBits
                ? ($"({current} & (uint)flag) != 0", $"{current} | (uint)flag", $"{current} & ~(uint)flag")
                : ($"KZ.Math.F.IsFlagTrue({current}, (int)flag + 1)", $"KZ.Math.F.AddFlag({current}, (int)flag)",
                    $"KZ.Math.F.RemoveFlag({current}, (int)flag)");
            using (var has = Scope($"public bool Has{flags}Flag({firstParameter}{memberInfo.FlagType} flag)"))
            {
                has.Add($"var isTrue = {test};");
                has.Add("return isTrue;");
            }
            if (member.IsSet)
                foreach (var (verb, changed) in ((string, string)[])[("Add", add), ("Remove", remove)])
                    using (var change = Scope($"public void {verb}{flags}Flag({firstParameter}{memberInfo.FlagType} flag)"))
                        change.Add($"Set{flags}({firstArgument}{changed});");
        }
        if (!string.IsNullOrEmpty(member.Define)) text.Append($"#endif // {member.Define}{Scoup.NewLine}");
        return text.ToString();
    }

    /// Writes code that posts an event before the value changes.
    static void WriteSetEvent(Scoup set, string presentName, MemberInfo memberInfo, string old, EventGenerateBuffer eventBuffer)
    {
        // Derived classes use the event of their base class.
        var className = memberInfo.ClassConfigs.BaseClassName is { Length: > 0 } parent ? parent.Split('.')[^1] : memberInfo.Parent.Name;
        var name = memberInfo.Name;
        var update = EventGenerateBuffer.UpdateEventNameWithoutPresent(className);
        var kind = $"Event.K.{EventGenerateBuffer.UpdateEventName(presentName, className)}.{name}";
        using (Scoup.New(set.Deepest).InitDefine(false, "KZ_ORVO").Init($"if ({old} != rhs)"))
        {
            set.Add($"var updateData = new Event.T.{presentName}.{update}.UpdateData();");
            set.Add($"updateData.Old{name} = {old};");
            set.Add($"updateData.New{name} = rhs;");
            set.Add($"Event.F.{presentName}.{update}({kind}, updateData);");
        }
        eventBuffer.AddUpdate(presentName, className, name, memberInfo.TypePrefixName, memberInfo.MemberValueConfigs);
    }
}
