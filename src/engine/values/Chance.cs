namespace Engine;

/// The random numbers of the game. Tests set the seed.
public static class Chance
{
    static Random s_random = new();

    public static void Seed(int seed) => s_random = new(seed);

    /// Returns a number from 0 to end - 1.
    public static int Below(int end) => end <= 0 ? 0 : s_random.Next(end);

    /// Returns a number from first to last, both included.
    public static int Between(int first, int last) => last <= first ? first : (int)s_random.NextInt64(first, last + 1L);

    public static float Between(float first, float last) => first + (last - first) * s_random.NextSingle();
}
