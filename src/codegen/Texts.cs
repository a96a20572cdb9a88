using System.Text;
using T.Option;

namespace Codegen;

/// Converts the tables of texts to one file for each language. "[Name]" begins a table. A row has the name or number of a text, and the
/// text in all languages, separated by tabs. Missing translations are replaced by the English text.
static class Texts
{
    static readonly int s_english = Array.FindIndex(Language.All, static language => language.Tag == "en");

    internal static void Write(string output, string[] paths)
    {
        var texts = Language.All.Select(_ => new StringBuilder()).ToArray();
        void Add(string line) => Array.ForEach(texts, text => text.Append(line).Append('\n'));
        var groups = paths.Where(path => path.EndsWith(".tsv")).ToDictionary(path => Path.GetFileNameWithoutExtension(path), ReadTables);
        Tales.Read(paths.Single(path => path.EndsWith(".tales")), output, groups["LangStory"]);
        Costumes.Read(paths.Single(path => path.EndsWith(".costumes")), groups);
        foreach (var (group, tables) in groups.OrderBy(group => group.Key, StringComparer.Ordinal))
        {
            Add($"{group} = {{");
            foreach (var (table, rows) in tables)
            {
                Add($"{table} = [");
                foreach (var row in rows)
                    for (var i = 0; i < texts.Length; i++) texts[i].Append('"').Append(GetEscapedText(row, i)).Append("\"\n");
                Add("]");
            }
            Add("}");
        }
        for (var i = 0; i < texts.Length; i++)
        {
            var file = Path.Combine(output, "Language", Language.All[i].Code, "Lang.txt");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, texts[i].ToString());
        }
    }

    static string GetEscapedText(string[] row, int language)
    {
        var text = row.ElementAtOrDefault(language + 1) is { Length: > 0 } own ? own : row.ElementAtOrDefault(s_english + 1) ?? "";
        // Line breaks are already written as "\n" in the tables.
        return text.Replace("\"", "\\\"");
    }

    static List<(string Name, List<string[]> Rows)> ReadTables(string path)
    {
        var tables = new List<(string, List<string[]> Rows)>();
        var number = 0;
        foreach (var line in File.ReadLines(path))
        {
            number++;
            if (line.Length == 0 || line[0] == '#') continue;
            if (line[0] == '[' && line.TrimEnd() is [_, .. var name, ']'])
            {
                tables.Add((name, []));
                continue;
            }
            if (tables.Count == 0) throw new ListException(new(path, []), number, "a text needs a table above it");
            var row = line.TrimEnd().Split('\t').Select(cell => cell.Trim()).ToArray();
            if (row.Length > Language.All.Length + 1)
                throw new ListException(new(path, []), number, $"{row.Length - 1} texts for {Language.All.Length} languages");
            var rows = tables[^1].Rows;
            // A row that begins with a number is the text with this index. Skipped indices have empty texts.
            if (int.TryParse(row[0], out var index))
            {
                if (index < rows.Count) throw new ListException(new(path, []), number, $"there is already a text {index}");
                while (rows.Count < index) rows.Add([]);
            }
            rows.Add(row);
        }
        return tables;
    }
}
