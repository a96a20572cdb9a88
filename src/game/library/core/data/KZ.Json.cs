/*
 * Reads, writes and sorts JSON. Conversions to and from typed objects go through Dq.Json; the
 * sorting changes the given object or array in place.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace KZ.Json;

public static partial class F
{
    public static JsonObject ParseFromPath(string path) => Parse(File.ReadAllText(path));
    /// <summary>
    /// Returns null for the JSON text "null", and throws if the text is not valid JSON.
    /// </summary>
    public static JsonNode? ToObject(string json) => JsonNode.Parse(json);
    public static TObject ToObject<TObject>(string json) => Dq.Json.ToObject<TObject>(json);
    public static TObject ToObjectFromFile<TObject>(string path) => ToObject<TObject>(File.ReadAllText(path));
    public static string ToJson(object obj) => Dq.Json.ToJson(obj);

    /// Sorts members by name, including those of inner objects, but not of objects in arrays.
    public static void Sort(JsonObject data)
    {
        // The list must be complete before Clear, which also frees the nodes from their parent; a
        // node that still has one cannot be added.
        var members = data.OrderBy(member => member.Key, StringComparer.CurrentCulture).ToList();
        data.Clear();
        foreach (var (name, value) in members)
        {
            data.Add(name, value);
            if (value is JsonObject inner) Sort(inner);
        }
    }

    /// Sorts numbers by value. All other elements follow, sorted by their text.
    public static void Sort(JsonArray data)
    {
        // Elements that are not numbers count as infinity, so ["b", 10, null, 2] becomes [2, 10,
        // null, "b"].
        var elements = data.OrderBy(Size).ThenBy(element => element?.ToString(), StringComparer.CurrentCulture).ToList();
        data.Clear();
        foreach (var element in elements) data.Add(element);

        static double Size(JsonNode? node) =>
            node?.GetValueKind() == JsonValueKind.Number ? Dq.Json.To<double>(node) : double.PositiveInfinity;
    }

    public static string[] GetKeys(JsonObject data) => [.. data.Select(member => member.Key)];

    public static void Assign<TTarget>(TTarget lhs, JsonObject rhsJObject, JsonObject defaultJObject) { }
}
