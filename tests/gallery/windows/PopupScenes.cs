/*
 * Registers scenes of popups, loading panels, toasts and the option window. Start-up screens come
 * from Foreground.Starting with a start step and a number; most others come from
 * Foreground.Playing, which is given a window, a confirm type or an action. Where a popup needs a
 * subject or settings, the action writes the focus fields or sends events first and opens the
 * window last. The stage door has no window type, so ClosingDoor builds it and attaches a
 * behaviour that shuts it.
 */
using ForemostUI;
using Confirm = E.ConfirmPopupType;
using Step = Dq.StartStep;

namespace Gallery;

sealed class PopupScenes : SceneSet
{
    public PopupScenes()
    {
        this["LoadingPanel"] = new(Foreground.Starting(Step.Step5_DBLoading, .62f)) { Frames = 60 };
        this["LoadingPanel-touch"] = new(Foreground.Starting(Step.Step10_WaitLoadingPanelToInGame, 1)) { Frames = 90 };
        // The main screen is created before the door, so there is something for the door to close
        // over.
        this["StageDoor"] = new(
            Account.AfterSomeWeeks, MainScenes.Land, static () => new MainUI.MainUIScene(new MainUI.MenuWindow()),
            ClosingDoor)
        {
            Frames = 15,
        };
        this["YesNoWindow"] = new(Backdrop.Make, Foreground.Playing(Confirm.ExitGame)) { Frames = 40 };
        this["YesNoWindow-long"] = new(Backdrop.Make, Foreground.Playing(Confirm.RandomAwakenServant)) { Frames = 40 };
        this["YesNoWindow-relic"] = new(Backdrop.Make, Account.AfterSomeWeeks, Foreground.Playing(Confirm.RetireRelic)) { Frames = 40 };
        this["ConfirmWindow"] = new(Backdrop.Make, Foreground.Playing(Confirm.NotEnoughGoldStorage)) { Frames = 40 };
        this["SelectLoginWindow"] = new(Foreground.Starting(Step.Step6_LoginGoogle, .91f, static () =>
            Api.Popup.Open(E.WindowType.SelectLoginWindow)))
        {
            Frames = 40,
        };
        // Brings its own UserData and LogInManager instead of one of the sample accounts, and
        // opens the window over the backdrop and not over the loading panel.
        this["SelectLoginWindow-link"] = new(
            Backdrop.Make, static () => new UserData(), static () => new Api.LogInManager(),
            Foreground.Playing(E.WindowType.SelectLoginWindow))
        {
            Frames = 40,
        };
        this["NickNameWindow"] = new(Foreground.Starting(Step.Step8_LoginDqServer, .94f, static () =>
            Api.Popup.Open(E.WindowType.NickNameWindow)))
        {
            Frames = 40,
        };
        this["SelectCountryWindow"] = new(Backdrop.Make, Foreground.Playing(E.WindowType.SelectCountryWindow)) { Frames = 40 };
        this["EvaluationWindow"] = new(Backdrop.Make, Foreground.Playing(E.WindowType.EvaluationWindow)) { Frames = 40 };
        // The tap brings up the thanks, and the scene gets 60 frames instead of 40 to leave time
        // for it.
        this["EvaluationWindow-thanks"] = new(Backdrop.Make, Foreground.Playing(E.WindowType.EvaluationWindow, (410, 660))) { Frames = 60 };
        this["FacebookWindow"] = new(Backdrop.Make, Foreground.Playing(static () =>
        {
            // The picture has to be in the focus field before the window is opened, since Open is
            // given only the window type.
            UI.G.FocusScreenshot = Pictures.Screenshot;
            Api.Popup.Open(E.WindowType.FacebookWindow);
        }))
        {
            Frames = 40,
        };
        this["LoadingIcon"] =
            new(Backdrop.Make, Foreground.Playing(static () => Api.Events.AddEvent(E.DisplayLoading.GetFromPool(true)))) { Frames = 90 };
        this["PauseWindow"] = new(Backdrop.Make, Foreground.Playing(E.WindowType.PauseWindow)) { Frames = 40 };
        // Sends four events of three kinds in one step, so the panel has to cope with several
        // messages at once.
        this["ToastPanel"] = new(Backdrop.Make, Foreground.Playing(static () =>
        {
            Api.Events.AddEvent(E.UsedMsg.GetFromPool(T.Server.Msg.마력_결정, 1200));
            Api.Events.AddEvent(E.UpdateInventory.GetFromPool(
                T.Storage.ChangeInventoryKind.AddItem, Api.Id.ToId(T.Storage.Equip.전설마석, 320, false, 0),
                T.Storage.AddInventoryItemKind.GetMagicStoneByBoss));
            Api.Events.AddEvent(E.UsedMsg.GetFromPool(T.Server.Msg.가디언_등급, 302));
            Api.Events.AddEvent(E.UpdateStorageStatus.GetFromPool(
                T.Storage.UpdateStorageKind.ChangeGold, (int)T.Storage.ChangeGoldKind.TimeReward, 1_250_000, T.Storage.StoreItemType.None));
        }))
        {
            Frames = 40,
        };
        // None is left out because there is nothing to explain for it. Each other value gives its
        // name to a scene, so a new enum member adds one by itself.
        foreach (var info in Enum.GetValues<UI.InformationType>().Where(static info => info != UI.InformationType.None))
            this[$"InfomationWindow-{info}"] = new(Backdrop.Make, Foreground.Playing(() => Explain(info))) { Frames = 40 };
        this["OptionWindow"] = new(Backdrop.Make, Account.AfterSomeWeeks, Foreground.Playing(E.WindowType.OptionWindow)) { Frames = 40 };
        // Unlike "OptionWindow", this scene has a SoundManager, and SetVolumes opens the window
        // after changing two options. The tap then selects the sound panel.
        this["OptionWindow-sound"] = new(
            Backdrop.Make, Account.AfterSomeWeeks, static () => new S.SoundManager(),
            Foreground.Playing(SetVolumes, (165, 282)))
        {
            Frames = 60,
        };
        // Each entry holds the end of the scene's name and the position to tap. Only the rating
        // scene is given a store address.
        foreach (var (panel, right, down) in new[] { ("language", 454, 282), ("coupon", 165, 430), ("rating", 454, 394) })
            this[$"OptionWindow-{panel}"] = new(
                Backdrop.Make, Account.AfterSomeWeeks, Foreground.Playing(E.WindowType.OptionWindow, (right, down)))
            {
                Frames = 60, Store = panel == "rating" ? "https://example.com/" : "",
            };
    }

