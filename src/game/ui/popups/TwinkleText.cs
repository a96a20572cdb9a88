namespace ForemostUI;

/// Makes an element blink. The element keeps its place in the layout while it is invisible.
public sealed class TwinkleText(Element mark, float _twinkleTime = .5f) : Behaviour
{
    Element _t;
    float _time;

    protected override Element Layout() => _t = mark;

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
