using System.Globalization;

namespace Utl;

/// Frequently used functions. There are more in Differences.cs and EnumRanges.cs.
public static partial class Common
{
    static readonly Random rng = new();

    public static string StringFormat(string format, params ReadOnlySpan<object?> args) =>
        string.Format(CultureInfo.CurrentCulture, format, args);

    public static void Shuffle<TItem>(IList<TItem> list)
    {
        for (var n = list.Count; n > 1;)
        {
            var k = rng.Next(n--);
            (list[k], list[n]) = (list[n], list[k]);
        }
    }

    public static TEnum ParseEnum<TEnum>(string text) where TEnum : struct, Enum => Enum.Parse<TEnum>(text, ignoreCase: true);

    public enum ContainerMatchPolicy { All, OnlyLhsOverflow, OnlyRhsOverflow }

    /// The items that only one of two lists contains.
    public sealed partial class ContainerMatchResult<TItem>
    {
        public List<TItem> LhsOverflow { get; } = [];
        public List<TItem> RhsOverflow { get; } = [];
    }

    public static ContainerMatchResult<TItem> ContainerMatch<TItem>(IReadOnlyList<TItem> lhss, IReadOnlyList<TItem> rhss,
        ContainerMatchPolicy policy)
    {
        var result = new ContainerMatchResult<TItem>();
        if (policy != ContainerMatchPolicy.OnlyRhsOverflow) result.LhsOverflow.AddRange(lhss.Where(item => !IsExist(rhss, item)));
        if (policy != ContainerMatchPolicy.OnlyLhsOverflow) result.RhsOverflow.AddRange(rhss.Where(item => !IsExist(lhss, item)));
        return result;
    }

    public static bool IsExist<TItem>(IReadOnlyList<TItem> list, TItem value) => list.Contains(value);
}
