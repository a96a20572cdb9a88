/*
 * Answers questions about costumes and stones from the user records and the data tables passed in
 * or held by DataBase. For costumes, Owned decides whether one counts at all; level and value
 * build on it, and the two sums run over the whole index range. For stones, the id itself carries
 * type and level as decimal digits, so most answers come from taking the id apart and looking up a
 * table with the pieces. The inventory scans at the end use the same test for an empty slot as the
 * stone lookups. The one thing written here is the costume background bits.
 */
using T.Guardian;
using T.SkillStorage;

namespace Dq;

public static partial class Ask
{
    /// Costumes of guardians. Number 1 comes with awakening; the others are in the table.
    public static partial class CostumeState
    {
        /// <summary>
        /// Both ends are included in the loops below. First is also the costume that has no row
        /// looked up and no level.
        /// </summary>
        const int First = 1, Last = C.CostumeState.MaxCostumeIndex;

        /// <summary>
        /// Null means either costume 1 or a costume the player lacks, and callers turn it into 0 or
        /// false. Ownership is tested first, so the table is not asked about a costume that is not
        /// owned.
        /// </summary>
        static T.Db.Guardian.SpecialCostume? Owned(GuardianType g, int c, T.Ud.Guardians guardians, T.Db.Guardian.Guardians table) =>
            c > First && Guardian.HasCostume(guardians, g, c) ? table.GetSpecialCostume(T.Unit.Type.가디언, (int)g, c) : null;

        /// <summary>
        /// A level stored for a costume that is not owned reads as 0 here, and so does costume 1.
        /// </summary>
        public static int GetCostumeLevel(GuardianType g, int c, T.Ud.Guardians guardians, T.Ud.CostumeState costumes, T.Db.Guardian.Guardians table) =>
            Owned(g, c, guardians, table) is null ? 0 : costumes.GetCostumeInfo(g, c);

        /// <summary>
        /// Costume 1 can't be upgraded, as Owned gives null for it. At the maximum level the answer
        /// is already false.
        /// </summary>
        public static bool CanUpgradeCostume(GuardianType g, int c, T.Ud.Guardians guardians, T.Ud.CostumeState costumes, T.Db.Guardian.Guardians table) =>
            Owned(g, c, guardians, table) is not null && costumes.GetCostumeInfo(g, c) < C.CostumeState.MaxCostumeLevel;

        public static int GetAllCostumeLevel(GuardianType g, T.Ud.Guardians guardians, T.Ud.CostumeState costumes, T.Db.Guardian.Guardians table)
        {
            var sum = 0;
            // Costume 1 adds 0 here, while in the sum of values it does add its fixed amount.
            for (var c = First; c <= Last; c++) sum += GetCostumeLevel(g, c, guardians, costumes, table);
            return sum;
        }

        public static int GetCostumeValue(GuardianType g, int c, T.Ud.Guardians guardians, T.Ud.CostumeState costumes, T.Db.Guardian.Guardians table)
        {
            // Costume 1 is handled before Owned, which would give null for it and lose the
            // awakening value.
            if (c == First) return Guardian.HasCostume(guardians, g, c) ? C.CostumeState.AwakenCostumeValue : 0;
            if (Owned(g, c, guardians, table) is not { } costume) return 0;
            // The level only scales the increase, so level 0 still gives the base value. Level 3
            // gives the base plus three increases, with both numbers picked by the costume's type.
            var level = costumes.GetCostumeInfo(g, c);
            return costume.SpecialCostumeType switch
            {
                SpecialCostumeType.Limit or SpecialCostumeType.SpecialLimit => C.CostumeState.PayedCostumeValue + C.CostumeState.PayedCostumeIncreaseValue * level,
                SpecialCostumeType.SpecialGuardianCostume => C.CostumeState.SpecialCostumeValue + C.CostumeState.SpecialCostumeIncreaseValue * level,
                _ => C.CostumeState.FreeCostumeValue + C.CostumeState.FreeCostumeIncreaseValue * level,
            };
        }

        public static int GetAllCostumeValue(GuardianType g, T.Ud.Guardians guardians, T.Ud.CostumeState costumes, T.Db.Guardian.Guardians table)
        {
            var sum = 0;
            for (var c = First; c <= Last; c++) sum += GetCostumeValue(g, c, guardians, costumes, table);
            return sum;
        }

        /// The first two costumes share a background.
        public static bool HaveCostumeBg(GuardianType g, int c, T.Ud.CostumeState costumes) => Digits.Bit(costumes.GetCostumeBg(g), Math.Max(1, c));
        /// <summary>
        /// Index 0 is moved to bit 1, as in the read above. Both must keep the same clamp, or a
        /// background set for index 0 would not be found again.
        /// </summary>
        public static void SetHaveCostumeBg(GuardianType g, int c, T.Ud.CostumeState costumes, bool state) =>
            costumes.SetCostumeBg((int)g, Digits.WithBit(costumes.GetCostumeBg(g), Math.Max(1, c), state));
    }

