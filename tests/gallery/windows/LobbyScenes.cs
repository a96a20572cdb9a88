/*
 * Registers scenes of the lobby and of windows opened over it. Open makes a GameLobbyScene and
 * attaches a LobbyStarter, which writes the lobby's settings in OnCreate. From its first frame, a
 * coroutine goes through the last start steps, sends the event that shows the lobby, and only then
 * calls the scene's own action. That action can therefore override what OnCreate has set.
 */
using GameLobby;
using T.Guardian;
using Step = Dq.StartStep;

namespace Gallery;

/// The lobby, which is the first screen after the title.
sealed class LobbyScenes : SceneSet
{
    /// <summary>
    /// LobbyStarter yields 15 frames before it shows the lobby: 3 before each of three steps, then
    /// 6 more. A scene much shorter than this would end too early.
    /// </summary>
    const int Frames = 40;

    public LobbyScenes()
    {
        this["GameLobbyScene"] = new(Account.AfterSomeWeeks, static () => Open()) { Frames = Frames };
        this["GameLobbyScene-first-day"] = new(Account.FirstDay, static () => Open(guardian: 0)) { Frames = Frames };
        this["GameLobbyScene-speaks"] = new(Account.AfterSomeWeeks, static () => Open(static () =>
            Api.Events.AddEvent(E.BalloonMessage.GetFromPool(T.Unit.Type.가디언, 7, 0, 2, true))))
        {
            Frames = Frames,
        };
        this["LobbyBgSelectWindow"] =
            new(Account.AfterSomeWeeks, static () => Open(static () => GameLobbyScene.ShowBgChangeWindow(true))) { Frames = Frames };
        this["LobbyBgSelectWindow-costumes"] = new(Account.AfterSomeWeeks, static () => Open(static () =>
        {
            // The same id goes to the account and to the focus field before the window opens. It
            // replaces the background of guardian 7 that LobbyStarter had set.
            UserData.MasterValue.LobbyBg = UI.G.LobbyBgId = Api.Id.AlbumGuardianBgResourceId((GuardianType)14, 2, true);
            GameLobbyScene.ShowBgChangeWindow(true);
        }))
        {
            Frames = Frames,
        };
        this["UnEquipWindow"] = new(
            Account.AfterSomeWeeks, static () => Open(static () => OpenBackground(5)),
            Foreground.Starting(Step.Step9_WaitSceneLoadComplete, 1))
        {
            Frames = 60,
        };
        this["UnEquipWindow-buy"] = new(
            Account.AfterSomeWeeks, static () => Open(static () => OpenBackground(9)),
            Foreground.Starting(Step.Step9_WaitSceneLoadComplete, 1))
        {
            Frames = 60,
        };
    }

    /// <summary>
    /// LobbyStarter marks the backgrounds of guardians 2, 5, 7 and 14 as owned. Guardian 5 is among
    /// them and guardian 9 is not, which is what separates "UnEquipWindow" from
    /// "UnEquipWindow-buy".
    /// </summary>
    static void OpenBackground(int guardian)
    {
        UI.G.SelectedLobbyBgId = Api.Id.AlbumGuardianBgResourceId((GuardianType)guardian, 0, true);
        Foreground.OpenNowOrLater(static () => Api.Popup.Open(E.WindowType.UnEquipWindow));
    }

    internal static GameLobbyScene Open(Action? then = null, int guardian = 7)
    {
        var lobby = new GameLobbyScene();
        lobby.Object.Add(new LobbyStarter(then, guardian));
        return lobby;
    }

    /// Repeats the steps of the game's start that lead to the lobby.
    sealed class LobbyStarter(Action? then, int guardian) : Behaviour
    {
        protected override void OnCreate()
        {
            UI.G.LobbyBgId = -1;
            UI.G.LobbyBannerSpriteIds = [GetBanner(41), GetBanner(42), .. C.Lobby.BannerSpriteId];
            // Guardian 0 means a newcomer: no background is marked as owned, and MainUnit and
            // LobbyBg keep the values of the account.
            if (guardian == 0) return;
            foreach (var owner in new[] { 2, 5, 7, 14 })
                Dq.Ask.CostumeState.SetHaveCostumeBg((GuardianType)owner, 0, UserData.CostumeStateValue, true);
            UserData.MasterValue.MainUnit = Api.Id.ToId(T.Unit.Type.가디언, guardian);
            UserData.MasterValue.LobbyBg = Api.Id.AlbumGuardianBgResourceId((GuardianType)guardian, 0, true);
        }

        static int GetBanner(int number) => Api.Id.ToId(T.SubId.GetSpriteAtExtend.UIPanelList__BannerGacha, number);

        protected override void OnFirstFrame() => Start(RunStartSteps());

        IEnumerator<Pause> RunStartSteps()
        {
            // The steps are set in ascending order with frames between them, so that the
            // behaviours can react to one step before the next is set.
            for (var step = Step.Step9_WaitSceneLoadComplete; step <= Step.Step11_CompleteAll; step++)
            {
                for (var i = 0; i < 3; i++) yield return Pause.Frame;
                Dq.Starter.SetStartStep(step, 1, null);
            }
            for (var i = 0; i < 6; i++) yield return Pause.Frame;
            Api.Events.AddEvent(E.ShowGameLobby.GetFromPool(true));
            then?.Invoke();
        }
    }
}
