/*
 * Keeps rankings in memory as boards sorted by descending points, with a list of top players
 * beside each board. StatcInit must run first, because it fills SelectTimes, from which the clock
 * picks the copy that readers see. ComputeUserRank and the top list getters turn a ranking type
 * and the current phase into a list index. RemakeRanking fills one copy from the other, merges new
 * entries and numbers them again. The lists are shared static state, so its caller must name the
 * copy that is out of use.
 */
using System.Globalization;
using Dq.Lib.Ranking.Ty;
using T.DbContext;
using T.Dq;
using T.Ranking;

namespace Dq.Lib.Ranking
{
    /// The ranking boards. Each has two copies: one is read for some minutes, while the other is rebuilt.
    partial class F
    {
        const int BoardCount = (int)RankSortFull.End, PuzzleBoardCount = (int)PuzzleRankSortFull.End;

        public static long RaidRankPoint, ServantRankPoint;

        public static readonly UserIdCompare gUserIdCompare = new();
        public static readonly RankPointCompare gRankPointCompare = new();
        public static readonly RankPointCompareForRankingDataCommon gRankPointCompareForRankingDataCommon = new();
        public static readonly RankPointCompareForPuzzleRanking gRankPointCompareForPuzzleRanking = new();
        public static readonly UserDetailRankPoint gRankPointCompareForUserDetail = new();

        /// Seconds. PeridoSecond is how long a copy is read, SwitchBufferTime the last part of it.
        const int SwitchBufferTime = 120,
            SwtichSecond = 300 - SwitchBufferTime,
            PeridoSecond = SwitchBufferTime + SwtichSecond,
            PeridoSecondDouble = 2 * PeridoSecond;

        /// <summary>
        /// One phase for each second of the cycle, so a phase is found by index instead of by
        /// comparing times.
        /// </summary>
        public static readonly List<SelectTime> SelectTimes = [];
        public static SelectTime BeforeSelectTime;

        /// <summary>
        /// Select runs the constructor once per slot. Enumerable.Repeat would put the same list in
        /// all slots, and the boards would overwrite each other.
        /// </summary>
        static List<TItem>[] CreateLists<TItem>(int count) => [.. Enumerable.Range(0, count).Select(_ => new List<TItem>())];

        /// <summary>
        /// The two copies of a type are neighbours, at type * 2 and type * 2 + 1. The puzzle has
        /// one board, so its index is just the copy, 0 or 1.
        /// </summary>
        public static readonly List<RankingData>[] RankingDatas = CreateLists<RankingData>(BoardCount),
            PuzzleRankingDatas = CreateLists<RankingData>(PuzzleBoardCount);
        public static readonly List<RankingDataCommon>[] RankTopN = CreateLists<RankingDataCommon>(BoardCount);
        public static readonly List<PuzzleRankingInfo>[] PuzzleRankTopN = CreateLists<PuzzleRankingInfo>(PuzzleBoardCount);
        public static readonly RankingMakeState[] RankingMakeStates = [.. Enumerable.Repeat(RankingMakeState.End, (int)RankingType.End)];

        /// <summary>
        /// Must run before CurrentSelectTime, which divides by the length of SelectTimes and throws
        /// while it is empty.
        /// </summary>
        public static void StatcInit()
        {
            // The cycle has 600 seconds: 0 to 179 are OddTime, 180 to 299 OddBufferTime, 300 to
            // 479 EvenTime and 480 to 599 EvenBufferTime.
            for (var second = 0; second < PeridoSecondDouble; second++)
                SelectTimes.Add(second switch
                {
                    < SwtichSecond => SelectTime.OddTime,
                    < PeridoSecond => SelectTime.OddBufferTime,
                    < PeridoSecond + SwtichSecond => SelectTime.EvenTime,
                    _ => SelectTime.EvenBufferTime,
                });
        }

