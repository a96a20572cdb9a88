/*
 * Answers ranking requests without storage: commands return at once, the change functions report
 * true and the lookups return null. The arguments are not read, so their content has no influence.
 * RemakeRanking with parameters, in the other half of F, calls GetAndClearNewRanking, MakeTopRanks
 * and MakePuzzleTopRanks in the middle of its work, so it runs through but receives no new entries
 * from here.
 */
using Dq.Lib.Ranking.Ty;
using T.DbContext;
using T.Dq;
using T.Guardian;
using T.Option;
using T.Ranking;

namespace Dq.Lib.Ranking;

// Functions for a database of rankings. The game has no such database, so they do nothing.
public static partial class F
{
    /// <summary>
    /// A separate overload from the one that takes a RankTimming, which does rebuild the boards.
    /// </summary>
    public static void RemakeRanking() { }
    public static void AddOrUpdateDataCash(RankingType rankingType, UserDetail detail) { }
    public static void AddOrUpdatePuzzleDataCache(RankingPuzzle detail) { }
    /// <summary>
    /// True tells the caller that the change succeeded, although nothing was stored.
    /// </summary>
    public static bool ChangeMainUnit(DqContext context, RankingType type, string userId, int unitId, Grade unitGrade,
        int unitRebirthLevel, int mainEquipCostume) =>
        true;
    public static bool ChangePuzzleInfo(DqContext context, string userId, int selectThumb, int selectFrame, int selectTitle) => true;
    public static bool ChangeNickname(DqContext context, RankingType type, string userId, string nickname) => true;
    public static bool ChangeCountry(DqContext context, RankingType type, string userId, Country country) => true;
    public static void UpdateUserDetail(DqContext context, RankingType rankingType, UserDetail detail) { }
    public static void UpdatePuzzleRankingInfo(DqContext context, RankingPuzzle detail) { }
    /// <summary>
    /// Null, not an empty list, stands for no result, so a caller must check before it enumerates.
    /// </summary>
    public static List<RankingDataCommon>? RankFromMe(DqContext context, RankingType rankSort, string userId) => null;
    public static List<PuzzleRankingInfo>? RankFromMe(DqContext context, string userId) => null;
    public static UserDetail? FindRankingDetail(DqContext context, RankingType sort, string userId, FindUserDetailOption option) => null;
    public static RankingPuzzle? FindPuzzleRanking(DqContext context, string userId, FindUserDetailOption option) => null;
    /// <summary>
    /// Leaves rankDatas as it was, so a top list keeps its earlier content after a rebuild.
    /// </summary>
    public static void MakeTopRanks(List<RankingDataCommon> rankDatas, List<RankingData> sortedRankData, RankingType rankType, int min,
        int max, DqContext context)
    {
    }
    public static void MakePuzzleTopRanks(List<PuzzleRankingInfo> rankDatas, List<RankingData> sortedRankData, int min, int max,
        DqContext context)
    {
    }
    public static void DeleteRanking(string userId, string nickName) { }
    public static void DeletePuzzleRanking(string userId, string nickName) { }
    public static void SetRankingCount(int session) { }
    /// <summary>
    /// The ref lists stay the caller's own objects with their content, neither replaced nor
    /// cleared.
    /// </summary>
    public static void GetAndClearNewRanking(ref List<RankingData> newStageRanking, ref List<RankingData> newRaidRanking,
        ref List<RankingData> newNewRaidRanking, ref List<RankingData> newNewServantRaidRanking, ref List<RankingData> puzzleRanking,
        ref List<RankingData> newMissionRanking, SelectTime[] times)
    {
    }
    public static void AddRankingAtThreadLocal(string userId, RankingType rankingType, long rankPoint) { }

    public sealed class RankingTimer
    {
        public void Update() { }
    }
}
