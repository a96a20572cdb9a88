/*
 * Answers short questions about the player's records: how many guardians there are, and what is
 * left of raids, adverts and messages. The queries in Server check InstanceOrNull first and then
 * pass the current records to the rules in Dq.Ask. Without an instance, a count of used entries or
 * adverts is int.MaxValue, so a comparison with a limit fails, while messages count as none.
 */
using T.Dq;
using T.Guardian;
using T.Map;
using T.Server;
using User = Dq.Ask.User;

public partial class UserData
{
    // Frequent queries. Before UserData exists, they return values that allow nothing.

    public static partial class Guardian
    {
        public static int OpenCount => Count(static (ud, g) => ud.GetIsOpen(g));
        /// <summary>
        /// A guardian counts as hired from level 1 on, whether or not GetIsOpen is true.
        /// </summary>
        public static int HireCount => Count(static (ud, g) => ud.GetLevel(g) > 0);

        static int Count(Func<T.Ud.Guardians, int, bool> predicate)
        {
            var count = 0;
            // Guardians start at 1, and End itself is not one of them.
            for (var g = 1; g < (int)GuardianType.End; g++) count += predicate(GuardiansValue, g) ? 1 : 0;
            return count;
        }
    }

    public static class Map
    {
        public static GuardianType GuardianBoss => MapValue.GuardianBoss;
    }

    public static partial class Server
    {
        static int EntryCount(RaidType type) => InstanceOrNull is null ? int.MaxValue : User.GetRaidAccept(ServerValue, type);

        /// Returns the number of entries for the daily reward, or of taps for the season's reward.
        public static long RaidCount(RaidRewardType type, RaidType raidType) =>
            type == RaidRewardType.Daily ? EntryCount(raidType) : InstanceOrNull is null ? 0 : User.GetRaidTapCount(ServerValue, raidType);

        /// <summary>
        /// True means that there is nothing to collect: without an instance, and for a raid or
        /// reward without a case here. For the daily reward of the season raid, RaidDailyReset is
        /// the flag that tells this.
        /// </summary>
        public static bool IsGetRaidReward(RaidRewardType type, RaidType raidType) => InstanceOrNull is null || (raidType, type) switch
        {
            (RaidType.ServantRaid, _) => User.GetServantRaidReward(ServerValue, type),
            (RaidType.SeasonRaid, RaidRewardType.Season) => ServerValue.RaidSeasonReward,
            (RaidType.SeasonRaid, RaidRewardType.Daily) => ServerValue.RaidDailyReset,
            _ => true,
        };

        /// <summary>
        /// A type without a counter returns int.MaxValue, as if its adverts were used up.
        /// </summary>
        public static int GetAdsCount(AdsType type) => InstanceOrNull is null ? int.MaxValue : type switch
        {
            AdsType.FreeAds => User.GetFreeAdsCount(ServerValue),
            AdsType.TinkerBell => User.GetTinkerBellAdsCount(ServerValue),
            _ => int.MaxValue,
        };

        public static int TotalMessageCount => InstanceOrNull is null ? 0 : Dq.Ask.Msg.Count(PostValue);
        public static bool HaveMessage => TotalMessageCount > 0;
        public static bool CanAddUserMsg(int count) => InstanceOrNull is not null && Dq.Ask.Msg.CanAddUserMsg(PostValue, count);
        public static bool CanBuyCostume(Msg msg, int costumeId) =>
            InstanceOrNull is not null && Dq.Ask.Common.CanBuyCostume(PostValue, MasterValue, GuardiansValue, msg, costumeId);
    }
}
