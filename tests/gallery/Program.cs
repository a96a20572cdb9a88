using System.Globalization;
using Gallery;
using Wandlight;

// NAME [options of the game]   shows a test scene, and tells what does not fit in it
// NAME 300 240                 tells which lines made what stands at that point of its picture
if (args is not [var name, .. var words] || !TestScenes.Knows(name))
{
    Console.WriteLine($"Name a scene: {string.Join(", ", TestScenes.Names)}");
    return args.Length == 0 ? 0 : 2;
}
(float Right, float Down)? point = null;
if (words is [var right, var down] && Read(right) is { } across && Read(down) is { } below)
{
    point = (across, below);
    words = ["--offscreen", "--speed", "max", "--frames", $"{TestScenes.FramesOf(name)}"];
}
TrialFolder.Use();
var code = Desktop.Run(words, name, _ => TestScenes.Load(name));
foreach (var line in point is var (x, y) ? Inspector.At(x, y) : Inspector.Problems()) Console.WriteLine(line);
return code;

static float? Read(string word) => float.TryParse(word, CultureInfo.InvariantCulture, out var number) ? number : null;
