using System.Runtime.CompilerServices;

namespace KZ;

/// From a name to its key. The table of a set is made when somebody first asks for a name of it.
static class KeyNames<TKey> where TKey : struct, Enum
{
    static readonly TKey None = Unsafe.BitCast<int, TKey>(-1);
    static readonly Dictionary<string, TKey> s_keys = Enum.GetNames<TKey>()
        .Zip(Enum.GetValues<TKey>())
        .Where(pair => !pair.Second.Equals(None))
        .ToDictionary(pair => pair.First, pair => pair.Second);

    /// By their names, with the underscore before everything else.
    internal static TKey[] Kinds =>
        field ??= [.. s_keys.OrderBy(pair => pair.Key.Replace('_', ' '), StringComparer.Ordinal).Select(pair => pair.Value)];

    internal static TKey Find(string? name) => name is not null && s_keys.TryGetValue(name, out var key) ? key : None;

    /// "Guardian_01010" is number 1010 of Guardian.
    internal static TKey Find(string group, int number, int digits) => number < 0 ? None : Find($"{group}_{number.ToString($"D{digits}")}");
}

/// From the key of a name to the group that it lies in, and to its bundle, which is known before any group is there.
static class Route
{
    internal static TAsset? Get<TAsset>(AssetGroup<TAsset>[] groups, ReadOnlySpan<int> routes, int place) where TAsset : class =>
        place < 0 ? null : groups[routes[place] >> 12 & 0xFF].Get(routes[place] & 0xFFF, routes[place] >> 20);

    internal static AssetBundleData? Bundle(ReadOnlySpan<int> routes, int place) =>
        place < 0 ? null : AssetBundleR_AutoGen.AssetBundleDatas[routes[place] >> 20];
}
