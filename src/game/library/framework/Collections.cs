/*
 * Provides key types and the sorting and binary search built on them. The Sort methods order a
 * list in place by key, and BinarySearch then finds an item in it by halving the range in Search.
 * A list must be in ascending order of the same key before it is searched, so one from a Reverse
 * sort can't be used. Sorting and searching texts share CompareTexts, which keeps the two orders
 * alike.
 */
using System.Globalization;
using System.Runtime.InteropServices;

namespace KZ.T
{
    public interface Int64Key { long Key { get; } }
    /// <summary>
    /// The text methods below ask for StringKeyOld, so a type that has only this interface can't be
    /// used with them.
    /// </summary>
    public interface StringKey { string Key { get; } }

    public abstract class StringKeyOld
    {
        public string Key = "";
    }

    /// <summary>
    /// End is exclusive: Range(3, 7) covers 3 to 6 and has a Count of 4. Begin must not be greater
    /// than End, or Count is negative.
    /// </summary>
    public readonly record struct Range(int Begin, int End)
    {
        public int Count => End - Begin;
    }
}

namespace KZ.Collections
{
    /// Sorts and searches lists whose items have a key.
    public static class F
    {
        /// <summary>
        /// A null list becomes an empty span, so the result is -1. The list must not grow or shrink
        /// during the search, since the span looks at its array directly.
        /// </summary>
        public static int BinarySearch<TItem>(List<TItem>? list, int key) where TItem : KZ.T.Int32Key =>
            Search(CollectionsMarshal.AsSpan(list), key, static (item, key) => item.Key.CompareTo(key));
        public static int BinarySearch<TItem>(List<TItem>? list, long key) where TItem : KZ.T.Int64Key =>
            Search(CollectionsMarshal.AsSpan(list), key, static (item, key) => item.Key.CompareTo(key));
        /// <summary>
        /// The order depends on the current culture, so the list must have been sorted under the
        /// same culture as the search.
        /// </summary>
        public static int BinarySearch<TItem>(List<TItem>? list, string key) where TItem : KZ.T.StringKeyOld =>
            Search(CollectionsMarshal.AsSpan(list), key, static (item, key) => CompareTexts(item.Key, key));

        /// Returns the index of an item for which `compare` returns 0, or -1.
        internal static int Search<TItem, TKey>(ReadOnlySpan<TItem> items, TKey key, Func<TItem, TKey, int> compare)
        {
            // Keys 1, 3, 5, 7 and the key 7: middle is 1, then 2, then 3, which is returned. For
            // key 4, low ends up above high and the loop stops. With equal keys, whichever is hit
            // first is returned, not necessarily the first in the list.
            for (int low = 0, high = items.Length - 1; low <= high;)
            {
                var middle = (low + high) / 2;
                var order = compare(items[middle], key);
                if (order == 0) return middle;
                // Middle itself is left out on both sides, since it was compared already.
                // Otherwise a range of one item would never shrink.
                if (order > 0) high = middle - 1;
                else low = middle + 1;
            }
            return -1;
        }

        /// Compares texts as the current language does. Different texts that it treats as equal, such as those with a soft hyphen, are
        /// sorted by their characters.
        internal static int CompareTexts(string a, string b) =>
            string.Compare(a, b, CultureInfo.CurrentCulture, CompareOptions.None) is not 0 and var order
                ? order
                : string.CompareOrdinal(a, b);

        /// <summary>
        /// CompareTo is used because a subtraction could overflow for keys far apart and give the
        /// wrong sign.
        /// </summary>
        public static int Int32KeyCompare<TItem>(TItem lhs, TItem rhs) where TItem : KZ.T.Int32Key => lhs.Key.CompareTo(rhs.Key);
        /// <summary>
        /// Swapping the arguments reverses the order. Negating the result would fail for
        /// int.MinValue, which has no positive counterpart.
        /// </summary>
        public static int Int32KeyCompareReverse<TItem>(TItem lhs, TItem rhs) where TItem : KZ.T.Int32Key => Int32KeyCompare(rhs, lhs);
        public static int Int64KeyCompare<TItem>(TItem lhs, TItem rhs) where TItem : KZ.T.Int64Key => lhs.Key.CompareTo(rhs.Key);
        public static int Int64KeyCompareReverse<TItem>(TItem lhs, TItem rhs) where TItem : KZ.T.Int64Key => Int64KeyCompare(rhs, lhs);
        public static int StringKeyCompare<TItem>(TItem lhs, TItem rhs) where TItem : KZ.T.StringKeyOld => CompareTexts(lhs.Key, rhs.Key);
        public static int StringKeyCompareReverse<TItem>(TItem lhs, TItem rhs) where TItem : KZ.T.StringKeyOld =>
            StringKeyCompare(rhs, lhs);

        /// <summary>
        /// List.Sort is not stable, so items with equal keys may change places. This holds for all
        /// sorts below.
        /// </summary>
        public static void SortInt32<TItem>(List<TItem> list) where TItem : KZ.T.Int32Key => list.Sort(Int32KeyCompare);
        public static void SorttInt32Reverse<TItem>(List<TItem> list) where TItem : KZ.T.Int32Key => list.Sort(Int32KeyCompareReverse);
        public static void SortInt64<TItem>(List<TItem> list) where TItem : KZ.T.Int64Key => list.Sort(Int64KeyCompare);
        public static void SortInt64Reverse<TItem>(List<TItem> list) where TItem : KZ.T.Int64Key => list.Sort(Int64KeyCompareReverse);
        public static void SortString<TItem>(List<TItem> list) where TItem : KZ.T.StringKeyOld => list.Sort(StringKeyCompare);
        public static void SortStringReverse<TItem>(List<TItem> list) where TItem : KZ.T.StringKeyOld => list.Sort(StringKeyCompareReverse);
    }
}
