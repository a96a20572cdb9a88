using System.Globalization;
using KZ.Colors;
using KZ.Generation.T;

namespace KZ.Generation;

/// The names and the type of a member in the generated code, and the bounds of its array.
public sealed class MemberInfo(string name, TypesInfo parent, MemberValueConfigs configs)
{
    public string Name => name;
    public TypesInfo Parent => parent;
    public ClassConfigs ClassConfigs => parent.ClassConfigs;
    public MemberValueConfigs MemberValueConfigs => configs;

    public string TypePrefixName => $"{ClassConfigs.Namespace}.T";
    public string TypeName => $"{TypePrefixName}.{name}";
    public string TypeText => field ??= Types.F.GetCodeGenerateType(configs.IsFlag ? "flag" : configs.Type!, "");

    /// A name without a namespace may begin with the same letters as the prefix, and must not be shortened.
    public string GetTypeText(string prefix) => TypeText.Contains('.') ? KZ.Text.Act.RemoveDuplicateAtStart(TypeText, prefix) : TypeText;
    public string GetCodeGenerateType(string prefix) => GetTypeText(prefix);

    /// The parameter type of the functions for flags: an enumeration, or a number.
    public string FlagType =>
        configs.IsFlag && configs.Type!.Contains('.') ? KZ.Text.Act.RemoveDuplicateAtStart(configs.Type, TypePrefixName) : TypeText;

    /// True if the values of the flag enumeration are bit masks. Otherwise they are bit positions.
    public bool HasBits => AllInfos.Instance.FileInfos.SelectMany(static file => file.KindsInfos).Any(kind =>
        kind.KindConfigs.EnumValueType == "flag"
        && (kind.TypeName == configs.Type || kind.TypeName == $"{ClassConfigs.Namespace}.{configs.Type}"));

    /// Whether Access includes the member. Arrays have their own functions instead.
    public bool HasAccess => ClassConfigs.SupportAccess && configs.IsAccess && !IsArray;

    /// Whether to generate a text property that shows the flags in a debugger.
    public bool HasDisplay => configs.IsFlag && !IsArray;

    public string FieldName => configs.GetFieldNameInner(name);
    public string FieldNameWithoutArraySuffix => configs.GetFieldNameWithoutArraySuffixInner(name);
    public string MemberdNameWithoutArraySuffix => configs.GetMemberdNameWithoutArraySuffixInner(name);
    public MemberValueConfigs.AccessType AccessType => Types.F.GetAccessType(configs.Type!, configs.IsFlag, configs.IsEnum);
    public bool IsObject => Types.F.IsClass(configs.Type!, configs.IsFlag, configs.IsEnum);

    public bool IsArray => !string.IsNullOrEmpty(configs.ArrayLengthOrType);

    /// The enumeration that indexes the array, or null if its length is a number.
    public KindsInfo? ArrayLengthType
    {
        get
        {
            if (field is not null || !IsArray || !configs.ArrayLengthOrType!.StartsWith('@')) return field;
            var kind = parent.FindInfo(configs.ArrayLengthOrType) as KindsInfo ?? throw Wrong("Kind 타입이 아니다");
            return kind.IsOrdinal || kind.KindConfigs.SupportEnumLevel >= 2 ? field = kind : throw Wrong("SupportEnumLevel이 2 이상이어야 한다.");
        }
    }

    int Length => int.TryParse(configs.ArrayLengthOrType, NumberStyles.None, null, out var length) ? length : throw Wrong("숫자가 아니다.");

    CodeGeneratorException Wrong(string what) =>
        ConfigureChecker.Wrong(
            $"{parent.Parent.FileCoreName.Yellow()} --> {name}에서 타입 {configs.ArrayLengthOrType}은 {what}", parent.Parent.FullName);

    /// The first index, and the index after the last.
    public (int Begin, int End) ArrayRange => ArrayLengthType is { } kind ? (kind.Begin, kind.End) : (0, Length);

    public string? ArrayBegin => IsArray ? $"{ArrayRange.Begin}" : null;
    public string? ArrayEnd => GetArrayEnd("");

    public string? GetArrayEnd(string prefix)
    {
        if (!IsArray) return null;
        if (ArrayLengthType is { KindConfigs.SupportEnd: true } kind) return $"(int){kind.GetTypeNameWithoutDuplicate(prefix)}.End";
        return $"{ArrayRange.End}";
    }

    /// Returns the argument that the array's functions expect for an index.
    public string GetIndexArgument(string index) => ArrayLengthType switch
    {
        null => index,
        { IsOrdinal: true } kind => $"({kind.GetTypeNameWithoutDuplicate(TypePrefixName)}){index}",
        var kind => $"{kind.HelperName}.GetByIndex({index})",
    };

    /// The code in these functions that converts the argument back to an index.
    public string IndexCode =>
        ArrayLengthType switch { null => "index", { IsOrdinal: true } => "(int)kind", var kind => $"{kind.HelperName}.EnumToIndex(kind)" };
}
