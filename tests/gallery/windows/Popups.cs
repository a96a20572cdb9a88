/*
 * Registers scenes of the loading panel, the stage door, the confirm popups and the login and
 * nickname windows. Start-up screens come from Foreground.Starting, and the rest are shown over
 * Samples.Battle.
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
        this["StageDoor"] = new(Samples.Battle, static () => Closing()) { Frames = 15 };
        this["YesNoWindow"] = new(Samples.Battle, Foreground.Playing(Confirm.ExitGame)) { Frames = 40 };
        this["YesNoWindow-long"] = new(Samples.Battle, Foreground.Playing(Confirm.RandomAwakenServant)) { Frames = 40 };
        this["ConfirmWindow"] = new(Samples.Battle, Foreground.Playing(Confirm.NotEnoughGoldStorage)) { Frames = 40 };
        // Starting is given the step and a number, and the action then opens the window on top of
        // that screen.
        this["SelectLoginWindow"] = new(Foreground.Starting(Step.Step6_LoginGoogle, .91f, static () => Api.Popup.Open(E.WindowType.SelectLoginWindow))) { Frames = 40 };
        this["SelectLoginWindow-link"] = new(Samples.Battle, Foreground.Playing(E.WindowType.SelectLoginWindow)) { Frames = 40 };
        this["NickNameWindow"] = new(Foreground.Starting(Step.Step8_LoginDqServer, .94f, static () => Api.Popup.Open(E.WindowType.NickNameWindow))) { Frames = 40 };
    }

    static StageDoor Closing()
    {
        var door = new StageDoor();
        door.Object.Add(new Mover());
        return door;
    }

    sealed class Mover : Behaviour
    {
        /// <summary>
        /// Works only on the object of a StageDoor, where Closing adds it. Elsewhere Get would find
        /// no door and the call would throw.
        /// </summary>
        protected override void OnFirstFrame() => Get<StageDoor>()!.SetIsOpenDoor(false);
    }
}
