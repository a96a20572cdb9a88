using T.SkillStorage;
using static C.SkillStorage;
using StageQuery = Api.Query.Stage;

namespace S;

// Every 24 seconds, in raids every 10, the next member of the party attacks. There is a chance that the skill stone takes effect.
public sealed partial class SkillStorage
{
    /// In a raid, this many seconds of the first turn have already passed.
    const float RaidHeadStart = 5;

    /// False if a new battle has cancelled the effect of the current cut-in.
    bool _active;

    /// Index of the member who attacked last, and the seconds since.
    int _partyIndex = -1;
    float _checkTime;

    /// Remaining hits of a barrage, the seconds since its last hit, and the damage of each.
    int _skill05Count;
    float _skill05Time;
    long _skill05Value;

    /// The temporary bonuses for luck, taps and damage: seconds left, and the bonus.
    readonly (float Time, long Value)[] _buffs = new (float, long)[3];

    public long GetSkillValue(SkillType type) => type is >= SkillType.행운 and <= SkillType.DPS ? _buffs[type - SkillType.행운].Value : 0;

    /// Rises from 0 after the member's turn to 1 at the next.
    public float GetSkillCoolTimeValue(int index)
    {
        if (index >= MaxPartyMember || !_slots[index].CanUse) return 1;
        var turns = (_partyIndex < index ? _partyIndex + MaxPartyMember : _partyIndex) - index;
        return StageQuery.IsRaidStage
            ? (_checkTime + RaidTerm * turns) / MaxRaidCoolTime
            : (_checkTime + CommonTerm * turns) / MaxCommonCoolTime;
    }

    /// Ends all effects, and begins again with the first member.
    void Reset()
    {
        _active = false;
        _partyIndex = -1;
        _checkTime = StageQuery.IsRaidStage ? RaidHeadStart : 0;
        if (_skill05Count > 0) EndBarrage();
        for (var i = 0; i < _buffs.Length; i++)
            if (_buffs[i].Time > 0) EndBuff(i);
    }

    protected override void OnFrame()
    {
        if (!Dq.Starter.IsPlaying || StageQuery.IsServantRaidStage) return;
        var step = Dq.Timer.DeltaTime(T.Timer.Type.DependanceAnimation);
        _checkTime += step;
        var term = StageQuery.IsRaidStage ? RaidTerm : CommonTerm;
        if (_checkTime > term)
        {
            _checkTime -= term;
            _partyIndex = (_partyIndex + 1) % MaxPartyMember;
            if (_slots[_partyIndex].CanUse) Attack(_partyIndex, _slots[_partyIndex]);
        }
        if (_skill05Count > 0) UpdateBarrage(step);
        for (var i = 0; i < _buffs.Length; i++)
            if (_buffs[i].Time > 0 && (_buffs[i].Time -= step) <= 0) EndBuff(i);
    }

    void Attack(int place, Slot slot)
    {
        var plain = slot.HasChanged || Dq.RandomNumbers.Source.NextSingle() * 100 >= slot.Rate;
        slot.HasChanged = false;
        if (plain) Start(PlayCutIn(place, SkillType.None, slot.PlainDamage, 0));
        else if (slot.Type == SkillType.흡수 && !StageQuery.IsRaidStage) RequestSouls(place, slot);
        else Start(PlayCutIn(place, slot.Type, slot.Value, 0));
    }

    IEnumerator<Pause> PlayCutIn(int place, SkillType type, long value, int souls)
    {
        _active = true;
        var end = Wait.Signal(CunInSignal);
        Api.Events.AddEvent(E.PlaySkillStoneCutIn.GetFromPool(place, type));
        yield return end;
        if (_active) ApplySkill(place, type, value, souls);
    }

    void ApplySkill(int place, SkillType type, long value, int souls)
    {
        switch (type)
        {
            case SkillType.None:
                Hit(value, E.EnemyDamageKind.SkillStoneDefault);
                return;
            case SkillType.탐욕:
                Api.Query.Storage.GetGameData()?.ChangeGold(value * GetStageGold() / 100, T.Storage.ChangeGoldKind.SkillStone);
                return;
            case SkillType.흡수:
                if (souls >= 1) Api.Events.AddEvent(E.UsedMsg.GetFromPool(T.Server.Msg.가디언_소울, souls));
                return;
            case SkillType.난격:
                Hit(value, E.EnemyDamageKind.SkillStoneCountinuous);
                _skill05Value = value;
                _skill05Count = AttackCount - 1;
                break;
            case SkillType.행운 or SkillType.TAP or SkillType.DPS:
                _buffs[type - SkillType.행운] = (BuffTime, value);
                break;
            default:
                Hit(value, E.EnemyDamageKind.SkillStoneOne);
                break;
        }
        Api.Cash.Update(T.Cash.Type.SkillStorage_ActiveSkill, place, type);
    }

    static void Hit(long damage, E.EnemyDamageKind kind) =>
        Api.Events.AddEvent(E.EnemyDamagedEvent.GetFromPool(damage, kind, default, false, E.EnemyDamagedEvent.Type.Request));

    void UpdateBarrage(float step)
    {
        _skill05Time += step;
        if (_skill05Time < AttackTerm) return;
        _skill05Time -= AttackTerm;
        Hit(_skill05Value, E.EnemyDamageKind.SkillStoneCountinuous);
        if (--_skill05Count == 0) EndBarrage();
    }

    void EndBarrage()
    {
        _skill05Count = 0;
        _skill05Time = 0;
        _skill05Value = 0;
        Api.Cash.Update(T.Cash.Type.SkillStorage_UnActiveSkill, -1, SkillType.난격);
    }

    void EndBuff(int buff)
    {
        _buffs[buff] = default;
        Api.Cash.Update(T.Cash.Type.SkillStorage_UnActiveSkill, -1, SkillType.행운 + buff);
    }

    /// Returns the gold that all enemies of the current stage would drop, and 0 in raids.
    static long GetStageGold()
    {
        if (StageQuery.IsRaidStage) return 0;
        var stage = Dq.Ask.Map.GetStageDb(DataBase.Instance!.MapValue, StageQuery.CurrentStage);
        var areas = 9 - (int)Api.Query.Relic.GetRelicValue(T.Relic.RelicType.DecreaseStage);
        var gold = (long)GetRandom(stage.MinDropGold, stage.MaxDropGold) * areas + GetRandom(stage.MinBossDropGold, stage.MaxBossDropGold);
        if (!Dq.Ask.Buff.IsBuffActive(UserData.ServerValue, T.Master.BuffKind.GoldDropUp)) return gold;
        return gold + (long)Math.Max(1, gold * Dq.Ask.Buff.GetValue(T.Master.BuffKind.GoldDropUp) * .01);
    }

    static int GetRandom(int least, int most) => Dq.RandomNumbers.Source.Next(least, most + 1);
}
