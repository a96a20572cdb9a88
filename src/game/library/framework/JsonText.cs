using System.Buffers;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace KZ.Json;

/// A JSON value that generated classes convert to the types of their members.
public sealed class Token(JsonNode? node)
{
    public static Token Parse(string text) => new(F.Parse(text));

    public Token this[string key] =>
        ((JsonObject)node!).TryGetPropertyValue(key, out var value) ? new(value) : throw new JsonException($"\"{key}\" is missing.");

    public JTokenType Type => F.ToJTokenType(node);

    /// Returns null if there is no array with this name.
    public Token[]? Array(string key) => node![key] is JsonArray array ? [.. array.Select(static item => new Token(item))] : null;

    double Number => node!.GetValue<double>();
    long Whole => Type == JTokenType.Integer ? node!.GetValue<long>() : (long)Number;

    public override string ToString() => node!.ToString();

    public static explicit operator bool(Token token) => token.Type == JTokenType.Boolean && token.ToString() == "true";
    public static explicit operator string(Token token) => token.ToString();
    public static explicit operator int(Token token) => (int)token.Number;
    public static explicit operator uint(Token token) => (uint)token.Number;
    public static explicit operator float(Token token) => (float)token.Number;
    public static explicit operator double(Token token) => token.Number;
    public static explicit operator long(Token token) => token.Whole;
}

/// Writes JSON without white space, for generated classes.
public sealed class Writer
{
    readonly ArrayBufferWriter<byte> _text = new();
    readonly Utf8JsonWriter _writer;

    public Writer() => _writer = new(_text, new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping });

    public void WriteStartObject() => _writer.WriteStartObject();
    public void WriteEndObject() => _writer.WriteEndObject();
    public void WriteStartArray() => _writer.WriteStartArray();
    public void WriteEndArray() => _writer.WriteEndArray();

    /// Writes all members of another JSON object.
    public void WriteMembers(string json)
    {
        foreach (var (name, value) in F.Parse(json))
        {
            _writer.WritePropertyName(name);
            if (value is null) _writer.WriteNullValue();
            else value.WriteTo(_writer);
        }
    }

    public void WritePropertyName(string name) => _writer.WritePropertyName(name);
    public void WriteValue(bool value) => _writer.WriteBooleanValue(value);
    public void WriteValue(long value) => _writer.WriteNumberValue(value);
    public void WriteValue(float value) => _writer.WriteNumberValue(value);
    public void WriteValue(double value) => _writer.WriteNumberValue(value);
    public void WriteValue(string? value) => _writer.WriteStringValue(value);

    public override string ToString()
    {
        _writer.Flush();
        return System.Text.Encoding.UTF8.GetString(_text.WrittenSpan);
    }
}
