using T.Db.Guardian;
using T.Guardian;

partial class DataBase
{
    public static partial class Guardian
    {
        const int MaxSkillLevel = C.Guardian.MaxSkillLevel;

        static Guardians Table => Tables.GuardiansValue;

        /// Returns the price of the next guardian, by the number of guardians hired so far.
        public static long HireGuardianPrices(int hiredCount) => Math.Max(0, Table.HireGuardianPrices[hiredCount + 1]);

        public static long GetLevelUpgradePrice(int level) =>
            level == 0 ? 0 : Math.Max(0, Table.LevelUpgradePrices[Math.Min(level, C.Guardian.MaxGuardianLevel[^1])]);

        /// Returns the start value at the skill's place (index), plus the first skillLevel + 1 increases.
        public static double SkillValue(GuardianSkillType type, int index, int skillLevel)
        {
            if (Instance is null || skillLevel == 0) return 0;
            var row = Table.SkillDatas[(int)type];
            return row.StartValues[index] + row.TotalIncrease(Math.Min(skillLevel + 1, Table.SkillUpPrices[index].Length));
        }

        /// The discount applies only to skills that are already learned.
        public static long SkillUpgradePrices(int index, int skillLevel, int addLevel, int discount)
        {
            if (Instance is null) return 0;
            long sum = 0;
            for (var level = skillLevel + 1; level <= Math.Min(skillLevel + addLevel, MaxSkillLevel); level++)
            {
                long price = Table.SkillUpPrices[index][level];
                sum += skillLevel >= 1 ? Discounted(price, discount) : price;
            }
            return Math.Max(0, sum);
        }

        public static int MaxRebirthExp(int level)
        {
            if (Instance is null) return 0;
            return level < Table.MaxRebirthExp.Count ? Table.MaxRebirthExp[level] : 1;
        }

        public static SpecialCostume? GetSeasonCostumeData(int season) =>
            Instance is null ? null : Table.GetSpecialCostume(SpecialCostumeType.Limit, season);
    }
}
