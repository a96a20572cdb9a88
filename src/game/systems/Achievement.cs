namespace Gd.Achievement;

public sealed partial class Mission;
public sealed partial class Achievement;
public sealed partial class EventAchievement;
public sealed partial class ChallengeMission;
