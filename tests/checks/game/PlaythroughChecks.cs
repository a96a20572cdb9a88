using System.Diagnostics;
using Xunit;

namespace Checks;

/// A simulated player plays the whole game, from the logo on. The expected progress is that of the players in tools/balance.
public class PlaythroughChecks
{
    [Fact]
    public void An_hour_of_play_has_the_expected_progress_and_no_errors()
    {
        var said = Play("--hours", "1", "--seed", "1");
        Assert.Equal(0, said["errors"]);
        Assert.InRange(said["highest_stage"], 90, 130);
        Assert.InRange(said["hero"], 115, 150);
        Assert.InRange(said["guardians"], 9, 13);
        Assert.InRange(said["frames_that_allocate"], 0, .2);
    }

    /// The number of lessons in the first eleven stages. Other lessons start when a window is opened.
    const int FirstLessons = 10;

    /// A careless player also presses at random while a banner, a door or a cut-in is shown.
    [Theory, InlineData(0), InlineData(.5), InlineData(.9)]
    public void Lessons_and_animations_never_block_the_player(double careless)
    {
        var said = Play("--minutes", "12", "--careless", $"{careless}");
        Assert.Equal((0, FirstLessons), (said["errors"], said["first_lessons"]));
        // The progress depends on random presses. A blocked player would not reach the first door.
        Assert.InRange(said["stage"], 12, 50);
    }

    [Fact]
    public void Lessons_continue_after_the_game_was_closed()
    {
        var player = Directory.CreateTempSubdirectory("pupil").FullName;
        for (var time = .5; time < 1; time += .1) Play("--minutes", $"{time:0.0}", "--data", player);
        var said = Play("--minutes", "9", "--data", player);
        Directory.Delete(player, recursive: true);
        Assert.Equal((0, FirstLessons), (said["errors"], said["first_lessons"]));
        Assert.InRange(said["stage"], 12, 50);
    }

    /// Each of the two files can replace the other.
    [Fact]
    public void The_game_continues_after_the_loss_of_the_save_or_the_accounts()
    {
        var player = Directory.CreateTempSubdirectory("loser").FullName;
        var before = Play("--minutes", "9", "--data", player);
        foreach (var lost in (string[])["accounts*", "preferences"])
        {
            foreach (var file in Directory.GetFiles(player, lost)) File.Delete(file);
            var said = Play("--minutes", "1", "--data", player);
            // The hero may gain ten levels at a time.
            foreach (var what in (string[])["stage", "hero", "guardians", "lessons"])
                Assert.InRange(said[what], before[what], before[what] + 19);
            before = said;
        }
        Directory.Delete(player, recursive: true);
    }

    static Dictionary<string, double> Play(params string[] words)
    {
        using var game = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Playthrough.dll"), .. words])
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        })!;
        var troubles = game.StandardError.ReadToEndAsync();
        var lines = game.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        game.WaitForExit();
        // Reading an existing save may log warnings.
        Assert.All(troubles.Result.Split('\n', StringSplitOptions.RemoveEmptyEntries), static line => Assert.StartsWith("Warning:", line));
        return lines.Select(static line => line.Split('=')).ToDictionary(static pair => pair[0], static pair => double.Parse(pair[1]));
    }
}
