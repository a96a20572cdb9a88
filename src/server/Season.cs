using T.Dq;
using T.Ranking;

namespace LocalServer;

/// Ends the raids' seasons: whoever took part keeps his result and gets what his place is worth, and the boards are free again.
/// Inside the game, the next champion withstands what the best have become. He stays the same for a whole season, so its results compare.
/// Other machines would not hear of it: there he is the one of the tables.
static class Season
{
    const string Name = "season", Champion = "champion";

    /// So many times as strong do players become in a season.
    const int Growth = 10;

    /// Seconds. One lucky blow says little about a whole raid.
    const float ShortestRaid = 10;

    static readonly RankingType[] s_boards = [.. Board.All.Where(static board => board.Score is null).Select(static board => board.Type)];

    /// The calendar's last season is played again and again, and counts as a new one each time.
    static int Number(DateTime now)
    {
        var starts = C.Rank.RaidRegularTimes;
        return now < starts[^1]
            ? Array.FindLastIndex(starts, start => start <= now)
            : starts.Length - 1 + (now - starts[^1]).Days / C.Rank.SeasonPeriod;
    }

    internal static void Turn(GameServer server)
    {
        EndIfOver(server);
        if (!server.Settings.HasOwnClock && Value(server, Champion) is { } life) DataBase.Common().RaidBossHP = life;
    }

    static long? Value(GameServer server, string name) =>
        server.Database.Read("SELECT value FROM value WHERE name = $1", static row => row.GetInt64(0), name) is [var value] ? value : null;

    static void EndIfOver(GameServer server)
    {
        var now = Number(UtcClock.Now);
        var known = Value(server, Name);
        // A clock that was years ahead once must not keep all seasons from ending; one that is corrected a little ends none twice.
        if (known >= now && known <= now + 1) return;
        server.Database.Run("REPLACE INTO value VALUES ($1, $2)", Name, now);
        if (known is null || known > now) return;
        var raiders = server.Boards.List(RankingType.Raid, 1, int.MaxValue);
        var strongest = raiders.Select(static row => InAWholeRaid(row.Detail)).DefaultIfEmpty().Max();
        server.Database.Run("REPLACE INTO value VALUES ($1, $2)", Champion, Math.Max(DataBase.Common().RaidBossHP, Growth * strongest));
        foreach (var board in s_boards)
        {
            foreach (var (id, detail) in server.Boards.List(board, 1, int.MaxValue))
            {
                if (server.Find(id) is not { } account) continue;
                End(account, board, detail);
                server.Save(account);
            }
            server.Boards.Clear(board);
        }
    }

    static long InAWholeRaid(UserDetail best)
    {
        var whole = DataBase.Map.Raid.LimitTime;
        return (long)((double)best.RaidDamage * whole / Math.Clamp(best.RaidClearTime, ShortestRaid, whole));
    }

    static void End(Account account, RankingType board, UserDetail detail)
    {
        if (!account.Results.TryGetValue($"{board}", out var results)) account.Results[$"{board}"] = results = [];
        results.Add(new(detail) { Season = results.Count + 1 });
        account.Prizes.Add(detail.Ranking);
        if (detail.Ranking == 1) account.HasWon.Add(board);
    }
}
