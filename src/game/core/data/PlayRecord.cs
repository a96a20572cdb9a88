namespace T.Record;

/// Something that the player did, how often, and a value of the enumeration that says which one: a skill, an item.
public sealed class Record
{
    public Type Type;
    public Enum? SubType;
    public int Count;
}
