using System.Text;

namespace KZ.Text;

partial class Act
{
    static readonly Random random = new();

    public static bool IsEqualLast(string? lhs, string rhs)
    {
        if (lhs is null) return true;
        return lhs.Length > rhs.Length ? lhs.EndsWith(rhs, StringComparison.Ordinal) : rhs.EndsWith(lhs, StringComparison.Ordinal);
    }

    /// Compares long texts by their hashes.
    public static bool IsEqureForBigText(string lhs, string rhs) => KZ.Hash.Act.Compute64(0, lhs) == KZ.Hash.Act.Compute64(0, rhs);

    public static string EndBy(string? text, char endChar) => text is { Length: > 0 } && text[^1] == endChar ? text : text + endChar;

    /// Converts "FontSize" to "font-size". Consecutive capitals get only one dash.
    public static string HtmlAttributeFormat(string text)
    {
        var dashed = new StringBuilder(text);
        for (var i = 1; i < dashed.Length; i++)
        {
            if (!char.IsUpper(dashed[i])) continue;
            dashed.Insert(i, '-');
            for (i += 2; i < dashed.Length && char.IsUpper(dashed[i]);) i++;
        }
        return dashed.ToString().ToLowerInvariant();
    }

    public static string ToS3BucketNameFormat(string text, string prefix) => prefix + HtmlAttributeFormat(text);
    public static string FromBytes(byte[] bytes) => Encoding.UTF8.GetString(bytes);
    public static bool IsExist(IEnumerable<string> list, string value) => list.Contains(value);

    public static List<string> IdTexts(int count) => [.. Enumerable.Range(0, count).Select(i => $"Id_{i}")];
    public static string RandomIdText() => RandomText("id_");
    public static string RandomText(string prefix) =>
        $"{prefix}{random.Next(int.MinValue, int.MaxValue)}_{random.Next(int.MinValue, int.MaxValue)}";
    public static string MakeFlagDisplay(uint flag, Type flagKind) => "";
}
