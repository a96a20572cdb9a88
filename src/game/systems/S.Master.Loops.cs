/*
 * Runs down the time of skills, buffs and automatic taps. OnPhysics drives it all: it updates the
 * skills, then the buffs, and then the auto hunt and the push buff, unless the special battle
 * keeps the stage. The Begin methods and ResumeAutoTaps set a flag and the time left, and the Run
 * methods clear the flag when that time is over. The whole seconds left are also stored, so that
 * ResumeAutoTaps can continue after a restart.
 */
using T.Master;

namespace S;

// Updates what lasts for a while: active skills, buffs, and the auto hunt and the push buff, which tap for the player.
public sealed partial class Master
{
    const float AutoInterval = 1 / C.Master.AutoHitPerSeconds, PushInterval = 1 / C.Master.PushHitPerSeconds;

    /// <summary>
    /// The state at the last check. CheckBuffs compares with it, so that only a change updates the
    /// cash.
    /// </summary>
    readonly bool[] _buffActive = new bool[(int)BuffKind.End];

    /// Seconds since the buffs were last checked. The first check is immediate.
    float _buffCheck = 1;

    /// Seconds since the last hit.
    float _accTimeForCountinuousAttackSkill, _accTimeForPushBuff, _accTimeForAutoHunt;

    /// Seconds left.
    public float AutoTime { get; private set; }
    public float PushTime { get; private set; }
    public bool IsAutoHunt { get; private set; }
    public bool IsPushBuff { get; private set; }

    static float DeltaTime => Dq.Timer.DeltaTime(T.Timer.Type.DependanceAnimation);

    protected override void OnPhysics()
    {
        if (GameData is not null)
        {
            // Skills do not run down in a servant raid. LoadGameData creates them together with
            // GameData, so none of these is null here.
            if (!Api.Query.Stage.IsServantRaidStage)
                for (var kind = SkillKind.StrikeAttack; kind < SkillKind.End; kind++) UpdateSkill(_gdSkills[(int)kind]!);
            CheckBuffs();
        }
        // From here on, the time of the auto hunt and the push buff stands still, while skills and
        // buffs have already been updated.
        if (Api.Query.Stage.Special.KeepsStage) return;
        if (IsAutoHunt) RunAutoHunt();
        if (IsPushBuff) RunPush();
    }

    void UpdateSkill(Gd.Master.Skill skill)
    {
        skill.Update();
        if (skill.IsActive)
        {
            // The end comes one step after the time is used up: with 0.01 seconds left and a step
            // of 0.02, the time becomes -0.01, and the next step ends the skill.
            if (skill.MaintainTime <= 0) End(skill);
            else
            {
                skill.MaintainTime -= DeltaTime;
                if (skill.Kind == SkillKind.CountinuousAttack) UpdateContinuousAttack();
            }
        }
        else if (_skillReset[(int)skill.Kind])
        {
            // A reset bought during the skill takes effect now. The flag is then cleared, also on
            // the disk, so that it applies once.
            skill.UsedTime = C.Time.BeginTime;
            SetReset(skill.Kind, false);
        }
    }

    void UpdateContinuousAttack()
    {
        _accTimeForCountinuousAttackSkill += DeltaTime;
        // A rate of 0 or less gives no hits, and is not used as a divisor.
        if (Api.Cash.Master.스킬_CountinuousAttack_HitPerSecond is not (> 0 and var rate) || _accTimeForCountinuousAttackSkill < 1 / rate)
            return;
        // The rest is kept, so that uneven steps do not lower the rate.
        _accTimeForCountinuousAttackSkill -= 1 / rate;
        HitWithoutCritical(E.EnemyDamageKind.MasterSkillCountinuousAttack, Api.Cash.Master.총_데미지_크리티컬_미적용);
    }

    /// Checks the buffs once a second. Does not use DeltaTime, because buffs continue while an animation pauses the battle.
    void CheckBuffs()
    {
        if (_buffCheck < 1)
        {
            _buffCheck += Clock.Delta;
            return;
        }
        for (var kind = BuffKind.None + 1; kind < BuffKind.End; kind++)
        {
            var active = Dq.Ask.Buff.IsBuffActive(UserData.ServerValue, kind);
            if (active == _buffActive[(int)kind]) continue;
            _buffActive[(int)kind] = active;
            Api.Cash.Update(active ? T.Cash.Type.Master_ActiveBuff : T.Cash.Type.Master_UnActiveBuff, kind);
        }
        // Keeps the surplus: a count of 1.02 becomes 0.02, and the next check is due after another
        // 0.98 seconds.
        _buffCheck -= 1;
    }

    /// Continues the auto hunt or push buff that was active when the game was closed.
    void ResumeAutoTaps()
    {
        // Only one of them is continued, and the auto hunt goes first.
        if (Api.Disk.GetInt(C.Master.AutoName, 0) is > 0 and var auto)
        {
            AutoTime = auto;
            IsAutoHunt = true;
        }
        else if (Api.Disk.GetInt(C.Master.PushName, 0) is > 0 and var push)
        {
            PushTime = push;
            IsPushBuff = true;
        }
    }

    void BeginAutoHunt()
    {
        IsAutoHunt = true;
        AutoTime = C.Master.AutoTime;
        Api.Disk.SetInt(C.Master.AutoName, (int)AutoTime);
    }

    void BeginPush()
    {
        IsPushBuff = true;
        PushTime = C.Master.PushTime;
        Api.Disk.SetInt(C.Master.PushName, (int)PushTime);
    }

    void RunAutoHunt()
    {
        var before = AutoTime;
        AutoTime -= DeltaTime;
        if (AutoTime <= 0)
        {
            IsAutoHunt = false;
            _accTimeForAutoHunt = 0;
            ClearStoredTime(C.Master.AutoName);
            return;
        }
        _accTimeForAutoHunt += DeltaTime;
        if (_accTimeForAutoHunt >= AutoInterval)
        {
            Hit(E.EnemyDamageKind.PushOrAuto, default);
            _accTimeForAutoHunt -= AutoInterval;
        }
        StoreTime(C.Master.AutoName, before, AutoTime);
    }

    /// Taps only while a finger touches the screen. The time runs out even without a touch.
    void RunPush()
    {
        var before = PushTime;
        PushTime -= DeltaTime;
        if (PushTime <= 0)
        {
            IsPushBuff = false;
            _accTimeForPushBuff = 0;
            ClearStoredTime(C.Master.PushName);
            // Tells the listeners that the buff is over. Master itself reacts only to this event
            // with true.
            Api.Events.AddEvent(E.RequestPush.GetFromPool(false));
            return;
        }
        if (Api.Events.GetEvent<E.Touching>() is { } touch)
        {
            _accTimeForPushBuff += DeltaTime;
            if (_accTimeForPushBuff >= PushInterval)
            {
                Hit(E.EnemyDamageKind.PushOrAuto, touch.scTouch);
                _accTimeForPushBuff -= PushInterval;
            }
        }
        StoreTime(C.Master.PushName, before, PushTime);
    }

    static void StoreTime(string key, float before, float now)
    {
        // Writes only when the whole number of seconds drops: going from 12.01 to 11.99 stores 11,
        // going from 11.99 to 11.97 stores nothing.
        if ((int)before > (int)now) Api.Disk.SetInt(key, (int)now);
    }

    static void ClearStoredTime(string key)
    {
        // ResumeAutoTaps takes 0 as nothing to continue.
        Api.Disk.SetInt(key, 0);
        Preferences.Flush();
    }
}
