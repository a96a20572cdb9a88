using T.Master;

namespace Gd.Master;

/// One of the hero's five skills.
public sealed class Skill(SkillKind kind)
{
    static T.Ud.Master Ud => UserData.MasterValue;

    public SkillKind Kind => kind;
    public readonly T.Db.Master.Skill Db = DataBase.Master.Skill.Get(kind)!;

    /// True if the skill has cooled down.
    public bool CanUse;
    public bool IsActive;

    /// The animation at the start. The skill takes effect when it ends.
    public Routine? CutIn;
    public bool IsInEffect => IsActive && CutIn is not { Done: false };

    /// The value while the skill is active. A level gained in the meantime counts immediately.
    public float ValueWhenActived;

    /// Seconds until the active skill ends.
    public float MaintainTime;

    public float CoolTime => Db.CoolTime;
    public float Duration => Db.Duration;

    /// Duration in seconds, including the bonus of relics.
    public int FullDuration => Dq.Ask.Master.GetSkillDuration(
        kind, Ud, DataBase.Instance!.MasterValue.Skills, UserData.RelicsValue, DataBase.Instance.RelicsValue);

    public DateTime UsedTime { get => Ud.GetSkillTime(kind); set => Ud.SetSkillTime(kind, value); }

    public int Level
    {
        get => Ud.GetSkillLevel(kind);
        set
        {
            Ud.SetSkillLevel(kind, value);
            ValueWhenActived = ValueFromDB;
        }
    }

    public float ValueFromDB => Level == 0 ? 0 : Db.Values[Level];
    public float Value => IsActive ? ValueWhenActived : 0;
    public TimeSpan RemainCoolTime
    {
        get
        {
            if (CanUse) return TimeSpan.Zero;
            var left = TimeSpan.FromSeconds(CoolTime) - Dq.UtcClock.Since(UsedTime);
            return left > TimeSpan.Zero ? left : TimeSpan.Zero;
        }
    }

    public bool IsOpen => Level > 0;
    public bool IsMaxLevel => Level >= DataBase.Master.Skill.MaxLevel(kind);

    public void Update()
    {
        if (!CanUse && Dq.UtcClock.Since(UsedTime).TotalSeconds > CoolTime) CanUse = true;
    }

    /// Returns the price for reaching this level. There is no discount for learning the skill.
    public int Price(int level)
    {
        if (level > DataBase.Master.Skill.MaxLevel(kind)) return 0;
        var price = Db.Prices[level];
        return level <= 1 ? price : (int)DataBase.Discounted(price, (int)Api.Query.Relic.GetRelicValue(T.Relic.RelicType.MasterPriceDown));
    }
}
