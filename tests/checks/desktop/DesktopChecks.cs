using Wandlight;
using Xunit;

namespace Checks.Native;

public class DesktopChecks
{
    /// Older versions had one save for all servers, and a guest can only sign in with the id in it.
    [Fact]
    public void A_new_save_for_another_server_keeps_the_guest_id()
    {
        const string server = "WANDLIGHT_SERVER";
        var usual = Folders.Data;
        var common = Directory.CreateTempSubdirectory("checks").FullName;
        List<string> ids = [];
        try
        {
            Folders.Data = common;
            Preferences.SetSecret("GPGSID", "GU_somebody");
            Preferences.Flush();
            Environment.SetEnvironmentVariable(server, "http://127.0.0.1:1/game/");
            for (var start = 0; start < 2; start++)
                Desktop.Run(["--offscreen", "--frames", "1", "--data", common], "checks", _ =>
                {
                    ids.Add(Preferences.Get("GPGSID"));
                    Preferences.SetSecret("GPGSID", "GU_somebody_else");
                    Preferences.Flush();
                });
            Folders.Data = common;
            ids.Add(Preferences.Get("GPGSID"));
        }
        finally
        {
            Environment.SetEnvironmentVariable(server, null);
            Folders.Data = usual;
            Directory.Delete(common, recursive: true);
            Loop.Start(Platform.None);
        }
        Assert.Equal(["GU_somebody", "GU_somebody_else", "GU_somebody"], ids);
    }

    /// With the real time, taps would be too fast for the rules when the game runs at a higher speed.
    [Fact]
    public void The_rules_use_the_time_of_the_frame()
    {
        var usual = Dq.UtcClock.Source;
        TimeSpan? ahead = null;
        Desktop.Run(["--offscreen", "--frames", "1", "--speed", "max"], "checks", _ => ahead = Dq.UtcClock.Now - Clock.UtcNow);
        Dq.UtcClock.Source = usual;
        Loop.Start(Platform.None);
        Assert.Equal(TimeSpan.Zero, ahead);
    }
}
