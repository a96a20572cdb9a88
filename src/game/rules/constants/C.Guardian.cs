public static partial class C
{
    public static partial class Guardian
    {
        public const int
            HitPerSecond = 10, MaxCostumeIndex = 18, MaxRebirthLevel = 1000, MaxSkillLevel = 100, MaxTranscendenceGrade = 10,
            EndHaveSkill = 7, EndCostume = 10, PromotionPrice = 1000;

        /// Bonus for the damage of all guardians from each owned guardian and costume, in percent.
        public const int AddDpsPerGuardian = 5, AddDpsPerCostume = 10;

        /// Bonuses of three guardians' special skills, in percent.
        public const int IrenePercent = 100, ClairePercent = 20, EdwardPercent = 250;

        /// Indexed by Grade.
        public static readonly int[] RankPercentDamageUp = [0, 0, 100, 200, 300];

        /// Indexed by Scale: the highest level, the discount in percent, the additional attack.
        public static readonly int[] MaxGuardianLevel = [1000, 1500, 2000], PromotionDCValue = [0, 15, 30], PromotionATKValue = [0, 0, 500];

        public static partial class AnotherMomentum
        {
            public const int NormalPrice = 20, SpecialPrice = 40;
        }
    }

    public static partial class CostumeState
    {
        public const int
            MaxCostumeLevel = 10, MaxCostumeIndex = 9, StartCostumeIndex = 2,
            AwakenCostumeValue = 100, PayedCostumeValue = 200, PayedCostumeIncreaseValue = 10, FreeCostumeValue = 50,
            FreeCostumeIncreaseValue = 10, SpecialCostumeValue = 400, SpecialCostumeIncreaseValue = 20,
            UpgradeRune = 1, UpgradeStarPiece = 500, UpgradeRuby = 100, GuardianBgPrice = 200, CostumeBgPrice = 300;
    }

    public static partial class Equipment
    {
        public const int DivideRank = 100_000;
    }

    public static partial class Relic
    {
        public const int RebirthPrice = 2000;

        /// The order of the relics in their list.
        public static readonly T.Relic.RelicType[] AlignRelics =
            [(T.Relic.RelicType)41, .. Relics(1, 12), (T.Relic.RelicType)42, .. Relics(13, 28)];

        static IEnumerable<T.Relic.RelicType> Relics(int first, int count) =>
            Enumerable.Range(first, count).Select(relic => (T.Relic.RelicType)relic);
    }
}
