using T.Master;
using T.Relic;

namespace S;

// The skills: usable, then active, then cooling down.
public sealed partial class Master
{
    /// The cool-down was reset while the skill ran: it counts when the skill has ended, also after a new start of the game.
    readonly bool[] _skillReset = new bool[(int)SkillKind.End];

    static string ResetKey(SkillKind kind) => $"MasterSkill_{(int)kind}";

    void SetReset(SkillKind kind, bool reset)
    {
        _skillReset[(int)kind] = reset;
        Api.Disk.SetBool(ResetKey(kind), reset);
    }

    void Activate(SkillKind kind)
    {
        if (Api.Query.Stage.IsServantRaidStage
            || Dq.Timer.GetState() == T.Timer.State.PlayingCutInAnim
            || GetSkillGd(kind) is not { IsActive: false } skill)
            return;
        skill.IsActive = true;
        skill.CanUse = false;
        var relic = RelicType.Skill1CoolTimeDown + (kind - SkillKind.StrikeAttack);
        skill.UsedTime = Dq.UtcClock.Now.AddSeconds(-(int)Api.Query.Relic.GetRelicValue(relic));
        skill.MaintainTime = skill.FullDuration;
        skill.CutIn = Start(CutIn(skill));
    }

    /// The skill works when its picture has passed.
    static IEnumerator<Pause> CutIn(Gd.Master.Skill skill)
    {
        var end = Wait.Signal("CutInEnd");
        Api.Events.AddEvent(E.PlayCutIn.GetFromPool(skill.Kind));
        yield return end;
        Api.Cash.Update(T.Cash.Type.Master_ActiveSkill, skill.Kind);
        G.CanUseMasterSkill[(int)skill.Kind] = false;
        if (skill.Kind == SkillKind.GuardanPowerUpBuff) Api.Events.AddEvent(E.UpgradeDPSByBuff.GetFromPool(skill.Kind, skill.Value, true));
        if (skill.Kind == SkillKind.StrikeAttack)
            HitPlainly(E.EnemyDamageKind.MasterStrikeAttack, Api.Cash.Master.총_데미지_크리티컬_미적용 * StrikeCount);
    }

    static long StrikeCount
    {
        get
        {
            var ofSkill = Dq.Ask.Master.GetSkillValue(SkillKind.StrikeAttack, UserData.MasterValue, DataBase.Instance!.MasterValue.Skills);
            var ofRelic = (int)Api.Query.Relic.GetRelicValue(RelicType.Skill1CountUp);
            var ofWand = Dq.Ask.MagicStick.GetTotalValue(UserData.MasterValue, MagicStickKind.StrikeAttackUp);
            return (long)(ofSkill + ofRelic + ofWand);
        }
    }

    void End(Gd.Master.Skill skill)
    {
        skill.IsActive = false;
        if (skill.Kind == SkillKind.CountinuousAttack)
        {
            _accTimeForCountinuousAttackSkill = 0;
            Api.Events.AddEvent(E.ActiveSkillRequest.GetFromPool(skill.Kind, false));
        }
        if (skill.Kind == SkillKind.GuardanPowerUpBuff) Api.Events.AddEvent(E.UpgradeDPSByBuff.GetFromPool(skill.Kind, 0, false));
        Api.Cash.Update(T.Cash.Type.Master_UnActiveSkill, skill.Kind);
        skill.MaintainTime = 0;
    }

    /// Whoever begins anew or leaves does so without them, also without one whose picture has not passed.
    void EndAll()
    {
        foreach (var skill in _gdSkills)
        {
            if (skill is null) continue;
            skill.CutIn?.Stop();
            skill.Update();
            End(skill);
        }
    }

    /// What he has paid for goes with whoever leaves: his save knows only when a skill was used.
    public void SaveResets()
    {
        foreach (var skill in _gdSkills)
            if (skill is not null && _skillReset[(int)skill.Kind]) skill.UsedTime = C.Time.BeginTime;
    }

    /// One skill, or all of them.
    void ResetCoolTime(E.CoolTimeReset.ResetType which, SkillKind kind)
    {
        var all = which == E.CoolTimeReset.ResetType.All;
        foreach (var skill in _gdSkills)
        {
            if (skill is null || !all && skill.Kind != kind) continue;
            G.CanUseMasterSkill[(int)skill.Kind] = true;
            if (skill.IsActive) SetReset(skill.Kind, true);
            if (!all || !skill.IsActive) skill.UsedTime = C.Time.BeginTime;
        }
        Api.Events.AddEvent(E.CoolTimeReset.GetFromPool(which, all ? SkillKind.None : kind, E.CoolTimeReset.EventType.Response));
    }
}
