using T.Dq;
using T.Ranking;

namespace LocalServer;

/// Ends raid seasons: stores every player's result and place, and clears the boards. RequestHandler.ResetLimits sends the rewards.
static class Season
{
    const string ValueName = "season";

    static readonly RankingType[] s_boards = [.. Board.All.Where(static board => board.Score is null).Select(static board => board.Type)];

    /// Returns the number of the current season. After the last one in the calendar, a new season begins every C.Rank.SeasonPeriod days.
    static int GetNumber(DateTime now)
    {
        var starts = C.Rank.RaidRegularTimes;
        return now < starts[^1]
            ? Array.FindLastIndex(starts, start => start <= now)
            : starts.Length - 1 + (now - starts[^1]).Days / C.Rank.SeasonPeriod;
    }

    internal static void EndPastSeason(GameServer server)
    {
        var now = GetNumber(UtcClock.Now);
        var stored = server.Database.Read("SELECT value FROM value WHERE name = $1", static row => row.GetInt32(0), ValueName);
        // A stored number one above the current one is kept: the clock was corrected a little, and a season must not end twice.
        // A higher one is replaced: the clock was wrong by far, and no season would end until that date.
        if (stored is [var last] && last >= now && last <= now + 1) return;
        server.Database.Run("REPLACE INTO value VALUES ($1, $2)", ValueName, now);
        if (stored is not [var before] || before > now) return;
        foreach (var board in s_boards)
        {
            foreach (var (id, detail) in server.Boards.GetRows(board, 1, int.MaxValue))
            {
                if (server.FindAccount(id) is not { } account) continue;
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
