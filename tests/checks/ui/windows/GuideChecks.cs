/*
 * Checks how the library, the guide window, the links to articles and the help pages react to
 * claimed rewards, server responses and the player's progress. The checks open windows through the
 * popup system, press buttons found by their words or picture, and read the result from the
 * screen, from the packets in _fake, or from a fake forum or browser. A GameManager or
 * TutorialManager is made only in the checks that depend on one. Device.Forum, Device.Browser,
 * Links.Community and UI.G.ContentsGuide are shared by the whole program, so checks that replace
 * them restore them in a finally block.
 */
using ForemostUI;
using Xunit;
using Signs = Wandlight.Layout.Art;

namespace Checks.Popups;

/// The help, the short guides, and the links to articles.
public sealed class GuideChecks : WindowTest
{
    static T.Ud.Server Account => UserData.ServerValue;

    /// The number of guides whose reward has been claimed.
    [Theory]
    [InlineData(40, new[] { "Tips", "Help", "Guardians", "Servants", "Daily gift" })]
    [InlineData(41, new[] { "Guardians", "Servants", "Daily gift", "Tips", "Help" })]
    public void The_help_comes_last_after_all_its_rewards_are_claimed(int claimed, string[] order)
    {
        // Guides are numbered from 1. The limit lies at 41: with 40 claimed the help keeps its
        // place and its dot, with one more it moves to the end and loses the dot.
        for (var guide = 1; guide <= claimed; guide++) Dq.Ask.User.SetGuideReward(Account, guide);
        Open(E.WindowType.LibraryWindow);
        // Y grows upwards, so sorting by descending height gives the labels from top to bottom.
        Assert.Equal(
            order,
            Scenes.GetAll<Label>()
                .Where(label => label.Active && order.Contains(label.Text.ToString()))
                .OrderByDescending(static label => label.Middle.Y)
                .Select(static label => label.Text.ToString()));
        Assert.Equal(claimed < 41, Find("Help").HasNewIcon);
    }

    [Fact]
    public void A_guide_stays_unread_after_a_refused_request()
    {
        Headless.Make(new GameManager());
        Headless.Run(2);
        _fake.Respond = _ => """{ "Result": -100000 }""";
        Open(E.WindowType.GuideWindow);
        Press("Read");
        Headless.Run(20, .1);
        // Exactly one GuideUpdate must be among the packets, so the refused request is not
        // repeated during the 20 frames; packets of other kinds would not matter.
        Assert.Single(_fake.Kinds, P.Packet.GuideUpdate);
        Assert.Equal([E.ConfirmPopupType.InvalidReq], _dialogs);
        Assert.DoesNotContain($"{C.Guide.RewardRubies}", Words);
    }

    /// The first time, the article opens after the server's response, later at once.
    [Fact]
    public void Reading_a_guide_opens_its_article_in_the_forum()
    {
        // The previous forum is kept before the try block, so that a failing assertion cannot
        // leave the fake one to later checks.
        var (previous, forum) = (Device.Forum, new ForumChecks.Forum());
        Device.Forum = forum;
        try
        {
            Headless.Make(new GameManager());
            Headless.Run(2);
            _fake.Respond = _ => """{ "Result": 0 }""";
            Open(E.WindowType.GuideWindow);
            Press("Read");
            Headless.Run(4, .1);
            // The response has not been handled yet after these four frames, so nothing may have
            // opened.
            Assert.Empty(forum.Seen);
            Headless.Run(4, .1);
            // The faked response carries only a result, so the check itself marks guide 1 as read
            // and rewarded before it announces the update.
            Dq.Ask.User.SetGuideRead(Account, 1);
            Dq.Ask.User.SetGuideReward(Account, 1);
            Api.Events.AddEvent(E.UpdateServerConnectUI.GetFromPool(P.Packet.GuideUpdate));
            Headless.Run(2);
            Press("Read");
            // One entry comes from each press. Only the part before the first space is compared,
            // which is the article.
            Assert.Equal(["3001", "3001"], forum.Seen.Select(static seen => seen.Split(' ')[0]));
            // The second press must not send another packet, because the guide is already read.
            Assert.Single(_fake.Kinds, P.Packet.GuideUpdate);
        }
        finally
        {
            Device.Forum = previous;
        }
    }

