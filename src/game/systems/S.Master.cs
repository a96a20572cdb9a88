/*
 * Loads the hero, turns taps into damage events, and spends gold on levels and skills. Listen
 * reads the stored reset flags and connects the events; E.ReadyToPlay then creates GameData and
 * the skills, on which the prices and upgrades depend. Damage is not dealt here: Hit and
 * HitWithoutCritical only post a request, which Map handles. Methods that change the hero store
 * the new value first and then call Api.Cash.Update with the kind of change. HandleCashUpdate
 * works in the other direction and reacts to changes of guardians, relics and the stage.
 */
using System.Numerics;
using T.Guardian;
using T.Master;
using Result = T.Result.Master;

namespace S;

/// The hero: taps, skills and what they cost.
public sealed partial class Master : Manager<Master>
{
    /// Indexed by kind. Null until E.ReadyToPlay.
    readonly Gd.Master.Skill?[] _gdSkills = new Gd.Master.Skill?[(int)SkillKind.End];

    /// <summary>
    /// Null means that no game is loaded yet. OnPhysics and ChangeCostume test this.
    /// </summary>
    public Gd.Master.Master? GameData { get; private set; }

    static int Discount => (int)Api.Query.Relic.GetRelicValue(T.Relic.RelicType.MasterPriceDown);

    /// <summary>
    /// Null before the game is loaded, and for kinds below StrikeAttack, for which LoadGameData
    /// creates no skill.
    /// </summary>
    public Gd.Master.Skill? GetSkillGd(SkillKind kind) => _gdSkills[(int)kind];

    /// <summary>
    /// Without GameData the level counts as int.MaxValue, so that the test for the maximum ends
    /// this before LevelPrice reads GameData.
    /// </summary>
    public bool CanMasterLevelUp(int addLevel) =>
        !DataBase.Master.Damage.IsMaxLevel(GameData?.Ud.Level ?? int.MaxValue) && Storage.Instance.CanPay(LevelPrice(addLevel));
    public long LevelPrice(int addLevel) => DataBase.Master.Damage.Price(GameData!.Ud.Level, addLevel, Discount);

    /// <summary>
    /// A comparison with null is false, so nothing can be learned before the game is loaded.
    /// </summary>
    public bool CanSkillLearn(SkillKind kind) => GameData?.Ud.Level >= GetSkillGd(kind)?.Db.CanLearnMasterLevel;
    public bool CanSkillUpgrade(SkillKind kind) =>
        GetSkillGd(kind) is { IsMaxLevel: false } skill && Storage.Instance.CanPay(skill.Price(skill.Level + 1));

    /// Only one of the two can be active, because both tap for the player.
    public Result CanUseAutoHunt => IsAutoHunt ? Result.Fail_UsingAutoHunt : IsPushBuff ? Result.Fail_UsingPushBuff : Result.Success;
    public Result CanUsePushBuff => CanUseAutoHunt;
    public static Result CanUseEnemyDestory => Api.Query.CanEnemyDamege ? Result.Success : Result.Fail_CanTDamageToEnemy;

    public int OpenSkillCount => _gdSkills.Count(static skill => skill is { IsOpen: true });

    /// Succeeds if a skill is cooling down and has not been reset already.
    public Result CanUseSkillCoolTimeReset =>
        OpenSkillCount < 1 ? Result.Fail_AnynotOpenSkill
        : IsAnySkillCoolingDown ? Result.Success
        : Result.Fail_CanUseAllSkill;

    /// <summary>
    /// An active skill counts too, because Activate clears CanUse at once. It stops counting when
    /// its reset is noted in _skillReset.
    /// </summary>
    bool IsAnySkillCoolingDown
    {
        get
        {
            foreach (var skill in _gdSkills)
                if (skill is { IsOpen: true, CanUse: false } && !_skillReset[(int)skill.Kind]) return true;
            return false;
        }
    }

    protected override int EventPriority => -3;

