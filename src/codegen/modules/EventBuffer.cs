using System.Text.Json.Nodes;
using KZ.Generation.T;

namespace KZ.Generation;

/// An event that is declared in the event file.
public sealed class CommonData(string presentName, string memberName)
{
    public string PresentName => presentName;
    public string MemberName => memberName;
    public string EventName => EventGenerateBuffer.EventName(presentName, memberName);

    /// One entry for each field.
    public List<string> Types = [], Names = [], Comments = [];
    public List<bool> IsEnums = [];
}

/// An event that reports changed members of a class, with the old and the new value.
public sealed class UpdateData(string presentName, string className)
{
    public string PresentName => presentName;
    public string ClassName => className;
    public string UpdateEventName => EventGenerateBuffer.UpdateEventName(presentName, className);
    public string UpdateEventNameWithoutPresent => EventGenerateBuffer.UpdateEventNameWithoutPresent(className);

    /// One entry for each member.
    public List<string> Types = [], Names = [];
    public List<bool> IsEnums = [];
    internal bool HasObjects;
}

/// The events of a run, by group.
public sealed partial class EventGenerateBuffer
{
    public Dictionary<string, List<string>> Headers = [];
    public Dictionary<string, List<UpdateData>> UpdateDataList = [];
    public Dictionary<string, List<CommonData>> CommonDataList = [];

    public static string EventName(string presentName, string name) => $"{presentName}_{name}";
    public static string UpdateEventName(string presentName, string className) => $"{presentName}_Update{className}";
    public static string UpdateEventNameWithoutPresent(string className) => $"Update{className}";

    public int EndHeader() => Headers.Count;
    public int EndUpdateData() => UpdateDataList.Count;
    public int EndCommonData() => CommonDataList.Count;

    static List<TItem> GetOrAdd<TItem>(Dictionary<string, List<TItem>> groups, string name) =>
        groups.TryGetValue(name, out var list) ? list : groups[name] = [];

    public void Add(string presentName, string memberValueName, EventConfigs eventConfigures, string srcPath)
    {
        var data = new CommonData(presentName, memberValueName);
        GetOrAdd(CommonDataList, presentName).Add(data);
        for (var i = EventConfigs.BeginIndex; i < EventConfigs.EndIndex; i++)
        {
            var type = eventConfigures.GetParamTypeByIndex(i);
            var name = eventConfigures.GetParamNameByIndex(i);
            if (string.IsNullOrEmpty(type) && string.IsNullOrEmpty(name)) break;
            if (string.IsNullOrEmpty(name) || string.IsNullOrEmpty(type))
            {
                var missing = string.IsNullOrEmpty(name) ? EventConfigs.OnlyParamName : EventConfigs.OnlyParamType;
                var message = $"{presentName} --> Event --> {memberValueName} --> {missing}{i} 이 비어있다.";
                throw new CodeGeneratorException(message) { File = srcPath };
            }
            data.Types.Add(Types.F.GetCodeGenerateType(Types.F.NormalizeNumberType(type!), ""));
            data.Names.Add(name!);
            data.Comments.Add(eventConfigures.GetParamCommentByIndex(i) ?? "");
            data.IsEnums.Add(eventConfigures.GetIsParamTypeIsEnumByIndex(i));
        }
        UpdateHeader(presentName, memberValueName, false);
    }

    public void AddUpdate(string presentName, string className, string memberValueName, string nameSpace, MemberValueConfigs confifure)
    {
        var all = GetOrAdd(UpdateDataList, presentName);
        var data = all.Find(data => data.ClassName == className);
        if (data is null) all.Add(data = new(presentName, className));
        // Adds the namespace to the type, except to keywords like int, and to full names. "K.Mood" is relative to the parent namespace.
        var type = confifure.Type!;
        var isRelative = type.StartsWith("K.", StringComparison.Ordinal) || type.StartsWith("T.", StringComparison.Ordinal);
        var space = "";
        if (isRelative) space = nameSpace[..^".T".Length];
        else if (char.IsUpper(type[0]) && !type.Contains('.')) space = nameSpace;
        // In the generated struct, the old values share one offset and the new values another. References and numbers cannot overlap.
        var isObject = Types.F.IsClass(type, confifure.IsFlag, confifure.IsEnum)
            || Types.F.GetAccessType(type, confifure.IsFlag, confifure.IsEnum) == MemberValueConfigs.AccessType.String;
        if (data.Names.Count > 0 && data.HasObjects != isObject)
            throw new CodeGeneratorException($"{ConfigureChecker.Error} {data.UpdateEventName} --> {memberValueName}: {type}");
        data.HasObjects = isObject;
        var codeType = Types.F.GetCodeGenerateType(confifure.IsFlag ? "flag" : type, space);
        // Classes with the same base class share an event, and may have members of the same name.
        if (data.Names.IndexOf(memberValueName) is >= 0 and var same)
        {
            if (data.Types[same] == codeType) return;
            throw new CodeGeneratorException(
                $"{ConfigureChecker.Error} {data.UpdateEventName} --> {memberValueName}: {data.Types[same]}, {codeType}");
        }
        data.Types.Add(codeType);
        data.IsEnums.Add(confifure.IsEnum);
        data.Names.Add(memberValueName);
        UpdateHeader(presentName, className, true);
    }

    public void UpdateHeader(string presentName, string className, bool isUpdateEvent)
    {
        var headers = GetOrAdd(Headers, presentName);
        var name = isUpdateEvent ? UpdateEventName(presentName, className) : EventName(presentName, className);
        if (!headers.Contains(name)) headers.Add(name);
    }
}

public static partial class F
{
    /// Adds the events of a group. Each can override the options of the group.
    public static void CollectEvent(string presentName, JsonObject eventsRoot, EventConfigs presentEventConfigure, string srcPath,
        EventGenerateBuffer eventBuffer)
    {
        foreach (var (name, value) in eventsRoot)
            eventBuffer.Add(presentName, name, Override(presentEventConfigure, name, value, srcPath), srcPath);
    }
}
