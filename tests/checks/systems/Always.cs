namespace Checks;

/// Luck that never changes: 0 is the least of everything, and whatever may happen happens.
sealed class Always(double value) : Random
{
    protected override double Sample() => value;
    public override float NextSingle() => (float)value;
}
