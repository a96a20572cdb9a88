using T.Guardian;
using T.SkillStorage;

namespace Dq;

public static partial class Ask
{
    /// Reads stones by their ids: magic stones, sealed stones with a guardian's skill, and skill stones of the party.
    public static partial class Equip
    {
        public static bool IsValidEquipId(int id) => id != 0 && id != C.Storage.gNotHasEquipment.Id();

        public static T.Db.Equipment.Equipment PureMagicStone(int magicStoneId) => DataBase.Equipment.EquipmentData(magicStoneId);

        /// Returns the data that apply at the current stage: the level of a stone counts only up to the stage.
        public static T.Db.Equipment.Equipment ChangedMagicStone(int magicStoneId, T.Ud.Map map) =>
            ChangedMagicStone(magicStoneId, map.CurrentStage);

        public static T.Db.Equipment.Equipment ChangedMagicStone(int magicStoneId, int stage)
        {
            Api.Id.FromId(magicStoneId, out T.Storage.Equip equip, out var level, out var isLock, out var engrave);
            return DataBase.Equipment.EquipmentData(Api.Id.ToId(equip, Math.Min(level, stage), isLock, engrave));
        }

        /// Returns the level up to which crystals can raise the stone.
        public static int MaxMagicStoneLevel(int magicStoneId) => Api.Id.EquipIdToEquipType(magicStoneId) switch
        {
            T.Storage.Equip.전설마석 => C.Item.MaxLegendLevel,
            T.Storage.Equip.고급마석 => C.Item.MaxRareLevel,
            _ => C.Item.MaxNormalLevel,
        };

        public static int SealedStoneTypeIndex(int sealedStoneId) =>
            Math.Max(0, Array.IndexOf(C.Storage.SealedStoneType, (GuardianSkillType)Api.Id.IdToSubTypeIndex(sealedStoneId)));

        /// Returns a tenth of the skill's highest value for each level of the stone, or 0 if the stone has another skill.
        public static double SealedStoneGetSkillValue(int sealedStoneId, GuardianSkillType sType, T.Db.Guardian.Guardians table) =>
            IsValidEquipId(sealedStoneId) && Api.Id.IdToSubTypeIndex(sealedStoneId) == (int)sType
                ? table.GetSkillInfo(sType)!.GetMaxValue() * .1 * Level(sealedStoneId)
                : 0;

        static int Level(int stoneId) => stoneId % 100_000 % 1000;
        static SkillType Type(int skillStoneId) =>
            IsValidEquipId(skillStoneId) ? (SkillType)Api.Id.IdToSubTypeIndex(skillStoneId) : SkillType.None;

        public static int SkillStoneTypeIndex(int skillStoneId) =>
            Api.Id.IdToSubTypeIndex(skillStoneId) is < (int)SkillType.End and var type ? C.SkillStorage.SkillStoneIndex[type] : 0;

        public static long SkillStoneValue(int skillStoneId) => SkillStoneValue(Type(skillStoneId), Level(skillStoneId));
        public static long SkillStoneValue(SkillType type, int level) =>
            IsValidSkillStone(type, level) ? C.SkillStorage.SkillValue[(int)type][level] : 0;
        public static float SkillStoneRate(int skillStoneId) => SkillStoneRate(Type(skillStoneId), Level(skillStoneId));
        public static float SkillStoneRate(SkillType type, int level) =>
            IsValidSkillStone(type, level) ? C.SkillStorage.SkillRate[(int)type][level] : 0;

        static bool IsValidSkillStone(SkillType type, int level) =>
            type is >= 0 and < SkillType.End && level is >= 0 and <= C.SkillStorage.MaxSkillStoneLevel;
    }
}
