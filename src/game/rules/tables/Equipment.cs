namespace T.Db.Equipment;

/// A magic stone of one kind and level.
public sealed class Equipment() : IDqData(Kind.DbPiece_Equipment)
{
    int _id = -1;

    public T.Storage.Equip EquipType;
    public long Value;
    public int Level;
    public int Price;

    /// The packed id of such a stone, neither locked nor engraved.
    public int Id() => _id == -1 ? _id = Api.Id.ToId(EquipType, Level, false, 0) : _id;
}
