using T.Guardian;

namespace T.Dq;

/// Where a player went from one stage to the next, and who was there.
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