    /// Stones by their ids: magic stones, sealed stones with a guardian's skill, skill stones of the party.
    public static partial class Equip
    {
        /// <summary>
        /// An empty slot has two forms, 0 and the id of the "no equipment" item, so compare through
        /// this method and not with 0 alone.
        /// </summary>
        public static bool IsValidEquipId(int id) => id != 0 && id != C.Storage.gNotHasEquipment.Id();

        public static T.Db.Equipment.Equipment PureMagicStone(int magicStoneId) => DataBase.Equipment.EquipmentData(magicStoneId);

        /// No stone is stronger than the stage.
        public static T.Db.Equipment.Equipment ChangedMagicStone(int magicStoneId, T.Ud.Map map) => ChangedMagicStone(magicStoneId, map.CurrentStage);

        /// <summary>
        /// The id is split, its level is cut to the stage and the id is put together again, with
        /// type, lock and engraving unchanged. A level 120 stone at stage 80 is looked up as level
        /// 80; at stage 200 it stays 120.
        /// </summary>
        public static T.Db.Equipment.Equipment ChangedMagicStone(int magicStoneId, int stage)
        {
            Api.Id.FromId(magicStoneId, out T.Storage.Equip equip, out var level, out var isLock, out var engrave);
            return DataBase.Equipment.EquipmentData(Api.Id.ToId(equip, Math.Min(level, stage), isLock, engrave));
        }

        /// <summary>
        /// IndexOf gives -1 for a type that is not in the list, and Max turns that into 0, the same
        /// answer as for the first type.
        /// </summary>
        public static int SealedStoneTypeIndex(int sealedStoneId) => Math.Max(0, Array.IndexOf(C.Storage.SealedStoneType, (GuardianSkillType)Api.Id.IdToSubTypeIndex(sealedStoneId)));

        /// At its tenth level a stone gives as much as the skill at its best.
        public static double SealedStoneGetSkillValue(int sealedStoneId, GuardianSkillType sType, T.Db.Guardian.Guardians table) =>
            IsValidEquipId(sealedStoneId) && Api.Id.IdToSubTypeIndex(sealedStoneId) == (int)sType ? table.GetSkillInfo(sType)!.GetMaxValue() * .1 * Level(sealedStoneId) : 0;

        /// <summary>
        /// The level is the last three decimal digits: 1234056 gives 34056, then 56.
        /// </summary>
        static int Level(int stoneId) => stoneId % 100_000 % 1000;
        static SkillType Type(int skillStoneId) => IsValidEquipId(skillStoneId) ? (SkillType)Api.Id.IdToSubTypeIndex(skillStoneId) : SkillType.None;

        /// <summary>
        /// A type at or past End gives 0 and does not index the array.
        /// </summary>
        public static int SkillStoneTypeIndex(int skillStoneId) => Api.Id.IdToSubTypeIndex(skillStoneId) is < (int)SkillType.End and var type ? C.SkillStorage.SkillStoneIndex[type] : 0;

        public static long SkillStoneValue(int skillStoneId) => SkillStoneValue(Type(skillStoneId), Level(skillStoneId));
        /// <summary>
        /// The table is read by type first and level second. IsKnown must pass before either index
        /// is used, and a pair outside the table is worth 0.
        /// </summary>
        public static long SkillStoneValue(SkillType type, int level) => IsKnown(type, level) ? C.SkillStorage.SkillValue[(int)type][level] : 0;
        public static float SkillStoneRate(int skillStoneId) => SkillStoneRate(Type(skillStoneId), Level(skillStoneId));
        public static float SkillStoneRate(SkillType type, int level) => IsKnown(type, level) ? C.SkillStorage.SkillRate[(int)type][level] : 0;

        /// <summary>
        /// The top level is included, so each row of the value and rate tables needs
        /// MaxSkillStoneLevel + 1 entries, counted from level 0.
        /// </summary>
        static bool IsKnown(SkillType type, int level) => type is >= 0 and < SkillType.End && level is >= 0 and <= C.SkillStorage.MaxSkillStoneLevel;
    }

    public static partial class SkillStorage
    {
        /// <summary>
        /// Gives the lowest free slot. A full inventory gives -1, which callers must check before
        /// using the result as an index.
        /// </summary>
        public static int CurrentEmptyIndex(T.Ud.SkillStorage ud)
        {
            for (var i = 0; i < C.SkillStorage.InventorySize; i++)
                if (!Equip.IsValidEquipId(ud.GetInventory(i))) return i;
            return -1;
        }

        /// <summary>
        /// Uses the same test as CurrentEmptyIndex, so the count reaches InventorySize exactly when
        /// that method gives -1.
        /// </summary>
        public static int GetInventoryCount(T.Ud.SkillStorage ud)
        {
            var count = 0;
            for (var i = 0; i < C.SkillStorage.InventorySize; i++) count += Equip.IsValidEquipId(ud.GetInventory(i)) ? 1 : 0;
            return count;
        }
    }
}
