namespace Wandlight.Layout;

/// An arrow that blinks at the edge of a list that has more rows. It disappears when the list is scrolled by hideOffset.
public sealed class MoreHint(Scroll list, Image arrow, float hideOffset = MoreHint.MinOffset) : Behaviour
{
    const float MinOffset = 20, Blink = 1.5f;

    float _time;

    protected override Element Layout() => arrow;

    protected override void OnFrame()
    {
        arrow.Enabled = list.Offset < hideOffset && list.MaxOffset > MinOffset;
        _time = arrow.Enabled ? (_time + Clock.Delta) % Blink : 0;
        arrow.Alpha = Dq.Game.F.Alpha(_time, Blink, 1);
    }
}
