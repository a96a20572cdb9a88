/*
 * Plays a memory game by noting each open picture under its place, and choosing the next place
 * from these notes.
 */
using ForemostUI;

namespace Playthrough;

/// Plays MineGameWindow: remembers every stone that was shown.
sealed class MineGamePlayer(GameWindow window, double secondsPerTouch) : MiniGamePlayer(window)
{
    readonly Dictionary<int, Picture> _seen = [];
    Picture? _back;
    int _last = -1;

    protected override void Touch()
    {
        NextTouch += secondsPerTouch;
        // The first picture at the first touch is taken as the back of all stones, so that place
        // must still be covered then.
        _back ??= GetPicture(BoardButtons[0]);
        for (var i = 0; i < BoardButtons.Length; i++)
            if (GetPicture(BoardButtons[i]) is { } stone && stone != _back) _seen[i] = stone;
        // Pairs that were found stay open.
        int[] covered = [.. Enumerable.Range(0, BoardButtons.Length).Where(i => GetPicture(BoardButtons[i]) == _back)];
        // Returns an index into covered, not a place on the board, or -1.
        int FindPartner(int place) =>
            _seen.TryGetValue(place, out var stone) ? Array.FindIndex(covered, i => i != place && _seen.GetValueOrDefault(i) == stone) : -1;
        // The choice goes from best to worst: the partner of the last stone, a stone of a known
        // pair, an unseen stone, any covered one. If none is covered, it stays -1 and nothing is
        // tapped.
        var choice = _last >= 0 && FindPartner(_last) is >= 0 and var match ? covered[match] : -1;
        if (choice < 0) choice = covered.Where(i => FindPartner(i) >= 0).DefaultIfEmpty(-1).First();
        if (choice < 0) choice = covered.Where(i => !_seen.ContainsKey(i)).DefaultIfEmpty(covered.FirstOrDefault(-1)).First();
        if (choice >= 0) Tap(BoardButtons[_last = choice]);
    }
}
