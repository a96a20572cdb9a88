partial class DataBase
{
    partial class Map
    {
        /// <summary>
        /// Follows the loaded table, not the constant C.Map.MaxStage.
        /// </summary>
        public static int MaxStage() => Table.Stages.StageList.Count;
        public static int[] MimicAppearprobabilityList(int index) => Table.MimicAppearprobabilityList[index];

        partial class Raid
        {
            /// <summary>
            /// The season number is used directly as a list index, so 0 is the first boss and a
            /// number outside the list throws.
            /// </summary>
            public static T.Db.Map.RaidBoss GetRaidBoss(int seasonNumber) => Table.Raid.RaidBosses.BossList[seasonNumber];
            /// <summary>
            /// Returns the first boss of this champion type, or null if there is none.
            /// </summary>
            public static T.Db.Map.RaidBoss? GetRaidBoss(T.Champion.Type type) =>
                Table.Raid.RaidBosses.BossList.Find(b => b.cType == (int)type);
        }
    }
}
