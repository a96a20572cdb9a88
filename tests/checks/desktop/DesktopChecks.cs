using Wandlight;
using Xunit;

namespace Checks.Native;

public class DesktopChecks
{
    /// Else taps would follow each other too fast when the game runs faster than the real time.
    [Fact]
    public void The_rules_know_the_time_of_the_frame()
    {
        var usual = Dq.UtcClock.Source;
        TimeSpan? ahead = null;
        Desktop.Run(["--offscreen", "--frames", "1", "--speed", "max"], "checks", _ => ahead = Dq.UtcClock.Now - Clock.UtcNow);
        Dq.UtcClock.Source = usual;
        Loop.Start(Platform.None);
        Assert.Equal(TimeSpan.Zero, ahead);
    }
}
