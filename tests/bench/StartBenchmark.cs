/*
 * Starts the built game several times as a separate process and prints the median time to its
 * first picture and to its first possible touch. CreateSave first writes an account and its login
 * into a temporary folder, which all starts share. MeasureStart loads StartupHook into the game,
 * and the hook prints the two lines that WaitFor reads.
 */
using System.Diagnostics;
using LocalServer;

namespace Bench;

/// Measures how long a returning player waits for the first picture, and for the first possible touch. Starts the same program as ./play.
static class StartBenchmark
{
    /// <summary>
    /// An odd number, so Median can take a middle element: index 2 of five sorted times.
    /// </summary>
    const int Starts = 5;

    internal static void Run()
    {
        // The path leads from the output folder of the benchmark to the Release build of the game,
        // which must exist already.
        var program = Path.Combine(AppContext.BaseDirectory, "../../../../../src/desktop/bin/Release/net10.0/Wandlight.dll");
        var folder = Directory.CreateTempSubdirectory("wandlight-").FullName;
        CreateSave(folder);
        // The starts run one after another, so they do not slow each other down.
        var times = Enumerable.Range(0, Starts).Select(_ => MeasureStart(program, folder)).ToArray();
        Console.WriteLine($"start_first_picture_ms={Median(times.Select(static t => t.Picture)):0}");
        Console.WriteLine($"start_touch_the_screen_ms={Median(times.Select(static t => t.Touch)):0}");
        Directory.Delete(folder, recursive: true);
    }

    static void CreateSave(string folder)
    {
        Utl.DqData.LoadTablesOnce();
        var me = Gallery.Accounts.WithEverything();
        // Disposes the host at once, so it no longer runs when the game opens the folder.
        using (var host = new Host(folder, new())) host.Server.AddOrReplaceAccount(me);
        Folders.Data = folder;
        Api.LogInManager.SetLogInInfoAtDisk(me.Id, me.Profile.AccessToken!, "");
        Preferences.Close();
    }

    static (double Picture, double Touch) MeasureStart(string program, string folder)
    {
        // Taken before the process starts, so the start of the runtime counts too.
        var start = Stopwatch.GetTimestamp();
        using var game = Process.Start(new ProcessStartInfo("dotnet", [program, "--offscreen", "--data", folder])
        {
            RedirectStandardOutput = true,
            Environment = { ["DOTNET_STARTUP_HOOKS"] = typeof(StartupHook).Assembly.Location },
        })!;
        var picture = WaitFor("picture");
        var touch = WaitFor("touch");
        game.Kill();
        game.WaitForExit();
        return (picture, touch);

        // Reads exactly one line, so the calls must follow the order in which the hook prints. Any
        // other line, or null at the end of the output, throws.
        double WaitFor(string line)
        {
            if (game.StandardOutput.ReadLine() == line) return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            throw new InvalidOperationException($"The game ended before it printed '{line}'.");
        }
    }

    static double Median(IEnumerable<double> times) => times.Order().ElementAt(Starts / 2);
}
