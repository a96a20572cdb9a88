public static partial class C
{
    public static partial class Unit
    {
        /// The hero.
        public static readonly int DefaultId = 30_100_001;
    }
}
