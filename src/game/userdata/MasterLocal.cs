using System.Text.Json;
using T.Dq;

namespace T.Ud;

/// The part of the hero's record that only the client uses.
public abstract class MasterLocal : Records.Record
{
    public DateTime[]? SkillsUsedTime;

    private protected MasterLocal(Kind kind, Records.Fields fields) : base(kind, fields) { }

    public override void Assign(IDqData rhs, AssignPolicy policy)
    {
        base.Assign(rhs, policy);
        SkillsUsedTime = ((MasterLocal)rhs).SkillsUsedTime;
    }

    private protected override void WriteFirstKeys(Utf8JsonWriter writer)
    {
        writer.WritePropertyName(nameof(SkillsUsedTime));
        JsonSerializer.Serialize(writer, SkillsUsedTime);
    }

    private protected override void ReadUnknownKey(ref Utf8JsonReader reader)
    {
        if (nameof(SkillsUsedTime).Equals(reader.GetString(), StringComparison.OrdinalIgnoreCase))
            SkillsUsedTime = JsonSerializer.Deserialize<DateTime[]>(ref reader);
        else reader.Skip();
    }
}
