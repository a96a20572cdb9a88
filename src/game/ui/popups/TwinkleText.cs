namespace ForemostUI;

/// A word that goes on and off.
public sealed class TwinkleText(Text text, float _twinkleTime = .5f) : Behaviour
{
    Label _t;
    float _time;

    protected override Element Layout() => _t = Label(text).As(Styles.OnArt);

    protected override void OnFrame()
    {
        _time += Dq.Timer.DeltaTime(T.Timer.Type.Default);
        if (_time <= _twinkleTime) return;
        _time -= _twinkleTime;
        _t.Enabled = !_t.Enabled;
    }

    public void TextView(bool visible)
    {
        _t.Enabled = visible;
        if (!visible) _time = 0;
    }
}
