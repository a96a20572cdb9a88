using ForemostUI;
using T.Server;

namespace Playthrough;

// Raids, mini-games, stories and other activities besides the battle: every few hours, and only as long as they are free.
sealed partial class Player
{
    /// The first stage with these activities. New players go on to the next land instead: the mini-games alone take a quarter of an hour.
    const int FirstContentStage = 100;
    const double SecondsBetweenContents = 3.1 * 3600;

    double _nextContents;

    /// True if there is no fight against a boss, and no animation.
    static bool HasTime => Api.Query.Stage.CanOtherContents && Dq.Timer.GetState() == T.Timer.State.Default;

    bool ShouldPlayContents => _stage >= FirstContentStage && Now >= _nextContents && HasTime;

    IEnumerable<Step> PlayContents()
    {
        var start = Now;
        _nextContents = start + SecondsBetweenContents;
        yield return Run(ViewRankings());
        yield return Run(WriteComment());
        yield return Run(ReadStory(E.WindowType.MainStoryWindow));
        yield return Run(ReadStory(E.WindowType.SubStoryWindow));
        if (IsFree(RaidType.SeasonRaid)) yield return Run(PlayRaid(RaidType.SeasonRaid));
        if (IsFree(RaidType.ServantRaid) && UI.G.PakageType == T.Map.RegularType.Free) yield return Run(PlayRaid(RaidType.ServantRaid));
        if (IsFree(RaidType.ReprintDungeon) && UserData.ServerValue.HighestClearStage > C.ReprintDungeon.BossHpStage[1])
            yield return Run(PlayPastSeason());
        if (Dq.Ask.Servant.HaveCount(UserData.GuardiansValue) > 0) yield return Run(SendServants());
        yield return Run(PlayMiniGames());
        yield return Run(VisitOtherWindows());
        SkipTime(start);
    }

    /// Opens the adventure board, and presses the button with this text.
    IEnumerable<Step> OpenFromBoard(Text text)
    {
        // Taps on the battle field could hit Angel Pig, which would open a window.
        _nextTap = Now + 10;
        yield return Run(CloseWindows());
        yield return Run(PressMenuButton(Wandlight.Layout.Art.Compass));
        yield return Run(CloseExplanation());
        yield return Run(PressOnBoard(text));
    }

    /// Presses the button with this text on the open adventure board.
    static IEnumerable<Step> PressOnBoard(Text text)
    {
        if (Scenes.GetAll<SubContentsWindow>() is not [var board]) yield break;
        var words = text.ToString();
        var label = Array.Find(board.Object.GetAll<Label>(), label => label.Text.ToString() == words);
        if (label?.Object.GetInParents<Button>() is not { } button) yield break;
        if (!CanTouch(button) && button.Object.GetInParents<Scroll>() is { } list)
        {
            Input.Press(list.Middle, MenuFinger);
            yield return 0;
            Input.Move(list.Middle - new System.Numerics.Vector2(list.Size.X / 2, 0), MenuFinger);
            yield return TouchSeconds;
            Input.Release(list.Middle - new System.Numerics.Vector2(list.Size.X / 2, 0), MenuFinger);
            yield return 1;
        }
        yield return Run(Press(button, 2));
        for (var waited = 0; waited < 60 && IsWindowOpening; waited++) yield return LookSeconds;
        yield return Run(CloseExplanation());
    }

    /// Closes the explanation that is shown when a window opens for the first time.
    static IEnumerable<Step> CloseExplanation()
    {
        if (Window is TutorialWindow page) yield return Run(Press(Buttons(page)[0], 1));
    }

    /// Opens and closes the main story, the side stories and the alchemy window.
    IEnumerable<Step> VisitOtherWindows()
    {
        yield return Run(OpenFromBoard(Texts.Say(T.Lang.UI.Common.메인스토리)));
        (Text, string)[] buttons = [
            (default, "main-story"), (Texts.Say(T.Lang.UI.Common.SideStories), "side-stories"), (GetGuideTitle(23), "alchemy"),
        ];
        foreach (var (text, name) in buttons)
        {
            if (name != "main-story") yield return Run(PressOnBoard(text));
            Capture(name);
            if (Window is { } window and not SubContentsWindow) yield return Run(Press(Buttons(window).FirstOrDefault(), 1));
        }
        yield return Run(PressIn<SubContentsWindow>(0, 1));
        Capture("back-from-board");
    }

    /// Returns the title of a feature, which is also the text of its button.
    static Text GetGuideTitle(int row) => Texts.Say(T.SubId.LangGuide.Title, row);

