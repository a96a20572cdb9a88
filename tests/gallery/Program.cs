using Gallery;
using Wandlight;

// NAME [options of the game]   shows a test scene
if (args is not [var name, ..] || !TestScenes.All.TryGetValue(name, out var build))
{
    Console.WriteLine($"Name a scene: {string.Join(", ", TestScenes.All.Keys)}");
    return 2;
}
return Desktop.Run(args.AsSpan(1), name, _ =>
{
    Scenes.Define(name, build);
    Scenes.Load(name);
});
