using System.Diagnostics;
using Engine.Native;
using Wandlight.Recipes;

namespace Bench;

/// What pictures from recipes cost: the time for one, and the memory after many different ones were on the screen.
static class PictureFigures
{
    const int Shown = 500, Columns = 5;

    internal static void Print()
    {
        using var window = DesktopWindow.Open("bench", offscreen: true);
        Loop.Start(window);
        string[] names = [.. Enumerable.Range(0, Shown).Select(i => i % 2 == 0 ? $"Monster_{i / 2 % 270 + 1:0000}0" : $"Guardian_{i / 2 % 40 + 1:00}{i / 80:00}0")];
        foreach (var name in names[..20]) Artist.Draw(name);

        var start = Stopwatch.GetTimestamp();
        foreach (var name in names[20..220]) Artist.Draw(name);
        Console.WriteLine($"recipe_ms={Stopwatch.GetElapsedTime(start).TotalMilliseconds / 200:0.0}");

        // What stays in the program, and the pages of the graphics card that they lie on.
        HashSet<int> pages = [];
        var before = GC.GetTotalMemory(forceFullCollection: true);
        for (var row = 0; row < Shown / Columns; row++)
        {
            Sprite[] sprites = [.. Each(Columns, i => R.Named.Sprite(names[row * Columns + i]))];
            var line = Row(0, Each(sprites, sprite => (Element)Image(sprite).Square(Sizes.Portrait))).OnCanvas();
            Scenes.Active.Add(line.Object);
            Loop.RunFrame(TimeSpan.FromSeconds(1 / 45d));
            foreach (var sprite in sprites) pages.Add(sprite.Find(Sizes.Portrait * Screen.Scale)!.Page);
            line.Object.Destroy();
        }
        var bytes = GC.GetTotalMemory(forceFullCollection: true) - before + pages.Count * 4L * Pages.Side * Pages.Side;
        Console.WriteLine($"picture_memory_mb={bytes / 1e6:0}");
    }
}
