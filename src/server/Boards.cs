using System.Security.Cryptography;
using System.Text;
using T.Dq;
using T.Ranking;

namespace LocalServer;

/// The ranking boards, with one row per board and player.
sealed class Boards(Database database)
{
    static UserDetail ReadRow(RankingType board, string id, string text)
    {
        var detail = Json.ToObject<UserDetail>(text);
        detail.UserId = (board == RankingType.ServantRaid ? C.Rank.ServerRankUserIdPrefix : "") + GetAlias(id);
        return detail;
    }

    /// Returns the id that other players see. The real id must stay secret, because it is enough to sign in as a guest.
    static string GetAlias(string id) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(id)))[..32];

    /// Returns the player's real id, or null. Accepts an alias or the real id.
    internal string? FindId(string alias) =>
        database.Read("SELECT DISTINCT id FROM board", static row => row.GetString(0)).Find(id => alias == id || alias == GetAlias(id));

    /// Adds a row, or replaces the player's existing row if the new points are higher.
    internal void Submit(string id, UserDetail detail)
    {
        var points = detail.RankingPoint();
        database.Run("""
            INSERT INTO board VALUES ($1, $2, $3, $4)
            ON CONFLICT DO UPDATE SET points = excluded.points, text = excluded.text WHERE excluded.points > points
            """, (int)detail.RankingType, id, points, Json.ToJson(detail));
    }

    internal void Remove(string id, RaidType raid)
    {
        foreach (var board in Board.All)
            if (board.Raid == raid) database.Run("DELETE FROM board WHERE board = $1 AND id = $2", (int)board.Type, id);
    }

    internal UserDetail? FindRow(RankingType board, string id) =>
        database.Read("SELECT text FROM board WHERE board = $1 AND id = $2",
            row => ReadRow(board, id, row.GetString(0)), (int)board, id).FirstOrDefault();

    /// Returns 1 for the best player, and 0 for a player who is not on the board.
    internal int GetRank(RankingType board, string id) =>
        database.Read("""
            SELECT 1 + (SELECT COUNT(*) FROM board AS other WHERE other.board = mine.board AND other.points > mine.points)
            FROM board AS mine WHERE board = $1 AND id = $2
            """, static row => row.GetInt32(0), (int)board, id).FirstOrDefault();

    /// Returns up to count rows, starting at place first. The best place is 1.
    internal List<(string Id, UserDetail Detail)> GetRows(RankingType board, int first, int count)
    {
        var rows = database.Read("SELECT id, text FROM board WHERE board = $1 ORDER BY points DESC LIMIT $2 OFFSET $3",
            row => (row.GetString(0), Detail: ReadRow(board, row.GetString(0), row.GetString(1))), (int)board, count, first - 1);
        for (var i = 0; i < rows.Count; i++) rows[i].Detail.Ranking = first + i;
        return rows;
    }

    /// Updates what other players see, such as the nickname, in all rows of a player. The points stay the same.
    internal void UpdateDetails(string id, Action<UserDetail> change)
    {
        var rows = database.Read("SELECT board, text FROM board WHERE id = $1",
            static row => ((RankingType)row.GetInt32(0), row.GetString(1)), id);
        foreach (var (board, text) in rows)
        {
            var detail = ReadRow(board, id, text);
            change(detail);
            database.Run("UPDATE board SET text = $3 WHERE board = $1 AND id = $2", (int)board, id, Json.ToJson(detail));
        }
    }

    internal void ChangeId(string id, string newId) => database.Run("UPDATE board SET id = $2 WHERE id = $1", id, newId);
    internal void Clear(RankingType board) => database.Run("DELETE FROM board WHERE board = $1", (int)board);
}
