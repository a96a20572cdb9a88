namespace T.Record;

/// Something that the player did, and how often. SubType is the skill or item, for example.
public sealed class Record
{
    public Type Type;
    public Enum? SubType;
    public int Count;
}
