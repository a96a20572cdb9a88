/*
 * Looks up a type's members by reflection and reads one member's value, or one element if that
 * value is a list.
 */
using System.Collections;
using System.Reflection;

namespace Utl;

/// Reads fields and properties, or one element of a list in them.
public static partial class Reflection
{
    /// <summary>
    /// Passing this, the default, returns the whole value. Other negative indexes, such as -1, give
    /// null.
    /// </summary>
    const int NoIndex = int.MinValue;

    public static List<MemberInfo> GetMemberInfos(Type type, BindingFlags flags) =>
        [.. type.GetFields(flags), .. type.GetProperties(flags)];

    public static object? GetValue(MemberInfo member, object target, int index = NoIndex)
    {
        var value = member switch
        {
            PropertyInfo property => property.GetValue(target),
            FieldInfo field => field.GetValue(target),
            _ => null,
        };
        if (index == NoIndex) return value;
        return value is IList list && index >= 0 && index < list.Count ? list[index] : null;
    }
}
