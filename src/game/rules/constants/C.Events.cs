/*
 * Holds constants of events and the number boards of the bingo. The boards are written as text and
 * parsed once into nested arrays when Bingo is initialized, so a malformed number fails there and
 * not when a board is used.
 */
using T.Server;

public static partial class C
{
    public static partial class Events
    {
        public const int PartEventDetaultCapacity = 16, MaxSpecialPackageCount = 3, Gold = 100_000;
        public static readonly Msg[] EventItems = [Msg.발드르_포션, Msg.각성_물약_40_퍼센트, Msg.마력_결정, Msg.루비];

        public static partial class Bingo
        {
            /// <summary>
            /// MaxNum is 49, the number of cells on a board.
            /// </summary>
            public const int RandomPrice = 1, FillPrice = 3, MaxColums = 7, MaxNum = MaxColums * MaxColums;

            /// <summary>
            /// Slashes separate rows and spaces separate numbers. A board has MaxColums rows of
            /// MaxColums numbers. This field must stay above Boards, because static fields are
            /// initialized in the order of the text.
            /// </summary>
            static readonly string[] s_boards =
            [
                "23 28 30 35 38 27 46 / 13 12 40 14 18 33 47 / 20 41 31 11 43 39 2 / 48 24 34 5 45 25 44 "
                    + "/ 37 4 42 3 21 22 29 / 19 32 1 16 7 26 9 / 36 15 8 49 10 6 17",
                "10 30 37 9 47 11 5 / 40 48 1 32 24 3 8 / 44 36 7 34 13 26 39 / 15 38 31 2 17 21 42 "
                    + "/ 6 19 43 46 18 20 12 / 49 23 45 14 29 28 35 / 33 27 41 4 25 22 16",
                "44 12 4 45 11 34 20 / 28 31 3 48 46 36 15 / 23 19 38 33 49 21 39 / 27 7 22 40 16 14 43 "
                    + "/ 24 30 26 8 17 35 37 / 25 6 18 32 29 47 5 / 13 1 2 9 42 41 10",
                "38 13 22 43 2 19 27 / 37 23 45 41 42 8 46 / 31 40 29 21 34 3 36 / 35 32 30 10 18 4 14 "
                    + "/ 24 44 26 25 1 16 49 / 17 9 7 28 20 5 11 / 48 6 15 33 47 12 39",
                "19 49 38 36 34 26 7 / 30 40 4 28 16 5 25 / 13 29 2 33 22 8 42 / 11 23 48 17 47 18 1 "
                    + "/ 10 46 37 21 45 15 6 / 41 44 3 35 43 9 12 / 39 31 32 27 14 20 24",
                "7 17 47 31 14 23 1 / 27 24 36 46 38 29 43 / 19 32 9 33 26 11 2 / 10 45 44 15 21 6 3 "
                    + "/ 4 41 25 35 37 34 40 / 12 49 13 16 42 39 20 / 30 18 48 22 5 8 28",
                "47 31 30 44 42 11 45 / 20 12 15 2 27 26 10 / 29 19 24 9 35 37 36 / 49 48 41 43 8 1 3 "
                    + "/ 16 34 40 46 18 7 38 / 13 5 14 4 28 22 39 / 23 6 25 17 33 32 21",
                "21 29 10 14 37 9 48 / 15 1 23 4 31 47 11 / 25 3 28 33 35 27 34 / 22 24 18 12 5 13 40 "
                    + "/ 26 20 16 41 30 8 46 / 2 17 43 6 36 49 39 / 19 42 32 45 7 38 44",
                "36 3 39 31 18 4 48 / 46 37 6 1 23 44 16 / 30 29 34 19 32 14 38 / 17 15 8 40 27 13 20 "
                    + "/ 5 21 49 42 33 43 26 / 47 9 2 35 24 10 45 / 25 11 12 41 22 28 7",
            ];

            /// <summary>
            /// Indexed by board, row and column, all from 0: Boards[0][1][2] is 40.
            /// </summary>
            internal static readonly int[][][] Boards = [.. s_boards.Select(board => board.Split('/').Select(Numbers).ToArray())];

            /// <summary>
            /// Splitting at a slash leaves spaces at the ends of a row. Without removing empty
            /// entries, int.Parse would get an empty string and throw.
            /// </summary>
            static int[] Numbers(string row) => [.. row.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];
        }
    }
}
