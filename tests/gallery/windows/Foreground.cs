using ForemostUI;
using Step = Dq.StartStep;

namespace Gallery;

/// The real foreground at a moment of the game, with a window that somebody asks for.
public sealed class Foreground(Step step, float percent, Action? open, params (float Right, float Down)[] taps) : Behaviour
{
    /// Windows come only when somebody calls Open, as often as he likes.
    public static bool Waits { get; set; }
    public static Action Open { get; private set; } = static () => { };

    /// This opens the window of the scene.
    internal static void Ask(Action open)
    {
        Open = open;
        if (!Waits) open();
    }

    internal static Func<Behaviour> Playing(Action open, params (float Right, float Down)[] taps) =>
        () => Make(new(Step.Step11_CompleteAll, 1, open, taps));
    internal static Func<Behaviour> Playing(E.ConfirmPopupType what) => Playing(() => Api.Popup.Tell(what));

    /// Once the window stands, it is pressed at these places, one after the other.
    internal static Func<Behaviour> Playing(E.WindowType window, params (float Right, float Down)[] taps) =>
        Playing(() => Api.Popup.Open(window), taps);

    internal static Func<Behaviour> Starting(Step step, float percent, Action? open = null) => () => Make(new(step, percent, open));

    /// A window of somebody who has played for weeks. What it is about is said right before it opens; taps come once it stands there.
    internal static TestScene OfPlayer(E.WindowType window, Action prepare, int frames = 40, params (float, float)[] taps) =>
        new(Backdrop.Make, Account.Weeks, Playing(() =>
        {
            prepare();
            Api.Popup.Open(window);
        })) { Frames = frames, Taps = taps, TapsFrom = 30, TapsOn = window };

    /// The same on somebody's first day.
    internal static TestScene OfNewcomer(E.WindowType window, Action prepare) =>
        new(Backdrop.Make, Account.FirstDay, Playing(() => { prepare(); Api.Popup.Open(window); })) { Frames = 60 };

    static ForemostUIScene Make(Foreground moment)
    {
        var scene = new ForemostUIScene();
        scene.Object.Add(new PopupUIConfirmCancel());
        scene.Object.Add(moment);
        return scene;
    }

    protected override void OnCreate()
    {
        G.LogoToForemostUISceneChangeTime = DateTime.MinValue;
        Api.Unit.StaticInit();
        Clock.Scale = 1;
        UI.G.StartPopupType = T.Dq.StartPopup.GameStart;
        Dq.Starter.SetStartStep(Step.Step3_LoadScene, percent, null);
    }

    protected override void OnFirstFrame() => Start(Lead());

    IEnumerator<Pause> Lead()
    {
        yield return Pause.Frame;
        yield return Pause.Frame;
        Dq.Starter.SetStartStep(step, percent, null);
        for (var i = 0; i < 5; i++) yield return Pause.Frame;
        if (open is not null) Ask(open);
        foreach (var (right, down) in taps)
        {
            for (var i = 0; i < 20; i++) yield return Pause.Frame;
            var place = new System.Numerics.Vector2(right, Screen.Height - down);
            Input.Press(place);
            Input.Release(place);
        }
    }
}
