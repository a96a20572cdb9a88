using ForemostUI;
using T.Server;

namespace Playthrough;

// Activities besides the battle, every few hours and only as long as they are free.
sealed partial class Player
{
    /// The first stage with these activities. New players go on to the next land instead: the mini-games alone take a quarter of an hour.
    const int FirstOuting = 100;
    const double Rest = 3.1 * 3600;

    double _nextOuting;

    /// True if there is no fight against a boss, and no animation.
    static bool HasTime => Api.Query.Stage.CanOtherContents && Dq.Timer.GetState() == T.Timer.State.Default;

    bool ShouldPlayContents => _stage >= FirstOuting && Now >= _nextOuting && HasTime;

    IEnumerable<Step> PlayContents()
    {
        var left = Now;
        _nextOuting = left + Rest;
        yield return Do(Compare());
        yield return Do(Write());
        yield return Do(Read(E.WindowType.MainStoryWindow));
        yield return Do(Read(E.WindowType.SubStoryWindow));
        if (IsFree(RaidType.SeasonRaid)) yield return Do(Fight(RaidType.SeasonRaid));
        if (IsFree(RaidType.ServantRaid) && UI.G.PakageType == T.Map.RegularType.Free) yield return Do(Fight(RaidType.ServantRaid));
        if (IsFree(RaidType.ReprintDungeon) && UserData.ServerValue.HighestClearStage > C.ReprintDungeon.BossHpStage[1])
            yield return Do(Return());
        if (Dq.Ask.Servant.HaveCount(UserData.GuardiansValue) > 0) yield return Do(Explore());
        yield return Do(PlayGames());
        yield return Do(LookAround());
        SkipTime(left);
    }

    /// Opens the adventure board, and presses the button with this text.
    IEnumerable<Step> Enter(Text door)
    {
        // Taps on the battle field could hit the angel pig, which would open a window.
        _nextTap = Now + 10;
        yield return Do(CloseWindows());
        yield return Do(PressMenuButton(Wandlight.Layout.Art.Compass));
        yield return Do(Read());
        yield return Do(Pass(door));
    }

    /// Presses the button with this text on the open adventure board.
    static IEnumerable<Step> Pass(Text door)
    {
        var words = door.ToString();
        if (Scenes.GetAll<SubContentsWindow>() is not [var board]) yield break;
        var sign = Array.Find(board.Object.GetAll<Label>(), label => label.Text.ToString() == words);
        if (sign?.Object.GetInParents<Button>() is not { } button) yield break;
        if (!CanTouch(button) && button.Object.GetInParents<Scroll>() is { } list)
        {
            Input.Press(list.Middle, Buying);
            yield return 0;
            Input.Move(list.Middle - new System.Numerics.Vector2(list.Size.X / 2, 0), Buying);
            yield return Touch;
            Input.Release(list.Middle - new System.Numerics.Vector2(list.Size.X / 2, 0), Buying);
            yield return 1;
        }
        yield return Do(Press(button, 2));
        for (var waited = 0; waited < 60 && IsWindowComing; waited++) yield return Glance;
        yield return Do(Read());
    }

    /// Closes the explanation that is shown when a window opens for the first time.
    static IEnumerable<Step> Read()
    {
        if (Window is TutorialWindow page) yield return Do(Press(Buttons(page)[0], 1));
    }

    /// Opens the tales and the alchemy window, and returns.
    IEnumerable<Step> LookAround()
    {
        yield return Do(Enter(Texts.Say(T.Lang.UI.Common.메인스토리)));
        (Text, string)[] doors = [(default, "tale"), (Texts.Say(T.Lang.UI.Common.SideStories), "side-stories"), (Guide(23), "alchemists")];
        foreach (var (door, name) in doors)
        {
            if (name != "tale") yield return Do(Pass(door));
            Capture(name);
            if (Window is { } window and not SubContentsWindow) yield return Do(Press(Buttons(window).FirstOrDefault(), 1));
        }
        yield return Do(PressIn<SubContentsWindow>(0, 1));
        Capture("back-from-board");
    }

    static Text Guide(int row) => Texts.Say(T.SubId.LangGuide.Title, row);

    static bool IsFree(Button button) =>
        !button.Dimmed && button.Object.GetAll<Amount>() is [{ Text: var price }] && price.Equals(Text.Number(0));

