using Engine;
using Xunit;

namespace Checks;

public class PlatformChecks
{
    readonly Desk _desk = new();

    public PlatformChecks() => Headless.Begin();

    sealed class Desk : Platform
    {
        internal void Hide() => Pause(true);
        internal void CloseWindow() => Close();
    }

    [Fact]
    public void A_listener_of_Paused_that_throws_does_not_stop_the_others()
    {
        var heard = false;
        _desk.Paused += static _ => throw new InvalidOperationException("no server");
        _desk.Paused += hidden => heard = hidden;
        _desk.Hide();
        Assert.True(heard);
        Assert.Contains("no server", Assert.Single(Headless.Errors));
    }

    [Fact]
    public void The_window_closes_even_if_a_listener_of_Closing_throws()
    {
        _desk.Closing += static () => throw new InvalidOperationException("disk full");
        _desk.CloseWindow();
        Assert.True(_desk.IsQuitting);
        Assert.Contains("disk full", Assert.Single(Headless.Errors));
    }
}
