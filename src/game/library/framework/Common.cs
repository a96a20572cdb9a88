/*
 * Limits numbers to a range and reports values outside it. Both CheckVaild overloads share the
 * long version, and Report logs a warning and passes the replacement value through.
 */
namespace Utl;

partial class Common
{
    /// Returns the value, or the nearest one in the range, with a warning. The maximum is exclusive.
    public static int CheckVaild(string hint, int cur, int min, int max) => (int)CheckVaild(hint, (long)cur, min, max);

    public static long CheckVaild(string hint, long cur, long min, long max)
    {
        // An empty range has no nearest value, so cur is returned unchanged.
        if (min >= max) return Report("{0} 최소값 {1}이 최대값{2} 보다 같거나 크다", hint, min, max, cur);
        if (cur < min) return Report("{0}의 값{1}은 최소값{2} 보다 작다", hint, cur, min, min);
        // As max is exclusive, the replacement is max - 1: with 0 and 10, a cur of 10 becomes 9.
        return cur < max ? cur : Report("{0}의 값{1}은 최대값{2} 보다 크거나 같다", hint, cur, max, max - 1);
    }

    static long Report(string format, string hint, long first, long second, long result)
    {
        Dev.LogWarningFormat(format, hint, first, second);
        return result;
    }

    partial class ContainerMatchResult<TItem>
    {
        /// <summary>
        /// A match is perfect only if neither side has items left over.
        /// </summary>
        public bool IsPerfectlyMatch => LhsOverflow.Count == 0 && RhsOverflow.Count == 0;
    }
}
