using T.Dq;
using T.Server;
using Words = T.Lang.UI.Ranking;

namespace T.Ranking;

/// A ranking board: its name and icon, and how many places are shown and stored. The client's tabs, the requests and the server's boards
/// are made from the list All.
/// Players are ranked either by a number of their account (Score) or by their results in a raid (Raid).
public sealed record Board(RankingType Type, Words Name, string Icon, int ShownPlaces, int StoredPlaces)
{
    /// The number by which players are ranked, or null for raids.
    public Func<Ud.Server, int>? Score { get; init; }

    /// The text with the unit of the score.
    public Words Unit { get; init; } = Words.기록_점;

    public RaidType Raid { get; init; }

    /// WriteOwn writes the player's own place and result into the response of the server. ReadOwn reads them for the ranking window.
    public required Action<MyRankingInfo, int, Ud.Server> WriteOwn { get; init; }
    public required Func<MyRankingInfo, (int Place, long Value, float Time)> ReadOwn { get; init; }

    /// In the order of the tabs, except that the raid board which the player belongs to comes before the other one.
    public static readonly Board[] All =
    [
        new(RankingType.Stage, Words.스테이지, "flag", 100, 5000)
        {
            Score = static player => player.HighestClearStage, Unit = Words.기록_층,
            WriteOwn = static (me, place, player) => (me.StageRanking, me.HighestStage) = (place, player.HighestClearStage),
            ReadOwn = static me => (me.StageRanking, me.HighestStage, 0),
        },
        new(RankingType.Raid, Words.Raid, "swords", 100, 3000)
        {
            Raid = RaidType.SeasonRaid,
            WriteOwn = static (me, place, player) =>
            {
                me.RaidRanking = place;
                me.RaidDamage = player.RaidHighestDamage;
                me.RaidClearTime = player.RaidBestClearTime;
            },
            ReadOwn = static me => (me.RaidRanking, me.RaidDamage, me.RaidClearTime),
        },
        new(RankingType.NewRaid, Words.NewRaid, "seedling", 50, 1000)
        {
            Raid = RaidType.SeasonRaid,
            WriteOwn = static (me, place, player) =>
            {
                me.NewRaidRanking = place;
                me.NewRaidDamage = player.RaidHighestDamage;
                me.NewRaidClearTime = player.RaidBestClearTime;
            },
            ReadOwn = static me => (me.NewRaidRanking, me.NewRaidDamage, me.NewRaidClearTime),
        },
        new(RankingType.ServantRaid, Words.ServantRaid, "marks/paw", 50, 1000)
        {
            Raid = RaidType.ServantRaid,
            WriteOwn = static (me, place, player) =>
            {
                me.ServantRaidRanking = place;
                me.ServantRaidDamage = player.ServantRaidHighestDamage;
                me.ServantRaidClearTime = player.ServantRaidBestClearTime;
            },
            ReadOwn = static me => (me.ServantRaidRanking, me.ServantRaidDamage, me.ServantRaidClearTime),
        },
        new(RankingType.MissionPoint, Words.MissionScore, "clipboard", 100, 2000)
        {
            Score = static player => player.MissionPoint,
            WriteOwn = static (me, place, player) => (me.MissionPointRanking, me.MissionPoint) = (place, player.MissionPoint),
            ReadOwn = static me => (me.MissionPointRanking, me.MissionPoint, 0),
        },
    ];

    /// Returns null for rankings without a tab, such as the puzzle.
    public static Board? Of(RankingType type)
    {
        foreach (var board in All)
            if (board.Type == type) return board;
        return null;
    }

    /// Returns the player's number for a board. For raids, this is the highest stage, which is shown beside the result.
    public static int GetScore(RankingType type, Ud.Server player) => (Of(type)?.Score ?? All[0].Score!)(player);
}

/// The player's own place and result on each board.
public sealed class MyRankingInfo() : IDqData(Kind.Ranking_MyInfo)
{
    public int StageRanking, HighestStage;
    public int RaidRanking;
    public long RaidDamage;
    public float RaidClearTime;
    public int NewRaidRanking;
    public long NewRaidDamage;
    public float NewRaidClearTime;
    public int ServantRaidRanking;
    public long ServantRaidDamage;
    public float ServantRaidClearTime;
    public int MissionPointRanking, MissionPoint;
}
