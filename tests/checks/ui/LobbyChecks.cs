/*
 * Runs the lobby scene and checks its music, its opening, the choice of a background and its
 * banners. Open resets the static lobby state, adds the scene with listeners that write events
 * into _posted, and takes the start through its last steps, after which the lobby is open. Checks
 * that set banner ids after Open run step 9 again so that the banner takes them up. Much of the
 * state is static, so Dispose and some of the checks put it back.
 */
using GameLobby;
using T.Guardian;
using T.SubId;
using Xunit;
using Step = Dq.StartStep;

namespace Checks;

public class LobbyChecks : ManagerTest
{
    /// <summary>
    /// Events seen by the listeners, in order of arrival. Checks clear the list before the action
    /// they look at, so that events from the preparation do not count.
    /// </summary>
    readonly List<string> _posted = [];

    static int BackgroundOf(int guardian, int costume = 0) => Api.Id.AlbumGuardianBgResourceId((GuardianType)guardian, costume, true);

    void Open(int bg = 0)
    {
        G.IsLobbyOpen = false;
        UI.G.LobbyBgId = -1;
        UI.G.LobbyBannerSpriteIds = null;
        UI.G.BannerLobbyArray = null;
        UserData.MasterValue.LobbyBg = bg;
        // Stage 50 is past the first lessons. At stage 5 the lobby still opens on request, but the
        // window for backgrounds does not.
        UserData.MapValue.CurrentStage = 50;
        var lobby = new GameLobbyScene();
        Scenes.Active.Add(lobby.Object);
        new T.GameObjectEvents(lobby, 0)
            .Registe((E.ChangeLobbyBg e) => _posted.Add($"background {e.LobbyBgId} {e.Send}"))
            .Registe((E.PopupUIRequest e) => _posted.Add($"{e.Type}"))
            .EndRegiste();
        Headless.Run(3);
        SetStartStep(Step.Step9_WaitSceneLoadComplete);
        SetStartStep(Step.Step10_WaitLoadingPanelToInGame);
        SetStartStep(Step.Step11_CompleteAll);
    }

    static void SetStartStep(Step step)
    {
        Dq.Starter.SetStartStep(step, 1, null);
        Headless.Run(3);
    }

    static void ShowBackgroundWindow(bool show)
    {
        GameLobbyScene.ShowBgChangeWindow(show);
        Headless.Run(3);
    }

    static TPart Find<TPart>() where TPart : Component => Scenes.GetAll<TPart>(includeHidden: true).First();

    public override void Dispose()
    {
        G.IsLobbyOpen = false;
        UI.G.LobbyBannerSpriteIds = null;
        base.Dispose();
    }

    /// The next enemy can appear in the same frame in which the lobby opens.
    [Fact]
    public void The_music_of_the_lobby_continues_when_the_battle_moves_on()
    {
        var sound = Headless.Make(new S.SoundManager());
        Open();
        Post(E.ShowGameLobby.GetFromPool(false));
        Headless.Run(100, .01);
        // This event is only queued, so that the lobby opens in the same frame as the area change
        // that follows.
        Api.Events.AddEvent(E.ShowGameLobby.GetFromPool(true));
        Post(E.UpdateAreaStatus.GetFromPool(2, 1, null, false, T.Map.Stage.MoveAreaKind.NextArea));
        Headless.Run(100, .01);
        // 100 frames of .01 give the music a second to change. Single fails when a second track is
        // still audible beside that of the lobby, or when nothing plays.
        var playing = sound.Object.GetAll<SoundSource>().Where(static music => music is { IsPlaying: true, Volume: > 0 });
        Assert.Equal("bgm_room", playing.Single().Sound!.Name);
    }

    [Fact]
    public void The_game_starts_in_the_lobby_after_the_first_lessons()
    {
        Open();
        Assert.True(G.IsLobbyOpen && !Find<GameLobbyScene>().Get<Canvas>()!.IsHidden);
        Post(E.ShowGameLobby.GetFromPool(false));
        Assert.True(!G.IsLobbyOpen && Find<GameLobbyScene>().Get<Canvas>()!.IsHidden);
        UserData.MapValue.CurrentStage = 5;
        Post(E.ShowGameLobby.GetFromPool(true));
        ShowBackgroundWindow(true);
        Assert.Equal((true, false), (G.IsLobbyOpen, Find<GameLobbyScene>().IsShowBgChangeWindow()));
    }

    [Fact]
    public void Owned_backgrounds_come_first_and_the_choice_is_sent_when_the_window_closes()
    {
        // 9 is marked first, yet the panel lists 4 before 9: the default 0 leads, then come owned
        // backgrounds by number, then those not owned, from 1.
        foreach (var guardian in new[] { 9, 4 })
            Dq.Ask.CostumeState.SetHaveCostumeBg((GuardianType)guardian, 0, UserData.CostumeStateValue, true);
        Open(BackgroundOf(9));
        var panels = Scenes.GetAll<LobbyBgSelectPanel>(includeHidden: true).ToArray();
        Assert.Equal((41, 85), (panels[0].Ids.Count, panels[1].Ids.Count));
        Assert.Equal([0, BackgroundOf(4), BackgroundOf(9), BackgroundOf(1), BackgroundOf(2)], panels[0].Ids.Take(5));
        ShowBackgroundWindow(true);
        ShowBackgroundWindow(true);
        UI.G.LobbyBgId = BackgroundOf(4);
        Post(E.ChangeLobbyBg.GetFromPool(false, 0));
        // Background 4 is owned and was kept. This one is not, so the change event puts the id
        // back to 4.
        UI.G.LobbyBgId = BackgroundOf(1);
        Post(E.ChangeLobbyBg.GetFromPool(false, 0));
        Assert.Equal(BackgroundOf(4), UI.G.LobbyBgId);
        _posted.Clear();
        // Closing sends the choice once with Send set. The events of the two choices were cleared
        // just before, so they do not count here.
        ShowBackgroundWindow(false);
        Assert.Equal([$"background {BackgroundOf(4)} True"], _posted);
    }

