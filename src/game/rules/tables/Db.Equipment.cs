namespace T.Db.Equipment;

/// Every magic stone of every level. No file has them: they follow three short rules.
public sealed class Equipments() : Row(Kind.Db_Equipment)
{
    internal const int MaxLevel = 6000;

    public List<Equipment> EquipmentDatas;

    public Equipment GetEquipment(int id)
    {
        if (id == 0) return C.Storage.gNotHasEquipment;
        int type = id % 10_000_000 / 100_000 % 10, level = id % 100_000 % 10_000;
        // The rows stand in the order of their ids behind the blank one.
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

    /// The packed id of such a stone, neither locked nor engraved.
    public int Id() => _id == -1 ? _id = Api.Id.ToId(EquipType, Level, false, 0) : _id;

    protected internal override int Key => Id();
}