    protected override void Listen(T.GameObjectEvents events)
    {
        // Read before the skills exist. UpdateSkill applies a reset left from the last session
        // once they are loaded.
        for (var kind = SkillKind.StrikeAttack; kind < SkillKind.End; kind++)
            _skillReset[(int)kind] = Api.Disk.GetBool(ResetKey(kind), false);
        // Some events serve as both request and answer. The tests for Active and Request let only
        // requests through; without them, the answer that ResetCoolTime posts would start it
        // again.
        events
            .Registe((E.ReadyToPlay _) => LoadGameData())
            .Registe((E.TouchEnemyPanelArea e) => Tap(e.ScTouch))
            .Registe((E.ActiveSkillRequest e) => { if (e.Active) Activate(e.Kind); })
            .Registe((E.SetCashSkill _) => ResumeAutoTaps())
            .Registe((E.LogoOff _) => EndAllSkills())
            .Registe((E.LogOut _) => ResetForLogout())
            .Registe((E.MasterLevelUpRequest e) => LevelUp(e.AddLevel))
            .Registe((E.MasterSkillUpgradeRequest e) => UpgradeSkill(e.Kind))
            .Registe((E.CoolTimeReset e) => { if (e.Type == E.CoolTimeReset.EventType.Request) ResetCoolTime(e.RType, e.SType); })
            .Registe((E.RequestAuto e) => { if (e.Active) BeginAutoHunt(); })
            .Registe((E.RequestPush e) => { if (e.Active) BeginPush(); })
            .Registe((E.RequestGuardianCrew e) => ChangeCrew(e.GType, e.Index, e.IsCrew))
            .Registe((E.RequestMasterCostume e) => ChangeCostume(e.Kind, e.CostumeIndex))
            .Registe((E.UpdateCash e) => HandleCashUpdate(e));
        ListenForRaids(events);
        ListenForRequests(events);
    }

    void LoadGameData()
    {
        GameData = new();
        for (var kind = SkillKind.StrikeAttack; kind < SkillKind.End; kind++)
        {
            var skill = _gdSkills[(int)kind] = new(kind);
            // A time in the future was stored while the device's clock was wrong.
            if (skill.UsedTime > Dq.UtcClock.Now) skill.UsedTime = C.Time.BeginTime;
            skill.ValueWhenActived = skill.ValueFromDB;
            Api.Cash.Update(T.Cash.Type.Master_AddSkill, kind);
        }
        // Comes last, when all skills have been added.
        Api.Cash.Update(T.Cash.Type.Master_Init);
    }

    /// Clears the active items and cooldown resets, which the next player on this device must not get.
    void ResetForLogout()
    {
        // The flags IsAutoHunt and IsPushBuff are still set. The next RunAutoHunt or RunPush finds
        // no time left, and clears its flag and the stored seconds.
        AutoTime = PushTime = 0;
        // ApplyCoolTimeResets has to run before this, because it needs the flags.
        for (var kind = SkillKind.StrikeAttack; kind < SkillKind.End; kind++) SetReset(kind, false);
    }

    void Tap(Vector2 at)
    {
        if (!Api.Query.Stage.IsServantRaidStage && Api.Query.CanEnemyDamege) Hit(E.EnemyDamageKind.Tap, at);
    }

    /// Hits with a chance of a critical hit.
    static void Hit(E.EnemyDamageKind kind, Vector2 at)
    {
        var critical = Dq.Ask.Master.FinalDamage(Api.Cash.Master, out var damage);
        Api.Events.AddEvent(E.EnemyDamagedEvent.GetFromPool(damage, kind, at, critical, E.EnemyDamagedEvent.Type.Request));
    }

    static void HitWithoutCritical(E.EnemyDamageKind kind, long damage) =>
        Api.Events.AddEvent(E.EnemyDamagedEvent.GetFromPool(damage, kind, default, false, E.EnemyDamagedEvent.Type.Request));

