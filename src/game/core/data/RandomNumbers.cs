namespace Dq;

/// The random numbers of all rules, in the client and the server. Tests replace the source.
public static class RandomNumbers
{
    public static Random Source
    {
        get;
        set => field = value is SynchronizedRandom || value == Random.Shared ? value : new SynchronizedRandom(value);
    } = Random.Shared;

    /// Client and server may use the source at the same time, and a Random with a seed is not thread-safe.
    sealed class SynchronizedRandom(Random source) : Random
    {
        readonly Lock _lock = new();

        public override int Next()
        {
            lock (_lock) return source.Next();
        }

        public override int Next(int maxValue)
        {
            lock (_lock) return source.Next(maxValue);
        }

        public override int Next(int minValue, int maxValue)
        {
            lock (_lock) return source.Next(minValue, maxValue);
        }

        public override double NextDouble()
        {
            lock (_lock) return source.NextDouble();
        }

        protected override double Sample() => NextDouble();
    }
}