    static bool IsFree(RaidType raid) => Dq.Ask.User.GetRaidAccept(UserData.ServerValue, raid) == 0;

    static IEnumerable<Step> MeetChampion()
    {
        // The button is disabled during a fight against a boss.
        var start = View.Find("Tuto_Raid_Start") as Button;
        for (var waited = 0; waited < 60 && start is { Dimmed: true }; waited++) yield return 1;
        yield return Do(Press(start, 1));
        yield return Do(PressIn<YesNoWindow>(^1));
    }

    IEnumerable<Step> Fight(RaidType raid)
    {
        yield return Do(Enter(Guide(24 + (int)raid)));
        Capture($"{raid}");
        yield return Do(MeetChampion());
        yield return 22;
        Capture($"{raid}-fights");
        for (var waited = 0; waited < 90 && !Api.Query.Stage.CanOtherContents; waited++) yield return 1;
        yield return 6;
        Capture($"{raid}-result");
        yield return Do(PressIn<RaidResultWindow>(^1));
        Capture($"{raid}-home");
        yield return Do(Spend<RaidWindow>($"{raid}-shop"));
        yield return Do(PressIn<RaidWindow>(0, 1));
        yield return Do(PressIn<SubContentsWindow>(0, 1));
    }

    /// Claims the rewards in the top window. In its shop, the player saves for the first item.
    IEnumerable<Step> Spend<TWindow>(string shop) where TWindow : PopupWindow
    {
        if (Scenes.GetAll<TWindow>() is not [.., var window]) yield break;
        foreach (var reward in window.Object.GetAll<RaidRewardItem>().Where(CanClaim))
        {
            yield return Do(Press(reward.Object.GetAll<Button>()[^1], 1));
            yield return Do(ConfirmAll(window));
        }
        yield return Do(Press(Sign(window, Wandlight.Layout.Art.Shop), 1));
        Capture(shop);
        var first = Array.Find(window.Object.GetAll<ContentStoreItem>(includeHidden: false), static row => CanTouch(RowButton(row)!));
        if (RowButton(first) is not { Dimmed: false } buy) yield break;
        yield return Do(Press(buy, 1));
        yield return Do(ConfirmAll(window));
        Capture($"{shop}-bought");
    }

    /// Writes a comment into the player's profile.
    IEnumerable<Step> Write()
    {
        Api.Popup.Open(E.WindowType.MyInfoWindow);
        yield return 2;
        yield return Do(Read());
        if (Window is not MyInfoWindow profile || profile.Object.GetAll<TextField>(includeHidden: false) is not [var comment]) yield break;
        yield return Do(Press(comment));
        comment.Value = $"Stage {_stage}, here I come!";
        yield return Do(Press(Array.Find(Buttons(profile), static button => button.Text.Equals(Texts.Say(T.Lang.UI.Common.Send))), 2));
        yield return Do(ConfirmAll(profile));
        Capture("own-profile");
        yield return Do(PressIn<MyInfoWindow>(0));
    }

    /// Looks at each ranking board, and at the profile of the best player.
    IEnumerable<Step> Compare()
    {
        UI.G.FocusRankingType = T.Dq.RankingType.Stage;
        Api.Popup.Open(E.WindowType.RankingWindow);
        yield return 2;
        yield return Do(Read());
        Capture("board-0");
        var best = Array.Find(Scenes.GetAll<RankingListItem>(), static row => row.Object.Active);
        yield return Do(Press(best?.Object.GetAll<Button>()[0], 2));
        Capture("profile");
        yield return Do(PressIn<UserDetailWindow>(0, 1));
        for (var board = 1; board < T.Ranking.Board.All.Length; board++)
        {
            yield return Do(PressIn<RankingWindow>(board + 1, 1));
            Capture($"board-{board}");
        }
        yield return Do(PressIn<RankingWindow>(T.Ranking.Board.All.Length + 2, 1));
        Capture("board-around");
        yield return Do(PressIn<RankingWindow>(0));
    }

