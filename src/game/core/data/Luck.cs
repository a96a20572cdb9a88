namespace Dq;

/// Chance for all rules, at the server too. A test sets it to what it needs.
public static class Luck
{
    public static Random Source
    {
        get;
        set => field = value is Taking || value == Random.Shared ? value : new Taking(value);
    } = Random.Shared;

    /// In turns: the game and its server may draw at the same time, and a chance with a seed does not survive that.
    sealed class Taking(Random source) : Random
    {
        readonly Lock _turn = new();

        public override int Next()
        {
            lock (_turn) return source.Next();
        }

        public override int Next(int maxValue)
        {
            lock (_turn) return source.Next(maxValue);
        }

        public override int Next(int minValue, int maxValue)
        {
            lock (_turn) return source.Next(minValue, maxValue);
        }

        public override double NextDouble()
        {
            lock (_turn) return source.NextDouble();
        }

        protected override double Sample() => NextDouble();
    }
}
