using T.Db.Equipment;
using T.Storage;

namespace Api;

/// Computes the table of the magic stones, which has no file.
public static class MakeDb
{
    public static Equipments Equipment()
    {
        var rows = new List<Equipment>(18_030) { new() };
        for (var kind = Equip.일반마석; kind <= Equip.전설마석; kind++)
            for (var level = 1; level <= Equipments.MaxLevel; level++)
                rows.Add(new() { EquipType = kind, Level = level, Value = Value(kind, level), Price = level * Price(kind) });
        return new() { EquipmentDatas = rows };
    }

    static int Price(Equip kind) => kind switch { Equip.일반마석 => 1, Equip.고급마석 => 2, _ => 5 };

    static long Value(Equip kind, int level) => kind switch
    {
        Equip.일반마석 => Math.Min(level, 3000),
        Equip.고급마석 => level <= 2400 ? level : 2400 + 2 * (Math.Min(level, 4500) - 2400),
        // 1,000, plus 1 for each level up to 1,200, plus 2 for each of the next 1,200, and so on.
        _ => 1000 + Enumerable.Range(0, 5).Sum(step => Math.Clamp(level - step * 1200, 0, 1200) * (step + 1)),
    };
}
