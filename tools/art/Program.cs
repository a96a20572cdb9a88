/*
 * Makes the game's pictures and fonts from tab-separated lists, one file or set of files per line.
 * ForEachLine runs a maker for each line and counts failures, and Save writes the results and
 * remembers their paths in made. A full run without errors ends by deleting each file under
 * assets/pictures that is not in made. The program returns 0 on success and 1 if a line failed or
 * the arguments matched nothing.
 */
using Art;
using SkiaSharp;

// Arguments select the pictures whose names contain them. Without arguments, all are made.
HashSet<string> made = [];
var errors = 0;

foreach (var list in new[] { "pictures", "figures", "marks", "things" })
    ForEachLine($"tools/art/{list}.tsv", cells => MakePicture(new(cells)));
ForEachLine("tools/art/lands.tsv", cells =>
{
    var land = new Land(cells);
    // Tests whether the name contains an argument, not the reverse. The folder is part of the
    // name, so the argument "lands/" selects every land.
    if (args.Length > 0 && !args.Any($"lands/{land.Name}".Contains)) return;
    using SKImage back = land.DrawBack(), ground = land.DrawGround();
    Save($"assets/pictures/lands/{land.Name}.webp", back.ToWebp(76));
    Save($"assets/pictures/lands/{land.Name}-ground.webp", ground.ToWebp(76));
});
if (args.Length == 0)
    ForEachLine("tools/art/fonts.tsv", cells => Save($"assets/fonts/{cells[0]}.ttf", File.ReadAllBytes(Packages.Find(cells[1]))));
// Has to come before the deletion below: the picture of a failed line is not in made, so its
// existing file would be deleted.
if (errors > 0) return 1;
if (args.Length > 0)
{
    if (made.Count == 0) Console.Error.WriteLine($"No picture has a name that contains {string.Join(" or ", args)}");
    return made.Count > 0 ? 0 : 1;
}

// Deletes the pictures that are in no list any more.
foreach (var file in Directory.GetFiles("assets/pictures", "*", SearchOption.AllDirectories))
    if (!made.Contains(Path.GetFullPath(file))) File.Delete(file);
return 0;

void MakePicture(Row row)
{
    if (args.Length > 0 && !args.Any(row.Name.Contains)) return;
    using var image = row.Kind switch
    {
        "emoji" => Emoji.Draw(row.Source, row.Number("size", 256)),
        "figure" => Figure.Draw(row),
        "shape" => Shape.Draw(row.Source, row.Number("size", 128)),
        "gem" => Gem.Draw(row.Source, row.Colour("colour"), row.Number("size", 256)),
        "drawing" when row.Source == "meadow" => Meadow.Draw(),
        "drawing" when row.Source == "logo" => Logo.Draw(),
        _ => throw new InvalidDataException($"unknown {row.Kind} \"{row.Source}\""),
    };
    var quality = row.Number("quality", row.Kind == "figure" ? 82 : 90);
    // Comes after quality, the last option to be read, and before Save, so a rejected row writes
    // no file.
    row.RejectUnreadOptions();
    Save($"assets/pictures/{row.Name}.webp", image.ToWebp(quality));
}

void ForEachLine(string list, Action<string[]> make)
{
    var lines = File.ReadAllLines(list);
    // Starts at 1 to skip the heading line. The try is inside the loop, so one bad line does not
    // stop the others.
    for (var i = 1; i < lines.Length; i++)
        try
        {
            make(lines[i].Split('\t'));
        }
        catch (Exception e)
        {
            // Adds 1 because editors count lines from 1. Errors in the lists print only their
            // message, others the whole exception with its stack trace.
            Console.Error.WriteLine($"{list}:{i + 1}: {(e is InvalidDataException ? e.Message : e)}");
            errors++;
        }
}

void Save(string file, byte[] bytes)
{
    // Add returns false for a path already present, so a second line cannot overwrite the first
    // one's file. Full paths are stored because the final deletion compares full paths.
    if (!made.Add(Path.GetFullPath(file))) throw new InvalidDataException($"{file} is made twice");
    Directory.CreateDirectory(Path.GetDirectoryName(file)!);
    File.WriteAllBytes(file, bytes);
}