    [Theory]
    [InlineData(E.WindowType.MiniGameWindow, 11)]
    [InlineData(E.WindowType.RaidWindow, 12)]
    [InlineData(E.WindowType.AlchemyWindow, 14)]
    [InlineData(E.WindowType.AdventureWindow, 15)]
    [InlineData(E.WindowType.RebirthWindow, 3014)]
    public void Some_windows_have_a_link_to_an_article(E.WindowType window, int article)
    {
        var (previous, browser) = (Device.Browser, new FakeBrowser());
        // Looks only for an info picture inside a popup, so that one elsewhere on the screen does
        // not count.
        static bool IsExplained() =>
            Scenes.GetAll<Image>()
                .Any(static image => image.Active && image.Picture == Signs.Info && image.Object.GetInParents<PopupWindow>() is not null);
        try
        {
            Device.Browser = browser;
            UI.G.ContentsGuide = [0, 11, 12, 13, 14, 15];
            UI.G.FocusRaidType = T.Server.RaidType.SeasonRaid;
            Open(window);
            Headless.Run(20);
            // Without a community address the window must not offer a link. The same window is
            // then opened again with an address, because the link is expected only after that.
            Assert.False(IsExplained());
            Api.Popup.Close();
            Headless.Run(12);
            Links.Community = "https://example.com/";
            Open(window);
            Headless.Run(20);
            Press(Signs.Info);
            // The number of the article is appended directly to the address, which therefore has
            // to end with a slash.
            Assert.Equal([$"https://example.com/{article}"], browser.OpenedAddresses);
        }
        finally
        {
            Device.Browser = previous;
            Links.Community = "";
            UI.G.ContentsGuide = null;
        }
    }

    [Theory]
    [InlineData(E.TutorialType.MainView, "Stage")]
    [InlineData(E.TutorialType.GameFlow, "Tap a monster, and its spark pops out as gold.")]
    [InlineData(E.TutorialType.PirelSkill, "Pirel can learn five skills.")]
    [InlineData(E.TutorialType.RaidRanking, "Your highest stage has a ranking, too.")]
    public void The_help_opens_the_chosen_page(E.TutorialType page, string words)
    {
        Headless.Make(new TutorialManager());
        Open(E.WindowType.GuideWindow);
        // The button is found by its text, whose index in the guide texts is one less than the
        // value of the page.
        Press(R.Lang.Text((T.Lang.UI.Guide)(page - 1)));
        Headless.Run(20);
        Assert.Contains(words, Words);
        Api.Popup.Close();
        Headless.Run(12);
        // Closing the page leads back to the guide window, and the tutorial must no longer count
        // as running.
        Assert.Equal((E.TutorialType.None, true), (TutorialManager.TutorialType, IsOpen<GuideWindow>()));
    }

    /// The battle is paused while the page is open.
    [Theory]
    [InlineData(0, true), InlineData(1, false)]
    public void The_help_for_rankings_opens_once_for_new_players(int rebirths, bool opens)
    {
        Headless.Make(new TutorialManager());
        Headless.Run(2);
        Account.RebirthCount = rebirths;
        Dq.Starter.SetStartStep(Dq.StartStep.Step11_CompleteAll, 1, null);
        // The event comes twice. A player without rebirths sees the page only in the first round,
        // a player with one rebirth in neither.
        foreach (var time in (int[])[1, 2])
        {
            // The local server responds while the ranking window is still opening.
            Api.Popup.Open(E.WindowType.RankingWindow);
            Api.Events.AddEvent(E.ShowTutorial.GetFromPool(E.TutorialType.RaidRanking, E.ShowTutorial.ShowType.fromEvent));
            Headless.Run(20);
            Assert.Equal(opens && time == 1, IsOpen<TutorialWindow>());
            Assert.Equal(opens && time == 1 ? T.Timer.State.OpenTutorial : T.Timer.State.Default, Dq.Timer.GetState());
            // Closing everything also has to end the pause, since the second round expects the
            // default timer state.
            Api.Popup.CloseAll();
            Headless.Run(12);
        }
    }
}
