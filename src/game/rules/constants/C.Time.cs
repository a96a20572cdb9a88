public static partial class C
{
    public static partial class Time
    {
        /// What a time of a record holds while it stands for never.
        public static readonly DateTime BeginTime = new(2016, 1, 1, 1, 1, 1, DateTimeKind.Utc);

        /// A time that no game reaches.
        public static readonly DateTime EndTime = new(2070, 1, 1, 1, 1, 1, DateTimeKind.Utc);
    }
}
