namespace T.Db.Equipment;

/// The magic stones of all kinds and levels. They have no file, because MakeDb computes them.
public sealed class Equipments() : Row(Kind.Db_Equipment)
{
    internal const int MaxLevel = 6000;

    public List<Equipment> EquipmentDatas;

    public Equipment GetEquipment(int id)
    {
        if (id == 0) return C.Storage.gNotHasEquipment;
        int type = id % 10_000_000 / 100_000 % 10, level = id % 100_000 % 10_000;
        // Row 0 is empty. The others are sorted by id.
        var row = type is >= 1 and <= 3 && level is >= 1 and <= MaxLevel ? (type - 1) * MaxLevel + level : 0;
        return EquipmentDatas[row];
    }
}

/// A magic stone of one kind and level.
public sealed class Equipment() : KeyedRow(Kind.DbPiece_Equipment)
{
    int _id = -1;

    public T.Storage.Equip EquipType;
    public long Value;
    public int Level;
    public int Price;

    /// Returns the packed id of the stone, without lock and engraving.
    public int Id() => _id == -1 ? _id = Api.Id.ToId(EquipType, Level, false, 0) : _id;

    protected internal override int Key => Id();
}
