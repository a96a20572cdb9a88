using System.Globalization;

namespace Utl;

/// What the whole game uses every day. Differences.cs and EnumRanges.cs hold the rest.
public static partial class Common
{
    static readonly Random rng = new();

    public static string StringFormat(string format, params ReadOnlySpan<object?> args) => string.Format(CultureInfo.CurrentCulture, format, args);

    /// A value below the upper bound and not below the lower; what is outside is corrected and reported.
    public static int CheckVaild(string hint, int cur, int min, int max) => (int)CheckVaild(hint, (long)cur, min, max);

    public static long CheckVaild(string hint, long cur, long min, long max)
    {
        if (min >= max) return Report("{0} 최소값 {1}이 최대값{2} 보다 같거나 크다", hint, min, max, cur);
        if (cur < min) return Report("{0}의 값{1}은 최소값{2} 보다 작다", hint, cur, min, min);
        return cur < max ? cur : Report("{0}의 값{1}은 최대값{2} 보다 크거나 같다", hint, cur, max, max - 1);
    }

    static long Report(string format, string hint, long first, long second, long answer)
    {
        Dev.LogWarningFormat(format, hint, first, second);
        return answer;
    }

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

    /// What each of two lists has that the other lacks.
    public sealed class ContainerMatchResult<TItem>
    {
        public List<TItem> LhsOverflow { get; } = [];
        public List<TItem> RhsOverflow { get; } = [];
        public bool IsPerfectlyMatch => LhsOverflow.Count == 0 && RhsOverflow.Count == 0;
    }

    public static ContainerMatchResult<TItem> ContainerMatch<TItem>(IReadOnlyList<TItem> lhss, IReadOnlyList<TItem> rhss, ContainerMatchPolicy policy)
    {
        var result = new ContainerMatchResult<TItem>();
        if (policy != ContainerMatchPolicy.OnlyRhsOverflow) result.LhsOverflow.AddRange(lhss.Where(item => !IsExist(rhss, item)));
        if (policy != ContainerMatchPolicy.OnlyLhsOverflow) result.RhsOverflow.AddRange(rhss.Where(item => !IsExist(lhss, item)));
        return result;
    }

    public static bool IsExist<TItem>(IReadOnlyList<TItem> list, TItem value) => list.Contains(value);
}
