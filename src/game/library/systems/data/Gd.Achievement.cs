/*
 * Updates achievement progress: IncStep does nothing at the last step, while AddCount applies no
 * limit of its own.
 */
namespace Gd.Achievement;

partial class SteppedGoal
{
    public void IncStep()
    {
        if (!IsMaxStep) Step++;
    }
}

partial class Achievement
{
    public void AddCount(long count) => Count += count;
}

partial class ChallengeMission
{
    /// True if the reward was claimed.
    public bool Reward { get => Ud.GetChallengeMissionReward(type); set => Ud.SetChallengeMissionReward(type, value); }
}
