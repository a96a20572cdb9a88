/*
 * Checks that menus are locked at stage 10 without a rebirth, but not at stage 11, nor after one
 * rebirth even at stage 1.
 */
using Xunit;

namespace Checks;

public class TutorialLockChecks : SaveTest
{
    [Theory]
    [InlineData(10, 0, true), InlineData(11, 0, false), InlineData(1, 1, false)]
    public void Menus_are_locked_up_to_stage_10_before_the_first_rebirth(int stage, int rebirths, bool locked)
    {
        UserData.MapValue.CurrentStage = stage;
        UserData.ServerValue.RebirthCount = rebirths;
        Assert.Equal(locked, Dq.Game.F.IsTutorialLock());
    }
}
