namespace Codegen;

/// Reads the texts of the costumes. "Sigrun 2" begins a costume; its title, its look, its tale and three spoken lines follow.
static class Costumes
{
    const int PerPerson = 10, Voices = 3;
    static readonly string[] s_tables = ["Title", "Explain", "CostumeStory", "CostumeVoice"], s_words = ["title", "look", "tale", "says"];

    /// Adds the groups LangMasterCostume and LangGuardianCostume.
    internal static void Read(string path, Dictionary<string, List<(string Name, List<string[]> Rows)>> groups)
    {
        // The file refers to guardians by their English names.
        var guardians = groups["LangGuardian"].Single(table => table.Name == "Name").Rows.Select(row => row.ElementAtOrDefault(2)).ToList();
        foreach (var group in (string[])["LangMasterCostume", "LangGuardianCostume"])
            groups[group] = [.. s_tables.Select(table => (table, new List<string[]>()))];
        var tables = groups["LangMasterCostume"];
        int place = 0, voiceCount = Voices, number = 0;
        foreach (var line in File.ReadLines(path))
        {
            number++;
            if (line == "" || line[0] == '#') continue;
            var cells = line.Split('\t');
            if (cells is [var heading])
            {
                if (voiceCount != Voices) throw Wrong("whoever wears a costume says three things");
                if (heading.Split(' ') is not [var name, var costume] || !int.TryParse(costume, out var costumeNumber) || costumeNumber is < 0 or >= PerPerson)
                    throw Wrong("a costume begins with a name and a number");
                var unit = name == "Pirel" ? 1 : guardians.IndexOf(name);
                if (unit < 1) throw Wrong($"nobody is called {name}");
                tables = groups[name == "Pirel" ? "LangMasterCostume" : "LangGuardianCostume"];
                place = unit * PerPerson + costumeNumber;
                voiceCount = 0;
            }
            else if (Array.IndexOf(s_words, cells[0]) is >= 0 and var table)
                Put(tables[table].Rows, cells[0] == "says" ? place * Voices + voiceCount++ : place, cells);
            else throw Wrong($"a costume has no {cells[0]}");
        }

        void Put(List<string[]> rows, int at, string[] cells)
        {
            while (rows.Count <= at) rows.Add([]);
            if (rows[at].Length > 0) throw Wrong($"{cells[0]} was there already");
            rows[at] = cells;
        }

        ListError Wrong(string what) => new(new(path, []), number, what);
    }
}
