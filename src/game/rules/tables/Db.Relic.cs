/*
 * Holds the relic table, whose rows DataBase.Relic takes by the number of RelicType, so their
 * order matters.
 */
using T.Relic;

namespace T.Db.Relic;

public sealed class Relics() : Row(Kind.Db_Relic)
{
    [ReplaceWhole] public List<int> Prices;
    [ReplaceWhole] public List<int> Rubys;
    public List<Relic> RelicInfo;
}

public sealed class Relic() : KeyedRow(Kind.DbPiece_Relic)
{
    public RelicType Type;
    /// <summary>
    /// The retire reward adds up entries 0 to the relic's level.
    /// </summary>
    public List<int> Prices;
    public List<double> Values;
    public int NonRebirthMaxLevel;

    protected internal override int Key => (int)Type;
}
