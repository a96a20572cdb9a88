using System.Numerics;
using ForemostUI;

namespace Playthrough;

/// Plays a mini-game by touches. Uses only what a player can see.
public abstract class MiniGamePlayer(GameWindow window)
{
    const int Finger = 3;

    readonly double _begin = Clock.Now;
    Vector2? _held;

    protected double NextTouch { get; set; } = .5;

    public static MiniGamePlayer Of(GameWindow window, double secondsPerTouch = .6) => window switch
    {
        MineGameWindow => new MineGamePlayer(window, secondsPerTouch),
        CatchGameWindow => new CatchGamePlayer(window, secondsPerTouch),
        RunnerGameWindow => new RunnerGamePlayer(window, secondsPerTouch),
        _ => new AvoidGamePlayer(window),
    };

    /// Called once a frame.
    public void Act()
    {
        if (Clock.Now - _begin >= NextTouch) Touch();
    }

    /// Makes the next move, and sets NextTouch to the time of the following one.
    protected abstract void Touch();

    /// The buttons of the board, in their order.
    protected Button[] BoardButtons =>
        field ??= [.. window.Object.GetAll<Button>().Where(static button => button.Object.Name.StartsWith("Place"))];

    protected static SceneObject Find(GameWindow window, string name) => window.Object.Tree().First(part => part.Name == name);

    protected static Picture? GetPicture(Button place) => place.Object.GetAll<Image>()[0].Picture;

    protected static void Tap(Element at)
    {
        Input.Press(at.Middle, Finger);
        Input.Release(at.Middle, Finger);
    }

    /// Keeps the element pressed until another one, or null, is given.
    protected void Hold(Element? at)
    {
        if (at?.Middle == _held) return;
        if (_held is { } before) Input.Release(before, Finger);
        if ((_held = at?.Middle) is { } now) Input.Press(now, Finger);
    }
}
