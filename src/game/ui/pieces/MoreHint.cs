namespace Wandlight.Layout;

/// An arrow that blinks at the edge of a list if there is more, until the list is scrolled further than seen.
public sealed class MoreHint(Scroll list, Image arrow, float seen = MoreHint.MinOffset) : Behaviour
{
    const float MinOffset = 20, Blink = 1.5f;

    float _time;

    protected override Element Layout() => arrow;

    protected override void OnFrame()
    {
        arrow.Enabled = list.Offset < seen && list.MaxOffset > MinOffset;
        _time = arrow.Enabled ? (_time + Clock.Delta) % Blink : 0;
        arrow.Alpha = Dq.Game.F.Alpha(_time, Blink, 1);
    }
}
