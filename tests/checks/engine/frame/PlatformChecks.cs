/*
 * Checks that a listener which throws cannot keep a Platform from telling its other listeners or
 * from quitting; the exception has to end up in Headless.Errors instead.
 */
using Xunit;

namespace Checks;

public class PlatformChecks
{
    readonly TestPlatform _platform = new();

    public PlatformChecks() => Headless.Begin();

    sealed class TestPlatform : Platform
    {
        internal void Hide() => RaisePaused(true);
    }

    [Fact]
    public void A_listener_of_Paused_that_throws_does_not_stop_the_others()
    {
        var wasCalled = false;
        // The throwing listener is added first: a plain call of the event would end there and not
        // reach the second one.
        _platform.Paused += static _ => throw new InvalidOperationException("no server");
        _platform.Paused += hidden => wasCalled = hidden;
        _platform.Hide();
        Assert.True(wasCalled);
        Assert.Contains("no server", Assert.Single(Headless.Errors));
    }

    [Fact]
    public void The_window_closes_even_if_a_listener_of_Closing_throws()
    {
        _platform.Closing += static () => throw new InvalidOperationException("disk full");
        _platform.Close();
        Assert.True(_platform.IsQuitting);
        Assert.Contains("disk full", Assert.Single(Headless.Errors));
    }
}
