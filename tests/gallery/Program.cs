using System.Globalization;
using Gallery;
using Wandlight;

var help = $"""
    gallery NAME [options]   shows a test scene, and tells what does not fit in it; --help after the name lists the options
    gallery NAME FILE.png    saves its picture
    gallery NAME 300 240     tells which lines made what stands at that pixel of its picture, and where its words come from
    gallery NAME-de          shows it in another language: {string.Join(", ", T.Option.Language.All.Select(static language => language.Code.ToLowerInvariant()))}
    gallery NAME-venko       shows it in another edition: venko or sarvo; NAME-venko-de in both
    """;
if (args is not [var name, .. var words] || !TestScenes.Exists(name))
{
    var asked = args.FirstOrDefault("--help");
    var near = TestScenes.Families.Where(family => family.Contains(asked.Split('-')[0], StringComparison.OrdinalIgnoreCase)).ToList();
    if (asked != "--help") Console.Error.WriteLine($"There is no scene {asked}.");
    Console.WriteLine($"{help}\n\n{string.Join('\n', near.Count > 0 ? near : TestScenes.Families)}");
    return asked == "--help" ? 0 : 2;
}
(float Right, float Down)? point = null;
Action<string> show = TestScenes.Load;
if (words is [var right, var down] && Read(right) is { } across && Read(down) is { } below)
{
    point = (across, below);
    Still();
}
else if (words is [var file] && file.EndsWith(".png", StringComparison.OrdinalIgnoreCase)) Still("--shot", file);
TrialFolder.Use();
var code = Desktop.Run(words, name, _ => show(name));
foreach (var line in point is var (x, y) ? Inspector.At(x, y) : Inspector.Problems()) Console.WriteLine(line);
return code;

void Still(params string[] more)
{
    show = TestScenes.Play;
    words = ["--offscreen", "--speed", "max", "--frames", "1", .. more];
}

static float? Read(string word) => float.TryParse(word, CultureInfo.InvariantCulture, out var number) ? number : null;
