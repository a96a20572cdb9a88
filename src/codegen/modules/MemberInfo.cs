using System.Globalization;
using KZ.Colors;
using KZ.Generation.T;

namespace KZ.Generation;

/// A member as the code sees it: its names, its type, and where its array begins and ends.
public sealed class MemberInfo(string name, TypesInfo parent, MemberValueConfigs configs)
{
    public string Name => name;
    public TypesInfo Parent => parent;
    public ClassConfigs ClassConfigs => parent.ClassConfigs;
    public MemberValueConfigs MemberValueConfigs => configs;

    public string TypePrefixName => $"{ClassConfigs.Namespace}.T";
    public string TypeName => $"{TypePrefixName}.{name}";
    public string TypeText => field ??= Types.F.GetCodeGenerateType(configs.IsFlag ? "flag" : configs.Type!, "");

    /// A bare name shares no namespace, though it may begin with the same letters.
    public string GetTypeText(string prefix) => TypeText.Contains('.') ? KZ.Text.Act.RemoveDuplicateAtStart(TypeText, prefix) : TypeText;
    public string GetCodeGenerateType(string prefix) => GetTypeText(prefix);

    /// What the functions for flags take: the kind that counts them, or a number.
    public string FlagType =>
        configs.IsFlag && configs.Type!.Contains('.') ? KZ.Text.Act.RemoveDuplicateAtStart(configs.Type, TypePrefixName) : TypeText;

    /// That kind counts by bits already. The values of others are the places of their bits.
    public bool HasBits => AllInfos.Instance.FileInfos.SelectMany(static file => file.KindsInfos).Any(kind =>
        kind.KindConfigs.EnumValueType == "flag"
        && (kind.TypeName == configs.Type || kind.TypeName == $"{ClassConfigs.Namespace}.{configs.Type}"));

    /// Whole members are reached by kind; the places of an array have functions of their own.
    public bool HasAccess => ClassConfigs.SupportAccess && configs.IsAccess && !IsArray;

    /// Debuggers read the flags of a single member as words.
    public bool HasDisplay => configs.IsFlag && !IsArray;

    public string FieldName => configs.GetFieldNameInner(name);
    public string FieldNameWithoutArraySuffix => configs.GetFieldNameWithoutArraySuffixInner(name);
    public string MemberdNameWithoutArraySuffix => configs.GetMemberdNameWithoutArraySuffixInner(name);
    public MemberValueConfigs.AccessType AccessType => Types.F.GetAccessType(configs.Type!, configs.IsFlag, configs.IsEnum);
    public bool IsObject => Types.F.IsClass(configs.Type!, configs.IsFlag, configs.IsEnum);

    public bool IsArray => !string.IsNullOrEmpty(configs.ArrayLengthOrType);

    /// The kind by which an array is counted; null for a number.
    public KindsInfo? ArrayLengthType
    {
        get
        {
            if (field is not null || !IsArray || !configs.ArrayLengthOrType!.StartsWith('@')) return field;
            var kind = parent.FindInfo(configs.ArrayLengthOrType) as KindsInfo ?? throw Wrong("Kind 타입이 아니다");
            return kind.IsCounted || kind.KindConfigs.SupportEnumLevel >= 2 ? field = kind : throw Wrong("SupportEnumLevel이 2 이상이어야 한다.");
        }
    }

    int Length => int.TryParse(configs.ArrayLengthOrType, NumberStyles.None, null, out var length) ? length : throw Wrong("숫자가 아니다.");

    CodeGeneratorException Wrong(string what) =>
        ConfigureChecker.Wrong($"{parent.Parent.FileCoreName.Yellow()} --> {name}에서 타입 {configs.ArrayLengthOrType}은 {what}", parent.Parent.FullName);

    /// The same as numbers.
    public (int Begin, int End) ArrayRange => ArrayLengthType is { } kind ? (kind.Begin, kind.End) : (0, Length);

    public string? ArrayBegin => IsArray ? $"{ArrayRange.Begin}" : null;
    public string? ArrayEnd => GetArrayEnd("");

    public string? GetArrayEnd(string prefix)
    {
        if (!IsArray) return null;
        if (ArrayLengthType is { KindConfigs.SupportEnd: true } kind) return $"(int){kind.GetTypeNameWithoutDuplicate(prefix)}.End";
        return $"{ArrayRange.End}";
    }

    /// What the functions of this array are called with for a place in it.
    public string Index(string place) => ArrayLengthType switch
    {
        null => place,
        { IsCounted: true } kind => $"({kind.GetTypeNameWithoutDuplicate(TypePrefixName)}){place}",
        var kind => $"{kind.HelperName}.GetByIndex({place})",
    };

    /// The place that they make of it.
    public string Place =>
        ArrayLengthType switch { null => "index", { IsCounted: true } => "(int)kind", var kind => $"{kind.HelperName}.EnumToIndex(kind)" };
}
