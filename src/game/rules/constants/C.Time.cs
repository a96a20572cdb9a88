public static partial class C
{
    public static partial class Time
    {
        public const int LimitMinute = 480, OneWeekSecond = 604_800, OneMonthSecond = 2_592_000;

        /// Stands for never in the times of a record.
        public static readonly DateTime BeginTime = new(2016, 1, 1, 1, 1, 1, DateTimeKind.Utc);

        /// Later than any time in the game.
        public static readonly DateTime EndTime = new(2070, 1, 1, 1, 1, 1, DateTimeKind.Utc);
    }
}
