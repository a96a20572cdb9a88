/*
 * Checks that flushed preferences survive a process killed at an arbitrary moment. The test runs
 * this assembly as a child, whose module initializer finds the folder in an environment variable
 * and flushes ever higher numbers, printing each after its flush. The test then kills it, reopens
 * the folder and compares the stored number with the last one printed.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Xunit;

namespace Checks.Files;

public class KillChecks : DataFolderTest
{
    const string FolderKey = "WANDLIGHT_CHECK_WRITES_TO";

    /// The test runs this assembly as a separate process, which writes values until it is killed.
    [ModuleInitializer]
    internal static void WriteUntilKilled()
    {
        if (Environment.GetEnvironmentVariable(FolderKey) is not { } folder) return;
        Folders.Data = folder;
        for (var i = Preferences.Get("first", 0) + 1; ; i++)
        {
            Preferences.Set("first", i);
            Preferences.Set("text", new string((char)('a' + i % 26), 300_000));
            Preferences.Set("last", i);
            Preferences.Flush();
            Console.WriteLine(i);
        }
    }

    [Fact]
    public void A_killed_game_keeps_all_complete_flushes_and_no_partial_one()
    {
        var chance = new Random(1);
        for (var round = 0; round < 20; round++)
        {
            Preferences.Close();
            var flushed = RunAndKill(chance.Next(60));
            Restart();
            var first = Preferences.Get("first", 0);
            // The child can die after a flush but before its line is out, so the stored number may
            // be one ahead.
            Assert.InRange(first, flushed, flushed + 1);
            Assert.Equal((first, new string((char)('a' + first % 26), 300_000)), (Preferences.Get("last", 0), Preferences.Get("text")));
        }
    }

    /// Returns the number of the last flush that was reported as done.
    static int RunAndKill(int milliseconds)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(KillChecks).Assembly.Location]) { RedirectStandardOutput = true };
        start.Environment[FolderKey] = Folder;
        using var writer = Process.Start(start)!;
        // Waiting for the first line ensures that at least one flush is done before the delay
        // starts.
        var flushed = int.Parse(writer.StandardOutput.ReadLine()!);
        Thread.Sleep(milliseconds);
        writer.Kill();
        // The last line may be cut short as well.
        var lines = writer.StandardOutput.ReadToEnd();
        writer.WaitForExit();
        // If the rest reads 8, 9 and a cut 1, the text up to the last line break ends in 9, which
        // is returned.
        return lines.LastIndexOf('\n') is > 0 and var end ? int.Parse(lines[..end].Split('\n')[^1]) : flushed;
    }
}
