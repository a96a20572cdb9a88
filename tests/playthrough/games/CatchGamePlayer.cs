using ForemostUI;

namespace Playthrough;

/// Plays CatchGameWindow: presses the requested item, unless a visitor is there.
sealed class CatchGamePlayer(GameWindow window, double pace) : MiniGamePlayer(window)
{
    readonly Image _asked = Find(window, "Asked").Get<Image>()!, _visitor = Find(window, "Visitor").Get<Image>()!;

    protected override void Touch()
    {
        Next += pace;
        if (_visitor.Object.Position.Y > -_visitor.Size.Y * .97f) return;
        if (Array.Find(Places, place => On(place) == _asked.Picture) is { } place) Tap(place);
    }
}
