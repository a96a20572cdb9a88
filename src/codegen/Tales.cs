using System.Text.Json;
using KZ.Gen.T;

namespace Codegen;

/// scene 1 stage 10 about shoe
/// title ...
/// Sigrun surprised ...
/// Reads the short tales. A line has the speaker, optionally with an expression, and the sentence in all languages. The sentences are
/// added to the texts. Story.json gets the speakers and expressions, and the code gets the subjects of the pictures.
static class Tales
{
    const int LinesPerTale = 30, MainTales = 17, StagesPerChapter = 100;

    /// The stages that unlock the first chapters. They are close together, because these chapters tell what has just happened in the
    /// player's first hours.
    static readonly int[] s_firstChapters = [1, 10, 15, 25, 50];

    static readonly string[] s_faces = ["", "hit", "unactive", "happy", "laugh", "sad", "surprised", "angry"];

    /// The type and index of the units that have faces.
    static readonly Dictionary<string, (int Type, int Index)> s_speakers = new()
    {
        ["Pirel"] = (1, 1), ["Senagel"] = (13, 1),
        ["Sigrun"] = (5, 1), ["Lusid"] = (5, 2), ["Lucifer"] = (5, 3), ["Brunhild"] = (5, 4), ["Olivier"] = (5, 5), ["Lawrence"] = (5, 6),
        ["Aimel"] = (5, 7), ["Liliel"] = (5, 8), ["Cecily"] = (5, 28), ["Philia"] = (5, 29), ["Rainer"] = (5, 30),
    };

    sealed record Line(int TextIndex, int CharacterIndex, int Align, int Rotate, int Face);

    /// Adds the tables of the texts, and writes Story.json.
    internal static void Read(string path, string output, List<(string Name, List<string[]> Rows)> tables)
    {
        List<string[]> titles = [[]], places = [[]], sentences = [];
        var films = new List<object>();
        (int Scene, int Stage) begin = default;
        List<(int Type, int Index)> cast = [];
        List<Line> lines = [];
        var number = 0;
        foreach (var text in File.ReadLines(path).Append("scene"))
        {
            number++;
            if (text is "" or "later" || text[0] == '#') continue;
            var cells = text.Split('\t');
            if (cells[0].Split(' ') is ["scene", .. var where])
            {
                if (lines.Count > LinesPerTale) throw Wrong($"a tale has {LinesPerTale} lines at most");
                if (lines.Count > 0) films.Add(Film(1, films.Count + 1, begin.Scene, begin.Stage, [.. cast], [.. lines]));
                if (where is [var scene, "stage", var stage, "about", _]) begin = (int.Parse(scene), int.Parse(stage));
                else if (where.Length > 0) throw Wrong("a tale begins like \"scene 1 stage 10 about shoe\"");
                cast = [];
                lines = [];
            }
            else if (cells[0] is "title") titles.Add(cells);
            else if (cells[0] is "place") places.Add(cells);
            else
            {
                var (speaker, mood) = cells[0].Split(' ') is [var name, var expression] ? (name, expression) : (cells[0], "");
                if (!s_speakers.TryGetValue(speaker, out var unit)) throw Wrong($"unknown speaker \"{speaker}\"");
                if (!s_faces.Contains(mood)) throw Wrong($"unknown expression \"{mood}\"");
                if (!cast.Contains(unit)) cast.Add(unit);
                var castIndex = cast.IndexOf(unit);
                lines.Add(new(lines.Count, castIndex, castIndex % 2, castIndex % 2, Array.IndexOf(s_faces, mood)));
                // Each tale takes LinesPerTale rows of the table, even if it is shorter.
                while (sentences.Count < films.Count * LinesPerTale + lines.Count - 1) sentences.Add([]);
                sentences.Add(cells);
            }
        }
        tables.AddRange([("SubTitle", titles), ("SubScript", sentences), ("SubPlace", places)]);

        var table = new
        {
            MainStory = new { Films = Enumerable.Range(0, MainTales).Select(i => Film(0, i, i, StageOf(i), [], [])) },
            SubStory = new { Films = films },
        };
        var file = Path.Combine(output, "DefaultDatas", "Db", "Story.json");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, JsonSerializer.Serialize(table));

        ListException Wrong(string what) => new(new(path, []), number, what);
    }

    static int StageOf(int chapter) =>
        chapter < s_firstChapters.Length ? s_firstChapters[chapter] : (chapter - s_firstChapters.Length + 1) * StagesPerChapter;

    /// Writes the first speaker and the subject of each tale, which its picture shows, and how many tales are above "later".
    internal static void WritePictures(ListFile list, Scoup code)
    {
        var pictures = new List<string>();
        var finishedCount = int.MaxValue;
        var subject = "";
        foreach (var (text, _, _) in list.Entries)
        {
            var words = text.Split('\t')[0].Split(' ');
            if (text == "later") finishedCount = pictures.Count;
            else if (words[0] == "scene") subject = words[^1];
            else if (subject != "" && s_speakers.TryGetValue(words[0], out var speaker))
            {
                var name = speaker.Type switch { 1 => "p", 13 => "s", _ => $"{speaker.Index}:" };
                pictures.Add($"(\"{name}{Array.IndexOf(s_faces, words.ElementAtOrDefault(1) ?? "")}\", \"{subject}\")");
                subject = "";
            }
        }
        code.Add("namespace T.Story;");
        using var type = code.Child("public static class Tales");
        code.Add($"public const int FinishedCount = {Math.Min(finishedCount, pictures.Count)};");
        code.Add($"public static readonly (string Who, string Thing)[] Pictures = [{string.Join(", ", pictures)}];");
    }

    static object Film(int type, int title, int scene, int stage, (int Type, int Index)[] cast, Line[] lines) => new
    {
        BgType = 0, BgIndex = scene, Type = type, TitleId = title,
        Characters = cast.Select(c => new { UnitType = c.Type, UnitIndex = c.Index }),
        Scripts = lines, LimitStage = stage,
    };
}
