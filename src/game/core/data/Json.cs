using System.Buffers;
using System.Globalization;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Dq;

/// Writes and reads the JSON of everything that is saved or sent: public fields and properties by name, enumerations as numbers.
/// Names are read regardless of case, unknown ones are skipped, and values that are missing keep what the constructor has set.
public static class Json
{
    static readonly JsonSerializerOptions s_options = CreateOptions(forDisk: false), s_diskOptions = CreateOptions(forDisk: true);
    static readonly JsonSerializerOptions s_compactOptions = new(s_options) { WriteIndented = false };

    public static string ToJson(object value) => JsonSerializer.Serialize(value, value.GetType(), s_options);

    /// Returns the JSON without line breaks and indentation.
    public static string ToCompactJson(object value) => JsonSerializer.Serialize(value, value.GetType(), s_compactOptions);

    public static TObject ToObject<TObject>(string text) =>
        JsonSerializer.Deserialize<TObject>(text, s_options) ?? throw new JsonException("The text contains no object.");

    /// Returns the JSON for the player's disk: without login tokens, line breaks and indentation.
    public static string ToDiskJson(object value) => JsonSerializer.Serialize(value, value.GetType(), s_diskOptions);

    /// Finds the key with exactly this name, otherwise the first that differs only in case.
    public static bool TryFind(JsonObject data, string name, out JsonNode? node)
    {
        if (data.TryGetPropertyValue(name, out node)) return true;
        for (var i = 0; i < data.Count; i++)
        {
            if (!data.GetAt(i).Key.Equals(name, StringComparison.OrdinalIgnoreCase)) continue;
            node = data.GetAt(i).Value;
            return true;
        }
        return false;
    }

    /// Throws a JsonException if the value does not fit the type.
    public static TValue To<TValue>(JsonNode? node) => node.Deserialize<TValue>(s_options)!;

    internal static JsonObject Build(Action<Utf8JsonWriter> write)
    {
        var text = new ArrayBufferWriter<byte>();
        using (var writer = new Utf8JsonWriter(text, new() { Encoder = s_options.Encoder, SkipValidation = true })) write(writer);
        return JsonNode.Parse(text.WrittenSpan)!.AsObject();
    }

    static JsonSerializerOptions CreateOptions(bool forDisk) => new()
    {
        Converters = { new RecordConverter(forDisk), new FloatConverter<float>(), new FloatConverter<double>() },
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        IncludeFields = true,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        // Adds to lists that a constructor has created, instead of replacing them.
        PreferredObjectCreationHandling = JsonObjectCreationHandling.Populate,
        PropertyNameCaseInsensitive = true,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { MoveFieldsFirst } },
        WriteIndented = !forDisk,
    };

    static void MoveFieldsFirst(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object) return;
        var members = type.Properties.OrderBy(member => member.AttributeProvider is FieldInfo ? 0 : 1).ToList();
        type.Properties.Clear();
        foreach (var member in members) type.Properties.Add(member);
    }
}

/// Records have a list of their values, so their JSON needs no reflection.
sealed class RecordConverter(bool forDisk) : JsonConverter<Records.Record>
{
    public override bool CanConvert(Type type) => type.IsSubclassOf(typeof(Records.Record));

    public override Records.Record Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        var record = (Records.Record)Activator.CreateInstance(type)!;
        if (reader.TokenType != JsonTokenType.StartObject) throw new JsonException($"{type} must be a JSON object.");
        record.Read(ref reader);
        return record;
    }

    public override void Write(Utf8JsonWriter writer, Records.Record value, JsonSerializerOptions options) =>
        value.Write(writer, forDisk: forDisk);
}

/// Writes floating-point numbers always with a decimal point: 10000.0.
sealed class FloatConverter<TNumber> : JsonConverter<TNumber> where TNumber : struct, System.Numerics.IFloatingPointIeee754<TNumber>
{
    public override TNumber Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => Read(ref reader);
    public override void Write(Utf8JsonWriter writer, TNumber value, JsonSerializerOptions options) => Write(writer, value);

    internal static TNumber Read(ref Utf8JsonReader reader)
    {
        if (reader.TokenType is not (JsonTokenType.Number or JsonTokenType.String)) throw new JsonException("A number is expected.");
        return TNumber.TryParse(reader.ValueSpan, CultureInfo.InvariantCulture, out var value)
            ? value
            : throw new JsonException("This is not a number.");
    }

    internal static void Write(Utf8JsonWriter writer, TNumber value)
    {
        Span<byte> text = stackalloc byte[40];
        value.TryFormat(text, out var length, default, CultureInfo.InvariantCulture);
        if (!TNumber.IsFinite(value))
        {
            writer.WriteStringValue(text[..length]);
            return;
        }
        if (text[..length].IndexOfAny((byte)'.', (byte)'E') < 0)
        {
            ".0"u8.CopyTo(text[length..]);
            length += 2;
        }
        writer.WriteRawValue(text[..length], skipInputValidation: true);
    }
}
