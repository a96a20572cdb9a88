using System.Numerics;

namespace Gallery;

/// A scene of the gallery: one or more trees, the last one on top. Trees without a canvas get one.
public sealed class TestScene(params Func<Behaviour>[] trees)
{
    public int Frames { get; init; } = 3;

    /// The address of the game's store. Some buttons are only shown if there is one.
    public string Store { get; init; } = "";

    /// Points that are tapped before the picture is saved, measured from its upper left corner.
    public (float Right, float Down)[] Taps { get; init; } = [];

    /// The frame in which the taps begin.
    public int TapsFrom { get; init; }

    /// If not null, the taps wait until this window is shown.
    public E.WindowType? TapsOn { get; init; }

    public void Load(KZ.App.K.Publisher edition = KZ.App.K.Publisher.QuorvulGames)
    {
        KZ.App.Act.Publisher = edition;
        Links.Store = Store;
        // Undo what earlier scenes have set. While the lobby is open, characters on the battle field do not speak.
        G.IsLobbyOpen = G.CanRewardMonthlyRuby = G.EventButtonView = false;
        foreach (var key in C.Ui.NewIconDiskKey) Api.Disk.SetBool(key, false);
        Scenes.Define("Gallery", () => [
            EventBus.Make(),
            LoadedAssets.Make(),
            .. trees.Select(build => OnCanvas(build()).Object),
            new SceneObject("tapper", new Tapper(Taps, TapsFrom, TapsOn)),
        ]);
        Scenes.Load("Gallery");
    }

    /// Adds a tree on top of the running scene.
    public static void Open(Behaviour tree) => Scenes.Active.Add(OnCanvas(tree).Object);

    static Behaviour OnCanvas(Behaviour tree)
    {
        if (tree.Object is null) _ = new SceneObject(tree.GetType().Name, tree);
        if (tree.Object!.Element is { } element && tree.Get<Canvas>() is null) element.OnCanvas();
        return tree;
    }

    sealed class Tapper((float Right, float Down)[] taps, int from, E.WindowType? window) : Behaviour
    {
        const int WindowOpeningFrames = 12, FramesAfterTap = 6;

        protected override void OnFirstFrame() => Start(Tap());

        IEnumerator<Pause> Tap()
        {
            for (var i = 0; i < from; i++) yield return Pause.Frame;
            if (window is { } awaited && TestScenes.FindMissingWindow($"{awaited}") is not null)
            {
                while (TestScenes.FindMissingWindow($"{awaited}") is not null) yield return Pause.Frame;
                for (var i = 0; i < WindowOpeningFrames; i++) yield return Pause.Frame;
            }
            foreach (var (right, down) in taps)
            {
                yield return Pause.Frame;
                var point = new Vector2(right, Screen.Height - down);
                Input.Press(point);
                Input.Release(point);
                // Waits for the effect of the tap.
                for (var i = 0; i < FramesAfterTap; i++) yield return Pause.Frame;
            }
        }
    }
}
