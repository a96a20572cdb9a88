/*
 * Gives typed access to number fields whose own names do not tell what is kept in them: the scale
 * lies in the boss kill count, and the sealed stone in the side story field. A servant's level,
 * experience and grade share one number, which Servant takes apart and SetServant puts together.
 * The setters for a servant therefore read all three, replace one and write them back.
 */
using T.Guardian;

namespace T.Ud;

public partial class Guardians
{
    const int MaxServantExp = 99_999;

    public int GetHaveCostume(GuardianType type) => GetHaveCostume_1((int)type);
    public void SetHaveCostume(GuardianType type, int costume) => SetHaveCostume_1((int)type, costume);

    public int GetSealedStoneId(GuardianType type) => GetSubStoryRead((int)type);
    public void SetSealedStoneId(GuardianType type, int read) => SetSubStoryRead((int)type, read);

    public Scale GetScale(int index) => (Scale)GetBossKillCount(index);
    public void SetScale(int index, Scale scale) => SetBossKillCount(index, (int)scale);
    public Scale GetScale(GuardianType type) => GetScale((int)type);
    public void SetScale(GuardianType type, Scale scale) => SetScale((int)type, scale);

    /// <summary>
    /// Experience alone counts too, even while the level is still 0.
    /// </summary>
    public bool IsRebirthed(GuardianType type) => GetRebirthLevel(type) > 0 || GetRebirthExp(type) > 0;

    public Grade GetServantGrade(int servantIndex) => (Grade)Servant(servantIndex).Grade;
    public int GetServantLevel(int servantIndex) => Servant(servantIndex).Level;
    public int GetServantExp(int servantIndex) => Servant(servantIndex).Exp;
    /// <summary>
    /// Grade 0 marks a servant that the player has not opened.
    /// </summary>
    public bool GetServantOpen(int servantIndex) => GetServantGrade(servantIndex) > 0;

    public void SetServantGrade(int servantIndex, Grade grade) =>
        SetServant(servantIndex, Servant(servantIndex) with { Grade = (int)grade });
    /// <summary>
    /// Too high a level is lowered to the maximum, but a negative one is ignored by SetServant.
    /// </summary>
    public void SetServantLevel(int servantIndex, int level) =>
        SetServant(servantIndex, Servant(servantIndex) with { Level = Math.Min(level, C.Adventure.MaxServantLevel) });
    public void SetServantExp(int servantIndex, int exp) => SetServant(servantIndex, Servant(servantIndex) with { Exp = exp });

    (int Level, int Exp, int Grade) Servant(int index)
    {
        // For example, 12,003,453 is level 12, experience 345 and grade 3.
        var value = GetHaveCostume_2(index);
        return (value / 1_000_000, value / 10 % 100_000, value % 10);
    }

    /// Ignores numbers with too many digits, because they would change the other numbers in the field.
    void SetServant(int index, (int Level, int Exp, int Grade) servant)
    {
        if (servant is { Level: >= 0, Exp: >= 0 and <= MaxServantExp, Grade: >= 0 and <= 9 })
            SetHaveCostume_2(index, servant.Level * 1_000_000 + servant.Exp * 10 + servant.Grade);
    }
}
