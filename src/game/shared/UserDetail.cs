/*
 * Adds the ranking points to the entries of the boards and the puzzle. For raids,
 * ComputeRaidRankingPoint puts damage and clear time on a single scale, which serves both to order
 * entries and to decide in IsBestRaid whether a result replaces the best one.
 */
using System.Text.Json.Nodes;
using Dq.Lib.Ranking;
using T.Guardian;
using T.Server;

namespace T.Ranking;

partial class UserDetail
{
    /// In seconds. A raid with a longer clear time was not won.
    const float MaxClearTime = 60;
    /// <summary>
    /// Larger than the biggest deduction for time, 60 seconds or 60,000 points, so a slow victory
    /// still ranks above the boss's full health.
    /// </summary>
    const int ClearBonus = 1_000_000;

    private protected override Records.Record RequireSameType(IDqData other) => other as UserDetail ?? base.RequireSameType(other);
    /// <summary>
    /// Entries report no changes: this returns null, and SetChangeDatas ignores its input.
    /// </summary>
    public override JsonObject GetChangeDatas(IDqData before) => null!;
    public override void SetChangeDatas(JsonObject changeData) { }

    /// <summary>
    /// The crew methods pass the index on unchanged to the general accessors.
    /// </summary>
    public int GetCrewUnitId(int index) => GetUnitId(index);
    public int GetCrewLevel(int index) => GetLevel(index);
    public int GetCrewRebirthLevel(int index) => GetRebirthLevel(index);
    public int GetCrewWpLevel(int index) => GetWpLevel(index);
    public int GetCrewDPS(int index) => GetDPS(index);
    public Grade GetCrewGrade(int index) => GetGrade(index);
    public int GetCrewEquipCostume(int index) => GetEquipCostume(index);
    public void SetCrewUnitId(int index, int value) => SetUnitId(index, value);
    public void SetCrewLevel(int index, int value) => SetLevel(index, value);
    public void SetCrewRebirthLevel(int index, int value) => SetRebirthLevel(index, value);
    public void SetCrewWpLevel(int index, int value) => SetWpLevel(index, value);
    public void SetCrewDPS(int index, int value) => SetDPS(index, value);
    public void SetCrewGrade(int index, Grade value) => SetGrade(index, value);
    public void SetCrewEquipCostume(int index, int value) => SetEquipCostume(index, value);

    /// <summary>
    /// A type without a board gives 0. HighestStage holds the score of the board and not always a
    /// stage: MakeUserDetail fills it with the mission points on that board.
    /// </summary>
    public long RankingPoint() => Board.Of(RankingType) switch
    {
        null => 0,
        { Score: not null } => F.RankPoint(HighestStage, UpdateTime),
        { Raid: var raid } => ComputeRaidRankingPoint(RaidDamage, RaidClearTime, raid),
    };

    /// Returns the damage, or after a victory a higher number that decreases with the clear time.
    public static long ComputeRaidRankingPoint(long raidDamage, float raidClearTime, RaidType raidType)
    {
        // Exactly 60 seconds still counts as a victory.
        if (raidClearTime > MaxClearTime) return raidDamage;
        var hp = DataBase.Map.Raid.BossHp(raidType);
        // Damage above the boss's health counts in full and the time is ignored. Otherwise each
        // millisecond costs a point: 5,000,000 health and 12.5 seconds give 5,987,500.
        return hp < raidDamage ? raidDamage + ClearBonus : hp + ClearBonus - (int)MathF.Floor(raidClearTime * 1000);
    }

    /// Returns true if the result is at least as good as the player's best one of the season.
    public static bool IsBestRaid(T.Ud.Server ud, RaidType raidType, long damage, float time)
    {
        var best = global::Dq.Ask.User.GetBestRaid(ud, raidType);
        // Both results go through the same formula, and a tie returns true.
        return ComputeRaidRankingPoint(damage, time, raidType) >= ComputeRaidRankingPoint(best.Damage, best.Time, raidType);
    }
}

partial class PuzzleRankingInfo
{
    private protected override Records.Record RequireSameType(IDqData other) => other as PuzzleRankingInfo ?? base.RequireSameType(other);
    public override JsonObject GetChangeDatas(IDqData before) => null!;
    public override void SetChangeDatas(JsonObject changeData) { }

    public long RankingPoint() => F.RankPoint(Score, UpdateTime);
}