    /// Reads the next chapter if it is available, and claims its reward.
    IEnumerable<Step> Read(E.WindowType list)
    {
        Api.Popup.Open(list);
        yield return 2;
        Capture($"{list}");
        // There may be a hidden list below the top window.
        var chapters = Window?.Object.GetAll<StoryMenuItem>().Select(static row => row.Object.GetAll<Button>());
        if (chapters?.FirstOrDefault(static row => row[^1] is { Dimmed: false, IsSelected: false }) is [var present, var read])
        {
            yield return Do(Press(read, 3));
            Capture($"{list}-chapter");
            for (; Window is StoryWindow; Tap(s_enemy)) yield return 1;
            yield return Do(PressIn<ScenarioWindow>(0, 1));
            yield return Do(Press(present, 1));
            Capture($"{list}-read");
        }
        yield return Do(PressIn<StoryListWindow>(0));
    }

    /// Plays the newest past season, and claims a reward there.
    IEnumerable<Step> Return()
    {
        yield return Do(Enter(Guide(27)));
        Capture("seasons");
        yield return Do(Press(Scenes.GetAll<ReprintSeasonItem>() is [var newest, ..] ? newest.Object.GetAll<Button>()[0] : null, 2));
        Capture("season");
        yield return Do(MeetChampion());
        yield return 5;
        Capture("season-begins");
        yield return 15;
        Capture("season-fights");
        for (var waited = 0; waited < 600 && !Api.Query.Stage.CanOtherContents; waited++) yield return 1;
        yield return 4;
        Capture("season-home");
        if (Array.Find(Scenes.GetAll<ReprintMissionItem>(), static row => row.CanClaim) is { } reward)
            yield return Do(Press(RowButton(reward), 2));
        Capture("season-reward");
        yield return Do(PressIn<ReprintWindow>(0, 1));
        yield return Do(PressIn<ReprintListWindow>(0, 1));
        yield return Do(PressIn<SubContentsWindow>(0, 1));
    }

    /// Plays all free rounds of the mini-games.
    IEnumerable<Step> PlayGames()
    {
        yield return Do(Enter(Guide(29)));
        Capture("games");
        while (Scenes.GetAll<MiniGameWindow>() is [var hub] && Array.Find(Buttons(hub), IsFree) is { } free)
        {
            yield return Do(Press(free, 1));
            yield return Do(PressIn<YesNoWindow>(^1, 1));
            if (Scenes.GetAll<GameWindow>() is not [var game]) break;
            var gamer = MiniGamePlayer.Of(game);
            for (var began = Now; game.Active; )
            {
                // The player does not hit the enemy during a mini-game.
                _nextTap = Now + 1;
                if (Now > began + 20) Capture($"{game.Object.Name}");
                gamer.Act();
                yield return 0;
            }
            yield return 2;
            Capture("game-result");
            yield return Do(PressIn<MiniGameResultWindow>(^1, 1));
        }
        yield return Do(Spend<MiniGameWindow>("games-shop"));
        yield return Do(PressIn<MiniGameWindow>(0, 1));
        yield return Do(PressIn<SubContentsWindow>(0, 1));
    }

    /// Sends servants who have returned on the same exploration again. If there are none, others begin the first exploration.
    IEnumerable<Step> Explore()
    {
        yield return Do(Enter(Guide(28)));
        Capture("explorations");
        yield return Do(PressIn<AdventureWindow>(1, 1));
        if (Dq.Ask.Adventure.IsAdventuring(AdventureKind.Level1, UserData.ServerValue))
        {
            Capture("exploration-home");
            yield return Do(PressIn<ExplorationWindow>(^2, 4));
            Capture("exploration-presents");
            if (Window is { } presents and not YesNoWindow) yield return Do(Press(Buttons(presents).LastOrDefault(), 1));
            Capture("exploration-again");
            yield return Do(PressIn<YesNoWindow>(^1, 2));
        }
        else
        {
            for (var place = 0; place < C.Adventure.MaxValidServant && Api.Query.Guardian.SelectServantCount > 0; place++)
            {
                yield return Do(Press(RowButton(Row<ExplorationItem>(place)), 1));
                if (Array.Find(Scenes.GetAll<SelectServantItem>(), static row => row.Object.Active) is { } servant)
                    yield return Do(Press(RowButton(servant), 1));
            }
            Capture("exploration-party");
            yield return Do(PressIn<ExplorationWindow>(^1, 1));
            yield return Do(PressIn<YesNoWindow>(^1, 2));
            Capture("exploration-begins");
        }
        yield return Do(PressIn<ExplorationWindow>(0, 1));
        yield return Do(PressIn<AdventureWindow>(0, 1));
        yield return Do(PressIn<SubContentsWindow>(0, 1));
    }
}
