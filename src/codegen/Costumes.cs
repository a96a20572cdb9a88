namespace Codegen;

/// Reads the texts of the costumes. "Sigrun 2" begins a costume; its title, its look, its tale and three spoken lines follow.
static class Costumes
{
    const int CostumesPerPerson = 10, LinesPerCostume = 3;
    static readonly string[] s_tables = ["Title", "Explain", "CostumeStory", "CostumeVoice"], s_labels = ["title", "look", "tale", "says"];

    /// Adds the groups LangMasterCostume and LangGuardianCostume.
    internal static void Read(string path, Dictionary<string, List<(string Name, List<string[]> Rows)>> groups)
    {
        // The file refers to guardians by their English names.
        var guardians = groups["LangGuardian"].Single(table => table.Name == "Name").Rows.Select(row => row.ElementAtOrDefault(2)).ToList();
        foreach (var group in (string[])["LangMasterCostume", "LangGuardianCostume"])
            groups[group] = [.. s_tables.Select(table => (table, new List<string[]>()))];
        var tables = groups["LangMasterCostume"];
        int index = 0, lineCount = LinesPerCostume, number = 0;
        foreach (var line in File.ReadLines(path))
        {
            number++;
            if (line == "" || line[0] == '#') continue;
            var cells = line.Split('\t');
            if (cells is [var heading])
            {
                if (lineCount != LinesPerCostume) throw Wrong("each costume needs three lines that begin with \"says\"");
                if (heading.Split(' ') is not [var name, var costume] || !int.TryParse(costume, out var costumeNumber)
                    || costumeNumber is < 0 or >= CostumesPerPerson)
                    throw Wrong("a costume begins with a name and a number");
                var unit = name == "Pirel" ? 1 : guardians.IndexOf(name);
                if (unit < 1) throw Wrong($"unknown character \"{name}\"");
                tables = groups[name == "Pirel" ? "LangMasterCostume" : "LangGuardianCostume"];
                index = unit * CostumesPerPerson + costumeNumber;
                lineCount = 0;
            }
            else if (Array.IndexOf(s_labels, cells[0]) is >= 0 and var table)
                SetRow(tables[table].Rows, cells[0] == "says" ? index * LinesPerCostume + lineCount++ : index, cells);
            else throw Wrong($"unknown line \"{cells[0]}\"");
        }

        void SetRow(List<string[]> rows, int row, string[] cells)
        {
            while (rows.Count <= row) rows.Add([]);
            if (rows[row].Length > 0) throw Wrong($"there is already a line \"{cells[0]}\"");
            rows[row] = cells;
        }

        ListException Wrong(string what) => new(new(path, []), number, what);
    }
}
