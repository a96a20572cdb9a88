using System.Diagnostics;
using System.Globalization;
using Engine;
using Engine.Native;

namespace Wandlight;

/// Runs a game in its window, or without one.
public static class Desktop
{
    const double FastStep = 1 / 45d;

    /// The game begins in what `begin` loads. Returns the exit code.
    public static int Run(ReadOnlySpan<string> words, string title, Action<Options> begin)
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        try
        {
            if (words.Contains("--help"))
            {
                Console.WriteLine(Options.Help);
                return 0;
            }
            var options = Options.Read(words);
            using var window = DesktopWindow.Open(title, options.Offscreen);
            Loop.Start(window);
            begin(options);
            Run(window, options);
            return 0;
        }
        catch (ArgumentException wrong)
        {
            Console.Error.WriteLine($"{wrong.Message}\n{Options.Help}");
            return 2;
        }
        catch (NoWindowException nothing)
        {
            Console.Error.WriteLine(nothing.Message);
            return 1;
        }
    }

    static void Run(DesktopWindow window, Options options)
    {
        var watch = Stopwatch.StartNew();
        var last = TimeSpan.Zero;
        for (var frame = 0; frame != options.Frames && !window.Over; frame++)
        {
            window.ReadEvents();
            if (double.IsInfinity(options.Speed)) Loop.RunFrame(TimeSpan.FromSeconds(FastStep));
            else
            {
                var now = watch.Elapsed;
                Loop.RunFrame((now - last) * options.Speed, options.Speed == 1 ? DateTime.UtcNow : null);
                last = now;
            }
            if (!options.Offscreen) window.Show();
            if (!double.IsInfinity(options.Speed)) Pace(watch, last);
        }
        if (options.Shot is { } file) File.WriteAllBytes(file, window.Raster.Png(window.LastFrame));
    }

    /// Sleeps until the next frame is due.
    static void Pace(Stopwatch watch, TimeSpan began)
    {
        if (Clock.TargetFrameRate <= 0) return;
        var rest = began + TimeSpan.FromSeconds(1d / Clock.TargetFrameRate) - watch.Elapsed;
        if (rest > TimeSpan.Zero) Thread.Sleep(rest);
    }
}
