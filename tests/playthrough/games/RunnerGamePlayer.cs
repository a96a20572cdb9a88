using ForemostUI;

namespace Playthrough;

/// Plays RunnerGameWindow: remembers the row of pictures, and presses them in order after they have disappeared.
sealed class RunnerGamePlayer(GameWindow window, double secondsPerTouch) : MiniGamePlayer(window)
{
    readonly Image[] _row = [.. window.Object.GetAll<Image>().Where(static image => image.Object.Name == "Sweet")];
    Picture?[] _seen = [];

    protected override void Touch()
    {
        NextTouch += secondsPerTouch;
        Image[] row = [.. _row.Where(static image => image.Active)];
        if (!Array.TrueForAll(row, static image => image.Enabled)) return;
        var open = row.Count(image => Array.Exists(BoardButtons, place => GetPicture(place) == image.Picture));
        if (open == row.Length) _seen = [.. row.Select(static image => image.Picture)];
        // In a long frame, the row may have appeared and disappeared without being seen.
        else if (open < _seen.Length && Array.Find(BoardButtons, place => GetPicture(place) == _seen[open]) is { } place) Tap(place);
    }
}
