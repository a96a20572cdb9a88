/*
 * Answers questions about the guardians and costumes a player owns. The counts for one exact grade
 * or scale are derived from the "this or higher" counts.
 */
using T.Db.Guardian;
using T.Guardian;

namespace Dq;

partial class Ask
{
    partial class Guardian
    {
        public static bool IsValidOrder(T.Ud.Guardians ud) => true;

        /// <summary>
        /// If 5 guardians have at least this grade and 3 have at least the next, 2 have exactly
        /// this one.
        /// </summary>
        public static int HaveEqualGradeCount(T.Ud.Guardians ud, Grade grade) =>
            HaveOverGradeCount(ud, grade) - HaveOverGradeCount(ud, grade + 1);

        public static int HaveEqualScaleCount(T.Ud.Guardians ud, Scale scale) =>
            HaveOverScaleCount(ud, scale) - HaveOverScaleCount(ud, scale + 1);

        public static int MaxCostumeCount(Guardians table) => table.SpecialCostume.Length + Last;

        /// <summary>
        /// Also true when there is nothing to own, that is, for season 0 or below or when the table
        /// has no such costume.
        /// </summary>
        public static bool IsHaveRaidCostume(T.Ud.Guardians ud, Guardians table, int season, SpecialCostumeType type) =>
            season <= 0
            || GetRaidCostume(table, season, type) is not { } costume
            || HasCostume(ud, (GuardianType)costume.UnitIndex, costume.CostumeIndex);
    }

    /// Always returns false, because these values are no longer calculated.
    public static bool GetDamageData(out long allGuardianDps, out long allMasterDamage)
    {
        allGuardianDps = allMasterDamage = 0;
        return false;
    }
}
