/*
 * Derives small figures from the user records for the game's queries.
 */
using T.Guardian;
using T.Server;

partial class UserData
{
    partial class Guardian
    {
        /// <summary>
        /// Counts guardians that are open and rank below Gold; Gold itself no longer counts.
        /// </summary>
        public static int NotAwakenCount => Count(static (ud, g) => ud.GetIsOpen(g) && ud.GetRank(g) < Grade.Gold);
    }

    partial class Server
    {
        /// <summary>
        /// Tests the instance before ServerValue is read.
        /// </summary>
        public static int AwakenGage => InstanceOrNull is null ? 0 : ServerValue.AwakenGage;
        public static int RaidAccept => EntryCount(UI.G.FocusRaidType);
        public static int ReprintAccept => EntryCount(RaidType.ReprintDungeon);
    }
}
