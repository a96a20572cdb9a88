/*
 * Carries paired Pre and Next values for stage, area, master level and boss guardian, without
 * logic of its own; CrewGuardian stays null until it is assigned.
 */
using T.Guardian;

namespace T.Dq;

/// Data about a change from one stage to the next.
public sealed class StageChangeCash
{
    public bool IsChengeTheme;
    public StageChangeType StageChangeType, OrignalStageChangeType;
    public bool IsDestoryedAwakenGuardianBoss;
    public int PreStage, NextStage, PreArea, NextArea;
    public GuardianType DestoryedGuardian;
    public int PreMasterLevel, NextMasterLevel, GuardianTotalLevel;
    public GuardianType PreBossGuardian, NextBossGuardian;
    public GuardianType[]? CrewGuardian;
    public int AddMagicStoneId;
}
