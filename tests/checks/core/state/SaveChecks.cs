/*
 * Checks how Utl.DqData saves, loads, deletes and validates the records of the player and loads
 * the tables of the game. Records live in T.DqData and are reached through UserData, so tests
 * change them in memory, save, reset them and load again. The player's statistics have their own
 * methods for loading and saving.
 */
using Xunit;
using static T.IDqData;

namespace Checks;

public class SaveChecks : SaveTest
{
    static int Stage { get => UserData.MapValue.CurrentStage; set => UserData.MapValue.CurrentStage = value; }

    /// <summary>
    /// Replaces the table of each kind between Db_Min and Db_End with a new one, so that no test
    /// depends on tables loaded by another.
    /// </summary>
    public SaveChecks()
    {
        for (var kind = Kind.Db_Min + 1; kind < Kind.Db_End; kind++) T.DqData.Set(kind, T.DqData.GetInfo(T.DqData.Get(kind))!.New());
    }

    [Fact]
    public void A_save_can_be_loaded_and_deleted()
    {
        UserData.StorageValue.Gold = 123;
        UserDataRecords.gUserRecord.AccDestoryEnemy(7);
        Utl.DqData.SaveAllUserDataAtDisk();
        // Clearing the values in memory proves that the ones compared below come from the disk.
        UserData.StorageValue.Gold = 0;
        UserDataRecords.gUserRecord = new();
        Assert.True(Utl.DqData.SetUserDataFromDisk());
        Utl.DqData.LoadUserRecord();
        Assert.Equal((123L, 7), (UserData.StorageValue.Gold, UserDataRecords.gUserRecord.DestoryEnemy));
        Utl.DqData.DeleteAllUserDataAtDisk();
        Assert.False(Utl.DqData.SetUserDataFromDisk());
    }

    /// <summary>
    /// The cases are a missing record, JSON that is cut short, an array instead of an object, an
    /// object instead of a number, and a number too large for a 64-bit integer.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("{ \"Gold\":")]
    [InlineData("[]")]
    [InlineData("{ \"Gold\": {} }")]
    [InlineData("{ \"Gold\": 99999999999999999999 }")]
    public void Loading_stops_at_a_missing_or_damaged_record(string? storage)
    {
        Stage = 80;
        UserData.StorageValue.Gold = 5;
        UserData.ServerValue.HighestClearStage = 79;
        Utl.DqData.SaveAllUserDataAtDisk();
        if (storage == null) T.DqData.DeleteAtDisk(Kind.Ud_Storage);
        else Api.Disk.SetString("T.Ud.Storage.json", storage);
        Stage = 1;
        UserData.StorageValue.Gold = 0;
        UserData.ServerValue.HighestClearStage = 0;
        Assert.False(Utl.DqData.SetUserDataFromDisk());
        // Records are loaded in the order map, storage, server. The map is already replaced when
        // storage fails, and the server record is no longer read, so a failed load leaves a mix of
        // loaded and previous values.
        Assert.Equal((80, 0L, 0), (Stage, UserData.StorageValue.Gold, UserData.ServerValue.HighestClearStage));
    }

    /// The player's statistics (UserRecord) are not a record. SaveUserRecord saves them even before the login.
    [Fact]
    public void No_record_is_saved_before_the_login()
    {
        G.IsLoginSuccess = false;
        Utl.DqData.SaveAllUserDataAtDisk();
        Assert.False(Utl.DqData.SaveUserDataAtDisk(Kind.Ud_Map));
        Assert.False(Api.Disk.HasKey("T.Ud.Map.json") || Api.Disk.HasKey("UserRecord"));
        Utl.DqData.SaveUserRecord();
        Assert.True(Api.Disk.HasKey("UserRecord"));
        G.IsLoginSuccess = true;
        // Ud_End only marks the end of the kinds, so saving it fails even after the login.
        Assert.False(Utl.DqData.SaveUserDataAtDisk(Kind.Ud_End));
    }

    [Fact]
    public void The_tables_of_the_game_can_be_loaded()
    {
        Utl.DqData.LoadDataBaseFromDisk();
        Assert.Equal((int)T.Guardian.GuardianType.End, DataBase.Instance!.GuardiansValue.GuardianInfo.Count);
        // The id packs the type and level 300, and the entry found must lead back to the same
        // type.
        var legend = DataBase.Equipment.EquipmentData(Api.Id.ToId(T.Storage.Equip.전설마석, 300, false, 0));
        Assert.Equal(T.Storage.Equip.전설마석, Api.Id.EquipIdToEquipType(legend.Id()));
    }

    [Fact]
    public void The_error_for_a_missing_table_contains_its_file()
    {
        var shipped = Folders.Assets;
        try
        {
            // The test's own folder contains no tables, so loading fails at the first one.
            Folders.Assets = Folder;
            var message = Assert.Throws<InvalidDataException>(Utl.DqData.LoadDataBaseFromDisk).Message;
            Assert.Contains("DefaultDatas/Db/Achievement.json", message);
        }
        finally
        {
            // The folder is a static setting. Without this step, later tests would look for the
            // tables in the wrong place.
            Folders.Assets = shipped;
        }
    }

    [Fact]
    public void Validation_reports_the_first_broken_rule()
    {
        // Another test may have left its own settings.
        T.DqData.Set(T.IDqData.Kind.Global_Client, new T.Global.Client(T.Global.Client.InitType.SetByDefault));
        Assert.Equal("", Utl.DqData.VaildCheckAll().Reason);
        UserData.MasterValue.Level = 0;
        Stage = 0;
        // Both level and stage are invalid, but the level is checked first and gives the reason.
        Assert.Contains("Level", Utl.DqData.VaildCheckAll().Reason);
    }

    [Fact]
    public void A_response_replaces_only_the_records_that_it_contains()
    {
        UserData.StorageValue.Gold = 9;
        // Only the map is set in this response. The other records are null and must leave the
        // existing ones alone.
        Utl.DqData.AssginAll(new() { Map = new() { CurrentStage = 33 } });
        Assert.Equal((33, 9L), (Stage, UserData.StorageValue.Gold));
    }
}