    static bool IsFree(Button button) =>
        !button.Dimmed && button.Object.GetAll<Amount>() is [{ Text: var price }] && price.Equals(Text.Number(0));

    static bool IsFree(RaidType raid) => Dq.Ask.User.GetRaidAccept(UserData.ServerValue, raid) == 0;

    /// Starts a raid or a past season, and confirms its price.
    static IEnumerable<Step> StartBattle()
    {
        // The button is disabled during a fight against a boss.
        var start = View.Find("Tuto_Raid_Start") as Button;
        for (var waited = 0; waited < 60 && start is { Dimmed: true }; waited++) yield return 1;
        yield return Run(Press(start, 1));
        yield return Run(PressIn<YesNoWindow>(^1));
    }

    IEnumerable<Step> PlayRaid(RaidType raid)
    {
        yield return Run(OpenFromBoard(GetGuideTitle(24 + (int)raid)));
        Capture($"{raid}");
        yield return Run(StartBattle());
        yield return 22;
        Capture($"{raid}-fights");
        for (var waited = 0; waited < 90 && !Api.Query.Stage.CanOtherContents; waited++) yield return 1;
        yield return 6;
        Capture($"{raid}-result");
        yield return Run(PressIn<RaidResultWindow>(^1));
        Capture($"{raid}-home");
        yield return Run(ClaimRewardsAndShop<RaidWindow>($"{raid}-shop"));
        yield return Run(PressIn<RaidWindow>(0, 1));
        yield return Run(PressIn<SubContentsWindow>(0, 1));
    }

    /// Claims the rewards in the top window, and buys the first item of its shop if the player can pay for it.
    IEnumerable<Step> ClaimRewardsAndShop<TWindow>(string shop) where TWindow : PopupWindow
    {
        if (Scenes.GetAll<TWindow>() is not [.., var window]) yield break;
        foreach (var reward in window.Object.GetAll<RaidRewardItem>().Where(CanClaim))
        {
            yield return Run(Press(reward.Object.GetAll<Button>()[^1], 1));
            yield return Run(ConfirmAll(window));
        }
        yield return Run(Press(FindButton(window, Wandlight.Layout.Art.Shop), 1));
        Capture(shop);
        var first = Array.Find(window.Object.GetAll<ContentStoreItem>(includeHidden: false), static row => CanTouch(RowButton(row)!));
        if (RowButton(first) is not { Dimmed: false } button) yield break;
        yield return Run(Press(button, 1));
        yield return Run(ConfirmAll(window));
        Capture($"{shop}-bought");
    }

    /// Writes a comment into the player's profile.
    IEnumerable<Step> WriteComment()
    {
        Api.Popup.Open(E.WindowType.MyInfoWindow);
        yield return 2;
        yield return Run(CloseExplanation());
        if (Window is not MyInfoWindow profile || profile.Object.GetAll<TextField>(includeHidden: false) is not [var comment]) yield break;
        yield return Run(Press(comment));
        comment.Value = $"Stage {_stage}, here I come!";
        yield return Run(Press(Array.Find(Buttons(profile), static button => button.Text.Equals(Texts.Say(T.Lang.UI.Common.Send))), 2));
        yield return Run(ConfirmAll(profile));
        Capture("own-profile");
        yield return Run(PressIn<MyInfoWindow>(0));
    }

    /// Looks at each ranking board, and at the profile of the best player.
    IEnumerable<Step> ViewRankings()
    {
        UI.G.FocusRankingType = T.Dq.RankingType.Stage;
        Api.Popup.Open(E.WindowType.RankingWindow);
        yield return 2;
        yield return Run(CloseExplanation());
        Capture("board-0");
        var best = Array.Find(Scenes.GetAll<RankingListItem>(), static row => row.Object.Active);
        yield return Run(Press(best?.Object.GetAll<Button>()[0], 2));
        Capture("profile");
        yield return Run(PressIn<UserDetailWindow>(0, 1));
        for (var board = 1; board < T.Ranking.Board.All.Length; board++)
        {
            yield return Run(PressIn<RankingWindow>(board + 1, 1));
            Capture($"board-{board}");
        }
        yield return Run(PressIn<RankingWindow>(T.Ranking.Board.All.Length + 2, 1));
        Capture("board-around");
        yield return Run(PressIn<RankingWindow>(0));
    }

