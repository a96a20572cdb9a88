namespace Engine;

/// The random numbers of the game. Tests set the seed.
public static class Chance
{
    static Random _source = new();

    public static void Seed(int seed) => _source = new(seed);

    /// Returns a number from 0 to end - 1.
    public static int Below(int end) => end <= 0 ? 0 : _source.Next(end);

    /// Returns a number from first to last, both included.
    public static int Between(int first, int last) => last <= first ? first : (int)_source.NextInt64(first, last + 1L);

    public static float Between(float first, float last) => first + (last - first) * _source.NextSingle();
}
