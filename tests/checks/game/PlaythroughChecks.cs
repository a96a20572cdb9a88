using System.Diagnostics;
using Xunit;

namespace Checks;

/// A simulated player plays the whole game, from the logo on. The expected progress is that of the players in tools/balance.
public class PlaythroughChecks
{
    [Fact]
    public void An_hour_of_play_has_the_expected_progress_and_no_errors()
    {
        var results = Play("--hours", "1", "--seed", "1");
        Assert.Equal(0, results["errors"]);
        Assert.InRange(results["highest_stage"], 90, 130);
        Assert.InRange(results["hero"], 115, 150);
        Assert.InRange(results["guardians"], 9, 13);
        Assert.InRange(results["frames_that_allocate"], 0, .2);
    }

    /// The number of lessons in the first eleven stages. Other lessons start when a window is opened.
    const int FirstLessons = 10;

    /// A careless player also presses at random while a banner, a door or a cut-in is shown.
    [Theory, InlineData(0), InlineData(.5), InlineData(.9)]
    public void Lessons_and_animations_never_block_the_player(double careless)
    {
        var results = Play("--minutes", "12", "--careless", $"{careless}");
        Assert.Equal((0, FirstLessons), (results["errors"], results["first_lessons"]));
        // The progress depends on random presses. A blocked player would not reach the first door.
        Assert.InRange(results["stage"], 12, 50);
    }

    [Fact]
    public void Lessons_continue_after_the_game_was_closed()
    {
        var folder = Directory.CreateTempSubdirectory("player").FullName;
        for (var time = .5; time < 1; time += .1) Play("--minutes", $"{time:0.0}", "--data", folder);
        var results = Play("--minutes", "9", "--data", folder);
        Directory.Delete(folder, recursive: true);
        Assert.Equal((0, FirstLessons), (results["errors"], results["first_lessons"]));
        Assert.InRange(results["stage"], 12, 50);
    }

    /// The game can restore each of the two files from the other.
    [Fact]
    public void The_game_continues_after_the_loss_of_the_save_or_the_accounts()
    {
        var folder = Directory.CreateTempSubdirectory("player").FullName;
        var before = Play("--minutes", "9", "--data", folder);
        foreach (var lost in (string[])["accounts*", "preferences"])
        {
            foreach (var file in Directory.GetFiles(folder, lost)) File.Delete(file);
            var results = Play("--minutes", "1", "--data", folder);
            // The hero may gain ten levels at a time.
            foreach (var what in (string[])["stage", "hero", "guardians", "lessons"])
                Assert.InRange(results[what], before[what], before[what] + 19);
            before = results;
        }
        Directory.Delete(folder, recursive: true);
    }

    /// The player lives in New York, where local time is behind UTC. All other tests run in India, where it is ahead.
    static Dictionary<string, double> Play(params string[] options)
    {
        var program = Path.Combine(AppContext.BaseDirectory, "Playthrough.dll");
        using var game = Process.Start(new ProcessStartInfo("dotnet", [program, .. options])
        {
            RedirectStandardOutput = true, RedirectStandardError = true, Environment = { ["TZ"] = "America/New_York" },
        })!;
        var errors = game.StandardError.ReadToEndAsync();
        var lines = game.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        game.WaitForExit();
        // Reading an existing save may log warnings.
        Assert.All(errors.Result.Split('\n', StringSplitOptions.RemoveEmptyEntries), static line => Assert.StartsWith("Warning:", line));
        return lines.Select(static line => line.Split('=')).ToDictionary(static pair => pair[0], static pair => double.Parse(pair[1]));
    }
}
