using System.Text.Json.Nodes;
using T.Dq;
using T.Storage;
using Task = T.Achievement.EventAchievementType;

namespace LocalServer;

// The player's name, country and tutorials, and backups of the client's save.
partial class RequestHandler
{
    P.ChangeNickName.Res ChangeNickName(P.ChangeNickName.Req ask)
    {
        var name = ask.NickName ?? "";
        var fault = Ask.Common.CheckNickName(name);
        Need(fault == Err.Success, fault);
        if (Ask.Common.CheckNickName(Profile.NickName ?? "") == Err.Success)
        {
            Need(Ask.Storage.CanChangeStoreHaveItem(Storage, StoreItemType.닉네임_변경권, -1));
            Ask.Storage.ChangeStoreHaveItem(Storage, StoreItemType.닉네임_변경권, -1, out _, out _);
        }
        var key = name.Normalize().ToLowerInvariant();
        server.Database.Run("DELETE FROM name WHERE id = $1", account.Id);
        Need(server.Database.Run("INSERT OR IGNORE INTO name VALUES ($1, $2)", key, account.Id) == 1, Err.AlreadyUseNickName);
        Profile.NickName = name;
        UpdateBoards();
        return new();
    }

    P.SelectCountry.Res SelectCountry(P.SelectCountry.Req ask)
    {
        Need(Enum.IsDefined(ask.Country));
        Profile.Country = ask.Country;
        UpdateBoards();
        return new();
    }

    P.TutorialProgress.Res TutorialProgress(P.TutorialProgress.Req ask)
    {
        Need(ask.TutorialIndex is >= 0 and < 32);
        Ask.Server.SetIsDoneTutorial(Profile, ask.TutorialIndex, true);
        return new();
    }

    P.GameBackUp.Res GameBackUp(P.GameBackUp.Req ask)
    {
        // A client that missed the response to a rebirth still has the levels from before.
        Need(ask.AllUd is not null && ask.RebirthCount >= Profile.RebirthCount);
        var changes = ask.AllUd;
        ApplyClientGoals(changes.Achievements);
        ApplyClientValues(Hero, changes.Master);
        ApplyClientValues(Guardians, changes.Guardians);
        ApplyClientValues(Map, changes.Map);
        ApplyClientValues(Relics, changes.Relics);
        ApplyClientValues(Storage, changes.Storage);
        Updater.ClampRecords(Hero, Guardians, Map, Storage);
        account.Record = ask.UserRecord ?? account.Record;
        account.LastBackUp = Now;
        return new() { IsSuccess = true };
    }

    /// Takes the client's achievements, but keeps higher event counts of the server, which the client may not have received yet.
    void ApplyClientGoals(JsonObject? changes)
    {
        Task[] tasks = [.. Enumerable.Range(1, (int)Task.End - 1).Select(static task => (Task)task)];
        long Count(Task task) => Ask.Achievement.GetEventAchievementCount(Goals, task, Map.CurrentStage);
        var counted = Array.ConvertAll(tasks, Count);
        ApplyClientValues(Goals, changes);
        foreach (var (task, count) in tasks.Zip(counted))
            Ask.Achievement.SetEventAchievementCount(Profile, Goals, task, Math.Max(count, Count(task)));
    }

    /// Copies only the values that the client may change.
    static void ApplyClientValues<TRecord>(TRecord record, JsonObject? changes) where TRecord : Records.Record, new()
    {
        if (changes is not { Count: > 0 }) return;
        var copy = new TRecord();
        copy.Assign(record, AssignPolicy.Full);
        copy.SetChangeDatas(changes);
        copy.UserId = record.UserId;
        record.Assign(copy, AssignPolicy.OnlyClientSync);
    }
}
