using T.SkillStorage;
using static C.SkillStorage;

namespace S;

/// The party of five, each with a skill stone; they take turns.
public sealed partial class SkillStorage : Manager<SkillStorage>
{
    readonly bool[] _skillCanUses = new bool[MaxPartyMember];

    /// Who had the last turn, and the seconds since.
    int LastTurn { get; set; } = -1;
    float TurnTime { get; set; }

    public Gd.SkillStorage.SkillStorage? GameData { get; private set; }

    /// What the running buffs add; 0 while they do not run.
    public long Skill08Value { get; private set; }
    public long Skill09Value { get; private set; }
    public long Skill10Value { get; private set; }

    public long GetSkillValue(SkillType type) => type switch
    {
        SkillType.행운 => Skill08Value,
        SkillType.TAP => Skill09Value,
        SkillType.DPS => Skill10Value,
        _ => 0,
    };

    /// From 0 after a turn to 1 at the next.
    public float GetSkillCoolTimeValue(int index)
    {
        if (index >= MaxPartyMember || !_skillCanUses[index]) return 1;
        var turns = (LastTurn < index ? LastTurn + MaxPartyMember : LastTurn) - index;
        return Api.Query.Stage.IsRaidStage ? (TurnTime + RaidTerm * turns) / MaxRaidCoolTime : (TurnTime + CommonTerm * turns) / MaxCommonCoolTime;
    }
}
