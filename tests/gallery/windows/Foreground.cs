using ForemostUI;
using Step = Dq.StartStep;

namespace Gallery;

/// The game's foreground at a step of its start, with a window that `open` opens.
public sealed class Foreground(Step step, float percent, Action? open, params (float Right, float Down)[] taps) : Behaviour
{
    /// If true, the window only opens when Open is called. It can be called repeatedly.
    public static bool OpensLater { get; set; }
    public static Action Open { get; private set; } = static () => { };

    /// Sets the function that opens the window, and calls it unless OpensLater is true.
    internal static void OpenNowOrLater(Action open)
    {
        Open = open;
        if (!OpensLater) open();
    }

    internal static Func<Behaviour> Playing(Action open, params (float Right, float Down)[] taps) =>
        () => Make(new(Step.Step11_CompleteAll, 1, open, taps));
    internal static Func<Behaviour> Playing(E.ConfirmPopupType message) => Playing(() => Api.Popup.ShowDialog(message));

    /// Opens a window, and then taps these points.
    internal static Func<Behaviour> Playing(E.WindowType window, params (float Right, float Down)[] taps) =>
        Playing(() => Api.Popup.Open(window), taps);

    internal static Func<Behaviour> Starting(Step step, float percent, Action? open = null) => () => Make(new(step, percent, open));

    /// A scene with a window after some weeks of play. `prepare` is called right before it opens, and the taps begin when it is shown.
    internal static TestScene OfPlayer(E.WindowType window, Action prepare, int frames = 40, params (float, float)[] taps) =>
        new(Backdrop.Make, Account.AfterSomeWeeks, Playing(() =>
        {
            prepare();
            Api.Popup.Open(window);
        }))
        {
            Frames = frames, Taps = taps, TapsFrom = 30, TapsOn = window,
        };

    /// A scene with a window on the player's first day. `prepare` is called right before it opens.
    internal static TestScene OfNewcomer(E.WindowType window, Action prepare) =>
        new(Backdrop.Make, Account.FirstDay, Playing(() => { prepare(); Api.Popup.Open(window); })) { Frames = 60 };

    static ForemostUIScene Make(Foreground foreground)
    {
        var scene = new ForemostUIScene();
        scene.Object.Add(new PopupUIConfirmCancel());
        scene.Object.Add(foreground);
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

    protected override void OnFirstFrame() => Start(RunStartStep());

    IEnumerator<Pause> RunStartStep()
    {
        yield return Pause.Frame;
        yield return Pause.Frame;
        Dq.Starter.SetStartStep(step, percent, null);
        for (var i = 0; i < 5; i++) yield return Pause.Frame;
        if (open is not null) OpenNowOrLater(open);
        foreach (var (right, down) in taps)
        {
            for (var i = 0; i < 20; i++) yield return Pause.Frame;
            var place = new System.Numerics.Vector2(right, Screen.Height - down);
            Input.Press(place);
            Input.Release(place);
        }
    }
}
