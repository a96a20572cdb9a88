/*
 * Compares the pictures on the board with the requested one, and taps the first match.
 */
using ForemostUI;

namespace Playthrough;

/// Plays CatchGameWindow: presses the requested item, unless a visitor is there.
sealed class CatchGamePlayer(GameWindow window, double secondsPerTouch) : MiniGamePlayer(window)
{
    readonly Image _requested = Find(window, "Asked").Get<Image>()!, _visitor = Find(window, "Visitor").Get<Image>()!;

    protected override void Touch()
    {
        NextTouch += secondsPerTouch;
        // Waits while the visitor is higher than 97 % of its own height below zero: at a height of
        // 100, while Y is above -97.
        if (_visitor.Object.Position.Y > -_visitor.Size.Y * .97f) return;
        if (Array.Find(BoardButtons, place => GetPicture(place) == _requested.Picture) is { } place) Tap(place);
    }
}