        /// <summary>
        /// The phase depends on the clock and not on when the program started. Second 1000, for
        /// example, gives 1000 % 600 = 400, which is EvenTime.
        /// </summary>
        public static SelectTime CurrentSelectTime() =>
            SelectTimes[(int)(UtcClock.Now.Ticks / TimeSpan.TicksPerSecond % SelectTimes.Count)];

        /// <summary>
        /// A buffer phase still reads the same copy as the phase before it. An unknown phase gives
        /// -1, which the conversions below turn into End.
        /// </summary>
        static int GetCopyIndex(SelectTime time) => time switch
        {
            SelectTime.OddTime or SelectTime.OddBufferTime => 0,
            SelectTime.EvenTime or SelectTime.EvenBufferTime => 1,
            _ => -1,
        };

        static bool HasBoard(RankingType type) => type is >= RankingType.Stage and <= RankingType.MissionPoint;

        /// <summary>
        /// Type 2 in an even phase gives 2 * 2 + 1 = 5. ToRankingType reverses this by integer
        /// division: 5 / 2 = 2.
        /// </summary>
        public static RankSortFull ToRankSortFull(RankingType sort, SelectTime st) =>
            HasBoard(sort) && GetCopyIndex(st) is >= 0 and var copyIndex ? (RankSortFull)((int)sort * 2 + copyIndex) : RankSortFull.End;
        public static PuzzleRankSortFull ToRankSortFull(SelectTime st) =>
            GetCopyIndex(st) is >= 0 and var copyIndex ? (PuzzleRankSortFull)copyIndex : PuzzleRankSortFull.End;
        public static RankingType ToRankingType(RankSortFull sortFull) =>
            sortFull is >= 0 and < RankSortFull.End ? (RankingType)((int)sortFull / 2) : RankingType.End;

        /// <summary>
        /// The cast turns a negative index into a huge number, so one comparison covers both ends.
        /// Outside the array the result is null for a list and the zero value for an enum.
        /// </summary>
        static TItem? GetOrDefault<TItem>(TItem[] items, int index) => (uint)index < items.Length ? items[index] : default;

        public static List<RankingData>? GetRankingDatas(RankSortFull sort) => GetOrDefault(RankingDatas, (int)sort);
        public static List<RankingData>? GetPuzzleRankingDatas(PuzzleRankSortFull sort) => GetOrDefault(PuzzleRankingDatas, (int)sort);
        public static List<RankingDataCommon>? GetRankTop100(RankSortFull sort) => GetOrDefault(RankTopN, (int)sort);
        public static List<PuzzleRankingInfo>? GetPuzzleRankTop100(PuzzleRankSortFull sort) => GetOrDefault(PuzzleRankTopN, (int)sort);

        /// <summary>
        /// Unlike the rank computations, this does not check for an empty SelectTimes, so StatcInit
        /// must have run.
        /// </summary>
        static int GetShownCopyIndex() => GetCopyIndex(CurrentSelectTime()) == 0 ? 0 : 1;
        public static List<RankingDataCommon>? GetRankTop100(RankingType rankingType) =>
            HasBoard(rankingType) ? RankTopN[(int)rankingType * 2 + GetShownCopyIndex()] : null;
        public static List<PuzzleRankingInfo> GetPuzzleRankTop100() => PuzzleRankTopN[GetShownCopyIndex()];
        public static RankingMakeState GetRankingMakeState(RankingType sort) => GetOrDefault(RankingMakeStates, (int)sort);

        /// <summary>
        /// Returns -1 before StatcInit, and also for a type without a board, because End lies
        /// outside the array and Rank receives null.
        /// </summary>
        public static int ComputeUserRank(RankingType sort, long rankPoint) =>
            SelectTimes.Count == 0 ? -1 : Rank(GetRankingDatas(ToRankSortFull(sort, CurrentSelectTime())), rankPoint);
        public static int ComputePuzzleUserRank(long rankPoint) =>
            SelectTimes.Count == 0 ? -1 : Rank(GetPuzzleRankingDatas(ToRankSortFull(CurrentSelectTime())), rankPoint);

