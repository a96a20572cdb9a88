partial class DataBase
{
    partial class Guardian
    {
        /// Returns the price for the local player.
        public static long HireGuardianPrices() => HireGuardianPrices(UserData.Guardian.HireCount);
    }
}
