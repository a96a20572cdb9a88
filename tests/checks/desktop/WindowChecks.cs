using Xunit;

namespace Checks.Window;

/// Tests in a real window.
[Trait("Category", "Window")]
public class WindowChecks
{
    [FactOnScreen]
    public void A_window_shows_the_same_picture_as_offscreen()
    {
        var file = Path.GetTempFileName();
        using (var offscreen = new WindowedProgram("Gallery", "", "pictures-buttons", "--offscreen", "--frames", "60", "--shot", file))
            offscreen.WaitForEnd();
        using var window = new WindowedProgram("Gallery", "pictures-buttons", "pictures-buttons", "--frames", "4000");
        Assert.InRange(WindowedProgram.Distance(window.TakePicture(), WindowedProgram.ReadPicture(file)), 0, 2);
    }

    /// A Raspberry Pi has no later version. Older graphics cards can also lack the extension that numbers a shader's inputs.
    [FactOnScreen]
    public void OpenGL_3_1_is_enough()
    {
        var picture = DrawButtons();
        Environment.SetEnvironmentVariable("MESA_GL_VERSION_OVERRIDE", "3.1");
        Environment.SetEnvironmentVariable("MESA_GLSL_VERSION_OVERRIDE", "140");
        Environment.SetEnvironmentVariable("MESA_EXTENSION_OVERRIDE", "-GL_ARB_explicit_attrib_location");
        try
        {
            Assert.Equal(0, WindowedProgram.Distance(DrawButtons(), picture));
        }
        finally
        {
            Environment.SetEnvironmentVariable("MESA_GL_VERSION_OVERRIDE", null);
            Environment.SetEnvironmentVariable("MESA_GLSL_VERSION_OVERRIDE", null);
            Environment.SetEnvironmentVariable("MESA_EXTENSION_OVERRIDE", null);
        }
    }

    static Pixels DrawButtons()
    {
        var file = Path.GetTempFileName();
        using var program = new WindowedProgram("Gallery", "", "pictures-buttons", "--offscreen", "--frames", "1", "--shot", file);
        program.WaitForEnd();
        return WindowedProgram.ReadPicture(file);
    }

    /// The background stays the same while the game loads. The login dialog only opens if the server can be reached.
    [FactOnScreen]
    public void The_game_starts_and_shows_the_login()
    {
        using var game = new WindowedProgram("Wandlight", "Wandlight", "--frames", "100000");
        var title = game.TakePicture();
        var waited = System.Diagnostics.Stopwatch.StartNew();
        // The dialog darkens everything behind it.
        while (WindowedProgram.Distance(game.TakePicture(), title) < 30 && waited.Elapsed.TotalSeconds < 30) Thread.Sleep(500);
        Assert.InRange(WindowedProgram.Distance(game.TakePicture(), title), 30, 200);
    }

    /// Two games with the same save would overwrite each other's progress.
    [FactOnScreen]
    public void A_second_game_with_the_same_save_ends_with_an_error()
    {
        var saves = Directory.CreateTempSubdirectory("wandlight-").FullName;
        using var first = new WindowedProgram("Wandlight", "Wandlight", "--frames", "2000", "--data", saves);
        first.TakePicture();
        using var second = new WindowedProgram("Wandlight", "", "--frames", "10", "--data", saves);
        Assert.Contains("Is the game running already?", second.WaitForEnd());
    }

    [FactOnScreen]
    public void A_click_reaches_the_button_under_it()
    {
        using var field = new WindowedProgram("Gallery", "field", "field", "--frames", "4000");
        field.TakePicture();
        // Waits for the end of the hit with which the scene begins.
        Thread.Sleep(1500);
        var enemy = field.TakePicture();
        // The window is in the middle of the screen. The last button defeats the enemy.
        WindowedProgram.Click((1000 - enemy.Width) / 2 + 525, (1400 + enemy.Height) / 2 - 50);
        Thread.Sleep(1500);
        Assert.InRange(WindowedProgram.Distance(field.TakePicture(), enemy), 3, 50);
    }

    /// SDL writes the sound to a file instead of playing it.
    [FactOnScreen]
    public void Music_reaches_the_sound_device()
    {
        var output = Path.GetTempFileName();
        Environment.SetEnvironmentVariable("SDL_AUDIO_DRIVER", "disk");
        Environment.SetEnvironmentVariable("SDL_AUDIO_DISK_FILE", output);
        Environment.SetEnvironmentVariable("SDL_AUDIO_DISK_OUTPUT_FILE", output);
        try
        {
            using (var game = new WindowedProgram("Gallery", "sounds", "sounds", "--frames", "90")) game.WaitForEnd();
            var samples = File.ReadAllBytes(output);
            Assert.InRange(samples.Length, 100_000, int.MaxValue);
            Assert.InRange(samples.Count(static b => b != 0), samples.Length / 4, samples.Length);
        }
        finally
        {
            Environment.SetEnvironmentVariable("SDL_AUDIO_DRIVER", "dummy");
        }
    }
}

sealed class FactOnScreenAttribute : FactAttribute
{
    public FactOnScreenAttribute()
    {
        if (Environment.GetEnvironmentVariable("DISPLAY") is null or "") Skip = "There is no screen; .ci/run has a virtual one.";
    }
}
