namespace Checks;

/// A random source that always returns the same value. 0 gives the lowest numbers, and every chance succeeds.
sealed class FixedRandom(double value) : Random
{
    protected override double Sample() => value;
    public override float NextSingle() => (float)value;
}
