/*
 * Follows one guest from the version check through a new name, twenty stages, a rebirth and a
 * restart of the server. The steps build on each other: every stage starts from the progress of
 * the one before, and the last login must find what the earlier requests saved.
 */
using LocalServer;
using Xunit;
using static T.Server.Err;

namespace Checks;

public class NewPlayerChecks : ServerTest
{
    [Fact]
    public void A_guest_signs_in_clears_twenty_stages_and_continues_after_a_restart()
    {
        Assert.Equal(
            (Success, NotMatchAPKVersion),
            (Send<P.VersionCheck.Res>(P.VersionCheck.Req.GetFromPool(C.ApkVersion, 0)).Result,
                Send<P.VersionCheck.Res>(P.VersionCheck.Req.GetFromPool("1", 0)).Result));
        var login = Login();
        Assert.Equal((Success, 1, "(default)"), (login.Result, login.CurrentStage, Profile.NickName));
        Assert.Equal(Success, Send<P.ChangeNickName.Res>(P.ChangeNickName.Req.GetFromPool("Ada")).Result);
        var opened = new List<int>();
        var stones = new List<int>();
        for (var stage = 1; stage <= 20; stage++)
        {
            var response = Clear(stage);
            Assert.Equal((Success, stage + 1), (response.Result, response.MapCurrentStage));
            // An OpenGuardian of 0 and an AddMagicStone of -1 mean that the stage brought none.
            if (response.OpenGuardian != 0) opened.Add(stage);
            if (response.AddMagicStone != -1) stones.Add(stage);
        }
        Assert.Equal([5, 15], opened);
        Assert.Equal(10, stones[0]);
        Assert.Equal((20, "Ada"), (Profile.HighestClearStage, Profile.NickName));

        // A rebirth resets the stage and the hero's level.
        Me.Hero.Level = C.Master.RebirthLevel;
        var rebirth = Clear(21, T.Dq.StageChangeType.Rebirth);
        Assert.Equal(
            (Success, 1, 1, 1), (rebirth.Result, rebirth.AllUd!.Map!.CurrentStage, rebirth.AllUd.Master!.Level, Profile.RebirthCount));
        // Stage 1 counts again after the rebirth, and the resulting stage 2 is what the login
        // after the restart must report.
        Assert.Equal(2, Clear(1).MapCurrentStage);

        Host.Dispose();
        Host = new(Folder, new());
        login = Login();
        Assert.Equal((2, 2, "Ada"), (login.CurrentStage, login.AllUd!.Map!.CurrentStage, Profile.NickName));
    }
}
