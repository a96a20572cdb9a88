public static partial class C
{
    /// The ranking boards, and the calendar of the raid seasons: two weeks of raids and one week without.
    public static partial class Rank
    {
        public const string ServerRankUserIdPrefix = "SR_";

        /// Indexed by RankingType: how many places are shown, and how many are stored.
        public static readonly int[] MaxDisplayRanks = ByKind(static board => board.ShownPlaces, puzzle: 100),
            MaxStoreRanks = ByKind(static board => board.StoredPlaces, puzzle: 3000);

        static int[] ByKind(Func<T.Ranking.Board, int> count, int puzzle)
        {
            var boards = Enumerable.Range(0, (int)T.Dq.RankingType.End).Select(type => T.Ranking.Board.Of((T.Dq.RankingType)type));
            return [.. boards.Select(board => board is null ? puzzle : count(board))];
        }

        /// Hours by which the calendar of the raids is ahead of UTC.
        public const float GameNormUtcOffset = 1;

        /// In days. The first season was longer than the others.
        public const int RegularStartPeriod = 28, FreeStartPeriod = 21, SeasonPeriod = 21, RegularPeriod = 14;

        public const long RankingSubTimeRest = 1_000_000_000;

        const int Seasons = 70;

        public static readonly DateTime RaidStartTime = new DateTime(2016, 11, 18, 0, 0, 0, DateTimeKind.Utc).AddHours(-GameNormUtcOffset);

        /// When the raids of each season begin and end, indexed by season. Entry 0 belongs to no season.
        public static readonly DateTime[]
            RaidRegularTimes = [
                Time.BeginTime,
                RaidStartTime,
                .. Enumerable.Range(0, Seasons - 1).Select(k => RaidStartTime.AddDays(RegularStartPeriod + SeasonPeriod * k)),
            ],
            RaidFreeTimes = [
                Time.BeginTime,
                RaidStartTime.AddDays(FreeStartPeriod),
                .. RaidRegularTimes[2..].Select(start => start.AddDays(RegularPeriod)),
            ];
    }
}
