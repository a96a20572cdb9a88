using T.Server;

namespace Dq;

public static partial class Ask
{
    /// The champions of the raids grow with the player, so each raid is a close fight: in his first hour as well as months later.
    public static class Raid
    {
        /// What somebody's hands do meanwhile: he taps five times a second, and of the servants' hundred notes he catches half.
        const int Taps = 300, Notes = 50;

        /// Seconds. One lucky blow says little about a whole raid.
        const float Shortest = 10;

        /// What he withstands: a tenth more than the player does without skills, and no less than what he did at best this season.
        /// In the servants' raid there is nothing but taps.
        public static long ChampionHp(RaidType raid, long tap, long dps, long best) => Math.Max(1, Math.Max(best,
            raid == RaidType.SeasonRaid ? (long)(1.1 * ((double)Time(raid) * dps + (double)Taps * tap)) : Notes * tap));

        /// Who wins in half the time would have done twice as much.
        public static long InAWholeRaid(RaidType raid, long damage, float time) =>
            (long)((double)damage * Time(raid) / Math.Clamp(time, Shortest, Time(raid)));

        static float Time(RaidType raid) =>
            raid == RaidType.SeasonRaid ? DataBase.Map.Raid.LimitTime : DataBase.Map.Raid.ServantRaidLimitTime;
    }
}
