using System.Collections;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace KZ.Json;

/// The type of a JSON value.
public enum JTokenType { Object, Array, Integer, Float, String, Boolean, Null }

public static partial class F
{
    public static JsonObject Parse(string text) =>
        JsonNode.Parse(text) as JsonObject ?? throw new JsonException("The text is not a JSON object.");

    /// Returns the JSON type for a member of this type.
    public static JTokenType ToJTokenType(Type type) =>
        type == typeof(bool) ? JTokenType.Boolean
        : type == typeof(int) || type == typeof(uint) || type == typeof(long) ? JTokenType.Integer
        : type == typeof(float) || type == typeof(double) ? JTokenType.Float
        : type == typeof(string) ? JTokenType.String
        : type.IsAssignableTo(typeof(IEnumerable)) ? JTokenType.Array
        : JTokenType.Object;

    /// Returns the type of a JSON value. A number with a decimal point or exponent is a Float, even 1.0.
    public static JTokenType ToJTokenType(JsonNode? node) => node?.GetValueKind() switch
    {
        JsonValueKind.Object => JTokenType.Object,
        JsonValueKind.Array => JTokenType.Array,
        JsonValueKind.String => JTokenType.String,
        JsonValueKind.True or JsonValueKind.False => JTokenType.Boolean,
        JsonValueKind.Number => node.ToJsonString().AsSpan().IndexOfAny('.', 'e', 'E') < 0 ? JTokenType.Integer : JTokenType.Float,
        _ => JTokenType.Null,
    };
}
