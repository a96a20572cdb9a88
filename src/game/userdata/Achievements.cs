using T.Achievement;
using Rules = global::Dq.Ask.Achievement;

namespace T.Ud;

public partial class Achievements
{
    /// From here up a challenge's step tells that its reward was taken.
    public const int DivideValue = 10000;

    /// Today's count. That of the login needs no value, since whoever plays has logged in; the sixth shares its value with a date.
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
