/*
 * Registers gallery scenes for the raid windows, the reward rows and a running servant raid. Most
 * window scenes go through Add, whose callback Open starts a season, writes fixed amounts and
 * results into the global state, and only then opens the window. The servant raid takes another
 * path: it has no window to open, so a delayed action queues the event that accepts it. The reward
 * rows skip the season as well and set just the two values they are shown with.
 */
using ForemostUI;
using MainUI;
using T.Map;
using T.Map.Stage;
using T.Server;
using Window = E.WindowType;

namespace Gallery;

/// The windows of raids, the rows of their rewards, and the servant raid.
sealed class RaidScenes : SceneSet
{
    public RaidScenes()
    {
        this["ServantRaidPanel"] = new(
            Account.AfterSomeWeeks, MainScenes.Land, static () => new MainUIScene(new MenuWindow()),
            static () => new DelayedAction(BeginServantRaid))
        {
            Frames = 150,
        };
        Add("RaidWindow", RaidType.SeasonRaid, Window.RaidWindow);
        this["RaidWindow-first-day"] = new(Backdrop.Make, Account.FirstDay, Foreground.Playing(static () =>
        {
            // Calls BeginSeason directly instead of Open, so the currencies and raid results of
            // the first-day account are not overwritten with the sample amounts.
            BeginSeason(RaidType.SeasonRaid);
            Api.Popup.Open(Window.RaidWindow);
        }))
        {
            Frames = 110,
        };
        Add("RaidWindow-shop", RaidType.SeasonRaid, Window.RaidWindow, (330, 530));
        Add("RaidWindow-servants", RaidType.ServantRaid, Window.RaidWindow);
        Add("RaidWindow-servants-shop", RaidType.ServantRaid, Window.RaidWindow, (330, 530));
        Add("RaidResultWindow", RaidType.SeasonRaid, Window.RaidResultWindow);
        Add("RaidResultWindow-beaten", RaidType.ServantRaid, Window.RaidResultWindow);
        this["RaidRewardItem"] = new(Account.AfterSomeWeeks, MainScenes.Land, static () => new RewardRows()) { Frames = 20 };
    }

    static void BeginServantRaid() =>
        Api.Events.AddEvent(E.UpdateAreaStatus.GetFromPool(1, 1, "", false, MoveAreaKind.AcceptServantRaid));

    /// Starts the newest season.
    static void BeginSeason(RaidType raid)
    {
        // The map joins the active scene before S.Map.Instance is used below. Callers must
        // therefore run this while their scene is active, and before they open a window.
        Scenes.Active.Add(new("map", new S.Map()));
        // The season type is counted up from Min_Free, so it follows C.Raid.Season. The limit is
        // relative to the current time: 9.3 days, or 9 days and 7.2 hours, remain whenever the
        // scene starts.
        S.Map.Instance.GetSeaonInfo = new()
        {
            RaidSeasonType = T.Ranking.RaidSeasonType.Min_Free + C.Raid.Season,
            LimitTime = Dq.UtcClock.Now.AddDays(9.3),
        };
        UI.G.FocusRaidType = raid;
        UI.G.PakageType = RegularType.Free;
    }

    /// <summary>
    /// Without taps the scene simply runs for 110 frames. With one, such as (330, 530) for the
    /// shop, tapping begins at frame 40, which leaves 70 frames for the result to appear.
    /// </summary>
    void Add(string name, RaidType raid, Window window, params (float, float)[] taps) =>
        this[name] = new(Backdrop.Make, Account.AfterSomeWeeks, Foreground.Playing(() => Open(raid, window)))
        {
            Frames = 110, Taps = taps, TapsFrom = 40,
        };

    /// <summary>
    /// Writes all state before the last line opens the window, so a value needed by a new window
    /// belongs above that call. Each scene gets the same amounts; the raid and the window are what
    /// differ.
    /// </summary>
    static void Open(RaidType raid, Window window)
    {
        BeginSeason(raid);
        UserData.ServerValue.RaidAccept = 1;
        UserData.ServerValue.MemoryPiece = 2_450;
        UserData.ServerValue.Sapphire = 1_120;
        G.ServantRaid.NormalCount = 212;
        G.ServantRaid.CriticalCount = 61;
        G.ServantRaid.MaxCombo = 48;
        UserData.MasterValue.RaidDamage = 2_345_678;
        UserData.MasterValue.RaidClearTime = 21.37f;
        S.Master.LastRaidReward = 170;
        Api.Popup.Open(window);
    }

    sealed class DelayedAction(Action action) : Behaviour
    {
        protected override Element Layout() => Layers([]);

        protected override void OnFirstFrame() => Start(RunAction());

        IEnumerator<Pause> RunAction()
        {
            for (var i = 0; i < 5; i++) yield return Pause.Frame;
            action();
        }
    }

    /// The rows, arranged as in the raid window.
    sealed class RewardRows : Behaviour
    {
        /// <summary>
        /// Filled as a side effect of Layout, so OnFirstFrame depends on the layout having been
        /// built.
        /// </summary>
        RaidRewardItem[] _rows;

        protected override Element Layout() => Window(Text.Verbatim("Raid"), () => { }, [
            .. _rows = [new RaidInfoItem(), new(RaidRewardType.Daily), new(RaidRewardType.Season)],
        ]);

        protected override void OnFirstFrame()
        {
            UI.G.FocusRaidType = T.Server.RaidType.SeasonRaid;
            UserData.ServerValue.RaidAccept = 1;
            foreach (var row in _rows) row.EndSetting();
        }
    }
}
