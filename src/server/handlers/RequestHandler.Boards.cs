/*
 * Answers the client's queries about rankings and writes the player's own results to
 * server.Boards, which all players share. GetRanking and RankingDetail read rows and places from
 * there, while SetComment changes only the profile. On the writing side, SubmitNewScores compares
 * the profile with an earlier copy and passes each risen score through SubmitScore to
 * SubmitResult, which fills in the details and submits the row.
 */
using T.Dq;
using T.Ranking;

namespace LocalServer;

// The ranking boards, and what other players see there.
partial class RequestHandler
{
    const int Neighbours = 10;

    P.GetRanking.Res GetRanking(P.GetRanking.Req request)
    {
        // Must come first, because the type is used below as an index into MaxDisplayRanks.
        Require(Board.Of(request.Type) is not null && Enum.IsDefined(request.viewType));
        var rows = request.viewType switch
        {
            RankingViewType.Record => account.Results.GetValueOrDefault($"{request.Type}") ?? [],
            RankingViewType.User => GetRowsAround(request.Type, server.Boards.GetRank(request.Type, account.Id)),
            _ => GetRows(request.Type, 1, C.Rank.MaxDisplayRanks[(int)request.Type]),
        };
        var response = new P.GetRanking.Res();
        // Holds the player's place on all boards, not just on the requested one.
        var me = GetOwnPlaces();
        if (request.Type == RankingType.Stage) response.SData = new() { Ranks = rows, Me = me };
        else if (request.Type == RankingType.MissionPoint) response.MData = new() { Ranks = rows, Me = me };
        else response.RData = new() { Ranks = rows, Me = me };
        return response;
    }

    /// <summary>
    /// Places count from 1, so `first` is 1 for the top row.
    /// </summary>
    List<RankingDataCommon> GetRows(RankingType board, int first, int count) =>
        [.. server.Boards.GetRows(board, first, count).Select(static row => new RankingDataCommon(row.Detail))];

    /// <summary>
    /// Place 0 means that the player is not on the board. Near the top the window shrinks only
    /// upwards: place 4 starts at 1 and takes 3 + 1 + 10 = 14 rows, while place 25 starts at 15 and
    /// takes 21.
    /// </summary>
    List<RankingDataCommon> GetRowsAround(RankingType board, int place) =>
        place == 0 ? [] : GetRows(board, Math.Max(1, place - Neighbours), Math.Min(place - 1, Neighbours) + 1 + Neighbours);

    MyRankingInfo GetOwnPlaces()
    {
        var me = new MyRankingInfo();
        foreach (var board in Board.All) board.WriteOwn(me, server.Boards.GetRank(board.Type, account.Id), Profile);
        return me;
    }

    P.RankingDetail.Res RankingDetail(P.RankingDetail.Req request)
    {
        var alias = request.RankingUserId ?? "";
        // On this board an id may carry a prefix, which must go before FindId can match it.
        if (request.RankingType == RankingType.ServantRaid && alias.StartsWith(C.Rank.ServerRankUserIdPrefix, StringComparison.Ordinal))
            alias = alias[C.Rank.ServerRankUserIdPrefix.Length..];
        var id = server.Boards.FindId(alias);
        if (id is null || server.Boards.FindRow(request.RankingType, id) is not { } detail)
            throw new RefusalException(Err.UnknownRankingUser);
        detail.Ranking = server.Boards.GetRank(request.RankingType, id);
        // The comment is read from the account at the time of the request, and is null if no
        // account is found.
        return new() { RankingUserDetail = detail, Comment = server.FindAccount(id)?.Profile.Comment };
    }

    P.SetComment.Res SetComment(P.SetComment.Req request)
    {
        // An empty comment is allowed. Null, too long a text and control characters such as line
        // breaks are refused.
        Require(request.Comment is { Length: <= C.Common.MaxComment } comment && !comment.Any(char.IsControl));
        Profile.Comment = request.Comment;
        return new();
    }

    /// Adds a result to a board. The player's name and progress come from the account, not from the client.
    void SubmitResult(RankingType board, UserDetail detail)
    {
        if (Profile.UserState == UserState.NotRegisteRanking) return;
        detail.RankingType = board;
        detail.UpdateTime = Now;
        // Despite its name, this field carries the score of whichever board is meant.
        detail.HighestStage = Board.GetScore(board, Profile);
        FillPlayerDetails(detail);
        server.Boards.Submit(account.Id, detail);
    }

    void FillPlayerDetails(UserDetail detail)
    {
        detail.Nickname = Profile.NickName ?? "";
        detail.Country = Profile.Country;
        detail.RebirthCount = Profile.RebirthCount;
        detail.MainUnitId = Hero.MainUnit;
        Api.Id.FromId(Hero.MainUnit, out T.Unit.Type type, out var unit);
        // Only a main unit with a valid guardian index has its own rank, costume and rebirth
        // level. Anything else gets the hero's costume and fixed values.
        var isGuardian = type == T.Unit.Type.가디언 && unit is > 0 and < (int)GuardianType.End;
        (detail.MainUnitGrade, detail.MainEquipCostume, detail.MainRebirthLevel) = isGuardian
            ? (Guardians.GetRank(unit), Guardians.GetEquipCostume(unit), Guardians.GetRebirthLevel(unit))
            : (Grade.Normal, Hero.EquipCostume, 0);
    }

    /// <summary>
    /// Passes the same method that SubmitResult uses, so both write the same fields. It sets no
    /// score.
    /// </summary>
    void UpdateBoardDetails() => server.Boards.UpdateDetails(account.Id, FillPlayerDetails);

    /// Updates the boards on which the player's score has risen during this request.
    void SubmitNewScores(T.Ud.Server before, int[]? crewDamage)
    {
        // Boards without a Score function are skipped here, and an equal score is not submitted
        // again.
        foreach (var board in Board.All)
            if (board.Score is { } score && score(Profile) > score(before)) SubmitScore(board.Type, crewDamage);
    }

    /// Adds the player's score to a board, with the damage, relics and blessings that others can look at.
    void SubmitScore(RankingType board, int[]? crewDamage)
    {
        Updater.GegDamageAndDps(out var tap, out var dps, Map, Hero, Guardians, Relics, Costumes);
        SubmitResult(board, Dq.Lib.Ranking.F.MakeUserDetail(
            Profile, board, Hero, Guardians, Relics, crewDamage, tap, dps, Profile.RaidBestClearTime, Profile.RaidHighestDamage));
    }
}
