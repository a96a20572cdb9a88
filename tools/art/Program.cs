using Art;

HashSet<string> made = [];
var mistakes = 0;

ForEachLine("tools/art/pictures.tsv", cells =>
{
    var row = new Row(cells);
    var image = row.Kind switch
    {
        "emoji" => Emoji.Draw(row.Source, row.Number("size", 256)),
        "vector" => Vector.Draw(row.Source, row.Number("size", 256), row.Number("outline", 0)),
        "gem" => Gem.Draw(row.Source, row.Colour("colour"), row.Number("size", 256)),
        "drawing" when row.Source == "meadow" => Meadow.Draw(),
        "drawing" when row.Source == "logo" => Logo.Draw(),
        _ => throw new InvalidDataException($"there is no {row.Kind} \"{row.Source}\""),
    };
    var quality = row.Number("quality", 90);
    row.End();
    Save($"assets/pictures/{row.Name}.webp", image.ToWebp(quality));
});
ForEachLine("tools/art/fonts.tsv", cells => Save($"assets/fonts/{cells[0]}.ttf", File.ReadAllBytes(Packages.Find(cells[1]))));
if (mistakes > 0) return 1;

// What lost its line would ship for ever.
foreach (var file in Directory.GetFiles("assets/pictures", "*", SearchOption.AllDirectories).Where(f => !made.Contains(Path.GetFullPath(f))))
    File.Delete(file);
return 0;

void ForEachLine(string list, Action<string[]> make)
{
    var lines = File.ReadAllLines(list);
    for (var i = 1; i < lines.Length; i++)
        try
        {
            make(lines[i].Split('\t'));
        }
        catch (Exception e)
        {
            Console.Error.WriteLine($"{list}:{i + 1}: {(e is InvalidDataException ? e.Message : e)}");
            mistakes++;
        }
}

void Save(string file, byte[] bytes)
{
    if (!made.Add(Path.GetFullPath(file))) throw new InvalidDataException($"{file} is made twice");
    Directory.CreateDirectory(Path.GetDirectoryName(file)!);
    File.WriteAllBytes(file, bytes);
}