    void LevelUp(int addLevel)
    {
        // Without the first test, a negative number would lower the level.
        if (addLevel < 1 || !CanMasterLevelUp(addLevel)) return;
        var ud = GameData!.Ud;
        Storage.Instance.Pay(LevelPrice(addLevel), T.Storage.ChangeGoldKind.UpgradeMasterSkill);
        // Stops at the maximum: at level 98 of 100, a step of 10 becomes 2. The tutorial, the
        // level and the achievement below use this number.
        addLevel = Math.Min(addLevel, DataBase.Master.Damage.MaxLevel() - ud.Level);
        // True only when this step crosses RebirthLevel. If that were 50, going from 48 to 53
        // would show the tutorial, but going from 50 to 55 would not. The old level is needed, so
        // this comes before the addition.
        if (UserData.ServerValue.RebirthCount == 0 && ud.Level < C.Master.RebirthLevel && ud.Level + addLevel >= C.Master.RebirthLevel)
            Api.Events.AddEvent(E.ShowTutorial.GetFromPool(KZ.Tutorial.Tutorial.Step_9_환생));
        ud.Level += addLevel;
        Achievement.CountEvent(T.Achievement.EventAchievementType.피렐_레벨업_20회_달성, addLevel);
        Api.Cash.Update(T.Cash.Type.Master_LevelUp);
    }

    /// Also learns a skill, which raises it from level 0 to 1.
    void UpgradeSkill(SkillKind kind)
    {
        if (!CanSkillUpgrade(kind)) return;
        var skill = GetSkillGd(kind)!;
        // Paid before the level rises, because the price depends on the level. Afterwards, the
        // same expression would give the price of one level further.
        Storage.Instance.Pay(skill.Price(skill.Level + 1), T.Storage.ChangeGoldKind.UpgradeMasterSkill);
        skill.Level++;
        Api.Cash.Update(T.Cash.Type.Master_SkillLevelUp, kind);
    }

    static void ChangeCrew(T.Guardian.GuardianType type, int place, bool isAdded)
    {
        if (place is < 0 or >= C.Master.EndGuardianCrews) return;
        var ud = UserData.MasterValue;
        // 0 marks an empty place. A guardian is not replaced directly: the place has to be emptied
        // first.
        var isEmpty = ud.GetGuardianCrew(place) == 0;
        if (isAdded && isEmpty)
        {
            ud.SetGuardianCrew(place, type);
            Api.Events.AddEvent(E.StopVoice.GetFromPool(VoiceType.Profile));
            Api.Events.AddEvent(E.PlayVoice.GetFromPool(VoiceType.Profile, T.Unit.Type.가디언, (int)type, 0));
        }
        else if (!isAdded && !isEmpty) ud.SetGuardianCrew(place, 0);
        Api.Cash.Update(T.Cash.Type.Master_GuardianCrewInfo);
    }

    void ChangeCostume(E.RequestMasterCostume.RequestKind kind, int costumeIndex)
    {
        if (GameData is null) return;
        if (kind == E.RequestMasterCostume.RequestKind.Equip)
        {
            GameData.Ud.EquipCostume = costumeIndex;
            Api.Cash.Update(T.Cash.Type.Master_ChangeEquipCostume);
            return;
        }
        // Equip has returned above, so any other kind adds the costume to those the hero owns.
        GameData.AddCostume(costumeIndex);
        Api.NewIcon.Set(E.SetNewIcon.TargetType.AlbumLimit);
        Api.Cash.Update(T.Cash.Type.Master_ChangeHaveCostumes);
    }

    /// Recalculates the hero's damage when a guardian's skill or a relic has changed it. A rebirth ends all skills.
    void HandleCashUpdate(E.UpdateCash e)
    {
        switch (e.Type)
        {
            // The test after "when" holds for all types listed in its case. Master_Update is in no
            // case, so the update below cannot trigger itself.
            case T.Cash.Type.Guardian_SkillUp when e.GuardianSKillType is GuardianSkillType.피렐_마법봉 or GuardianSkillType.마력_변환
                or GuardianSkillType.소울_스톤 or GuardianSkillType.딸기맛_사탕 or GuardianSkillType.오렌지맛_사탕:
            case T.Cash.Type.Relic_Add or T.Cash.Type.Relic_MsgAdd or T.Cash.Type.Relic_Remove or T.Cash.Type.Relic_Update
                when e.RelicType is T.Relic.RelicType.MasterPercentDamageUp or T.Relic.RelicType.MasterDamageUp:
                Api.Cash.Update(T.Cash.Type.Master_Update);
                break;
            case T.Cash.Type.Map_Rebirth: EndAllSkills(); break;
        }
    }
}
