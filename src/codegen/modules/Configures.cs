/*
 * Holds the options of the code generator as plain classes whose property names are the keys in
 * JSON. AllConfigures has one object for each section. CreateByText builds it from a complete JSON
 * text, Clone makes an independent copy, and Assign overrides the options that a smaller JSON
 * object contains. ConfigureChecker reads the same properties by reflection before values are
 * taken over, so renaming a property also changes the accepted JSON.
 */
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace KZ.Generation.T;

/// Options of a generated class. A configure file sets them for all its types, and each type can override them.
public sealed class ClassConfigs
{
    /// <summary>
    /// The JSON has the number of a kind in SupportStorage, and GetSupportStorage casts it: 0 is
    /// NoUse, 1 ParentOrSingle and 2 Child. Reordering these names would change the meaning of
    /// existing files. The cast accepts other numbers too, and gives a value without a name.
    /// </summary>
    public enum StorageKind { NoUse, ParentOrSingle, Child }

    /// If the base class is generated too, its own functions copy and serialise its members.
    public string BaseClassName { get; set; } = "";
    public string Namespace { get; set; } = "KZ";
    public string Comment { get; set; } = "";
    public bool IsSturct { get; set; }
    public bool IsSerializable { get; set; }
    public bool IsOnlyKZOrvo { get; set; }
    public bool SupportEvent { get; set; }
    public bool SupportPacket { get; set; } = true;
    public bool SupportAccess { get; set; }
    public bool IsEditorOnlyAccess { get; set; }

    /// Makes the members writable, and generates SetByJson and FindTextByKey.
    public bool IsResourceData { get; set; }
    public bool IsTagHelper { get; set; }
    public bool IsLink { get; set; }
    public bool IsEventCodeGenerate { get; set; }
    public bool IsSIClass { get; set; }
    public bool IsInheritSIClass { get; set; }
    public bool SupportClone { get; set; }
    public bool SupportDeepCopy { get; set; }
    public bool SupportJson { get; set; }
    public long SupportStorage { get; set; }

    public StorageKind GetSupportStorage() => (StorageKind)SupportStorage;
}

/// Options of a member of a generated class.
public sealed class MemberValueConfigs
{
    /// <summary>
    /// StorageMember has the position in this list, so 1 means Key and 4 ChildValue. New kinds
    /// belong at the end.
    /// </summary>
    public enum StorageMemberKind { None, Key, Value, Parent, ChildValue }
    public enum AccessType { None, Bool, Enum, Float, Int, Long, UInt, Object, String }

    public string? Comment { get; set; }
    public string? Type { get; set; }
    public string? Define { get; set; }
    public string? HtmlTitle { get; set; }
    public string? HtmlComment { get; set; }
    public bool IsFlag { get; set; }
    public bool IsEnum { get; set; }
    public bool IsEncryptionType { get; set; }
    public bool IsEncryptionEventType { get; set; }
    public bool IsSet { get; set; }
    public bool IsSetEvent { get; set; }

    /// Generates a private field with a property.
    public bool IsSerializeField { get; set; }
    public bool IsAccess { get; set; }
    public bool IsUseMemberValueAttr { get; set; }
    public bool AttrCanEditAtOrvoEditor { get; set; }
    public string? AttrName { get; set; }
    public string? AttrComment { get; set; }

    /// The length of an array, or the enumeration that indexes it: "@Folder.Module.Kinds.Name". Enumerations of hashes or flags need
    /// SupportEnumLevel 2.
    public string? ArrayLengthOrType { get; set; }
    public bool IsClone { get; set; }
    public bool IsDeepCopy { get; set; }
    public bool IsStorageSearch { get; set; }
    public long StorageMember { get; set; }

    public StorageMemberKind GetStorageMember() => (StorageMemberKind)StorageMember;
    /// <summary>
    /// Looks at the text of Type in any letter case, and not at the separate option IsFlag. It is
    /// false if Type is null.
    /// </summary>
    public bool IsFlagType() => string.Equals(Type, "flag", StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// The suffix is removed only if ArrayLengthOrType is set. A member that is no array keeps its
    /// full name, even if it happens to end with the same letters.
    /// </summary>
    public string WithoutArraySuffix(string checkName) =>
        !string.IsNullOrEmpty(ArrayLengthOrType) && checkName.EndsWith(C.ArrayMemberSuffix, StringComparison.Ordinal)
            ? checkName[..^C.ArrayMemberSuffix.Length]
            : checkName;

    /// <summary>
    /// With IsSerializeField the raw name belongs to the property, so the private field behind it
    /// needs a name of its own.
    /// </summary>
    public string GetFieldNameInner(string rawFieldName) =>
        IsSerializeField ? KZ.Text.Act.PrivateMemberValueFormat(rawFieldName) : rawFieldName;
    /// <summary>
    /// Formats the name first and then removes the suffix, so the suffix must still be at the end
    /// after formatting.
    /// </summary>
    public string GetFieldNameWithoutArraySuffixInner(string rawFieldName) => WithoutArraySuffix(GetFieldNameInner(rawFieldName));
    public string GetMemberdNameWithoutArraySuffixInner(string rawFieldName) => WithoutArraySuffix(rawFieldName);
}

/// Options of a generated enumeration.
public sealed class KindConfigs : KZ.Reflection.T.ZeroName
{
    public static readonly KZ.Reflection.T.OrderedInfo<KindConfigs, List<string>> OrderedInfo = new();

