/*
 * Checks that a player's progress reaches the disk even if no event reports the change. Frames run
 * before each change so that the game has started, and again after it to leave time for the save.
 */
using Xunit;

namespace Checks;

public class SilentWriteChecks : Player
{
    [Fact]
    public void The_first_save_of_a_new_player_is_whole()
    {
        Headless.Make(new UserDataRecords());
        Headless.Run(3, .1);
        Api.Events.AddEvent(E.UpdateStorageStatus.GetFromPool(T.Storage.UpdateStorageKind.ChangeFruit, 0, 1, T.Storage.StoreItemType.None));
        Headless.Run(15, .1);
        Restart();
        Assert.True(Utl.DqData.SetUserDataFromDisk());
    }

    [Fact]
    public void What_an_answer_of_the_server_changes_is_saved_without_an_event()
    {
        Headless.Make(new UserDataRecords());
        Headless.Run(60, .1);
        Utl.DqData.AssginAll(new() { Storage = new() { Gold = 4321 } });
        Headless.Run(60, .1);
        Assert.Equal(4321, SavedGold());
    }

    /// <summary>
    /// Only the SkillStorage record is changed, and its own entry is read back under the key made
    /// from its type. Looking for 12345 in the raw text avoids a restart.
    /// </summary>
    [Fact]
    public void What_no_event_tells_of_is_saved_too()
    {
        Headless.Make(new UserDataRecords());
        Headless.Run(3, .1);
        ((T.Ud.SkillStorage)T.DqData.Get(T.IDqData.Kind.Ud_SkillStorage)!).SetInventory(3, 12345);
        Headless.Run(12, .1);
        Assert.Contains("12345", Preferences.Get(Casting.TypeToDiskKey(typeof(T.Ud.SkillStorage)), "nothing"));
    }
}