    [Fact]
    public void A_background_that_is_not_owned_is_replaced_by_the_default()
    {
        Open(BackgroundOf(3));
        Assert.Equal(0, UI.G.LobbyBgId);
    }

    /// Without events, the banners have no title and open nothing.
    [Theory]
    [InlineData(false, ""), InlineData(true, "Gift days, An event is on!, EventDailyCheckPopup BingoEventWindow")]
    public void Banners_open_the_events_that_are_running(bool isOn, string expected)
    {
        R.Lang.Reset(T.Option.SupportLanguge.US, false);
        Open();
        Dq.Ask.GameEvent.SetEventCount(UserData.ServerValue, Dq.Ask.GameEvent.EventType.빙고판_번호, 2);
        G.EventAttend = isOn;
        G.EventButtonView = isOn;
        UI.G.LobbyBannerSpriteIds = [C.Lobby.DailyCheckBanner, C.Lobby.EventBanner];
        try
        {
            // Open records PopupUIRequest but not ShowEventPopup, so this adds the second kind to
            // the same list.
            new T.GameObjectEvents(Find<GameLobbyScene>(), 0).Registe((E.ShowEventPopup e) => _posted.Add($"{e.Type}")).EndRegiste();
            SetStartStep(Step.Step9_WaitSceneLoadComplete);
            _posted.Clear();
            var banner = Find<LobbyBanner>();
            Button[] buttons = banner.Object.GetAll<Button>();
            var titles = "";
            // Button 0 opens the banner on show and button 2 moves to the next one. The 40 frames
            // let the move finish before the next title is read.
            for (var i = 0; i < 2; i++)
            {
                if (banner.Object.GetAll<Paragraph>()[0].Text.ToString() is { Length: > 0 } title) titles += $"{title}, ";
                buttons[0].Press();
                buttons[2].Press();
                Headless.Run(40);
            }
            Assert.Equal(expected, titles + string.Join(' ', _posted));
        }
        finally
        {
            // The flags are static, and finally clears them even when the assertion fails.
            G.EventAttend = G.EventButtonView = false;
        }
    }

    [Fact]
    public void A_banner_with_an_article_opens_only_the_article()
    {
        Open();
        var (previous, browser) = (Device.Browser, new Popups.FakeBrowser());
        Device.Browser = browser;
        Links.Community = "https://example.com/pages/";
        // The array holds article numbers; 7 is appended to Links.Community to form the address.
        UI.G.BannerLobbyArray = [7];
        _posted.Clear();
        Find<LobbyBanner>().Object.GetAll<Button>()[0].Press();
        Headless.Run(3);
        // The static values go back before the assertions, so a failed one does not leave them
        // changed.
        Device.Browser = previous;
        Links.Community = "";
        UI.G.BannerLobbyArray = null;
        Assert.Equal(["https://example.com/pages/7"], browser.OpenedAddresses);
        Assert.Empty(_posted);
    }

    [Fact]
    public void Banners_change_with_the_arrows_and_with_time_and_open_their_draw()
    {
        Open();
        UI.G.LobbyBannerSpriteIds = [Api.Id.ToId(GetSpriteAtExtend.UIPanelList__BannerGacha, 42), .. C.Lobby.BannerSpriteId];
        SetStartStep(Step.Step9_WaitSceneLoadComplete);
        var banner = Find<LobbyBanner>();
        Button[] buttons = banner.Object.GetAll<Button>();
        Assert.Equal(0, Current());
        // Both arrows are pressed in one frame, but the first press wins: back from 0 to 2, where
        // the row wraps, then to 1 and 0. If both counted, they would cancel out. The 30 frames
        // let a move end.
        foreach (var expected in new[] { 2, 1, 0 })
        {
            buttons[1].Press();
            buttons[2].Press();
            Assert.Equal(expected, Current());
            Headless.Run(30);
        }
        // Without a press, the banner moves on by itself, from 0 to 1.
        Headless.Run(230);
        Assert.Equal(1, Current());
        Headless.Run(30);
        _posted.Clear();
        // The banner is pressed before and after the step back to 0, yet one window request is
        // expected, with the draw in focus set to SpecialGuardian.
        buttons[0].Press();
        buttons[1].Press();
        Headless.Run(30);
        buttons[0].Press();
        Headless.Run(3);
        Assert.Equal(["SelectGachaWindow"], _posted);
        Assert.Equal(T.Server.GachaType.SpecialGuardian, UI.G.FocusGachaType);

        // Images narrower than 20 are the dots, and the one with the picture Dot 1 marks the
        // banner on show. The result is its index, or -1 when no dot has that picture.
        int Current() =>
            Array.FindIndex(banner.Object.GetAll<Image>().Where(static image => image.Size.X < 20).ToArray(), static dot =>
                dot.Picture == R.UI.Sprite(GetSpriteAtExtend.UIPanelList__Dot, 1));
    }
}
