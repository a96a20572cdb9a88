/*
 * Steers the hero by holding one of two arrow buttons until he stands below the star that lands
 * first, and decides anew every tenth of a second.
 */
using ForemostUI;
using State = DropObject.DropObjectState;

namespace Playthrough;

/// Plays AvoidGameWindow: walks below the next star, and ignores the alarm clocks.
sealed class AvoidGamePlayer(GameWindow window) : MiniGamePlayer(window)
{
    const double LookSeconds = .1;
    const float GroundY = -190, Tolerance = 14;

    readonly DropObject[] _falling = [.. window.Object.GetAll<DropObject>()];
    /// <summary>
    /// The last two buttons of the window: the first moves left, the second right.
    /// </summary>
    readonly Button[] _arrowButtons = [.. window.Object.GetAll<Button>().TakeLast(2)];
    readonly SceneObject _hero = Find(window, "Pirel");

    protected override void Touch()
    {
        NextTouch += LookSeconds;
        var stars = _falling.Where(static item =>
            item.State == State.Drop && item.Object.Tag != "BadObject" && item.AnchoredPosition.Y > GroundY);
        // Compares the time until landing, not the height: 300 above the ground at speed 100 takes
        // 3 seconds and comes before 100 at speed 20, which takes 5. The result is null if no star
        // is falling.
        var star = stars.MinBy(static item => (item.AnchoredPosition.Y - GroundY) / item.Speed);
        var distance = star is null ? 0 : star.AnchoredPosition.X - _hero.Position.X;
        if (Math.Abs(distance) < Tolerance) Hold(null);
        else Hold(distance < 0 ? _arrowButtons[0] : _arrowButtons[1]);
    }
}
