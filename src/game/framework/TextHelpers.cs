namespace KZ.Text;

/// Functions for strings, most of them for the code generator and other tools.
public static partial class Act
{
    static int ClampIndex(string text, int index) => global::System.Math.Clamp(index, 0, global::System.Math.Max(0, text.Length - 1));

    public static int StartLine(string text, int startIndex) => ClampIndex(text, text.LastIndexOf('\n', startIndex) + 1);

    public static int NextLine(string text, int startIndex) =>
        ClampIndex(text, text.IndexOf('\n', startIndex) is >= 0 and var end ? end + 1 : text.Length - 1);

    /// Returns the index of the bracket that closes the first one after startIndex. Text after two backslashes is skipped up to the end
    /// of the line.
    public static int NextMatchIndex(string text, int startIndex, char startChar, char endChar)
    {
        var depth = 0;
        var i = startIndex;
        while (i < text.Length)
        {
            if (text[i] == '\\' && i + 1 < text.Length && text[i + 1] == '\\')
            {
                var next = NextLine(text, i);
                if (next <= i) break;
                i = next;
                continue;
            }
            if (text[i] == startChar) depth++;
            else if (text[i] == endChar && depth-- == 1) break;
            i++;
        }
        return ClampIndex(text, i);
    }

    public static string? RemoveLastNumber(string? text) => text?.TrimEnd('0', '1', '2', '3', '4', '5', '6', '7', '8', '9');

    /// Returns the name without the namespace that both texts begin with.
    public static string RemoveDuplicateAtStart(string toGet, string duplicatedCheck)
    {
        var same = toGet.AsSpan().CommonPrefixLength(duplicatedCheck);
        if (same < 2) return toGet;
        var dot = toGet.LastIndexOf('.', global::System.Math.Min(same, toGet.Length - 1));
        return dot >= 0 ? toGet[(dot + 1)..] : toGet[global::System.Math.Min(same + 1, toGet.Length)..];
    }

    public static string PrivateMemberValueFormat(string text) => text == "" ? "_" : $"_{char.ToLowerInvariant(text[0])}{text[1..]}";

    public static ContainerMatchResult<string> ContainerMatch(List<string> lhss, List<string> rhss)
    {
        var result = new ContainerMatchResult<string>();
        result.LhsOverflow.AddRange(lhss.Where(l => !rhss.Contains(l)));
        result.RhsOverflow.AddRange(rhss.Where(r => !lhss.Contains(r)));
        return result;
    }

    /// Returns the line that contains the index, without its line break.
    public static string GetLine(string text, int textIndex)
    {
        if (text == "") return "";
        var start = textIndex > 0 ? text.LastIndexOf('\n', textIndex - 1) + 1 : 0;
        var end = text.IndexOf('\n', start);
        return text[start..(end < 0 ? text.Length : end)].TrimEnd('\r');
    }
}