    static void SetVolumes()
    {
        // Both options are sent before the window opens, so that it can start from the new values.
        Api.Events.AddEvent(E.SetOption.GetFromPool(T.Option.OptionType.BGM, .45f));
        Api.Events.AddEvent(E.SetOption.GetFromPool(T.Option.OptionType.ShootingStar, .8f));
        Api.Popup.Open(E.WindowType.OptionWindow);
    }

    static void Explain(UI.InformationType info)
    {
        // All focus fields are set whichever type is shown, so one helper serves every information
        // scene and none depends on values left by another.
        UI.G.FocusInfoType = info;
        UI.G.FocusBienesType = T.Storage.BienesType.SourceOfLife;
        UI.G.FocusAdventureKind = T.Server.AdventureKind.Level5;
        // Only Transcendence gets an id built from the guardian type and 7; the other types get
        // the plain number 3.
        UI.G.FocusUnitId = info == UI.InformationType.Transcendence ? Api.Id.ToId(T.Unit.Type.가디언, 7) : 3;
        Api.Popup.Open(E.WindowType.InfomationWindow);
    }

    /// <summary>
    /// The closer is added to the door's own object, because it looks up the StageDoor there.
    /// </summary>
    static StageDoor ClosingDoor()
    {
        var door = new StageDoor();
        door.Object.Add(new DoorCloser());
        return door;
    }

    sealed class DoorCloser : Behaviour
    {
        /// <summary>
        /// The door is told to close in the first frame and not while it is being built, so the
        /// scene shows the movement from its start.
        /// </summary>
        protected override void OnFirstFrame() => Get<StageDoor>()!.SetIsOpenDoor(false);
    }
}
