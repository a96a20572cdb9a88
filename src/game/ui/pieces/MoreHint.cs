namespace Wandlight.Layout;

/// Blinks at the edge behind which a list goes on, until somebody has gone to look.
public sealed class MoreHint(Scroll list, Picture way, Spot edge, float seen = MoreHint.Begun) : Behaviour
{
    const float Begun = 20, Blink = 1.5f;

    Image _arrow;
    float _time;

    protected override Element Layout() => _arrow = More(way, edge);

    protected override void OnFrame()
    {
        _arrow.Enabled = list.Offset < seen && list.Range > Begun;
        _time = _arrow.Enabled ? (_time + Clock.Delta) % Blink : 0;
        _arrow.Alpha = Dq.Game.F.Alpha(_time, Blink, 1);
    }
}
