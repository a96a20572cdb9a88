/*
 * Checks the information window in two uses: the list of explorations with the windows opened from
 * it, and the experience bar of a servant. Show chooses the content and opens the window, Press
 * taps a button beside a place, and Title tells the list from the details. The tests then close
 * with Back or CloseAll and look at what is still visible.
 */
using T.Guardian;
using T.Lang.UI;
using Xunit;
using static Wandlight.Layout.Texts;
using Info = UI.InformationType;

namespace Checks.Popups;

public sealed class InformationChecks : PopupTest
{
    static void Show(Info what)
    {
        // The window type is the same for all contents, so the focus must be set before it opens.
        UI.G.FocusInfoType = what;
        Do(static () => Api.Popup.Open(E.WindowType.InfomationWindow));
    }

    /// <summary>
    /// List and details share one window, so the window name cannot tell them apart. The visible
    /// heading does; without either the result is empty.
    /// </summary>
    static string Title => IsVisible(Say(Common.Explorations)) ? "list" : IsVisible(Say(Common.Information)) ? "details" : "";

    /// Presses one of the round buttons beside a place: 0 opens its details, 1 the exploration.
    static void Press(int place, int button)
    {
        // The buttons carry no place number. The place is found by its translated title, which
        // must be visible exactly once, and its buttons are those less than 5 units away in
        // height, counted from left to right.
        var name = Scenes.GetAll<Label>().Single(label => label.Active && label.Text.Equals(Say(T.SubId.LangExploration.Title, place)));
        Do(() => Headless.Tap(Scenes.GetAll<Button>()
            .Where(b => b.Active && Math.Abs(b.Middle.Y - name.Middle.Y) < 5)
            .OrderBy(static b => b.Middle.X)
            .ElementAt(button).Middle));
    }

    [Fact]
    public void Closing_the_details_of_an_exploration_returns_to_the_list()
    {
        Show(Info.Explore);
        Assert.Equal("list", Title);
        Press(3, 0);
        Assert.Equal("details", Title);
        Do(Back);
        Headless.Run(10);
        Assert.Equal(("list", "InfomationWindow"), (Title, VisibleWindows));
        Press(9, 0);
        Do(Api.Popup.CloseAll);
        Headless.Run(10);
        Assert.Equal("", VisibleWindows);
    }

    /// CloseAll must close the list, too, because the player may be logged out.
    [Fact]
    public void Closing_an_exploration_returns_to_the_list()
    {
        Show(Info.Explore);
        // Back comes first, because it returns to the list from which the second round presses
        // again. CloseAll must then leave nothing open.
        foreach (var (close, visible) in new[] { (Back, "InfomationWindow"), ((Action)Api.Popup.CloseAll, "") })
        {
            Press(2, 1);
            Headless.Run(10);
            Assert.Equal("ExplorationWindow", VisibleWindows);
            Do(close);
            Headless.Run(10);
            Assert.Equal(visible, VisibleWindows);
        }
    }

    [Fact]
    public void The_last_place_cannot_be_explored()
    {
        Show(Info.Explore);
        List<ButtonClickType> clicks = [];
        Listen((E.ButtonClick e) => clicks.Add(e.BtnClickType));
        Headless.Run(3);
        Press(9, 1);
        Assert.Equal("InfomationWindow", VisibleWindows);
        // The press is answered with a DisableButton click and opens no window, although the
        // details of the same place can be opened.
        Assert.Equal([ButtonClickType.DisableButton], clicks);
    }

    /// The highest level is 100, and 150 for transcendent servants.
    [Theory]
    [InlineData(Grade.Gold, 99, 0), InlineData(Grade.Gold, 100, 1), InlineData(Grade.Platinum, 100, 0), InlineData(Grade.Platinum, 150, 1)]
    public void The_experience_bar_is_full_at_the_highest_level(Grade grade, int level, float full)
    {
        Gallery.LoadedAssets.RestoreTables();
        UI.G.FocusUnitId = 3;
        UserData.GuardiansValue.SetServantGrade(3, grade);
        UserData.GuardiansValue.SetServantLevel(3, level);
        Show(Info.ServantInfo);
        // The limit depends on the grade: at level 100 the bar is full for Gold but empty for
        // Platinum, which fills it at 150.
        Assert.Equal(full, Scenes.GetAll<ForemostUI.InfomationWindow>().Single().Object.GetAll<Slider>().Single().Value);
    }
}
