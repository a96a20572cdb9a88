public static partial class C
{
    public static partial class Unit
    {
        /// The unit id of the hero.
        public static readonly int DefaultId = 30_100_001;
    }
}
