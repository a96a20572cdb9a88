using Art;
using SkiaSharp;

const string Packages = "tools/art/node_modules", Pictures = "assets/pictures", Fonts = "assets/fonts";
HashSet<string> made = [];
var mistakes = 0;

ForEachLine("tools/art/pictures.tsv", cells =>
{
    var row = new Row(cells);
    var image = row.Kind switch
    {
        "emoji" => Emoji.Draw($"{Packages}/@lobehub/fluent-emoji-3d/assets/{row.Source}.webp", row.Number("size", 256)),
        "vector" => Vector.Draw($"{Packages}/@iconify-json/fluent-emoji/icons.json", row.Source, row.Number("size", 256), row.Number("outline", 0)),
        "gem" => Gem.Draw(row.Source, row.Colour("colour"), row.Number("size", 256)),
        "scene" when row.Source == "meadow" => Meadow.Draw(),
        "scene" when row.Source == "logo" => Logo.Draw($"{Packages}/@expo-google-fonts/m-plus-rounded-1c/900Black/MPLUSRounded1c_900Black.ttf"),
        _ => throw new InvalidDataException($"there is no {row.Kind} \"{row.Source}\""),
    };
    var quality = row.Number("quality", 90);
    row.End();
    Save($"{Pictures}/{row.Name}.webp", image.ToWebp(quality));
});
ForEachLine("tools/art/fonts.tsv", cells => Save($"{Fonts}/{cells[0]}.ttf", File.ReadAllBytes($"{Packages}/{cells[1]}")));

if (mistakes > 0) return 1;
foreach (var file in Directory.EnumerateFiles("assets/pictures", "*", SearchOption.AllDirectories).Where(f => !made.Contains(f)))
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
    if (!made.Add(file)) throw new InvalidDataException($"{file} is made twice");
    Directory.CreateDirectory(Path.GetDirectoryName(file)!);
    File.WriteAllBytes(file, bytes);
}
