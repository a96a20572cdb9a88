/*
 * Holds the constants of the game's events, with one-based names for the bingo boards and the
 * costume id of the event shop.
 */
using T.Guardian;

partial class C
{
    partial class Events
    {
        public const int PartEventDetaultCapacity = 16;

        partial class Bingo
        {
            /// <summary>
            /// Board1 to Board9 map to Boards[0] to Boards[8], so reordering Boards changes what
            /// each name returns.
            /// </summary>
            public static int[][] Board1 => Boards[0];
            public static int[][] Board2 => Boards[1];
            public static int[][] Board3 => Boards[2];
            public static int[][] Board4 => Boards[3];
            public static int[][] Board5 => Boards[4];
            public static int[][] Board6 => Boards[5];
            public static int[][] Board7 => Boards[6];
            public static int[][] Board8 => Boards[7];
            public static int[][] Board9 => Boards[8];
        }

        /// <summary>
        /// The id is computed by Ask.Msg.CostumeID when this class is initialised, not at compile
        /// time, so it cannot be used as a case label.
        /// </summary>
        public static class EventShop
        {
            /// The costume is in no table. Its id contains all of its values.
            public static readonly int EventShopCostumeID = Dq.Ask.Msg.CostumeID(
                T.Unit.Type.가디언, (int)GuardianType.Ariel, 2, 1, SpecialCostumeType.GameCoin);
        }
    }
}
