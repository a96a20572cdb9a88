namespace Wandlight.Layout;

/// Shows a special reward. It pulses at first, and is in front of turning rays after Shine.
public sealed class Spotlight(Element subject) : Behaviour
{
    const float Side = 420, TurnsPerSecond = 12, PulseSeconds = 1.6f;

    Image _rays;
    SparkShower _sparks;
    Clip _pop;

    public bool Lit { get => _rays.Shown; set => _rays.Shown = value; }

    protected override Element Layout() => Layers([
        _rays = Image(new Rays(Colours.Spark)).Square(Side).At(Spot.Centre).Hidden(),
        subject.At(Spot.Centre),
        _sparks = new SparkShower(),
    ]).Tall(Side * .8f);

    protected override void OnCreate() => _pop = Motion.Pop(subject, .6f, .45f);

    /// Shows the rays and a shower of sparks.
    public void Shine()
    {
        Lit = true;
        _pop.Play();
        _sparks.Play();
    }

    protected override void OnFrame()
    {
        if (Lit) _rays.Object.SetAngles(0, 0, (float)(Clock.Now * TurnsPerSecond % 360));
        else subject.Object.Scale = new(1 + .04f * MathF.Sin((float)(Clock.Now % PulseSeconds) / PulseSeconds * MathF.Tau));
    }
}
