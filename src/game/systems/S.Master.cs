using T.Master;
using Result = T.Result.Master;

namespace S;

/// The hero: taps, skills and what they cost.
public sealed partial class Master : Manager<Master>
{
    /// By kind; nothing before play begins.
    readonly Gd.Master.Skill?[] _gdSkills = new Gd.Master.Skill?[(int)SkillKind.End];

    /// The cool-down of a skill was reset while it ran.
    static readonly bool[] _skillReset = new bool[(int)SkillKind.End];

    public Gd.Master.Master? GameData { get; private set; }

    /// Seconds left.
    public float AutoTime { get; private set; }
    public float PushTime { get; private set; }
    public bool IsAutoHunt { get; private set; }
    public bool IsPushBuff { get; private set; }

    static int Discount => (int)Api.Query.Relic.GetRelicValue(T.Relic.RelicType.MasterPriceDown);

    public Gd.Master.Skill? GetSkillGd(SkillKind kind) => _gdSkills[(int)kind];

    public bool CanMasterLevelUp(int addLevel)
    {
        var level = GameData?.Ud.Level ?? int.MaxValue;
        return !DataBase.Master.Damage.IsMaxLevel(level) && Storage.Instance.CanPay(DataBase.Master.Damage.Price(level, addLevel, Discount));
    }

    public bool CanSkillLearn(SkillKind kind) => GameData?.Ud.Level >= GetSkillGd(kind)?.Db.CanLearnMasterLevel;
    public bool CanSkillUpgrade(SkillKind kind) => GetSkillGd(kind) is { IsMaxLevel: false } skill && Storage.Instance.CanPay(skill.Price(skill.Level + 1));

    /// One at a time: both tap for the player.
    public Result CanUseAutoHunt => IsAutoHunt ? Result.Fail_UsingAutoHunt : IsPushBuff ? Result.Fail_UsingPushBuff : Result.Success;
    public Result CanUsePushBuff => CanUseAutoHunt;
    public static Result CanUseEnemyDestory => Api.Query.CanEnemyDamege ? Result.Success : Result.Fail_CanTDamageToEnemy;

    public int OpenSkillCount => _gdSkills.Count(static skill => skill is { IsOpen: true });

    /// Pays only where a skill waits and was not reset already.
    public Result CanUseSkillCoolTimeReset =>
        OpenSkillCount < 1 ? Result.Fail_AnynotOpenSkill
        : _gdSkills.Any(static skill => skill is { IsOpen: true, CanUse: false } && !_skillReset[(int)skill.Kind]) ? Result.Success
        : Result.Fail_CanUseAllSkill;
}
