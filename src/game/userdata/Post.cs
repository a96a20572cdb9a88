using T.Server;

namespace T.Ud;

public partial class Post
{
    /// How far the clocks of client and server may differ. Mail that is dated further ahead counts as expired.
    static readonly TimeSpan s_clockDifference = TimeSpan.FromMinutes(5);

    public Msg GetMsg(int index) => (Msg)Api.Id.IdToSubTypeIndex(GetMsgId(index));
    public MsgPurpose GetMsgPurpose(int index) => Parse(index).Purpose;
    public MsgExprirationKind GetMsgExpireKind(int index) => Parse(index).Expiration;

    (MsgPurpose Purpose, MsgExprirationKind Expiration, int ArrayIndex) Parse(int index)
    {
        Api.Id.MsgIndexParse(GetMsgId(index), out var purpose, out var expiration, out var arrayIndex);
        return (purpose, expiration, arrayIndex);
    }

    /// Returns how long the mail can still be claimed. Negative if it has expired.
    public TimeSpan LeftMsgExpireTime(int index)
    {
        if (GetMsgExpireKind(index) is < MsgExprirationKind.Day1 or > MsgExprirationKind.Year1) Dev.LogError("정의 되지 않은 MsgExprirationKind");
        return Expiry(index) - global::Dq.UtcClock.Now;
    }

    public bool MsgIsExpired(int index) =>
        GetMsgTakeTime(index) - global::Dq.UtcClock.Now > s_clockDifference || LeftMsgExpireTime(index) < TimeSpan.Zero;

    /// Removes mail that was claimed or has expired.
    public void CheckMsg()
    {
        var now = global::Dq.UtcClock.Now;
        for (var i = 0; i < C.Storage.EndMsgBox; i++)
        {
            if (IsEmpty(i) || GetMsgCount(i) > 0 && Expiry(i) >= now) continue;
            SetMsgId(i, C.Storage.NotExistMsgId);
            SetMsgCount(i, 0);
            SetMsgTakeTime(i, C.Time.BeginTime);
        }
    }

    bool IsEmpty(int index) => GetMsgId(index) == C.Storage.NotExistMsgId;

    DateTime Expiry(int index)
    {
        var received = GetMsgTakeTime(index);
        var (months, days) = GetMsgExpireKind(index) switch
        {
            MsgExprirationKind.Day1 => (0, 1),
            MsgExprirationKind.Day3 => (0, 3),
            MsgExprirationKind.Week1 => (0, 7),
            MsgExprirationKind.Week2 => (0, 14),
            MsgExprirationKind.Week3 => (0, 21),
            MsgExprirationKind.Month1 => (1, 0),
            MsgExprirationKind.Month4 => (4, 0),
            MsgExprirationKind.Month8 => (8, 0),
            MsgExprirationKind.Year1 => (12, 0),
            _ => (0, 0),
        };
        // There is no time after DateTime.MaxValue, so such mail never expires.
        return received > DateTime.MaxValue.AddMonths(-months).AddDays(-days)
            ? DateTime.MaxValue
            : received.AddMonths(months).AddDays(days);
    }
}