        /// Returns the rank for a number of points, or -1 if it is below the last entry.
        static int Rank(List<RankingData>? board, long point)
        {
            // A board with fewer than two entries counts as not ready. The board must be in
            // descending order, since the last entry serves as the lowest score.
            if (board is not { Count: >= 2 } || point < board[^1].RankPoint) return -1;
            // Finds the first entry whose points are not above the given ones, so equal scores
            // share the best rank. With 900, 700, 700, 400 and 700 points, high falls from 4 to 2
            // to 1, then low becomes 1 and the rank is 2.
            int low = 0, high = board.Count;
            while (low < high)
            {
                var middle = (low + high) / 2;
                if (board[middle].RankPoint > point) low = middle + 1;
                else high = middle;
            }
            return low + 1;
        }

        /// <summary>
        /// Rebuilds the copy whose index is the number of rt; other values of rt are ignored.
        /// </summary>
        public static void RemakeRanking(RankTimming rt, bool isforceRamakeRanking, DqContext context)
        {
            if (rt is not (RankTimming.Odd or RankTimming.Even)) return;
            // Complete is set at the very end, so an exception on the way leaves the state at
            // Making.
            RankingMakeStates[(int)rt] = RankingMakeState.Making;
            var added = CreateLists<RankingData>((int)RankingType.End);
            // The calls for Odd and Even together name the four phases once each, so no phase is
            // requested twice in a cycle.
            SelectTime[] times = rt == RankTimming.Odd
                ? [SelectTime.EvenTime, SelectTime.OddBufferTime]
                : [SelectTime.OddTime, SelectTime.EvenBufferTime];
            // The parameters have puzzle before mission, but the lists are read back by ranking
            // type, hence slot 5 before slot 4. Swapping them would merge mission points into the
            // puzzle board.
            GetAndClearNewRanking(ref added[0], ref added[1], ref added[2], ref added[3], ref added[5], ref added[4], times);
            for (var type = RankingType.Stage; type <= RankingType.MissionPoint; type++)
            {
                // Adding the copy to the doubled type selects one of two neighbouring lists.
                var target = (int)type * 2 + (int)rt;
                RebuildBoard(RankingDatas, target, type, added, isforceRamakeRanking);
                // Must follow RebuildBoard, because the top list is to be made from the merged and
                // numbered board.
                MakeTopRanks(RankTopN[target], RankingDatas[target], type, 0, C.Rank.MaxDisplayRanks[(int)type], context);
            }
            RebuildBoard(PuzzleRankingDatas, (int)rt, RankingType.Puzzle, added, isforceRamakeRanking);
            var shown = C.Rank.MaxDisplayRanks[(int)RankingType.Puzzle];
            MakePuzzleTopRanks(PuzzleRankTopN[(int)rt], PuzzleRankingDatas[(int)rt], 0, shown, context);
            RankingMakeStates[(int)rt] = RankingMakeState.Complete;
        }

        /// Rebuilds a copy from the other one. The entries are cloned, because the other one is still read.
        static void RebuildBoard(List<RankingData>[] boards, int target, RankingType type, List<RankingData>[] added, bool force)
        {
            var board = boards[target];
            // Flipping the lowest bit gives the other copy of the same type: 6 becomes 7, and 7
            // becomes 6.
            var source = boards[target ^ 1];
            // Stops at the shorter list, so the target neither grows nor shrinks here.
            // MakeRankingData changes entries in place, and without the clones those changes would
            // show up in the source board.
            for (var i = 0; i < Math.Min(board.Count, source.Count); i++) board[i] = source[i].Clone();
            MakeRankingData(ref boards[target], type, added[(int)type], force);
        }

