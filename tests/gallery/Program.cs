using System.Globalization;
using Gallery;
using Wandlight;

var languages = string.Join(", ", T.Option.Language.All.Select(static language => language.Code.ToLowerInvariant()));
var help = $"""
    gallery NAME [options]   shows a test scene, and lists its layout problems; --help after the name lists the options
    gallery NAME FILE.png    saves its picture
    gallery NAME 300 240     prints the lines of code that built the element at that pixel, and the table of its text
    gallery NAME-de          shows it in another language: {languages}
    gallery NAME-venko       shows it in another edition: venko or sarvo; NAME-venko-de sets both
    """;
if (args is not [var name, .. var options] || !TestScenes.Exists(name))
{
    var requested = args.FirstOrDefault("--help");
    var screen = requested.Split('-')[0];
    var matches = TestScenes.Families.Where(family => family.Contains(screen, StringComparison.OrdinalIgnoreCase)).ToList();
    if (requested != "--help") Console.Error.WriteLine($"There is no scene {requested}.");
    Console.WriteLine($"{help}\n\n{string.Join('\n', matches.Count > 0 ? matches : TestScenes.Families)}");
    return requested == "--help" ? 0 : 2;
}
(float Right, float Down)? point = null;
Action<string> show = TestScenes.Load;
if (options is [var right, var down] && Read(right) is { } across && Read(down) is { } below)
{
    point = (across, below);
    DrawOffscreen();
}
else if (options is [var file] && file.EndsWith(".png", StringComparison.OrdinalIgnoreCase)) DrawOffscreen("--shot", file);
TrialFolder.Use();
var code = Desktop.Run(options, name, _ => show(name));
foreach (var line in point is var (x, y) ? Inspector.At(x, y) : Inspector.Problems()) Console.WriteLine(line);
return code;

void DrawOffscreen(params string[] extraOptions)
{
    show = TestScenes.Play;
    options = ["--offscreen", "--speed", "max", "--frames", "1", .. extraOptions];
}

static float? Read(string word) => float.TryParse(word, CultureInfo.InvariantCulture, out var number) ? number : null;
