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
    public string GetTypeText(string prefix) => KZ.Text.Act.RemoveDuplicateAtStart(TypeText, prefix);
    public string GetCodeGenerateType(string prefix) => GetTypeText(prefix);

    /// What the functions for flags take: the kind that counts them, or a number.
    public string FlagType => configs.IsFlag && configs.Type!.Contains('.') ? KZ.Text.Act.RemoveDuplicateAtStart(configs.Type, TypePrefixName) : TypeText;

    public string FieldName => configs.GetFieldNameInner(name);
    public string FieldNameWithoutArraySuffix => configs.GetFieldNameWithoutArraySuffixInner(name);
    public string MemberdNameWithoutArraySuffix => configs.GetMemberdNameWithoutArraySuffixInner(name);
    public MemberValueConfigs.AccessType AccessType => Types.F.GetAccessType(configs.Type!, configs.IsFlag, configs.IsEnum);
    public bool IsObject => AccessType == MemberValueConfigs.AccessType.Object;

    public bool IsArray => !string.IsNullOrEmpty(configs.ArrayLengthOrType);

    /// The kind by which an array is counted; null for a number.
    public KindsInfo? ArrayLengthType => IsArray && configs.ArrayLengthOrType!.StartsWith('@') ? field ??= parent.FindInfo(configs.ArrayLengthOrType) as KindsInfo ?? throw Wrong("Kind 타입이 아니다") : null;

    int Length => int.TryParse(configs.ArrayLengthOrType, NumberStyles.None, null, out var length) ? length : throw Wrong("숫자가 아니다.");

    CodeGeneratorException Wrong(string what) =>
        new($"{ConfigureChecker.Error} {parent.Parent.FileCoreName.Yellow()} --> {name}에서 타입 {configs.ArrayLengthOrType}은 {what}") { File = parent.Parent.FullName };

    /// The same as numbers.
    public (int Begin, int End) ArrayRange => ArrayLengthType is { } kind ? (kind.Begin, kind.End) : (0, Length);

    public string? ArrayBegin => IsArray ? $"{ArrayRange.Begin}" : null;
    public string? ArrayEnd => GetArrayEnd("");

    public string? GetArrayEnd(string prefix) => !IsArray ? null
        : ArrayLengthType is { KindConfigs.SupportEnd: true } kind ? $"(int){kind.GetTypeNameWithoutDuplicate(prefix)}.End" : $"{ArrayRange.End}";

    /// What makes an index of this array out of a number.
    public string IndexCast => ArrayLengthType is { } kind ? $"({kind.GetTypeNameWithoutDuplicate(TypePrefixName)})" : "";
}