    /// Templates of additional functions. "%v%" stands for a value.
    public List<string> Function0 { get; set; } = [];
    public List<string> Function1 { get; set; } = [];
    public List<string> Function2 { get; set; } = [];
    public List<string> Function3 { get; set; } = [];
    public List<string> Function4 { get; set; } = [];
    public List<string> Function5 { get; set; } = [];
    public List<string> Function6 { get; set; } = [];
    public List<string> Function7 { get; set; } = [];
    public List<string> Function8 { get; set; } = [];
    public List<string> Function9 { get; set; } = [];
    public string Comment { get; set; } = "";
    public List<string> Values { get; set; } = [];

    /// "normal", "hash" or "flag".
    public string EnumValueType { get; set; } = "normal";
    public bool SupportNone { get; set; } = true;
    public bool SupportEnd { get; set; } = true;

    /// 1 generates IsValid, 2 also EnumToIndex and GetByIndex, 3 also IsDefined and Parse, 4 also Names.
    public long SupportEnumLevel { get; set; }

    /// <summary>
    /// The explicit implementation keeps this out of the public properties. Otherwise
    /// ConfigureChecker would demand a "ZeroName" key in the JSON.
    /// </summary>
    string KZ.Reflection.T.ZeroName.ZeroName => nameof(Function0);
}

/// The parameters of a generated event.
public sealed class EventConfigs
{
    /// <summary>
    /// Parameters are numbered families of four properties, found by name and index. Another
    /// parameter needs all four with the same number, without a gap.
    /// </summary>
    public string? Comment { get; set; }
    public string? ParamType_0 { get; set; }
    public string? ParamName_0 { get; set; }
    public string? ParamComment_0 { get; set; }
    public bool IsParamTypeIsEnum_0 { get; set; }
    public string? ParamType_1 { get; set; }
    public string? ParamName_1 { get; set; }
    public string? ParamComment_1 { get; set; }
    public bool IsParamTypeIsEnum_1 { get; set; }
    public string? ParamType_2 { get; set; }
    public string? ParamName_2 { get; set; }
    public string? ParamComment_2 { get; set; }
    public bool IsParamTypeIsEnum_2 { get; set; }
    public string? ParamType_3 { get; set; }
    public string? ParamName_3 { get; set; }
    public string? ParamComment_3 { get; set; }
    public bool IsParamTypeIsEnum_3 { get; set; }
    public string? ParamType_4 { get; set; }
    public string? ParamName_4 { get; set; }
    public string? ParamComment_4 { get; set; }
    public bool IsParamTypeIsEnum_4 { get; set; }
    public string? ParamType_5 { get; set; }
    public string? ParamName_5 { get; set; }
    public string? ParamComment_5 { get; set; }
    public bool IsParamTypeIsEnum_5 { get; set; }
    public string? ParamType_6 { get; set; }
    public string? ParamName_6 { get; set; }
    public string? ParamComment_6 { get; set; }
    public bool IsParamTypeIsEnum_6 { get; set; }
    public string? ParamType_7 { get; set; }
    public string? ParamName_7 { get; set; }
    public string? ParamComment_7 { get; set; }
    public bool IsParamTypeIsEnum_7 { get; set; }

    public const int BeginIndex = 0;
    /// <summary>
    /// The end is exclusive: ParamType_7 has the highest number, so 7 + 1 = 8. It is counted from
    /// ParamType alone, and the other three families have to reach the same number.
    /// </summary>
    public static readonly int EndIndex = KZ.Reflection.F.MaxNumber(typeof(EventConfigs), nameof(ParamType_0)) + 1;
    /// <summary>
    /// Cutting the last character of "ParamType_0" leaves the prefix "ParamType_", to which an
    /// index belongs. Using nameof keeps the prefixes right when a property is renamed.
    /// </summary>
    public static readonly string OnlyParamType = nameof(ParamType_0)[..^1], OnlyParamName = nameof(ParamName_0)[..^1];
    public static readonly string OnlyParamComment = nameof(ParamComment_0)[..^1],
        OnlyIsParamTypeIsEnum = nameof(IsParamTypeIsEnum_0)[..^1];

