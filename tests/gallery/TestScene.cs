using System.Numerics;

namespace Gallery;

/// Something to look at: trees, the last one on top; windows get a canvas, as they have one in the game.
/// Its picture is taken after so many frames.
public sealed class TestScene(params Func<Behaviour>[] trees)
{
    public int Frames { get; init; } = 3;

    /// The page of the game's store, for buttons that are only there with it.
    public string Store { get; init; } = "";

    /// Points to tap before the picture, one after the other, measured from its upper left corner.
    public (float Right, float Down)[] Taps { get; init; } = [];

    /// For scenes that take some frames until there is something to tap.
    public int TapsFrom { get; init; }

    /// For a window that waits for its pictures: taps come once it stands there.
    public E.WindowType? TapsOn { get; init; }

    public void Load(KZ.App.K.Publisher edition = KZ.App.K.Publisher.QuorvulGames)
    {
        KZ.App.Act.Publisher = edition;
        Links.Store = Store;
        // Another scene may have left it open, and there nobody says anything in the field.
        G.IsLobbyOpen = false;
        Scenes.Define("Gallery", () => [
            Bus.Make(),
            Stock.Make(),
            .. trees.Select(build => OnCanvas(build()).Object),
            new SceneObject("finger", new Finger(Taps, TapsFrom, TapsOn)),
        ]);
        Scenes.Load("Gallery");
    }

    /// One more on top, while the scene runs.
    public static void Open(Behaviour tree) => Scenes.Active.Add(OnCanvas(tree).Object);

    static Behaviour OnCanvas(Behaviour tree)
    {
        if (tree.Object is null) _ = new SceneObject(tree.GetType().Name, tree);
        if (tree.Object!.Element is { } look && tree.Get<Canvas>() is null) look.OnCanvas();
        return tree;
    }

    sealed class Finger((float Right, float Down)[] taps, int from, E.WindowType? window) : Behaviour
    {
        const int Opening = 12, Changing = 6;

        protected override void OnFirstFrame() => Start(Tap());

        IEnumerator<Pause> Tap()
        {
            for (var i = 0; i < from; i++) yield return Pause.Frame;
            if (window is { } awaited && TestScenes.Missing($"{awaited}") is not null)
            {
                while (TestScenes.Missing($"{awaited}") is not null) yield return Pause.Frame;
                for (var i = 0; i < Opening; i++) yield return Pause.Frame;
            }
            foreach (var (right, down) in taps)
            {
                yield return Pause.Frame;
                var point = new Vector2(right, Screen.Height - down);
                Input.Press(point);
                Input.Release(point);
                // What it brings needs a moment.
                for (var i = 0; i < Changing; i++) yield return Pause.Frame;
            }
        }
    }
}
