using T.Achievement;
using Rules = global::Dq.Ask.Achievement;

namespace T.Ud;

public partial class Achievements
{
    /// Added to the step of a challenge when its reward was taken.
    public const int DivideValue = 10000;

    /// Returns today's count. The login mission always has 1 and needs no field. The sixth mission shares its field with a date.
    public long GetMissionCount(MissionType type) => type switch
    {
        MissionType.일일_로그인 => 1,
        MissionType.일일_미션_완료 => Rules.GetMissionCount6(this),
        _ => GetMissionCount((int)type),
    };

    public void SetMissionCount(MissionType type, long count)
    {
        if (type == MissionType.일일_미션_완료) Rules.SetMissionCount6(this, count);
        else if (type != MissionType.일일_로그인) SetMissionCount((int)type, count);
    }

    public int GetChallengeMissionStep(ChallengeMissionType type) => GetChallengeMissionStep((int)type) % DivideValue;

    public void SetChallengeMissionStep(ChallengeMissionType type, int step) =>
        SetChallengeMissionStep((int)type, GetChallengeMissionStep((int)type) - GetChallengeMissionStep(type) + step);
}
