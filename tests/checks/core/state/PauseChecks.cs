/*
 * Checks what happens when the platform hides or shows the game. PausingPlatform raises the pause
 * event on demand, and the constructor starts the loop with it, replaces the backup request by an
 * entry in a list and creates the UserData that reacts.
 */
using Xunit;

namespace Checks;

public class PauseChecks : SaveTest
{
    static readonly PausingPlatform s_platform = new();

    sealed class PausingPlatform : Platform
    {
        internal void Hide(bool hidden) => RaisePaused(hidden);
    }

    readonly List<string> _sent = [];

    public PauseChecks()
    {
        Loop.Start(s_platform, Headless.Start);
        Headless.Make(new Api.Events());
        UserData.BackUpNow = () => _sent.Add("backup");
        Headless.Make(new UserData());
        // UserData needs these frames to start before a test hides the game.
        Headless.Run(2);
    }

    [Fact]
    public void Hiding_the_game_saves_it_and_requests_a_backup()
    {
        UserData.StorageValue.Gold = 44;
        s_platform.Hide(true);
        Assert.Equal(["backup"], _sent);
        // No frame runs after hiding, so the save must happen within the event itself.
        Assert.Equal(44, SavedGold());
    }

    /// <summary>
    /// Each row breaks only one condition: a rebirth after a complete start, or an incomplete start
    /// without a rebirth.
    /// </summary>
    [Theory]
    [InlineData(true, Dq.StartStep.Step11_CompleteAll)]
    [InlineData(false, Dq.StartStep.Step10_WaitLoadingPanelToInGame)]
    public void Hiding_the_game_saves_nothing_during_a_rebirth_or_the_start(bool isRebirth, Dq.StartStep step)
    {
        G.IsRebirth = isRebirth;
        Dq.Starter.SetStartStep(step, 1, null);
        s_platform.Hide(true);
        Assert.Empty(_sent);
        Assert.Null(SavedGold());
    }

    [Fact]
    public void An_advert_pauses_the_game_and_its_sound()
    {
        UI.G.ViewAds = true;
        s_platform.Hide(true);
        Assert.Equal((0f, 0f), (Clock.Scale, SoundOutput.Volume));
        s_platform.Hide(false);
        Assert.Equal((1f, 1f), (Clock.Scale, SoundOutput.Volume));
        Assert.Empty(_sent);
    }

    [Fact]
    public void OldAssign_copies_the_records_without_saving_them()
    {
        UserData.MapValue.CurrentStage = 12;
        // The changes are the differences from the old copy, here just the stage. OldAssign renews
        // that copy.
        Assert.Single(UserData.MapValue.GetChangeDatas(UserData.Instance!.OldMapValue));
        UserData.OldAssign(useSave: false);
        Assert.Empty(UserData.MapValue.GetChangeDatas(UserData.Instance.OldMapValue));
        Assert.Null(SavedGold());
    }
}
