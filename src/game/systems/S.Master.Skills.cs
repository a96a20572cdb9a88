using T.Master;
using T.Relic;

namespace S;

// A skill can be used, is then active, and then cools down.
public sealed partial class Master
{
    /// True if the cooldown was reset while the skill was active. Applied when the skill ends, even if the game was restarted in between.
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
        skill.CutIn = Start(PlayCutIn(skill));
    }

    /// The skill takes effect after its cut-in animation.
    static IEnumerator<Pause> PlayCutIn(Gd.Master.Skill skill)
    {
        var end = Wait.Signal("CutInEnd");
        Api.Events.AddEvent(E.PlayCutIn.GetFromPool(skill.Kind));
        yield return end;
        Api.Cash.Update(T.Cash.Type.Master_ActiveSkill, skill.Kind);
        G.CanUseMasterSkill[(int)skill.Kind] = false;
        if (skill.Kind == SkillKind.GuardanPowerUpBuff) Api.Events.AddEvent(E.UpgradeDPSByBuff.GetFromPool(skill.Kind, skill.Value, true));
        if (skill.Kind == SkillKind.StrikeAttack)
            HitWithoutCritical(E.EnemyDamageKind.MasterStrikeAttack, Api.Cash.Master.총_데미지_크리티컬_미적용 * StrikeCount);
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

    /// Ends all skills at a rebirth or logout, including those whose cut-in is still playing.
    void EndAllSkills()
    {
        foreach (var skill in _gdSkills)
        {
            if (skill is null) continue;
            skill.CutIn?.Stop();
            skill.Update();
            End(skill);
        }
    }

    /// Applies the resets that the player has bought, before a logout. The save only contains the time when a skill was used.
    public void ApplyCoolTimeResets()
    {
        foreach (var skill in _gdSkills)
            if (skill is not null && _skillReset[(int)skill.Kind]) skill.UsedTime = C.Time.BeginTime;
    }

    /// "kind" is ignored if all skills are reset.
    void ResetCoolTime(E.CoolTimeReset.ResetType resetType, SkillKind kind)
    {
        var all = resetType == E.CoolTimeReset.ResetType.All;
        foreach (var skill in _gdSkills)
        {
            if (skill is null || !all && skill.Kind != kind) continue;
            G.CanUseMasterSkill[(int)skill.Kind] = true;
            if (skill.IsActive) SetReset(skill.Kind, true);
            if (!all || !skill.IsActive) skill.UsedTime = C.Time.BeginTime;
        }
        Api.Events.AddEvent(E.CoolTimeReset.GetFromPool(resetType, all ? SkillKind.None : kind, E.CoolTimeReset.EventType.Response));
    }
}
