/*
 * Works out totals, counts and bonuses from a player's guardian data, and holds the rules for
 * guardian costumes and sealed stones. Most methods walk the same index range and add up one value
 * per guardian. The DPS bonuses multiply such counts by constants. Costumes are stored as digits
 * of one number per unit, so reading and adding must use the same position. AddCostume writes to
 * the player's data, while the other methods here only read.
 */
using T.Db.Guardian;
using T.Guardian;

namespace Dq;

public static partial class Ask
{
    public static partial class Guardian
    {
        /// <summary>
        /// Index 0 stands for no guardian and End is exclusive, so the loops below skip both.
        /// </summary>
        const int First = 1, Last = (int)GuardianType.End - 1;

        public static int TotalLevel(T.Ud.Guardians ud)
        {
            var sum = 0;
            for (var g = First; g <= Last; g++) sum += ud.GetLevel(g);
            return sum;
        }

        public static int GetGuardianMaxLevel(T.Ud.Guardians ud)
        {
            var maxLevel = 0;
            for (var g = First; g <= Last; g++) maxLevel = Math.Max(maxLevel, ud.GetLevel(g));
            return maxLevel;
        }

        /// <summary>
        /// Each transcendence raises the limit by 100, so 2 gives the base limit plus 200.
        /// </summary>
        public static int MaxRebirthLevel(int transcendence) => C.Guardian.MaxRebirthLevel + 100 * transcendence;

        public static int HaveCount(T.Ud.Guardians ud)
        {
            var count = 0;
            for (var g = First; g <= Last; g++) count += ud.GetIsOpen(g) ? 1 : 0;
            return count;
        }

        public static int HaveOverGradeCount(T.Ud.Guardians ud, Grade grade)
        {
            var count = 0;
            // Only the rank is compared. GetIsOpen is not asked, unlike in HaveCount.
            for (var g = First; g <= Last; g++) count += ud.GetRank(g) >= grade ? 1 : 0;
            return count;
        }

        public static int HaveOverScaleCount(T.Ud.Guardians ud, Scale scale)
        {
            var count = 0;
            for (var g = First; g <= Last; g++) count += ud.GetScale(g) >= scale ? 1 : 0;
            return count;
        }

        /// Returns 0 if the guardian has not learned the skill. Of two equal skills, the first one counts.
        public static double GetSkillValue(GuardianSkillType sType, GuardianType type, T.Ud.Guardians ud, T.Db.Guardian.Guardian row)
        {
            // The row must belong to the given type, which is not checked. A matching slot at
            // level 0 does not end the search, so a later slot with the same skill can still give
            // the value.
            for (var slot = 0; slot < C.Guardian.EndHaveSkill; slot++)
                if (row.SkillDatas[slot].SkillType == sType && ud.GetSkillLevel(type, slot) is > 0 and var level)
                    return DataBase.Guardian.SkillValue(sType, slot, level);
            return 0;
        }

        public static int AddDpsByHaveGuardian(T.Ud.Guardians ud) => C.Guardian.AddDpsPerGuardian * HaveCount(ud);
        public static int AddDpsByHaveCostumeGuardian(T.Ud.Guardians ud, T.Ud.Master hero, Guardians table) =>
            C.Guardian.AddDpsPerCostume * HaveCostumeCount(ud, hero, table);

        /// A servant counts once for each grade from silver up to its own.
        public static int AddDpsByHaveAwakenServant(T.Ud.Guardians ud)
        {
            var awakenings = 0;
            for (var grade = Grade.Silver; grade <= Grade.Platinum; grade++) awakenings += Servant.HaveOverGradeCount(ud, grade);
            return C.Guardian.AddDpsPerGuardian * awakenings;
        }

        /// Awakened guardians also have the costume of their awakening, which is not in the table.
        public static int HaveCostumeCount(T.Ud.Guardians ud, T.Ud.Master hero, Guardians table)
        {
            var count = HaveOverGradeCount(ud, Grade.Silver);
            foreach (var costume in table.SpecialCostume)
            {
                // The wearer decides whose number is read. An unknown unit type gives 0, which has
                // no digit 1, so its costume is not counted.
                var owned = costume.UnitType switch
                {
                    T.Unit.Type.가디언 => ud.GetHaveCostume_1(costume.UnitIndex),
                    T.Unit.Type.마스터 => hero.HaveCostume1,
                    _ => 0,
                };
                if (Digits.Get(owned, costume.CostumeIndex + 1) == 1) count++;
            }
            return count;
        }

        /// <summary>
        /// The last digit of the index chooses the position, so index 2 is at position 3.
        /// AddCostume must keep the same formula.
        /// </summary>
        public static bool HasCostume(T.Ud.Guardians ud, GuardianType type, int costumeIndex) =>
            Digits.Get(ud.GetHaveCostume(type), costumeIndex % 10 + 1) != 0;
        public static void AddCostume(T.Ud.Guardians ud, GuardianType type, int costumeIndex) =>
            ud.SetHaveCostume(type, Digits.With(ud.GetHaveCostume(type), costumeIndex % 10 + 1, 1, 1));

        public static SpecialCostume? GetRaidCostume(Guardians table, int season, SpecialCostumeType type) =>
            table.GetSpecialCostume(type, season);

        public static int GuardiansEquipEngrave(T.Ud.Guardians ud)
        {
            var sum = 0;
            for (var g = First; g <= Last; g++) sum += Api.Id.EquipIdToEngrave(ud.GetMagicStoneId(g));
            return sum;
        }

        /// Returns false if the guardian already has the stone's skill.
        public static bool CanEquipSealedStone(Guardians table, GuardianType type, int sealedStoneId)
        {
            // Compares with the skills in the guardian's table row, not with learned levels, so a
            // skill still at level 0 also blocks the stone.
            foreach (var skill in table.GuardianInfo[(int)type].SkillDatas)
                if ((int)skill.SkillType == Api.Id.IdToSubTypeIndex(sealedStoneId)) return false;
            return true;
        }
    }
}
