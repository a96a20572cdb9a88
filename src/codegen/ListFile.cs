namespace Codegen;

/// A text file with headings at the left edge, and indented lines below them. "#" starts a comment.
sealed record ListFile(string Path, IReadOnlyList<Entry> Entries)
{
    internal static ListFile Read(string path)
    {
        var entries = new List<Entry>();
        var list = new ListFile(path, entries);
        var number = 0;
        foreach (var raw in File.ReadLines(path))
        {
            number++;
            var text = RemoveComment(raw);
            if (text.Length == 0) continue;
            if (!char.IsWhiteSpace(text[0])) entries.Add(new(text, number, []));
            else if (entries.Count == 0) throw new ListException(list, number, "an indented line needs a heading above it");
            else entries[^1].Lines.Add(new(text.Trim(), number));
        }
        return list;
    }

    static string RemoveComment(string line)
    {
        var comment = line.StartsWith('#') ? 0 : line.IndexOf(" #", StringComparison.Ordinal);
        return (comment < 0 ? line : line[..comment]).TrimEnd();
    }
}

sealed record Entry(string Heading, int Number, List<Line> Lines);

readonly record struct Line(string Text, int Number);

sealed class ListException(ListFile list, int line, string what)
    : KZ.CodeGeneratorException($"{Path.GetFullPath(list.Path)}({line}): error LIST: {what}");