        /// Merges new entries into a board. Its length stays the same.
        public static void MakeRankingData(ref List<RankingData> ranking, RankingType rankingType, List<RankingData> newRanking,
            bool forceRecomputeRank)
        {
            // With nothing to merge, the order and the ranks taken over from the other copy are
            // still right.
            if (newRanking.Count == 0 && !forceRecomputeRank) return;
            // The length on entry is the capacity. With points 900, 500, -1 and a new player with
            // 700, the list becomes 900, 700, 500, -1 and is cut to the first three. An empty
            // board therefore stays empty.
            var count = ranking.Count;
            if (newRanking.Count > 0)
            {
                // BinarySearch needs the list in the order of the same comparer, so the board
                // leaves its points order for the merge.
                ranking.Sort(gUserIdCompare);
                foreach (var entry in newRanking)
                {
                    // A negative result is the complement of the insertion point, so inserting at
                    // ~index keeps the order intact for the next search.
                    var index = ranking.BinarySearch(entry, gUserIdCompare);
                    if (entry.RankPoint < 0)
                    {
                        // The player was removed from the ranking. The cleared entry moves to the other empty ones.
                        if (index < 0) continue;
                        var removed = ranking[index];
                        // Removing and adding the same object keeps the length. Its points become
                        // -1, so the sort by points puts it behind scores of zero or more.
                        ranking.RemoveAt(index);
                        RankingData.MakeDefault(removed, rankingType);
                        ranking.Add(removed);
                    }
                    else if (index >= 0) RankingData.Copy(ranking[index], entry.UserId, rankingType, entry.RankPoint, entry.Ranking);
                    else ranking.Insert(~index, entry);
                }
                // Restores the order that Rank and the numbering need. List.Sort is not stable, so
                // players with equal points may change places.
                ranking.Sort(gRankPointCompare);
            }
            // Ranks follow the position, so equal points get different numbers here, while Rank
            // gives them the same one.
            for (var i = 0; i < ranking.Count; i++) ranking[i].SetRanking(i + 1);
            // Cuts the surplus at the end, which after the sort holds the lowest points.
            if (ranking.Count > count) ranking.RemoveRange(count, ranking.Count - count);
        }

        /// Keeps one entry for each player: the best, or the latest of equal ones.
        public static void AddOrDropOrUpdateNewRanking(ref List<RankingData> newRanking, RankingData item)
        {
            // MakeRankingData overwrites a board entry without comparing points. Two entries for
            // one player would let the later one win even if it were worse.
            var index = newRanking.FindIndex(entry => entry.UserId == item.UserId);
            if (index < 0) newRanking.Add(item);
            else if (item.RankPoint >= newRanking[index].RankPoint) newRanking[index] = item;
        }

        public static PuzzleRankingInfo MakePuzzleRanking(T.Ud.Server serverUd, T.Ud.Puzzle puzzleUd, int score, int clearTime,
            int moveCount) => new()
            {
                UserId = puzzleUd.UserId, NickName = serverUd.NickName,
                FrameId = puzzleUd.SelectFrame, ThumbId = puzzleUd.SelectThumbnail, TitleIndex = puzzleUd.SelectTitle,
                Score = score, ClearTime = clearTime, MoveCount = moveCount,
            };

        /// Returns a copy in the class of the board's database table, or null if there is none.
        public static UserDetail? MakeDbSetInstance(DateTime time, UserDetail detail)
        {
            // The season is part of a class name below: season 3 with RankingType.Raid leads to
            // T.Ranking.RankingRaidSeason3.
            var season = RaidSeasonTypeToRaidSeason(GetRaidSeasonType(time));
            var name = detail.RankingType switch
            {
                RankingType.Stage => nameof(RankingStageClear),
                RankingType.MissionPoint => nameof(RankingMissionPoint),
                RankingType.Raid or RankingType.ServantRaid => $"RankingRaidSeason{season}",
                RankingType.NewRaid => $"NewRankingRaidSeason{season}",
                _ => null,
            };
            // The class is found by its name at run time, so renaming a season class gives null
            // here instead of a build error.
            if (name is null || typeof(UserDetail).Assembly.GetType($"T.Ranking.{name}") is not { } type) return null;
            // The class needs a public constructor without parameters and must derive from
            // UserDetail, otherwise this line throws.
            var copy = (UserDetail)Activator.CreateInstance(type)!;
            copy.Assign(detail, AssignPolicy.Full);
            return copy;
        }

