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
    public void Who_fails_while_the_game_is_hidden_stops_neither_the_others_nor_the_game()
    {
        var heard = false;
        _desk.Paused += static _ => throw new InvalidOperationException("no server");
        _desk.Paused += hidden => heard = hidden;
        _desk.Hide();
        Assert.True(heard);
        Assert.Contains("no server", Assert.Single(Headless.Errors));
    }

    [Fact]
    public void A_window_can_be_closed_even_if_the_last_save_fails()
    {
        _desk.Closing += static () => throw new InvalidOperationException("disk full");
        _desk.CloseWindow();
        Assert.True(_desk.Over);
        Assert.Contains("disk full", Assert.Single(Headless.Errors));
    }
}
