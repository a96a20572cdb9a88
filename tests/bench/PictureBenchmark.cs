using System.Diagnostics;
using Engine.Native;
using Wandlight.Recipes;

namespace Bench;

/// Measures pictures from recipes: the time to draw one, and the memory after many of them were on the screen.
static class PictureBenchmark
{
    const int Shown = 500, Columns = 5;

    internal static void Run()
    {
        using var window = DesktopWindow.Open("bench", offscreen: true);
        Loop.Start(window);
        string[] names = Each(Shown, static i =>
            i % 2 == 0 ? $"Monster_{i / 2 % 270 + 1:0000}0" : $"Guardian_{i / 2 % 40 + 1:00}{i / 80:00}0");
        foreach (var name in names[..20]) Artist.Draw(name);

        var start = Stopwatch.GetTimestamp();
        foreach (var name in names[20..220]) Artist.Draw(name);
        Console.WriteLine($"recipe_ms={Stopwatch.GetElapsedTime(start).TotalMilliseconds / 200:0.0}");

        ScrollPast();

        // Adds the memory of the program and that of the atlas pages on the graphics card.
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

    /// Prints the average of the slowest tenth of the frames, while a list with new portraits is scrolled.
    static void ScrollPast()
    {
        const double frame = 1 / 45d;
        const int frames = 300, speed = 12;
        var portraits = Each(80, static i =>
            (Element)Image(R.Named.Sprite($"Guardian_{i % 40 + 1:00}0{i / 40 + 8}0")).Square(Sizes.Portrait));
        var list = new Scroll(Grid(2, portraits));
        var screen = Column([Drawer([list])]).OnCanvas();
        Scenes.Active.Add(screen.Object);
        var times = new double[frames];
        for (var i = 0; i < frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            list.Offset = i * speed;
            Loop.RunFrame(TimeSpan.FromSeconds(frame));
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            if (frame * 1000 - times[i] is > 0 and var rest) Thread.Sleep(TimeSpan.FromMilliseconds(rest));
        }
        screen.Object.Destroy();
        Console.WriteLine($"new_portraits_ms={times[30..].OrderDescending().Take(frames / 10).Average():0.0}");
    }
}
