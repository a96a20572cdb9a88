using System.Text.Json;
using System.Text.Json.Nodes;

namespace KZ.Json;

public static partial class F
{
    public static JsonObject ParseFromPath(string path) => Parse(File.ReadAllText(path));
    public static JsonNode? ToObject(string json) => JsonNode.Parse(json);
    public static TObject ToObject<TObject>(string json) => Dq.Json.ToObject<TObject>(json);
    public static TObject ToObjectFromFile<TObject>(string path) => ToObject<TObject>(File.ReadAllText(path));
    public static string ToJson(object obj) => Dq.Json.ToJson(obj);

    /// By name, the objects within too. What lists hold stays as it is.
    public static void Sort(JsonObject data)
    {
        var members = data.OrderBy(member => member.Key, StringComparer.CurrentCulture).ToList();
        data.Clear();
        foreach (var (name, value) in members)
        {
            data.Add(name, value);
            if (value is JsonObject inner) Sort(inner);
        }
    }

    /// Numbers by their size and before all others, which go by their text.
    public static void Sort(JsonArray data)
    {
        var elements = data.OrderBy(Size).ThenBy(element => element?.ToString(), StringComparer.CurrentCulture).ToList();
        data.Clear();
        foreach (var element in elements) data.Add(element);

        static double Size(JsonNode? node) =>
            node?.GetValueKind() == JsonValueKind.Number ? Dq.Json.To<double>(node) : double.PositiveInfinity;
    }

    public static string[] GetKeys(JsonObject data) => [.. data.Select(member => member.Key)];

    public static void Assign<TTarget>(TTarget lhs, JsonObject rhsJObject, JsonObject defaultJObject) { }
}
