using System.Text.Json;

namespace T.Ud;

public partial class Storage
{
    /// Free and bought rubies together. Setting a lower number spends the free ones first. A higher number is ignored.
    public int AllRuby { get => GetAllRuby(); set => SetAllRuby(value); }

    public int GetAllRuby() => (int)Math.Min(int.MaxValue, (long)Ruby + PayedRuby);

    public void SetAllRuby(int rhs)
    {
        var spent = GetAllRuby() - rhs;
        if (rhs < 0 || spent < 0) return;
        var free = Math.Min(Ruby, spent);
        Ruby -= free;
        PayedRuby -= spent - free;
    }

    private protected override void WriteLastKeys(Utf8JsonWriter writer) => writer.WriteNumber(nameof(AllRuby), AllRuby);

    private protected override void ReadUnknownKey(ref Utf8JsonReader reader)
    {
        if (!nameof(AllRuby).Equals(reader.GetString(), StringComparison.OrdinalIgnoreCase))
        {
            reader.Skip();
            return;
        }
        reader.Read();
        AllRuby = reader.GetInt32();
    }
}
