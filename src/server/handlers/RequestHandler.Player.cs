/*
 * Handles requests that set the player's name, country or finished tutorials, and merges the
 * client's backup into the server's records. Name and country changes also refresh the board
 * details. A backup runs in a fixed order: achievements are merged first, with the higher event
 * counts kept, the other records then go through ApplyClientValues, and ClampRecords runs over the
 * result last.
 */
using System.Text.Json.Nodes;
using T.Dq;
using T.Storage;
using Task = T.Achievement.EventAchievementType;

namespace LocalServer;

// The player's name, country and tutorials, and backups of the client's save.
partial class RequestHandler
{
    P.ChangeNickName.Res ChangeNickName(P.ChangeNickName.Req request)
    {
        var name = request.NickName ?? "";
        var fault = Ask.Common.CheckNickName(name);
        Require(fault == Err.Success, fault);
        // A stored name that passes the check makes this a change of name, which costs one item. A
        // player whose stored name fails the check pays nothing.
        if (Ask.Common.CheckNickName(Profile.NickName ?? "") == Err.Success)
        {
            Require(Ask.Storage.CanChangeStoreHaveItem(Storage, StoreItemType.닉네임_변경권, -1));
            Ask.Storage.ChangeStoreHaveItem(Storage, StoreItemType.닉네임_변경권, -1, out _, out _);
        }
        var key = name.Normalize().ToLowerInvariant();
        // The player's own row goes first, so that changing Bob to bob does not collide with it:
        // both have the key bob. The insert then adds no row if another account holds the key.
        server.Database.Run("DELETE FROM name WHERE id = $1", account.Id);
        Require(server.Database.Run("INSERT OR IGNORE INTO name VALUES ($1, $2)", key, account.Id) == 1, Err.AlreadyUseNickName);
        Profile.NickName = name;
        UpdateBoardDetails();
        return new();
    }

    P.SelectCountry.Res SelectCountry(P.SelectCountry.Req request)
    {
        Require(Enum.IsDefined(request.Country));
        Profile.Country = request.Country;
        UpdateBoardDetails();
        return new();
    }

    P.TutorialProgress.Res TutorialProgress(P.TutorialProgress.Req request)
    {
        Require(request.TutorialIndex is >= 0 and < 32);
        Ask.Server.SetIsDoneTutorial(Profile, request.TutorialIndex, true);
        return new();
    }

    P.GameBackUp.Res GameBackUp(P.GameBackUp.Req request)
    {
        // A client that missed the response to a rebirth still has the levels from before.
        Require(request.AllUd is not null && request.RebirthCount >= Profile.RebirthCount);
        var changes = request.AllUd;
        ApplyClientGoals(changes.Achievements);
        ApplyClientValues(Hero, changes.Master);
        ApplyClientValues(Guardians, changes.Guardians);
        ApplyClientValues(Map, changes.Map);
        ApplyClientValues(Relics, changes.Relics);
        ApplyClientValues(Storage, changes.Storage);
        Updater.ClampRecords(Hero, Guardians, Map, Storage);
        account.Record = request.UserRecord ?? account.Record;
        account.LastBackUp = Now;
        return new() { IsSuccess = true };
    }

    /// Takes the client's achievements, but keeps higher event counts of the server, which the client may not have received yet.
    void ApplyClientGoals(JsonObject? changes)
    {
        Task[] tasks = [.. Enumerable.Range(1, (int)Task.End - 1).Select(static task => (Task)task)];
        long Count(Task task) => Ask.Achievement.GetEventAchievementCount(Goals, task, Map.CurrentStage);
        // Taken before the client's values overwrite Goals. With 5 here and 3 from the client, 5
        // is written back.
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
        // The changes go into a full copy first, because they may name any value. The second
        // Assign lets only the client-synced ones through to the record.
        copy.Assign(record, AssignPolicy.Full);
        copy.SetChangeDatas(changes);
        copy.UserId = record.UserId;
        record.Assign(copy, AssignPolicy.OnlyClientSync);
    }
}