    public string? GetParamTypeByIndex(int index) => KZ.Reflection.F.GetValueByIndex<string>(this, OnlyParamType, index);
    public string? GetParamNameByIndex(int index) => KZ.Reflection.F.GetValueByIndex<string>(this, OnlyParamName, index);
    public string? GetParamCommentByIndex(int index) => KZ.Reflection.F.GetValueByIndex<string>(this, OnlyParamComment, index);
    public bool GetIsParamTypeIsEnumByIndex(int index) => KZ.Reflection.F.GetValueByIndex<bool>(this, OnlyIsParamTypeIsEnum, index);
}

/// <summary>
/// As in the other sections, a path added here becomes a required key for CreateByText, but stays
/// optional for Assign.
/// </summary>
public sealed class PathConfigs
{
    public string? ShareDirectory { get; set; }
    public string? ServerShareDirectory { get; set; }
    public string? OrvoShareDirectory { get; set; }
    public string? OrvoMainAssetsDirectory { get; set; }
    public string? OrvoMoveAssetsDirectoryA { get; set; }
    public string? OrvoMoveAssetsDirectoryB { get; set; }
    public string? KindDirectory { get; set; }
    public string? ServerProjectDirectory { get; set; }
    public string? ServerWWWRootDirectory { get; set; }
    public string? TagHelperDynamicDirectory { get; set; }
}

/// The default options of all configure files.
public sealed class AllConfigures
{
    /// <summary>
    /// Leaves out static members, such as KindConfigs.OrderedInfo, which are not options.
    /// </summary>
    const BindingFlags Members = BindingFlags.Public | BindingFlags.Instance;
    static readonly JsonSerializerOptions s_text = new() { IncludeFields = true, WriteIndented = true };

    /// <summary>
    /// Each section property must have the same name as its type, because ConfigureChecker.Check
    /// looks up the type name and Assign the property name. The initial objects matter for an
    /// instance made with new. CreateByText insists on every section and option, so there the JSON
    /// replaces them.
    /// </summary>
    public ClassConfigs ClassConfigs { get; set; } = new();
    public MemberValueConfigs MemberValueConfigs { get; set; } = new();
    public KindConfigs KindConfigs { get; set; } = new();
    public EventConfigs EventConfigs { get; set; } = new();
    public PathConfigs PathConfigs { get; set; } = new();
    public VsProjectSyncConfigs VsProjectSyncConfigs { get; set; } = new();

    /// Reads the options from JSON. Throws if one is missing or unknown.
    public static AllConfigures CreateByText(string text, string filePath)
    {
        var json = JsonNode.Parse(text)!.AsObject();
        // The sections are checked first, because CheckKeyIsValue only looks up the known ones and
        // would not notice an extra one. Both checks come before Deserialize, which by default
        // ignores unknown keys and leaves missing options at their initial values.
        ConfigureChecker.CheckExistGlobalConfigKeys(json, filePath);
        CheckKeyIsValue(json, filePath, ConfigureChecker.CheckKind.PerfectMatch);
        return json.Deserialize<AllConfigures>(s_text)!;
    }

    /// <summary>
    /// The round trip through JSON also copies the sections and their lists, so a later Assign to
    /// the copy leaves the source unchanged.
    /// </summary>
    public static AllConfigures Clone(AllConfigures src) =>
        JsonSerializer.Deserialize<AllConfigures>(JsonSerializer.Serialize(src, s_text), s_text)!;

    /// Overrides the options that the object contains.
    public void Assign(JsonObject jobject, string filePath)
    {
        // Checks all sections before the first change, so an unknown option or a wrong type leaves
        // this object as it was. It also ensures that each section exists as an object, which the
        // loop below takes for granted.
        CheckKeyIsValue(jobject, filePath, ConfigureChecker.CheckKind.OnlyValid);
        foreach (var section in typeof(AllConfigures).GetProperties(Members))
            Merge(section.GetValue(this)!, jobject[section.Name]!.AsObject());
    }

    /// <summary>
    /// Changes only the options that are named. If IsSet is true and the changes are {"IsFlag":
    /// true}, IsSet stays true. An inner object is merged in the same way instead of replacing the
    /// whole property.
    /// </summary>
    static void Merge(object record, JsonObject changes)
    {
        // Collects the values that are assigned as a whole. They are cloned because a JsonNode can
        // have only one parent, and adding one that still belongs to the changes would throw.
        JsonObject plain = [];
        foreach (var (name, value) in changes)
            if (value is JsonObject inner && record.GetType().GetProperty(name) is { } property)
            {
                // An inner object that is still null is created first, so that there is something
                // to merge into. Its type needs a constructor without parameters.
                if (property.GetValue(record) is null) property.SetValue(record, Activator.CreateInstance(property.PropertyType));
                Merge(property.GetValue(record)!, inner);
            }
            else plain[name] = value?.DeepClone();
        // Fields and properties are assigned by separate calls, which both get the same collected
        // values.
        KZ.Reflection.F.AssignFieldsByJsonObject(record, plain, Members);
        KZ.Reflection.F.AssignPropertiesByJsonObject(record, plain, Members);
    }

    /// <summary>
    /// Stops at the first section with an error, since Check throws. Errors in later sections
    /// appear only after that one is corrected.
    /// </summary>
    public static void CheckKeyIsValue(JsonObject configJObject, string filePath, ConfigureChecker.CheckKind checkKind)
    {
        foreach (var section in typeof(AllConfigures).GetProperties(Members))
            ConfigureChecker.Check(section.PropertyType, configJObject, filePath, checkKind);
    }
}
