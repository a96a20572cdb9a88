/// Hides its object after a second, so that the pool can use it again.
public sealed class HitParticle : Behaviour
{
    const float _waitTime = 1;
    float _accTime;

    protected override void OnActivate() => _accTime = 0;

    protected override void OnFrame()
    {
        _accTime += Clock.Delta;
        if (_accTime >= _waitTime) Object.Shown = false;
    }
}
