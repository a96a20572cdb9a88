using System.Diagnostics;
using Engine;
using Engine.Native;
using Wandlight.Recipes;

namespace Bench;

/// What pictures from recipes cost: the time for one, and the memory after many different ones were on the screen.
static class PictureFigures
{
    const int Shown = 500, Columns = 20;

    internal static void Print()
    {
        using var window = DesktopWindow.Open("bench", offscreen: true);
        Loop.Start(window);
        string[] names = [.. Enumerable.Range(0, Shown).Select(i => i % 2 == 0 ? $"Monster_{i / 2 % 270 + 1:0000}0" : $"Guardian_{i / 2 % 40 + 1:00}{i / 80:00}0")];
        foreach (var name in names[..20]) Artist.Draw(name);

        var start = Stopwatch.GetTimestamp();
        foreach (var name in names[20..220]) Artist.Draw(name);
        Console.WriteLine($"recipe_ms={Stopwatch.GetElapsedTime(start).TotalMilliseconds / 200:0.0}");

        var before = Memory();
        for (var row = 0; row < Shown / Columns; row++)
        {
            var line = Row(0, Each(Columns, i => (Element)Image(Artist.Sprite(names[row * Columns + i])!).Square(30))).OnCanvas();
            Scenes.Active.Add(line.Object);
            Loop.RunFrame(TimeSpan.FromSeconds(1 / 45d));
            line.Object.Destroy();
        }
        Console.WriteLine($"picture_memory_mb={Math.Max(0, Memory() - before) / 1e6:0}");
    }

    /// Of the whole program, textures included where the processor draws.
    static long Memory()
    {
        GC.Collect(2, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        using var program = Process.GetCurrentProcess();
        return program.WorkingSet64;
    }
}
