using Xunit;

namespace Checks;

public class SilentWriteChecks : Player
{
    [Fact]
    public void What_no_event_tells_of_is_saved_too()
    {
        Headless.Make(new UserDataRecords());
        Headless.Run(3, .1);
        ((T.Ud.SkillStorage)T.DqData.Get(T.IDqData.Kind.Ud_SkillStorage)!).SetInventory(3, 12345);
        Headless.Run(60, .1);
        Assert.Contains("12345", Preferences.Get(Casting.TypeToDiskKey(typeof(T.Ud.SkillStorage)), "nothing"));
    }
}
