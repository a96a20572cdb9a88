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

    static Dictionary<string, double> Play(params string[] words)
    {
        using var game = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Playthrough.dll"), .. words]) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        var troubles = game.StandardError.ReadToEndAsync();
        var lines = game.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        game.WaitForExit();
        Assert.Equal("", troubles.Result);
        return lines.Select(static line => line.Split('=')).ToDictionary(static pair => pair[0], static pair => double.Parse(pair[1]));
    }
}
