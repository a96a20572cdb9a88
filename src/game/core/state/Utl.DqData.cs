using System.Text.Json;
using static T.IDqData;

namespace Utl;

/// Moves the live data between memory, the player's disk and the files that ship with the game.
public static partial class DqData
{
    static bool IsRecord(Kind kind) => kind is > Kind.Ud_Min and < Kind.Ud_End;

    /// Nothing before the login, so that a start without server cannot replace a save by an empty one.
    public static void SaveAllUserDataAtDisk()
    {
        if (!G.IsLoginSuccess) return;
        for (var kind = Kind.Ud_Min + 1; kind < Kind.Ud_End; kind++) T.DqData.SaveAtDisk(kind);
        SaveUserRecord();
    }

    /// Says whether it did.
    public static bool SaveUserDataAtDisk(Kind kind)
    {
        if (!IsRecord(kind) || !G.IsLoginSuccess) return false;
        T.DqData.SaveAtDisk(kind);
        return true;
    }

    public static void SaveUserRecord() => Api.Disk.SetString(nameof(UserRecord), Dq.Json.ToSavedJson(UserDataRecords.gUserRecord));
    public static void SaveAllGlobalAtDisk() => T.DqData.SaveAtDisk(Kind.Global_Client);

    /// Stops at the first record that is missing or cannot be read.
    /// Those after it stay new, which makes the login ask the server for everything.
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

    static bool Read(string key, Action<string> take)
    {
        if (Api.Disk.GetString(key, "") is not { Length: > 0 } text) return false;
        try
        {
            take(text);
            return true;
        }
        catch (JsonException failure)
        {
            global::Dev.LogErrorFormat("{0} cannot be read and counts as missing: {1}", key, failure.Message);
            return false;
        }
    }

    public static void SetByJsonText(T.IDqData data, string text) => T.DqData.GetInfo(data)?.SetByJsonText(data, text);

    public static void DeleteAllUserDataAtDisk() => Delete(Kind.Ud_Min, Kind.Ud_End);

    static void Delete(Kind min, Kind end)
    {
        for (var kind = min + 1; kind < end; kind++) T.DqData.DeleteAtDisk(kind);
    }

    /// The save belongs to this player from now on.
    public static void SetOwner(string userId)
    {
        for (var kind = Kind.Ud_Min + 1; kind < Kind.Ud_End; kind++) ((Records.Record)T.DqData.Get(kind)!).UserId = userId;
        UserDataRecords.gUserRecord.UserId = userId;
    }

    /// Takes over the whole records that an answer of the server brings.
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

    /// All tables can be asked, by any thread.
    public static bool HasTables => s_hasTables;

    /// For whoever needs them first, on any thread. The others wait.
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
        // These are put in order at the first question, and then two threads may ask.
        ((T.Db.Map.Map)T.DqData.Get(Kind.Db_Map)!).Enemies.Search(0);
        foreach (var skill in ((T.Db.Guardian.Guardians)T.DqData.Get(Kind.Db_Guardian)!).SkillDatas) skill.Increase(0);
    }

    /// Without its tables there is no game, so one that is missing or wrong ends the start.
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

    /// Ends with the first object that breaks a rule; warnings are gathered up to there.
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
