/*
 * Checks which side buttons appear for an edition and which windows they open, and how the
 * platform button folds its extra buttons away again. The first test sets edition, event switch
 * and board before it builds the buttons, then moves the start-up on and clicks whatever is
 * visible.
 */
using KZ.App.K;
using MainUI;
using Xunit;

namespace Checks;

public sealed class SideButtonChecks : ManagerTest
{
    /// Buttons that would open nothing are hidden, too.
    [Theory]
    [InlineData(Publisher.QuorvulGames, true, 3, "EventBtn", "BingoEventWindow")]
    [InlineData(Publisher.QuorvulGames, true, 0, "EventBtn", "GameEventWindow")]
    [InlineData(Publisher.QuorvulGames, false, 3, "", "")]
    [InlineData(Publisher.Sarvo, true, 0, "GachaBtn EventBtn", "SelectGachaWindow GameEventWindow")]
    [InlineData(Publisher.Venko, true, 0, "", "")]
    public void Each_edition_has_its_own_side_buttons(Publisher edition, bool isEventOn, int board, string shown, string opened)
    {
        List<E.WindowType> windows = [];
        TestEvents.Listen((E.PopupUIRequest e) => windows.Add(e.Type));
        try
        {
            KZ.App.Act.Publisher = edition;
            G.EventButtonView = isEventOn;
            // The board decides where EventBtn leads: 3 opens BingoEventWindow, 0 opens
            // GameEventWindow.
            Dq.Ask.GameEvent.SetEventCount(UserData.ServerValue, Dq.Ask.GameEvent.EventType.빙고판_번호, board);
            var buttons = new SideButtons();
            Scenes.Active.Add(buttons.Object);
            Headless.Run(2);
            // Visibility is read only after the start-up has reached this step, with the buttons
            // already in the scene.
            Dq.Starter.SetStartStep(Dq.StartStep.Step10_WaitLoadingPanelToInGame, 1, null);
            Headless.Run(3);
            SideBtn[] visible = [.. buttons.Object.GetAll<SideBtn>().Where(static button => button.Shown)];
            Assert.Equal(shown, string.Join(' ', visible.Select(static button => button.GetType().Name)));
            // Clicked in the order shown, so the opened windows must line up with the button
            // names.
            foreach (var button in visible) button.BtnClick();
            Headless.Run(2);
            Assert.Equal(opened, string.Join(' ', windows));
        }
        finally
        {
            KZ.App.Act.Publisher = Publisher.QuorvulGames;
        }
    }

    [Fact]
    public void The_extra_buttons_of_the_platform_are_hidden_after_two_seconds()
    {
        var button = new GoogleBtn();
        Scenes.Active.Add(button.Object);
        Headless.Run(2);
        button.Object.Shown = true;
        button.ButtonClick();
        int CountButtons() => button.Object.GetAll<Button>().Count(static b => b.Active);
        // 90 frames of .02 make 1.8 seconds, so three buttons are still active. The 15 frames
        // below bring it to 2.1 seconds, and one remains.
        Headless.Run(90, .02);
        Assert.Equal(3, CountButtons());
        Headless.Run(15, .02);
        Assert.Equal(1, CountButtons());
    }
}
