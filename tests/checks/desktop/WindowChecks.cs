using Xunit;

namespace Checks.Window;

/// These need a screen; .ci/run gives them a virtual one.
[Trait("Category", "Window")]
public class WindowChecks
{
    [Fact]
    public void The_game_shows_in_its_window_what_it_draws_without_one()
    {
        var file = Path.GetTempFileName();
        using (var offscreen = new Program("Wandlight", "", "--offscreen", "--frames", "60", "--speed", "max", "--shot", file)) offscreen.WaitForEnd();
        using var game = new Program("Wandlight", "Wandlight", "--frames", "2000");
        var expected = Program.ReadPicture(file);
        // Sparks and the title move a little.
        Assert.InRange(Program.Distance(game.Look(), expected), 0, 5);
    }

    /// Two games would play on the same save, and one of them for nothing.
    [Fact]
    public void A_second_game_says_that_it_cannot_save_and_ends()
    {
        var saves = Directory.CreateTempSubdirectory("wandlight-").FullName;
        using var first = new Program("Wandlight", "Wandlight", "--frames", "2000", "--data", saves);
        first.Look();
        using var second = new Program("Wandlight", "", "--frames", "10", "--data", saves);
        Assert.Contains("Is the game running already?", second.WaitForEnd());
    }

    [Fact]
    public void A_click_reaches_the_button_under_it()
    {
        using var options = new Program("Gallery", "options", "options", "--frames", "4000");
        var english = options.Look();
        // The window stands in the middle of the screen; the button for Korean is the first of the languages.
        Program.Click((1000 - english.Width) / 2 + 130, (1400 - english.Height) / 2 + 580);
        Thread.Sleep(500);
        Assert.InRange(Program.Distance(options.Look(), english), .5, 50);
    }

    /// The device writes to a file what would be heard.
    [Fact]
    public void Music_reaches_the_loudspeaker()
    {
        var heard = Path.GetTempFileName();
        Environment.SetEnvironmentVariable("SDL_AUDIO_DRIVER", "disk");
        Environment.SetEnvironmentVariable("SDL_AUDIO_DISK_FILE", heard);
        Environment.SetEnvironmentVariable("SDL_AUDIO_DISK_OUTPUT_FILE", heard);
        try
        {
            using (var game = new Program("Gallery", "sounds", "sounds", "--frames", "90")) game.WaitForEnd();
            var samples = File.ReadAllBytes(heard);
            Assert.InRange(samples.Length, 100_000, int.MaxValue);
            Assert.InRange(samples.Count(static b => b != 0), samples.Length / 4, samples.Length);
        }
        finally
        {
            Environment.SetEnvironmentVariable("SDL_AUDIO_DRIVER", "dummy");
        }
    }
}
