/*
 * Stores the progress of the running event in a few number fields of the server record and
 * evaluates its bingo board. Small counters share a field by decimal digits, and marked bingo
 * numbers are single bits in two further fields. Values are capped before they are written, so
 * that they fit their digits. The stored board number selects the layout, against which the marks
 * are checked to count finished lines.
 */
using static Dq.Digits;

namespace Dq;

public static partial class Ask
{
    /// Counters of the running event: days, packages, coins, and the marked numbers of its bingo board.
    public static partial class GameEvent
    {
        /// <summary>
        /// Both kinds of coins share a field: 120345 means 12 coins and 345 of the lower kind.
        /// </summary>
        const int DivideCoin = 10_000, NumbersPerField = 30;

        /// <summary>
        /// Indexed by the value of EventType. A limit must fit the digits that SetEventCount
        /// reserves for its type.
        /// </summary>
        static readonly int[] s_limits = [1, 8, 3, 9, 50, 9999, 9999];

        /// <summary>
        /// The cast turns a negative type into a huge number, so it also gets the default limit of
        /// 1.
        /// </summary>
        public static int EventItemLimit(EventType type) => (uint)type < s_limits.Length ? s_limits[(int)type] : 1;

        public static int GetEventCount(T.Ud.Server ud, EventType type) => type switch
        {
            EventType.출석_이벤트 or EventType.패키지_구매제한 or EventType.빙고판_번호 => Get(ud.ForTempEvent2, (int)type),
            EventType.빙고_횟수 => Get(ud.ForTempEvent2, 5, 2),
            EventType.이벤트_코인 => ud.ForTempEvent4 / DivideCoin,
            EventType.이벤트_하위_코인 => ud.ForTempEvent4 % DivideCoin,
            EventType.이벤트_일수 => ud.MiniGameCount,
            _ => 0,
        };

        public static void SetEventCount(T.Ud.Server ud, EventType type, int value)
        {
            // Without the cap, 12000 coins would need a fifth digit; they are stored as 9999. The
            // day count has a field to itself and is capped at LastDay instead.
            value = Math.Min(value, type == EventType.이벤트_일수 ? LastDay : EventItemLimit(type));
            switch (type)
            {
                case EventType.출석_이벤트 or EventType.패키지_구매제한 or EventType.빙고판_번호:
                    ud.ForTempEvent2 = With(ud.ForTempEvent2, (int)type, 1, value);
                    break;
                case EventType.빙고_횟수: ud.ForTempEvent2 = With(ud.ForTempEvent2, 5, 2, value); break;
                case EventType.이벤트_코인: ud.ForTempEvent4 = With(ud.ForTempEvent4, 5, 4, value); break;
                case EventType.이벤트_하위_코인: ud.ForTempEvent4 = With(ud.ForTempEvent4, 1, 4, value); break;
                case EventType.이벤트_일수: ud.MiniGameCount = value; break;
            }
        }

        /// The last day that has tasks.
        const int LastDay = 10;

        /// <summary>
        /// Numbers 1 to 30 are in the first field. Number 31 is bit 1 of the second.
        /// </summary>
        public static bool GetCheckNumber(T.Ud.Server ud, int number) =>
            number <= NumbersPerField ? Bit(ud.ForTempEvent3, number) : Bit(ud.ForTempEvent, number - NumbersPerField);

        public static void SetCheckNumber(T.Ud.Server ud, int number, bool flag)
        {
            if (number <= NumbersPerField) ud.ForTempEvent3 = WithBit(ud.ForTempEvent3, number, flag);
            else ud.ForTempEvent = WithBit(ud.ForTempEvent, number - NumbersPerField, flag);
        }

        /// <summary>
        /// True while at least one number is unmarked.
        /// </summary>
        public static bool CanSetNumber(T.Ud.Server ud)
        {
            for (var number = 1; number <= C.Events.Bingo.MaxNum; number++)
                if (!GetCheckNumber(ud, number)) return true;
            return false;
        }

        /// <summary>
        /// Board numbers start at 1, so board 1 is Boards[0], and 0 means no board.
        /// </summary>
        public static int[][]? GetBingoBoard(int boardIndex) => boardIndex is >= 1 and <= 9 ? C.Events.Bingo.Boards[boardIndex - 1] : null;

        /// True if the running event is a bingo. In other events, players have no board.
        public static bool HasBoard(T.Ud.Server ud) => GetBingoBoard(GetEventCount(ud, EventType.빙고판_번호)) is not null;

        /// Returns the number of rows, columns and diagonals whose numbers are all marked.
        public static int GetBingoCount(T.Ud.Server ud)
        {
            if (GetBingoBoard(GetEventCount(ud, EventType.빙고판_번호)) is not { } board) return 0;
            var lines = 0;
            // All line flags start as true, and one unmarked number turns them false for good.
            bool down = true, up = true;
            // The same bound serves for rows and columns, so a board must be square.
            for (var i = 0; i < C.Events.Bingo.MaxColums; i++)
            {
                bool row = true, column = true;
                for (var k = 0; k < C.Events.Bingo.MaxColums; k++)
                {
                    row &= GetCheckNumber(ud, board[i][k]);
                    column &= GetCheckNumber(ud, board[k][i]);
                }
                lines += (row ? 1 : 0) + (column ? 1 : 0);
                down &= GetCheckNumber(ud, board[i][i]);
                // Counts columns from the end: on a board of five, row 1 is checked at column 3.
                up &= GetCheckNumber(ud, board[i][^(i + 1)]);
            }
            // A fully marked board of five gives 5 rows + 5 columns + 2 diagonals = 12.
            return lines + (down ? 1 : 0) + (up ? 1 : 0);
        }
    }
}
