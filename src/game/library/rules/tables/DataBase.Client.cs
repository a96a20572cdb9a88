partial class DataBase
{
    partial class Guardian
    {
        /// For the player of this game.
        public static long HireGuardianPrices() => HireGuardianPrices(UserData.Guardian.HireCount);
    }
}
