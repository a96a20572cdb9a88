using T.Guardian;
using T.Unit;
using Element = T.Unit.Element;

namespace T.Db.Guardian;

/// The guardians, their prices and skills, and the costumes that are sold, won or given.
public sealed class Guardians() : Row(Kind.Db_Guardian)
{
    public List<Guardian> GuardianInfo;
    [ReplaceWhole] public List<long> HireGuardianPrices;
    [ReplaceWhole] public List<long> LevelUpgradePrices;
    public List<GuardianSkillDatas> SkillDatas;
    [ReplaceWhole] public List<int> MaxRebirthExp;
    [ReplaceWhole] public int[][] SkillUpPrices;
    [ReplaceWhole] public int[] TranscendencePrices;
    [ReplaceWhole] public int[] AdvancementPrices;
    [ReplaceWhole] public int[] ServantATK;
    [ReplaceWhole] public int[] servantExp;
    [BuiltIn] public SpecialCostume[] SpecialCostume = Costumes.All;

    public GuardianSkillDatas? GetSkillInfo(GuardianSkillType sType)
    {
        for (var i = 0; i < SkillDatas?.Count; i++)
            if (SkillDatas[i].Type == sType) return SkillDatas[i];
        return null;
    }

    public SpecialCostume? GetSpecialCostume(T.Server.Msg msgType) => Array.Find(SpecialCostume, c => c.MsgType == msgType);

    public SpecialCostume? GetSpecialCostume(int costumeId)
    {
        foreach (var costume in SpecialCostume)
            if (costume.GetCostumeID() == costumeId) return costume;
        return null;
    }

    public SpecialCostume? GetSpecialCostume(Unit.Type unitType, int unitIndex, int costumeIndex) =>
        Costumes.ByWearer.GetValueOrDefault((unitType, unitIndex, costumeIndex));

    public SpecialCostume? GetSpecialCostume(SpecialCostumeType costumeType, int season) =>
        Array.Find(SpecialCostume, c => c.SpecialCostumeType == costumeType && c.Season == season);
}

public sealed class Guardian() : KeyedRow(Kind.DbPiece_Guardian)
{
    public GuardianType Type;
    public Race Race;
    public List<SkillData> SkillDatas;

    /// The guardian who gets the bonus of this one's link skill.
    public GuardianType TargetType;
    public List<Element> Element;

    protected internal override int Key => (int)Type;
}

/// One of a guardian's seven skills.
public sealed class SkillData() : Row(Kind.DbPiece_Guardian)
{
    public GuardianSkillType SkillType;
    public int LimitLevel;
}

/// The value of a skill. StartValues is indexed by the skill's place, IncreaseValues by level.
public sealed class GuardianSkillDatas() : Row(Kind.DbPiece_Guardian)
{
    public GuardianSkillType Type;
    public List<double> StartValues;
    public List<double> IncreaseValues;

    double[]? _sums;

    /// Returns the sum of the first increases. The sums are cached, because each change of the damage reads those of all skills.
    internal double TotalIncrease(int count)
    {
        if (_sums is null)
        {
            _sums = new double[(IncreaseValues?.Count ?? 0) + 1];
            for (var i = 1; i < _sums.Length; i++) _sums[i] = _sums[i - 1] + IncreaseValues![i - 1];
        }
        return _sums[Math.Min(count, _sums.Length - 1)];
    }

    /// Returns the highest value of the skill, which sealed stones are based on. The last place is not used, because it is for a guardian's
    /// own skill.
    public double GetMaxValue() => (StartValues?[^2] ?? 0) + TotalIncrease(int.MaxValue);
}

/// A costume that was sold, won or given in a season. MatchedSeason and MatchedType name the costume whose background it shares.
public sealed class SpecialCostume
{
    public Unit.Type UnitType;
    public int UnitIndex, CostumeIndex, Season;
    public SpecialCostumeType SpecialCostumeType;
    public T.Server.Msg MsgType;
    public int BgIndex = 1, MatchedSeason = -1;
    public SpecialCostumeType MatchedType = SpecialCostumeType.Limit;

    int _costumeId = -1;

    public int GetCostumeID()
    {
        if (_costumeId == -1) _costumeId = global::Dq.Ask.Msg.CostumeID(UnitType, UnitIndex, CostumeIndex, Season, SpecialCostumeType);
        return _costumeId;
    }
}
