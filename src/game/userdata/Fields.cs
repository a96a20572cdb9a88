/*
 * Describes the values of a kind of record, so that they can be compared, written and read without
 * code for each one. A Field handles a single value according to its type, and Fields keeps them
 * in order and finds them by name. A value's index in Fields is also its place in the Initial
 * array. Add all fields before the first use of All or Initial, because both arrays are built once
 * and then kept.
 */
using System.Collections;
using System.Text.Json;
using System.Text.Json.Nodes;
using T.Dq;

namespace Records;

enum FieldType { Int, Long, Bool, Float, String, DateTime }

/// The name, type and owner of a value in a record.
sealed class Field(string name, FieldType type, AssignPolicy owner, bool secret, Value initial)
{
    internal readonly JsonEncodedText Name = JsonEncodedText.Encode(name);
    internal readonly AssignPolicy Owner = owner;
    internal readonly bool IsSecret = secret;
    internal readonly Value Initial = initial;

    /// Compares times by their ticks, whatever their zone. NaN differs from itself.
    internal bool AreEqual(Value a, Value b) => type switch
    {
        FieldType.Float => (float)a == b,
        FieldType.String => (string?)a == b,
        FieldType.DateTime => (DateTime)a == b,
        _ => (long)a == b,
    };

    internal void Write(Utf8JsonWriter writer, Value value)
    {
        // Int and Long share the default case, since both fit a long.
        switch (type)
        {
            case FieldType.Bool: writer.WriteBoolean(Name, value); break;
            case FieldType.String: writer.WriteString(Name, (string?)value); break;
            case FieldType.DateTime: writer.WriteString(Name, (DateTime)value); break;
            case FieldType.Float:
                writer.WritePropertyName(Name);
                Dq.FloatConverter<float>.Write(writer, value);
                break;
            default: writer.WriteNumber(Name, (long)value); break;
        }
    }

    /// <summary>
    /// The reader must already stand on the value. A token of the wrong kind or a number out of
    /// range throws.
    /// </summary>
    internal Value Read(ref Utf8JsonReader reader) => type switch
    {
        FieldType.Int => reader.GetInt32(),
        FieldType.Long => reader.GetInt64(),
        FieldType.Bool => reader.GetBoolean(),
        FieldType.Float => Dq.FloatConverter<float>.Read(ref reader),
        FieldType.DateTime => reader.GetDateTime(),
        _ => reader.GetString(),
    };

    internal Value Read(JsonNode? node) => type switch
    {
        FieldType.Int => Dq.Json.To<int>(node),
        FieldType.Long => Dq.Json.To<long>(node),
        FieldType.Bool => Dq.Json.To<bool>(node),
        FieldType.Float => Dq.Json.To<float>(node),
        FieldType.DateTime => Dq.Json.To<DateTime>(node),
        _ => Dq.Json.To<string?>(node),
    };
}

/// The values of a kind of record, in the order in which they are written as JSON.
sealed class Fields : IEnumerable
{
    readonly List<Field> _fields = [];
    /// <summary>
    /// Maps a name to its position in _fields, so the two must grow together.
    /// </summary>
    readonly Dictionary<string, int> _indexes = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>
    /// Puts UserId at index 0 of every kind of record.
    /// </summary>
    internal Fields() => Add(nameof(Record.UserId), FieldType.String, AssignPolicy.OnlyClientSync, false, "");

    internal Field[] All => field ??= [.. _fields];

    /// The values of a new record.
    internal Value[] Initial => field ??= [.. _fields.Select(added => added.Initial)];

    /// <summary>
    /// Takes several names separated by single spaces, which share the type, owner, secrecy and
    /// initial value.
    /// </summary>
    internal void Add(string names, FieldType type, AssignPolicy owner, bool secret, Value initial)
    {
        foreach (var name in names.Split(' '))
        {
            // The count before adding is the new field's index. Throws if the name is taken, even
            // in other case.
            _indexes.Add(name, _fields.Count);
            _fields.Add(new(name, type, owner, secret, initial));
        }
    }

    /// Returns the index of the value with this name, or -1. Ignores case.
    internal int Find(string name) => _indexes.GetValueOrDefault(name, -1);

    /// <summary>
    /// Lets the fields be listed in a collection initializer, which calls Add for each entry.
    /// </summary>
    IEnumerator IEnumerable.GetEnumerator() => _fields.GetEnumerator();
}
