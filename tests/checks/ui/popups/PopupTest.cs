/*
 * Gives the popup tests a fresh scene with a dialog handler, a fake server and helpers that act as
 * the player. The constructor resets the static state that decides which windows open and then
 * runs four frames; Dispose resets the clock and login type, which tests change. Events and taps
 * take effect only as frames run, so tests wrap them in Do.
 */
using ForemostUI;
using Confirm = E.ConfirmPopupType;

namespace Checks.Popups;

/// Runs the real foreground scene, controlled by events, with a server whose responses the test sets.
public abstract class PopupTest : SaveTest
{
    private protected readonly FakeServer Fake = new();
    protected readonly List<(E.PopupConfirmState, Confirm)> _answers = [];

    protected PopupTest()
    {
        TestTables.Install();
        R.Lang.Reset(T.Option.SupportLanguge.US, false);
        G.LogoToForemostUISceneChangeTime = DateTime.MinValue;
        G.IsLobbyOpen = false;
        UI.G.DoingOtherContents = false;
        UI.G.StartPopupType = T.Dq.StartPopup.None;
        UI.G.LoginType = Api.Game.LogInType.Guest;
        Headless.Make(new KZ.AssetBundleR());
        Headless.Make(new UserData());
        Server.RemoveAllPacket();
        var scene = new ForemostUIScene();
        scene.Object.Add(new PopupUIConfirmCancel());
        Scenes.Active.Add(scene.Object);
        Listen((E.PopupConfirm e) => _answers.Add((e.State, e.ConfirmPopupType)));
        Headless.Run(4);
    }

    public override void Dispose()
    {
        // A test can end with a pausing window open, and the static clock would then stay stopped
        // for the next one.
        Clock.Scale = 1;
        UI.G.LoginType = Api.Game.LogInType.None;
        Fake.Dispose();
        base.Dispose();
    }

    protected static void Listen<TEvent>(Action<TEvent> listen) where TEvent : E.Event =>
        TestEvents.Listen(listen);

    /// The names of the visible windows, the topmost last.
    protected static string VisibleWindows => string.Join(" ", Scenes.GetAll<PopupWindow>()
        .Where(static w => w.Active && w.Object.Position == default)
        .OrderBy(static w => w.Object.Order)
        .Select(static w => w.Object.Name));

    /// <summary>
    /// Runs ten frames after the action, so that its events are delivered and windows can open or
    /// close before the next check.
    /// </summary>
    protected static void Do(Action act)
    {
        act();
        Headless.Run(10);
    }

    protected static void Back() => Api.Events.AddEvent(E.PopupUIRequest.GetFromPool(E.PopupUIRequest.CloseType.BackButton));
    protected static void Press(Text words) => Headless.Tap(Scenes.GetAll<Button>().Single(b => b.Active && b.Text.Equals(words)).Middle);

    /// True if the text is visible.
    protected static bool IsVisible(Text words) => Scenes.GetAll<Label>().Any(label => label.Active && label.Text.Equals(words));
}