    /// Reads the next chapter if it is available, and claims its reward.
    IEnumerable<Step> ReadStory(E.WindowType list)
    {
        Api.Popup.Open(list);
        yield return 2;
        Capture($"{list}");
        // There may be a hidden list below the top window.
        var chapters = Window?.Object.GetAll<StoryMenuItem>().Select(static row => row.Object.GetAll<Button>());
        if (chapters?.FirstOrDefault(static row => row[^1] is { Dimmed: false, IsSelected: false }) is [var claim, var read])
        {
            yield return Run(Press(read, 3));
            Capture($"{list}-chapter");
            for (; Window is StoryWindow; Tap(s_enemy)) yield return 1;
            yield return Run(PressIn<ScenarioWindow>(0, 1));
            yield return Run(Press(claim, 1));
            Capture($"{list}-read");
        }
        yield return Run(PressIn<StoryListWindow>(0));
    }

    /// Plays the newest past season, and claims a reward there.
    IEnumerable<Step> PlayPastSeason()
    {
        yield return Run(OpenFromBoard(GetGuideTitle(27)));
        Capture("seasons");
        yield return Run(Press(Scenes.GetAll<ReprintSeasonItem>() is [var newest, ..] ? newest.Object.GetAll<Button>()[0] : null, 2));
        Capture("season");
        yield return Run(StartBattle());
        yield return 5;
        Capture("season-begins");
        yield return 15;
        Capture("season-fights");
        for (var waited = 0; waited < 600 && !Api.Query.Stage.CanOtherContents; waited++) yield return 1;
        yield return 4;
        Capture("season-home");
        if (Array.Find(Scenes.GetAll<ReprintMissionItem>(), static row => row.CanClaim) is { } reward)
            yield return Run(Press(RowButton(reward), 2));
        Capture("season-reward");
        yield return Run(PressIn<ReprintWindow>(0, 1));
        yield return Run(PressIn<ReprintListWindow>(0, 1));
        yield return Run(PressIn<SubContentsWindow>(0, 1));
    }

    /// Plays all free rounds of the mini-games.
    IEnumerable<Step> PlayMiniGames()
    {
        yield return Run(OpenFromBoard(GetGuideTitle(29)));
        Capture("games");
        while (Scenes.GetAll<MiniGameWindow>() is [var menu] && Array.Find(Buttons(menu), IsFree) is { } free)
        {
            yield return Run(Press(free, 1));
            yield return Run(PressIn<YesNoWindow>(^1, 1));
            if (Scenes.GetAll<GameWindow>() is not [var game]) break;
            var player = MiniGamePlayer.Of(game);
            for (var start = Now; game.Active;)
            {
                // The player does not hit the enemy during a mini-game.
                _nextTap = Now + 1;
                if (Now > start + 20) Capture($"{game.Object.Name}");
                player.Act();
                yield return 0;
            }
            yield return 2;
            Capture("game-result");
            yield return Run(PressIn<MiniGameResultWindow>(^1, 1));
        }
        yield return Run(ClaimRewardsAndShop<MiniGameWindow>("games-shop"));
        yield return Run(PressIn<MiniGameWindow>(0, 1));
        yield return Run(PressIn<SubContentsWindow>(0, 1));
    }

    /// Sends servants who have returned on the same exploration again. If there are none, others begin the first exploration.
    IEnumerable<Step> SendServants()
    {
        yield return Run(OpenFromBoard(GetGuideTitle(28)));
        Capture("explorations");
        yield return Run(PressIn<AdventureWindow>(1, 1));
        if (Dq.Ask.Adventure.IsAdventuring(AdventureKind.Level1, UserData.ServerValue))
        {
            Capture("exploration-home");
            yield return Run(PressIn<ExplorationWindow>(^2, 4));
            Capture("exploration-rewards");
            if (Window is { } rewards and not YesNoWindow) yield return Run(Press(Buttons(rewards).LastOrDefault(), 1));
            Capture("exploration-again");
            yield return Run(PressIn<YesNoWindow>(^1, 2));
        }
        else
        {
            for (var place = 0; place < C.Adventure.MaxValidServant && Api.Query.Guardian.SelectServantCount > 0; place++)
            {
                yield return Run(Press(RowButton(Row<ExplorationItem>(place)), 1));
                if (Array.Find(Scenes.GetAll<SelectServantItem>(), static row => row.Object.Active) is { } servant)
                    yield return Run(Press(RowButton(servant), 1));
            }
            Capture("exploration-party");
            yield return Run(PressIn<ExplorationWindow>(^1, 1));
            yield return Run(PressIn<YesNoWindow>(^1, 2));
            Capture("exploration-begins");
        }
        yield return Run(PressIn<ExplorationWindow>(0, 1));
        yield return Run(PressIn<AdventureWindow>(0, 1));
        yield return Run(PressIn<SubContentsWindow>(0, 1));
    }
}
