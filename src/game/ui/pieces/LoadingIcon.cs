/// Turns while something is loading. It stops when the game is paused.
public sealed class LoadingIcon : Behaviour
{
    const float DegreesPerSecond = -50;

    static readonly Picture s_star = Art.Picture("things/glowing-star");

    float _angle;

    protected override Element Layout() => Icon(s_star);

    protected override void OnFrame()
    {
        _angle = (_angle + DegreesPerSecond * Clock.Delta) % 360;
        Object.SetAngles(0, 0, _angle);
    }
}
