/*
 * Checks when mail in a Post expires, when CheckMsg removes it and how many empty places are
 * counted. Tests move time through _now, which the constructor connects to the static
 * Dq.UtcClock.Source, and collect logged text in _errors through the static Dev.Output. Both are
 * shared by the whole process, so Dispose must put them back.
 */
using T.Server;
using T.Ud;
using Xunit;

namespace Checks;

public sealed class MailChecks : IDisposable
{
    readonly List<string> _errors = [];
    /// <summary>
    /// Field initializers run before the constructor body, so this holds the output that was set
    /// before the test replaced it.
    /// </summary>
    readonly Action<Dev.Level, string> _output = Dev.Output;
    DateTime _now = Utc("2026-03-01 12:00:00");

    public MailChecks()
    {
        // The lambda reads the field at each call, so assigning _now later moves the clock.
        Dq.UtcClock.Source = () => _now;
        Dev.Output = (_, text) => _errors.Add(text);
    }

    public void Dispose()
    {
        Dq.UtcClock.Source = () => DateTime.UtcNow;
        Dev.Output = _output;
    }

    /// <summary>
    /// Parse returns an unspecified kind here. SpecifyKind labels it as UTC without shifting the
    /// hours.
    /// </summary>
    static DateTime Utc(string time) => DateTime.SpecifyKind(DateTime.Parse(time), DateTimeKind.Utc);

    /// <summary>
    /// The index counts from 0 but the fields from 1, so index 7 fills MsgId8, MsgCount8 and
    /// MsgTakeTime8. The count must not be 0 by default, because CheckMsg removes such mail as
    /// claimed.
    /// </summary>
    static Post CreatePost(int index, MsgExprirationKind expiration, DateTime received, int count = 5)
    {
        var post = new Post();
        post.SetMsgId(index, Api.Id.ToId((Msg)15, (MsgPurpose)3, expiration, index));
        post.SetMsgCount(index, count);
        post.SetMsgTakeTime(index, received);
        return post;
    }

    /// <summary>
    /// Months and years end on the last valid day: January 31 plus one month is February 28. None
    /// ends at the moment of receipt.
    /// </summary>
    [Theory]
    [InlineData(MsgExprirationKind.Day1, "2026-03-01 10:00:00", "2026-03-02 10:00:00")]
    [InlineData(MsgExprirationKind.Week3, "2026-03-01 10:00:00", "2026-03-22 10:00:00")]
    [InlineData(MsgExprirationKind.Month1, "2026-01-31 10:00:00", "2026-02-28 10:00:00")]
    [InlineData(MsgExprirationKind.Month8, "2026-01-31 10:00:00", "2026-09-30 10:00:00")]
    [InlineData(MsgExprirationKind.Year1, "2024-02-29 10:00:00", "2025-02-28 10:00:00")]
    [InlineData(MsgExprirationKind.None, "2026-03-01 10:00:00", "2026-03-01 10:00:00")]
    public void Mail_expires_only_after_its_exact_end(MsgExprirationKind expiration, string received, string end)
    {
        var post = CreatePost(7, expiration, Utc(received));
        _now = Utc(end);
        Assert.Equal((TimeSpan.Zero, false), (post.LeftMsgExpireTime(7), post.MsgIsExpired(7)));
        post.CheckMsg();
        Assert.Equal((Msg)15, post.GetMsg(7));
        // A single tick past the end is enough to expire.
        _now = _now.AddTicks(1);
        Assert.True(post.MsgIsExpired(7));
        post.CheckMsg();
        // An emptied place holds the id 20,000,000, not 0.
        Assert.Equal((20_000_000, 0, C.Time.BeginTime), (post.MsgId8, post.MsgCount8, post.MsgTakeTime8));
        // Expired mail of kind None is removed like the rest, but it must also log an error.
        Assert.Equal(expiration == MsgExprirationKind.None, _errors.Count > 0);
    }

    [Theory]
    [InlineData(6, true), InlineData(4, false)]
    public void Mail_dated_more_than_five_minutes_ahead_counts_as_expired_but_is_kept(int minutes, bool expired)
    {
        var post = CreatePost(0, MsgExprirationKind.Day1, _now.AddMinutes(minutes));
        Assert.Equal(expired, post.MsgIsExpired(0));
        // Even the mail that counts as expired at six minutes ahead survives CheckMsg with its
        // count of 5.
        post.CheckMsg();
        Assert.Equal(5, post.MsgCount1);
    }

    [Fact]
    public void Claimed_mail_is_removed_and_mail_dated_DateTime_MaxValue_is_kept()
    {
        var post = CreatePost(3, MsgExprirationKind.Year1, _now, count: 0);
        Assert.False(post.MsgIsExpired(3));
        post.CheckMsg();
        Assert.Equal(Msg.None, post.GetMsg(3));

        // Adding a year to this date would overflow DateTime, yet the mail must stay intact and
        // nothing may be logged.
        post = CreatePost(3, MsgExprirationKind.Year1, DateTime.MaxValue);
        post.CheckMsg();
        Assert.Equal(
            (5, (MsgPurpose)3, MsgExprirationKind.Year1, 3),
            (post.GetMsgCount(3), post.GetMsgPurpose(3), post.GetMsgExpireKind(3), post.GetMsgArrayIndex(3)));
        Assert.Equal((true, Msg.None, 0), (post.MsgIsExpired(60), post.GetMsg(60), _errors.Count));
    }

    [Fact]
    public void CanAddUserMsg_counts_only_empty_places_for_ordinary_mail()
    {
        var post = new Post();
        Assert.Equal((true, false), (post.CanAddUserMsg(50), post.CanAddUserMsg(51)));
        // This mail ran out long ago but takes up its place until CheckMsg runs, so 49 of the 50
        // are left.
        post = CreatePost(49, MsgExprirationKind.Day1, C.Time.BeginTime);
        Assert.Equal((true, false, true), (post.CanAddUserMsg(49), post.CanAddUserMsg(50), post.CanAddUserMsg(-1)));
        // Index 50 lies behind the 50 ordinary places, so mail there takes none of them.
        Assert.True(CreatePost(50, MsgExprirationKind.Day1, _now).CanAddUserMsg(50));
    }
}
