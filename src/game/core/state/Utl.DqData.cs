using System.Text.Json;
using static T.IDqData;

namespace Utl;

/// Loads and saves the game's data: the records on the player's disk, and the tables that ship with the game.
public static partial class DqData
{
    static bool IsRecord(Kind kind) => kind is > Kind.Ud_Min and < Kind.Ud_End;

    /// Saves nothing before the login, so that a start without a server cannot replace a save with an empty one.
    public static void SaveAllUserDataAtDisk()
    {
        if (!G.IsLoginSuccess) return;
        for (var kind = Kind.Ud_Min + 1; kind < Kind.Ud_End; kind++) T.DqData.SaveAtDisk(kind);
        SaveUserRecord();
    }

    /// Returns false if the kind is not a record, or nobody is logged in.
    public static bool SaveUserDataAtDisk(Kind kind)
    {
        if (!IsRecord(kind) || !G.IsLoginSuccess) return false;
        T.DqData.SaveAtDisk(kind);
        return true;
    }

    public static void SaveUserRecord() => Api.Disk.SetString(nameof(UserRecord), Dq.Json.ToDiskJson(UserDataRecords.gUserRecord));
    public static void SaveAllGlobalAtDisk() => T.DqData.SaveAtDisk(Kind.Global_Client);

    /// Stops at the first record that is missing or cannot be read, and returns false. The records after it keep their initial values, so
    /// that the login requests the whole save from the server.
    public static bool SetUserDataFromDisk()
    {
        for (var kind = Kind.Ud_Min + 1; kind < Kind.Ud_End; kind++)
        {
            var record = T.DqData.Get(kind)!;
            if (!Read(Casting.TypeToDiskKey(record.GetType()), text => SetByJsonText(record, text))) return false;
            record.ResetChanged();
        }
        return true;
    }

    public static void LoadUserRecord() =>
        Read(nameof(UserRecord), text => UserDataRecords.gUserRecord = Dq.Json.ToObject<UserRecord>(text));

    static bool Read(string key, Action<string> parse)
    {
        if (Api.Disk.GetString(key, "") is not { Length: > 0 } text) return false;
        try
        {
            parse(text);
            return true;
        }
        catch (JsonException failure)
        {
            global::Dev.LogErrorFormat("{0} cannot be read and is treated as missing: {1}", key, failure.Message);
            return false;
        }
    }

    public static void SetByJsonText(T.IDqData data, string text) => T.DqData.GetInfo(data)?.SetByJsonText(data, text);

    public static void DeleteAllUserDataAtDisk() => Delete(Kind.Ud_Min, Kind.Ud_End);

    static void Delete(Kind min, Kind end)
    {
        for (var kind = min + 1; kind < end; kind++) T.DqData.DeleteAtDisk(kind);
    }

    /// Sets the account that owns the save.
    public static void SetOwner(string userId)
    {
        for (var kind = Kind.Ud_Min + 1; kind < Kind.Ud_End; kind++) ((Records.Record)T.DqData.Get(kind)!).UserId = userId;
        UserDataRecords.gUserRecord.UserId = userId;
    }

    /// Copies the records that a response contains.
    public static void AssginAll(T.Dq.AllUd allUd)
    {
        T.IDqData?[] records =
        [
            allUd.Achievements, allUd.Guardians, allUd.Master, allUd.Map, allUd.Relics,
            allUd.Storage, allUd.SkillStorage, allUd.CostumeState, allUd.Reprint,
        ];
        foreach (var record in records)
            if (record != null) T.DqData.Get(record.GetKind())!.Assign(record, T.Dq.AssignPolicy.Full);
    }

    static readonly Lock s_loading = new();
    static volatile bool s_hasTables;

    /// True if all tables are loaded. After that, any thread can read them.
    public static bool HasTables => s_hasTables;

    /// Loads the tables on the first call. Calls from other threads wait until they are loaded.
    public static void LoadTablesOnce()
    {
        lock (s_loading)
        {
            if (s_hasTables) return;
            DataBase.Init();
            LoadDataBaseFromDisk();
            s_hasTables = true;
        }
    }

    public static void LoadDataBaseFromDisk()
    {
        for (var kind = Kind.Db_Min + 1; kind < Kind.Db_End; kind++)
        {
            var table = T.DqData.Get(kind)!;
            if (kind == Kind.Db_Equipment) table.Assign(Api.MakeDb.Equipment(), T.Dq.AssignPolicy.Full);
            else ReadTable(table, string.Format(C.DataBase.DbStreamAssetPathFormat, kind.ToString()["Db_".Length..]));
            table.ResetChanged();
        }
        // These tables are sorted or summed up at their first use, which must not happen in two threads at once.
        ((T.Db.Map.Map)T.DqData.Get(Kind.Db_Map)!).Enemies.Search(0);
        foreach (var skill in ((T.Db.Guardian.Guardians)T.DqData.Get(Kind.Db_Guardian)!).SkillDatas) skill.TotalIncrease(0);
    }

    /// Throws if the table is missing or wrong, because the game cannot run without it.
    static void ReadTable(T.IDqData table, string path)
    {
        try
        {
            SetByJsonText(table, Shipped.Text(path));
            T.Db.TableCheck.Check(table);
        }
        catch (Exception failure) when (failure is JsonException or FormatException)
        {
            throw new InvalidDataException(
                $"The game cannot start, because its file {path} is missing or broken. Install it again. ({failure.Message})", failure);
        }
    }

    /// Returns the first error, or success. The result also has all warnings that came before the error.
    public static ValidTypes.Result VaildCheckAll()
    {
        var all = new ValidTypes.Result();
        for (var kind = Kind.None; kind < Kind.End; kind++)
        {
            if (T.DqData.Get(kind) is not { } data) continue;
            var result = T.DqData.VaildCheck(data);
            if (result.ErrorCode != ValidTypes.ErrorCode.Success)
            {
                result.AddWarnings(all.Warnings);
                return result;
            }
            all.AddWarnings(result.Warnings);
        }
        return all;
    }
}
