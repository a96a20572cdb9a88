using System.Text.Json;
using System.Text.Json.Nodes;
using Fake.DataAnnotations;
using T;
using T.Dq;

namespace Records;

/// Base class of the records of a player's save. A list (*.record) names the values of each record, from which its class is generated.
/// Copying, comparing, reading and writing are the same for all records.
public abstract class Record : IDqData
{
    readonly Fields _fields;
    internal readonly Value[] Values;

    private protected Record(Kind kind, Fields fields) : base(kind)
    {
        _fields = fields;
        Values = [.. fields.Initial];
    }

    public static IChangeListener? Listener { get; set; }

    /// True if a value has changed since the record was saved.
    internal bool IsUnsaved;

    private protected void Change(int index, Value value)
    {
        Values[index] = value;
        IsUnsaved = true;
    }

    /// The account that owns the record.
    [Key]
    public string? UserId { get => Values[0]; set => Change(0, value); }

    /// The id in a slot without a stone.
    private protected static int NoEquipment => C.Storage.gNotHasEquipment.Id();

    public override void Assign(IDqData rhs, AssignPolicy policy)
    {
        var other = RequireSameType(rhs);
        base.Assign(rhs, policy);
        var fields = _fields.All;
        for (var i = 0; i < fields.Length; i++)
            if (policy == AssignPolicy.Full || policy == fields[i].Owner) Values[i] = other.Values[i];
        IsUnsaved = true;
    }

    public override JsonObject GetChangeDatas(IDqData before)
    {
        var older = RequireSameType(before);
        return Dq.Json.Build(writer => Write(writer, older));
    }

    public override void SetChangeDatas(JsonObject changeData)
    {
        var fields = _fields.All;
        for (var i = 0; i < fields.Length; i++)
            if (Dq.Json.TryFind(changeData, fields[i].Name.Value, out var node)) Values[i] = fields[i].Read(node);
        IsUnsaved = true;
    }

    /// Returns the other record. Throws if it has another class, because only records of one class can be copied and compared.
    private protected virtual Record RequireSameType(IDqData other) =>
        other?.GetType() == GetType()
            ? (Record)other
            : throw new ArgumentException($"{GetType()} cannot be compared with {other?.GetType().ToString() ?? "nothing"}");

    /// Writes all values, or only those that differ from an older copy. If forDisk is true, secret values are replaced by their
    /// initial ones.
    internal void Write(Utf8JsonWriter writer, Record? older = null, bool forDisk = false)
    {
        writer.WriteStartObject();
        WriteFirstKeys(writer);
        var fields = _fields.All;
        for (var i = 0; i < fields.Length; i++)
        {
            var field = fields[i];
            if (older == null || !field.AreEqual(Values[i], older.Values[i]))
                field.Write(writer, forDisk && field.IsSecret ? field.Initial : Values[i]);
        }
        WriteLastKeys(writer);
        writer.WriteEndObject();
    }

    internal void Read(ref Utf8JsonReader reader)
    {
        var fields = _fields.All;
        for (var index = 0; reader.Read() && reader.TokenType == JsonTokenType.PropertyName; index++)
        {
            // JSON from this class has the values in their order, so this is nearly always the next one.
            if (index == fields.Length || !reader.ValueTextEquals(fields[index].Name.EncodedUtf8Bytes))
                index = _fields.Find(reader.GetString()!);
            if (index < 0)
            {
                ReadUnknownKey(ref reader);
                continue;
            }
            reader.Read();
            Values[index] = fields[index].Read(ref reader);
        }
    }

    /// Write additional keys, which are never compared or merged.
    private protected virtual void WriteFirstKeys(Utf8JsonWriter writer) { }
    private protected virtual void WriteLastKeys(Utf8JsonWriter writer) { }

    /// Called with the reader at an unknown key. Must leave it at the end of the key's value.
    private protected virtual void ReadUnknownKey(ref Utf8JsonReader reader) => reader.Skip();
}
