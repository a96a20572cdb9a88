/*
 * Computes the levels and values of a guardian's costumes and keeps flags for their backgrounds.
 * Ownership comes from the guardians' record, levels and backgrounds from the costume record, and
 * the type of a costume from the table. Costume 1 takes a separate path, because it has a fixed
 * value and no level. The totals add up the costumes from First to Last, so index 0 does not
 * count.
 */
using T.Guardian;

namespace Dq;

public static partial class Ask
{
    /// Costumes of guardians. Awakening unlocks costume 1. The others are in the table.
    public static partial class CostumeState
    {
        const int First = 1, Last = C.CostumeState.MaxCostumeIndex;

        /// <summary>
        /// Returns null for costume 1, for a costume that is not owned, and for one the table does
        /// not return. Callers treat these cases alike: level 0, value 0, no upgrade.
        /// </summary>
        static T.Db.Guardian.SpecialCostume? FindOwned(GuardianType g, int c, T.Ud.Guardians guardians, T.Db.Guardian.Guardians table) =>
            c > First && Guardian.HasCostume(guardians, g, c) ? table.GetSpecialCostume(T.Unit.Type.가디언, (int)g, c) : null;

        public static int GetCostumeLevel(GuardianType g, int c, T.Ud.Guardians guardians, T.Ud.CostumeState costumes,
            T.Db.Guardian.Guardians table) =>
            FindOwned(g, c, guardians, table) is null ? 0 : costumes.GetCostumeInfo(g, c);

        /// <summary>
        /// The limit is exclusive, so the last upgrade starts at MaxCostumeLevel - 1.
        /// </summary>
        public static bool CanUpgradeCostume(GuardianType g, int c, T.Ud.Guardians guardians, T.Ud.CostumeState costumes,
            T.Db.Guardian.Guardians table) =>
            FindOwned(g, c, guardians, table) is not null && costumes.GetCostumeInfo(g, c) < C.CostumeState.MaxCostumeLevel;

        public static int GetAllCostumeLevel(GuardianType g, T.Ud.Guardians guardians, T.Ud.CostumeState costumes,
            T.Db.Guardian.Guardians table)
        {
            var sum = 0;
            for (var c = First; c <= Last; c++) sum += GetCostumeLevel(g, c, guardians, costumes, table);
            return sum;
        }

        public static int GetCostumeValue(GuardianType g, int c, T.Ud.Guardians guardians, T.Ud.CostumeState costumes,
            T.Db.Guardian.Guardians table)
        {
            if (c == First) return Guardian.HasCostume(guardians, g, c) ? C.CostumeState.AwakenCostumeValue : 0;
            if (FindOwned(g, c, guardians, table) is not { } costume) return 0;
            var level = costumes.GetCostumeInfo(g, c);
            // The type selects a base value and an increase per level. At level 0 an owned costume
            // is already worth its base.
            return costume.SpecialCostumeType switch
            {
                SpecialCostumeType.Limit or SpecialCostumeType.SpecialLimit =>
                    C.CostumeState.PayedCostumeValue + C.CostumeState.PayedCostumeIncreaseValue * level,
                SpecialCostumeType.SpecialGuardianCostume =>
                    C.CostumeState.SpecialCostumeValue + C.CostumeState.SpecialCostumeIncreaseValue * level,
                _ => C.CostumeState.FreeCostumeValue + C.CostumeState.FreeCostumeIncreaseValue * level,
            };
        }

        public static int GetAllCostumeValue(GuardianType g, T.Ud.Guardians guardians, T.Ud.CostumeState costumes,
            T.Db.Guardian.Guardians table)
        {
            var sum = 0;
            for (var c = First; c <= Last; c++) sum += GetCostumeValue(g, c, guardians, costumes, table);
            return sum;
        }

        /// The first two costumes share a background.
        public static bool HaveCostumeBg(GuardianType g, int c, T.Ud.CostumeState costumes) =>
            Digits.Bit(costumes.GetCostumeBg(g), Math.Max(1, c));
        /// <summary>
        /// Indexes 0 and 1 both map to bit 1, so clearing the flag for one clears it for the other.
        /// Costume 3 uses bit 3.
        /// </summary>
        public static void SetHaveCostumeBg(GuardianType g, int c, T.Ud.CostumeState costumes, bool state) =>
            costumes.SetCostumeBg((int)g, Digits.WithBit(costumes.GetCostumeBg(g), Math.Max(1, c), state));
    }
}
