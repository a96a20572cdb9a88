/*
 * Fills, copies and looks up members by reflection. JSON keys are matched with member names, and
 * numbered properties are found by joining a name without its digits and an index. The assign
 * methods handle properties first, then fields, and pass lists to Refill, which replaces the
 * content of an existing list. OrderedInfo gets its range from MaxNumber and its items from
 * GetValueByIndex.
 */
using System.Collections;
using System.Linq.Expressions;
using System.Reflection;
using System.Text.Json.Nodes;
using KZ.Json;

namespace KZ.Reflection.T
{
    /// A class with members that differ in the number at the end of their names. ZeroName is the name of the first.
    public interface ZeroName
    {
        string ZeroName { get; }
    }

    /// Reads the numbered members of a class by index.
    public sealed class OrderedInfo<TOwner, TItem> where TOwner : ZeroName, new()
    {
        /// <summary>
        /// ZeroName is an instance property, so one temporary owner is created to read it, once for
        /// each pair of type arguments.
        /// </summary>
        static readonly string _zeroName = new TOwner().ZeroName;
        /// <summary>
        /// -1 means not counted yet. A counted end is at least 1, so the two can't be confused.
        /// </summary>
        int _end = -1;

        public static string PureName => field ??= Text.Act.RemoveLastNumber(_zeroName)!;
        public int Begin => 0;
        /// <summary>
        /// Exclusive. If ZeroName is "Item0" and Item1 and Item2 exist, MaxNumber returns 2 and End
        /// is 3, so a loop from Begin reads 0, 1 and 2.
        /// </summary>
        public int End => _end < 0 ? _end = F.MaxNumber(typeof(TOwner), _zeroName) + 1 : _end;
        public TItem? GetItemByIndex(TOwner instance, int index) => F.GetValueByIndex<TItem>(instance, PureName, index);
    }
}

namespace KZ.Reflection
{
    /// A method with an attribute, and the comment of the attribute.
    public readonly record struct GetMethodAttrebute(MethodInfo MethodInfo, string? Comment);

    /// Reads and sets members by their names.
    public static class F
    {
        const BindingFlags AllMethods =
            BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.FlattenHierarchy;

        /// <summary>
        /// The flags must include Instance and at least one of Public and NonPublic, otherwise
        /// reflection finds no members and nothing is assigned.
        /// </summary>
        public static void AssignMemberValuesByJsonObject(object? lhs, JsonObject? rhs, BindingFlags bindingAttr)
        {
            AssignPropertiesByJsonObject(lhs, rhs, bindingAttr);
            AssignFieldsByJsonObject(lhs, rhs, bindingAttr);
        }

        public static void AssignPropertiesByJsonObject(object? lhs, JsonObject? rhs, BindingFlags bindingAttr)
        {
            if (lhs is null || rhs is null) return;
            foreach (var property in lhs.GetType().GetProperties(bindingAttr))
            {
                // A member without a key in the JSON object keeps its value.
                if (!rhs.TryGetPropertyValue(property.Name, out var node)) continue;
                // An array goes into the list that the property already holds, so that list must
                // exist, but the property needs no setter. Other values are set directly: integers
                // arrive as long, which reflection widens to double but doesn't narrow to int.
                if (node is JsonArray array) Refill(property.GetValue(lhs), array.Select(ValueOrTexts));
                else property.SetValue(lhs, Value(node));
            }
        }

        /// <summary>
        /// An inner array becomes a List&lt;string&gt;, so [[1, "a"]] adds one list with "1" and
        /// "a". The outer list must accept such items.
        /// </summary>
        static object? ValueOrTexts(JsonNode? item) =>
            item is JsonArray texts ? texts.Select(static text => $"{text}").ToList() : Value(item);

        public static void AssignFieldsByJsonObject(object? lhs, JsonObject? rhs, BindingFlags bindingAttr)
        {
            if (lhs is null || rhs is null) return;
            foreach (var field in lhs.GetType().GetFields(bindingAttr))
            {
                if (!rhs.TryGetPropertyValue(field.Name, out var node)) continue;
                // Items go through Value alone, so an inner array stays a JsonArray here, unlike
                // in a property.
                if (node is JsonArray array) Refill(field.GetValue(lhs), array.Select(Value));
                else field.SetValue(lhs, Value(node));
            }
        }

