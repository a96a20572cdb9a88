namespace MainUI;

/// Shows a second button after three quick presses of a button, or a long one, and hides it shortly after the last press.
public sealed class ButtonPress(Button button, Func<bool> mayShow, Action<bool> show) : Behaviour
{
    const int MinPresses = 3;
    const float LongPressSeconds = 1.5f, MaxPause = 1, ShownSeconds = 1.5f;

    int _count;
    float _time, _held;
    bool _wasLong, _isShown;

    /// Counts a press. Returns false if it was the end of a long press, which must have no other effect.
    public bool CountPress()
    {
        if (_wasLong) return _wasLong = false;
        _time = 0;
        _count++;
        return true;
    }

    public void Hide()
    {
        if (_isShown) show(_isShown = false);
        _count = 0;
    }

    protected override void OnFrame()
    {
        CheckLongPress();
        if (_count == 0) return;
        _time += Clock.Delta;
        if (_time > (_isShown ? ShownSeconds : MaxPause)) Hide();
        else if (!_isShown && _count >= MinPresses && mayShow()) show(_isShown = true);
    }

    void CheckLongPress()
    {
        if (!button.Touch.Pressed) _held = 0;
        else if (_held == 0)
        {
            _held = Clock.Delta;
            _wasLong = false;
        }
        else if ((_held += Clock.Delta) >= LongPressSeconds && mayShow())
        {
            _time = 0;
            _count = MinPresses;
            _wasLong = true;
        }
    }
}
