using ForemostUI;
using State = DropObject.DropObjectState;

namespace Playthrough;

/// Plays AvoidGameWindow: walks below the next star, and ignores the alarm clocks.
sealed class AvoidGamePlayer(GameWindow window) : MiniGamePlayer(window)
{
    const double Glance = .1;
    const float Passed = -190, Near = 14;

    readonly DropObject[] _falling = [.. window.Object.GetAll<DropObject>()];
    readonly Button[] _ways = [.. window.Object.GetAll<Button>().TakeLast(2)];
    readonly SceneObject _pirel = Find(window, "Pirel");

    protected override void Touch()
    {
        Next += Glance;
        var stars = _falling.Where(static thing =>
            thing.State == State.Drop && thing.Object.Tag != "BadObject" && thing.AnchoredPosition.Y > Passed);
        var star = stars.MinBy(static thing => (thing.AnchoredPosition.Y - Passed) / thing.Speed);
        var way = star is null ? 0 : star.AnchoredPosition.X - _pirel.Position.X;
        if (Math.Abs(way) < Near) Hold(null);
        else Hold(way < 0 ? _ways[0] : _ways[1]);
    }
}
