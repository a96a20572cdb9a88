/*
 * Sorting and searching use the same CompareTexts order on the same names, so an array must go
 * through SortByName before BinarySearchByName can be relied on.
 */
namespace Utl;

/// Sorts and searches sprites by name. Null has an empty name.
public static class Orvo
{
    static readonly Comparison<Sprite?> s_byName = CompareByName;

    public static int CompareByName(Sprite? lhs, Sprite? rhs) => KZ.Collections.F.CompareTexts(NameOf(lhs), NameOf(rhs));
    public static void SortByName(Sprite?[] objects) => Array.Sort(objects, s_byName);

    public static Sprite? BinarySearchByName(Sprite?[] objects, string name)
    {
        var index = KZ.Collections.F.Search<Sprite?, string>(objects, name, static (sprite, wanted) =>
            KZ.Collections.F.CompareTexts(NameOf(sprite), wanted));
        // Null means no match, or a null entry that matched an empty name.
        return index >= 0 ? objects[index] : null;
    }

    public static string[] ExtractAllName(Sprite?[] objects) => [.. objects.Select(NameOf)];

    static string NameOf(Sprite? sprite) => sprite?.Name ?? "";
}
