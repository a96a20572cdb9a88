using System.Reflection;
using System.Text.Json.Nodes;

namespace KZ.Interface;

/// A record whose properties can be reached by kind, by name and from JSON. The kinds bear the names of the properties.
/// What is of another type, or no property at all, reads as nothing and is not written.
public abstract class EnumAccess<TAccess> where TAccess : struct, Enum
{
    static readonly string[] s_AccessNames = Enum.GetNames<TAccess>();

    /// By the number of the kind.
    static readonly PropertyInfo?[] s_properties = new PropertyInfo?[s_AccessNames.Length];

    PropertyInfo? Find(TAccess kind)
    {
        var index = Convert.ToInt32(kind);
        return (uint)index < s_properties.Length ? s_properties[index] ??= GetType().GetProperty(s_AccessNames[index]) : null;
    }

    public int AccessBegin() => 1;
    public int AccessEnd() => s_AccessNames.Length - 1;
    public string[] AccessNames() => s_AccessNames;

    public object? GetObject(TAccess kind) => Find(kind)?.GetValue(this);
    public object? GetObjectByIndex(int index) => GetObject((TAccess)Enum.ToObject(typeof(TAccess), index));
    public void SetObjectByIndex(int index, object value) => SetObject((TAccess)Enum.ToObject(typeof(TAccess), index), value);

    public void SetObject(TAccess kind, object value)
    {
        if (Find(kind) is { } property && property.PropertyType == value.GetType()) property.SetValue(this, value);
    }

    public bool GetBool(TAccess kind) => GetObject(kind) is true;
    public void SetBool(TAccess kind, bool value) => SetObject(kind, value);
    public uint GetUInt(TAccess kind) => GetObject(kind) is uint value ? value : 0;
    public void SetUInt(TAccess kind, uint value) => SetObject(kind, value);
    public Enum GetEnum(TAccess kind) => GetObject(kind) as Enum ?? default(TAccess);
    public void SetEnum(TAccess kind, Enum value) => SetObject(kind, value);

    /// Also the number of an enumeration.
    public int GetInt(TAccess kind) => GetObject(kind) switch { int value => value, Enum value => Convert.ToInt32(value), _ => 0 };

    public void SetInt(TAccess kind, int value)
    {
        if (Find(kind) is { } property) SetObject(kind, property.PropertyType.IsEnum ? Enum.ToObject(property.PropertyType, value) : value);
    }

    public string FindTextByKey(string key) => TryParse(key, out var kind) ? $"{GetObject(kind)}" : "";

    /// Takes what bears the name of a property; enumerations are given by their numbers.
    public void SetByJson(JsonObject jObject)
    {
        foreach (var (key, node) in jObject)
        {
            if (!TryParse(key, out var kind)) continue;
            var text = $"{node}";
            switch (GetObject(kind))
            {
                case bool flag: SetBool(kind, Utl.F.GetValueByText(text, flag)); break;
                case uint flags: SetUInt(kind, Utl.F.GetValueByText(text, flags)); break;
                case string: SetObject(kind, text); break;
                default: SetInt(kind, Utl.F.GetValueByText(text, 0)); break;
            }
        }
    }

    /// Names only: a number in their place would pass as one.
    static bool TryParse(string key, out TAccess kind)
    {
        kind = default;
        return s_AccessNames.Contains(key) && Enum.TryParse(key, out kind);
    }
}
