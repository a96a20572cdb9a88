using System.Text.RegularExpressions;

namespace Codegen;

/// Expands a pattern to names: "Skill{1..2}_{1..2}" to Skill1_1, Skill1_2, Skill2_1 and Skill2_2, "Bg{A,B}" to BgA and BgB. "{001..040}"
/// keeps the leading zeros.
static partial class Braces
{
    [GeneratedRegex(@"\{([^}]*)\}")]
    private static partial Regex First();

    internal static string[] Expand(string pattern)
    {
        if (First().Match(pattern) is not { Success: true } braces) return [pattern];
        return
        [
            .. from choice in braces.Groups[1].Value.Split(',')
               from value in Values(choice)
               from name in Expand(pattern[..braces.Index] + value + pattern[(braces.Index + braces.Length)..])
               select name,
        ];
    }

    static IEnumerable<string> Values(string choice)
    {
        if (choice.Split("..") is not [var first, var last]) return [choice];
        var numbers = Enumerable.Range(int.Parse(first), int.Parse(last) - int.Parse(first) + 1);
        return numbers.Select(number => number.ToString($"D{first.Length}"));
    }
}
