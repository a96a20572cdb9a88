namespace Engine;

/// The one source of random numbers. Tests seed it.
public static class Chance
{
    static Random _source = new();

    public static void Seed(int seed) => _source = new(seed);

    /// 0 to one less than the end.
    public static int Below(int end) => end <= 0 ? 0 : _source.Next(end);

    /// Both ends can come.
    public static int Between(int first, int last) => last <= first ? first : (int)_source.NextInt64(first, last + 1L);

    public static float Between(float first, float last) => first + (last - first) * _source.NextSingle();
}
