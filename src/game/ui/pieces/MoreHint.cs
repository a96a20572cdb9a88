namespace Wandlight.Layout;

/// Blinks at the edge behind which a list goes on, until somebody has gone to look.
public sealed class MoreHint(Scroll list, Image arrow, float seen = MoreHint.Begun) : Behaviour
{
    const float Begun = 20, Blink = 1.5f;

    float _time;

    protected override Element Layout() => arrow;

    protected override void OnFrame()
    {
        arrow.Enabled = list.Offset < seen && list.Range > Begun;
        _time = arrow.Enabled ? (_time + Clock.Delta) % Blink : 0;
        arrow.Alpha = Dq.Game.F.Alpha(_time, Blink, 1);
    }
}