        public static RankingPuzzle MakeDbSetInstance(RankingPuzzle detail)
        {
            var copy = new RankingPuzzle();
            copy.Assign(detail, AssignPolicy.Full);
            return copy;
        }

        /// <summary>
        /// Both bounds are exclusive: Min_Regular and End_Regular are markers and not seasons.
        /// </summary>
        public static bool IsRaidRegularSeason(RaidSeasonType type) =>
            type is > RaidSeasonType.Min_Regular and < RaidSeasonType.End_Regular;

        /// <summary>
        /// Counts from the marker before the group, so the value right after Min_Regular is season
        /// 1. A type in neither group gives 0.
        /// </summary>
        public static int RaidSeasonTypeToRaidSeason(RaidSeasonType type)
        {
            if (IsRaidRegularSeason(type)) return type - RaidSeasonType.Min_Regular;
            return IsRaidFreeSeason(type) ? type - RaidSeasonType.Min_Free : 0;
        }

        public sealed class UserIdCompare : IComparer<RankingData>
        {
            /// <summary>
            /// Swapped arguments make the order descending. It follows the current culture, so a
            /// list must be sorted and searched under the same culture.
            /// </summary>
            public int Compare(RankingData? x, RankingData? y) =>
                System.Math.Sign(CultureInfo.CurrentCulture.CompareInfo.Compare(y!.UserId, x!.UserId));
        }

        public sealed class RankPointCompare : IComparer<RankingData>
        {
            /// <summary>
            /// Comparing y with x puts the highest points first. Null entries are not supported and
            /// would throw.
            /// </summary>
            public int Compare(RankingData? x, RankingData? y) => y!.RankPoint.CompareTo(x!.RankPoint);
        }

        public sealed class RankPointCompareForRankingDataCommon : IComparer<RankingDataCommon>
        {
            public int Compare(RankingDataCommon? x, RankingDataCommon? y) => y!.RankPoint.CompareTo(x!.RankPoint);
        }

        public sealed class RankPointCompareForPuzzleRanking : IComparer<PuzzleRankingInfo>
        {
            /// <summary>
            /// Has no stored points to compare, so RankingPoint() is called for both sides at each
            /// comparison.
            /// </summary>
            public int Compare(PuzzleRankingInfo? x, PuzzleRankingInfo? y) => y!.RankingPoint().CompareTo(x!.RankingPoint());
        }

        public sealed class UserDetailRankPoint : IComparer<UserDetail>
        {
            public int Compare(UserDetail? x, UserDetail? y) => y!.RankingPoint().CompareTo(x!.RankingPoint());
        }
    }
}

namespace Dq.Lib.Ranking.Ty
{
    /// An entry of a ranking board.
    public sealed class RankingData(string? userId, RankingType rankingType, long rankPoint)
    {
        public string? UserId = userId;
        public RankingType RankingType = rankingType;
        public long RankPoint = rankPoint;

        /// The rank from 1, or -1 if there is none.
        public int Ranking = -1;

        /// <summary>
        /// Points of -1 mark an empty entry, which sorts behind a player with 0 points.
        /// </summary>
        public static RankingData CreateDefault(RankingType rankType) => new("", rankType, -1);
        public static void MakeDefault(RankingData dest, RankingType rankType) => Copy(dest, "", rankType, -1, -1);

        /// <summary>
        /// Changes dest itself, so whoever holds the same object sees the new values.
        /// </summary>
        public static void Copy(RankingData dest, string? userId, RankingType rankingType, long rankPoint, int ranking)
        {
            dest.UserId = userId;
            dest.RankingType = rankingType;
            dest.RankPoint = rankPoint;
            dest.Ranking = ranking;
        }

        /// <summary>
        /// The constructor sets Ranking to -1, so the rank has to be copied separately.
        /// </summary>
        public RankingData Clone() => new(UserId, RankingType, RankPoint) { Ranking = Ranking };
        public void SetRanking(int ranking) => Ranking = ranking;
    }
}
