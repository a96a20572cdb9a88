/*
 * Checks that the running game stores its records by itself, whether an event announces the change
 * or not. Each test creates UserDataRecords, runs frames so that a save can happen, and then looks
 * at what is stored.
 */
using Xunit;

namespace Checks;

public class SaveWithoutEventChecks : SaveTest
{
    [Fact]
    public void The_first_save_of_a_new_player_has_all_records()
    {
        Headless.Make(new UserDataRecords());
        Headless.Run(3, .1);
        Api.Events.AddEvent(E.UpdateStorageStatus.GetFromPool(T.Storage.UpdateStorageKind.ChangeFruit, 0, 1, T.Storage.StoreItemType.None));
        Headless.Run(15, .1);
        Restart();
        Assert.True(Utl.DqData.SetUserDataFromDisk());
    }

    [Fact]
    public void Changes_from_a_response_are_saved_without_an_event()
    {
        Headless.Make(new UserDataRecords());
        Headless.Run(60, .1);
        Utl.DqData.AssginAll(new() { Storage = new() { Gold = 4321 } });
        Headless.Run(60, .1);
        Assert.Equal(4321, SavedGold());
    }

    /// <summary>
    /// SetInventory works on the record directly and the test adds no event. If nothing was stored,
    /// the fallback "nothing" makes the assertion fail with a readable text.
    /// </summary>
    [Fact]
    public void Changes_without_an_event_are_saved()
    {
        Headless.Make(new UserDataRecords());
        Headless.Run(3, .1);
        ((T.Ud.SkillStorage)T.DqData.Get(T.IDqData.Kind.Ud_SkillStorage)!).SetInventory(3, 12345);
        Headless.Run(12, .1);
        Assert.Contains("12345", Preferences.Get(Casting.TypeToDiskKey(typeof(T.Ud.SkillStorage)), "nothing"));
    }
}
