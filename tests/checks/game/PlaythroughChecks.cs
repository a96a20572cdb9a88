using System.Diagnostics;
using Xunit;

namespace Checks;

/// Somebody plays the whole game for an hour of its time, from the logo on. He comes as far as the players of tools/balance do.
public class PlaythroughChecks
{
    [Fact]
    public void An_hour_of_play_goes_well()
    {
        var said = Play("--hours", "1", "--seed", "1");
        Assert.Equal(0, said["errors"]);
        Assert.InRange(said["highest_stage"], 90, 130);
        Assert.InRange(said["hero"], 115, 150);
        Assert.InRange(said["guardians"], 9, 13);
        Assert.InRange(said["frames_that_allocate"], 0, .2);
    }

    /// Ten lessons belong to the first eleven stages. Those over windows come when he opens them.
    const int FirstLessons = 10;

    /// Who is careless also presses anything while a banner, a door or somebody's portrait passes by.
    [Theory, InlineData(0), InlineData(.5), InlineData(.9)]
    public void Neither_lessons_nor_what_plays_by_itself_ever_hold_anybody_up(double careless)
    {
        var said = Play("--minutes", "12", "--careless", $"{careless}");
        Assert.Equal((0, FirstLessons), (said["errors"], said["first_lessons"]));
        // Who taps anywhere finds the right place by luck; whoever is held up stays before the first door.
        Assert.InRange(said["stage"], 12, 50);
    }

    [Fact]
    public void Whoever_closes_the_game_in_the_middle_of_lessons_goes_on()
    {
        var player = Directory.CreateTempSubdirectory("pupil").FullName;
        for (var time = .5; time < 1; time += .1) Play("--minutes", $"{time:0.0}", "--data", player);
        var said = Play("--minutes", "9", "--data", player);
        Directory.Delete(player, recursive: true);
        Assert.Equal((0, FirstLessons), (said["errors"], said["first_lessons"]));
        Assert.InRange(said["stage"], 12, 50);
    }

    /// What one of the two files has lost, the other one knows.
    [Fact]
    public void Whoever_loses_his_save_or_the_accounts_goes_on()
    {
        var player = Directory.CreateTempSubdirectory("loser").FullName;
        var before = Play("--minutes", "9", "--data", player);
        foreach (var lost in (string[])["accounts*", "preferences"])
        {
            foreach (var file in Directory.GetFiles(player, lost)) File.Delete(file);
            var said = Play("--minutes", "1", "--data", player);
            // Some of the hero's levels come ten at a time.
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
        // A save that is read again may be warned about.
        Assert.All(troubles.Result.Split('\n', StringSplitOptions.RemoveEmptyEntries), static line => Assert.StartsWith("Warning:", line));
        return lines.Select(static line => line.Split('=')).ToDictionary(static pair => pair[0], static pair => double.Parse(pair[1]));
    }
}
