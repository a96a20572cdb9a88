/*
 * Checks the calls that open the forum or post a picture by putting a recording Forum into
 * Device.Forum. Each recorded entry joins what was requested with the pause window at that moment,
 * so one string proves both the argument and that the window was moved before the forum was
 * called. Device.Forum and the clock are static, so Dispose puts them back after each test.
 */
using Xunit;

namespace Checks;

public sealed class ForumChecks : IDisposable
{
    internal sealed class Forum : Engine.Services.Forum
    {
        internal readonly List<string> Seen = [];
        public override bool Available => true;
        public override void ShowHome() => Note("home");
        public override void ShowArticle(long number) => Note($"{number}");
        public override void Post(string picture) => Note(picture);

        void Note(string what) => Seen.Add($"{what} {GameManager.DelayPauseWindow:HH:mm}");
    }

    /// <summary>
    /// Read when xUnit creates the instance for a test, so before the test replaces the forum.
    /// </summary>
    readonly Engine.Services.Forum _before = Device.Forum;

    public void Dispose()
    {
        Device.Forum = _before;
        Dq.UtcClock.Source = static () => DateTime.UtcNow;
    }

    [Fact]
    public void Opening_the_forum_prevents_the_pause_window_for_a_minute()
    {
        var forum = new Forum();
        Device.Forum = forum;
        var minute = 0;
        // The lambda captures the variable, not its value, so each later assignment to minute
        // moves the clock.
        Dq.UtcClock.Source = () => new(2026, 3, 1, 12, minute, 0, DateTimeKind.Utc);
        KZ.ThirdPary.NaverCafe.Act.ExecuteHome();
        minute = 10;
        // The number is larger than an int can hold, so it must stay a long all the way to
        // ShowArticle.
        KZ.ThirdPary.NaverCafe.Act.ExecuteArticle(5_000_000_000);
        minute = 20;
        KZ.ThirdPary.NaverCafe.Act.ExecuteArticlePostWithImage("a.png");
        Assert.Equal(["home 12:01", "5000000000 12:11", "a.png 12:21"], forum.Seen);
    }

    [Fact]
    public void A_screenshot_is_saved_before_it_is_posted()
    {
        var forum = new Forum();
        Device.Forum = forum;
        KZ.ThirdPary.NaverCafe.Act.ExecuteArticlePostWithImage(new Pixels(2, 2));
        var path = Path.Combine(Folders.Persistent, "ShareImage.png");
        // Note appends a space and the time, which is not fixed here, so only the start of the
        // entry is compared.
        Assert.StartsWith($"{path} ", Assert.Single(forum.Seen));
        Assert.True(File.Exists(path));
        File.Delete(path);
    }
}
