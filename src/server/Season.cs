using T.Dq;
using T.Ranking;

namespace LocalServer;

/// Ends the raids' seasons: whoever took part keeps his result and gets what his place is worth, and the boards are free again.
static class Season
{
    const string Name = "season";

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
        var now = Number(UtcClock.Now);
        var known = server.Database.Read("SELECT value FROM value WHERE name = $1", static row => row.GetInt32(0), Name);
        // A clock that was years ahead once must not keep all seasons from ending; one that is corrected a little ends none twice.
        if (known is [var last] && last >= now && last <= now + 1) return;
        server.Database.Run("REPLACE INTO value VALUES ($1, $2)", Name, now);
        if (known is not [var before] || before > now) return;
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

    static void End(Account account, RankingType board, UserDetail detail)
    {
        if (!account.Results.TryGetValue($"{board}", out var results)) account.Results[$"{board}"] = results = [];
        results.Add(new(detail) { Season = results.Count + 1 });
        account.Prizes.Add(detail.Ranking);
        if (detail.Ranking == 1) account.HasWon.Add(board);
    }
}
