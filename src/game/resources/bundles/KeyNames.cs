using System.Runtime.CompilerServices;

namespace KZ;

/// Finds a key by its name. The dictionary is created at the first request for this kind of key.
static class KeyNames<TKey> where TKey : struct, Enum
{
    static readonly TKey None = Unsafe.BitCast<int, TKey>(-1);
    static readonly Dictionary<string, TKey> s_keys = Enum.GetNames<TKey>()
        .Zip(Enum.GetValues<TKey>())
        .Where(pair => !pair.Second.Equals(None))
        .ToDictionary(pair => pair.First, pair => pair.Second);

    /// All keys, sorted by name. The underscore comes before all other characters.
    internal static TKey[] Kinds =>
        field ??= [.. s_keys.OrderBy(pair => pair.Key.Replace('_', ' '), StringComparer.Ordinal).Select(pair => pair.Value)];

    internal static TKey Find(string? name) => name is not null && s_keys.TryGetValue(name, out var key) ? key : None;

    /// Finds a key by group and number: "Guardian_01010" is number 1010 of Guardian.
    internal static TKey Find(string group, int number, int digits) => number < 0 ? None : Find($"{group}_{number.ToString($"D{digits}")}");
}

/// Finds the asset and the bundle of a key. Each route contains the indexes of the bundle, of the group, and of the asset in its group.
static class Route
{
    internal static TAsset? Get<TAsset>(AssetGroup<TAsset>[] groups, ReadOnlySpan<int> routes, int place) where TAsset : class =>
        place < 0 ? null : groups[routes[place] >> 12 & 0xFF].Get(routes[place] & 0xFFF, routes[place] >> 20);

    internal static AssetBundleData? Bundle(ReadOnlySpan<int> routes, int place) =>
        place < 0 ? null : AssetBundleR_AutoGen.AssetBundleDatas[routes[place] >> 20];
}
