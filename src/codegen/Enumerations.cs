using KZ.Gen.T;

namespace Codegen;

/// T.Guardian.Grade
///     None Normal Silver Gold = 5 End
/// Writes an enumeration for each heading.
static class Enumerations
{
    internal static void Write(ListFile list, Scoup code)
    {
        foreach (var entry in list.Entries)
            using (code.Open(entry.Heading, out var name))
            using (code.Child($"public enum {name}"))
                foreach (var (text, number) in entry.Lines) code.Add(list, number, string.Join(", ", Members(list, text, number)) + ",");
    }

    internal static IEnumerable<string> Members(ListFile list, string text, int number)
    {
        var words = text.Replace("=", " = ").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        for (var i = 0; i < words.Length; i++)
        {
            if (!IsName(words[i])) throw new ListException(list, number, $"\"{words[i]}\" is not a valid name");
            var hasValue = i + 2 < words.Length && words[i + 1] == "=";
            if (hasValue && !long.TryParse(words[i + 2], out _))
                throw new ListException(list, number, $"\"{words[i + 2]}\" is not a number");
            yield return hasValue ? $"{words[i]} = {words[i + 2]}" : words[i];
            if (hasValue) i += 2;
        }
    }

    internal static bool IsName(string word) =>
        word != ""
            && !char.IsDigit(word[0])
            && !s_keywords.Contains(word)
            && word.All(static letter => char.IsLetterOrDigit(letter) || letter == '_');

    /// The keywords of C#.
    static readonly HashSet<string> s_keywords =
    [
        .. """
            abstract as base bool break byte case catch char checked class const continue decimal default delegate do double
            else enum event explicit extern false finally fixed float for foreach goto if implicit in int interface internal
            is lock long namespace new null object operator out override params private protected public readonly ref return
            sbyte sealed short sizeof stackalloc static string struct switch this throw true try typeof uint ulong unchecked
            unsafe ushort using virtual void volatile while
            """.Split([' ', '\r', '\n'], StringSplitOptions.RemoveEmptyEntries),
    ];

    internal static bool IsKeyword(string word) => s_keywords.Contains(word);
}
