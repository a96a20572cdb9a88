/*
 * Holds the hero's damage, skills and blessings. DataBase.Master finds a skill or blessing by its
 * kind, and reads the highest level from the length of Values.
 */
using T.Master;

namespace T.Db.Master;

public sealed class Master() : Row(Kind.Db_Master)
{
    public Damage Damage;
    public Skills Skills;
    public Blessings Blessings;
}

/// The hero's damage and the price of each level.
public sealed class Damage() : Row(Kind.DbPiece_Master)
{
    public List<long> Values;
    /// <summary>
    /// Prices[n] is the price of going from level n - 1 to n, so this list must be at least as long
    /// as Values.
    /// </summary>
    public List<int> Prices;
}

public sealed class Skills() : Row(Kind.DbPiece_Master)
{
    public List<Skill> SkillList;
}

public sealed class Skill() : KeyedRow(Kind.DbPiece_Master)
{
    public SkillKind sType;
    public int CanLearnMasterLevel, CoolTime, Duration;
    public List<float> Values;
    public List<int> Prices;

    protected internal override int Key => (int)sType;
}

public sealed class Blessings() : Row(Kind.DbPiece_Master)
{
    public List<Blessing> BlessingList;
    /// <summary>
    /// One list for all blessings, whereas each skill has its own prices.
    /// </summary>
    public List<int> Prices;
}

public sealed class Blessing() : KeyedRow(Kind.DbPiece_Master)
{
    public BlessingKind bType;
    public List<double> Values;

    protected internal override int Key => (int)bType;
}