        /// <summary>
        /// Clears before it enumerates, so the values must not be a lazy view of the same list.
        /// </summary>
        static void Refill(object? collection, IEnumerable<object?> values)
        {
            var list = (IList)(collection ?? throw new NullReferenceException("The list to fill is null."));
            list.Clear();
            foreach (var value in values) list.Add(value);
        }

        /// Returns integers as long, other numbers as double.
        static object? Value(JsonNode? node) => Json.F.ToJTokenType(node) switch
        {
            JTokenType.Integer => node!.GetValue<long>(),
            JTokenType.Float => node!.GetValue<double>(),
            JTokenType.Boolean => node!.GetValue<bool>(),
            JTokenType.String => node!.GetValue<string>(),
            _ => (object?)node,
        };

        public static void AssignMemberValues(object? lhs, object? rhs, BindingFlags bindingAttr)
        {
            AssignProperties(lhs, rhs, bindingAttr);
            AssignFields(lhs, rhs, bindingAttr);
        }

        /// Copies all properties. Lists are cloned, other objects are shared.
        public static void AssignProperties(object? lhs, object? rhs, BindingFlags bindingAttr)
        {
            // The runtime types must be identical. For a base and a derived object nothing is
            // copied.
            if (lhs is null || rhs is null || lhs.GetType() != rhs.GetType()) return;
            foreach (var property in lhs.GetType().GetProperties(bindingAttr))
            {
                var value = property.GetValue(rhs);
                // Arrays are ILists too, but their fixed size rules out Add, so they stay shared.
                // The clone is shallow: the new list holds the same items, and its type needs a
                // parameterless constructor.
                if (value is IList list and not Array)
                {
                    value = Activator.CreateInstance(list.GetType());
                    Refill(value, list.Cast<object?>());
                }
                // Each selected property needs a setter, otherwise SetValue throws.
                property.SetValue(lhs, value);
            }
        }

        public static void AssignFields(object? lhs, object? rhs, BindingFlags bindingAttr)
        {
            if (lhs is null || rhs is null || lhs.GetType() != rhs.GetType()) return;
            // Copies references, so a list in a field is shared by both objects afterwards.
            foreach (var field in lhs.GetType().GetFields(bindingAttr)) field.SetValue(lhs, field.GetValue(rhs));
        }

        /// Returns the default value if there is no such property.
        public static TValue? GetValueByIndex<TValue>(object instance, string pureName, int index) =>
            instance.GetType().GetProperty($"{pureName}{index}")?.GetValue(instance) is { } value ? (TValue)value : default;

        /// Returns the highest number of the properties that are numbered without a gap.
        public static int MaxNumber(Type type, string name)
        {
            // Counting starts at 1 and stops at the first gap: with Item1, Item2 and Item4 the
            // result is 2. Without Item1 it is 0, whether or not Item0 exists.
            var (pureName, number) = (Text.Act.RemoveLastNumber(name), 0);
            while (type.GetProperty($"{pureName}{number + 1}") is not null) number++;
            return number;
        }

        /// <summary>
        /// Yields one entry for each pair of method and attribute. The comment is read from a
        /// public field called Comment, so attribute types need no common base; without that field
        /// it is empty.
        /// </summary>
        public static List<GetMethodAttrebute> GetMethodAttrebute<TAttribute>(Type type, BindingFlags flag = AllMethods)
            where TAttribute : Attribute =>
        [
            .. from method in type.GetMethods(flag)
               from attribute in method.GetCustomAttributes<TAttribute>(inherit: true)
               let comment = attribute.GetType().GetField("Comment")
               select new GetMethodAttrebute(method, comment is null ? "" : comment.GetValue(attribute) as string),
        ];

        /// <summary>
        /// The lambda is only inspected, not run. Its type must fit the member: an int property
        /// read as object is wrapped in a conversion, which is no MemberExpression, and throws.
        /// </summary>
        public static string GetPropertyName<TValue>(Expression<Func<TValue>> propertyLambda) =>
            propertyLambda.Body is MemberExpression member
                ? member.Member.Name
                : throw new ArgumentException("You must pass a lambda of the form: '() => Class.Property' or '() => object.Property'");

        /// <summary>
        /// Searches the parent's own assembly only. Indirect subclasses are included, the parent
        /// itself is not.
        /// </summary>
        public static List<Type> GetAllInheritedTypes(Type parentType) =>
            [.. parentType.Assembly.GetTypes().Where(type => type.IsClass && !type.IsAbstract && type.IsSubclassOf(parentType))];
    }
}
