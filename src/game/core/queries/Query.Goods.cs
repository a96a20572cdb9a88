/*
 * Gives read access to achievements, relics, storage, costumes and magic stones without making the
 * caller check whether their systems exist. Most queries go through InstanceOrNull and fall back
 * to null, false or 0 when there is no instance. Those for magic stones instead ask Dq.Ask by id.
 */
using T.Achievement;
using T.Relic;

namespace Api;

public static partial class Query
{
    public static partial class Achievement
    {
        /// <summary>
        /// Null while the achievement system has no instance, which makes the getters below return
        /// null too.
        /// </summary>
        static Gd.Achievement.Achs? All => S.Achievement.InstanceOrNull?.Achievements;

        public static Gd.Achievement.Mission? GetMission(MissionType type) => All?.GetMission(type);
        public static Gd.Achievement.Achievement? GetAchievement(AchievementType type) => All?.GetAchievement(type);
        public static Gd.Achievement.EventAchievement? GetEventAchievement(EventAchievementType type) => All?.GetEventAchievement(type);
        public static Gd.Achievement.ChallengeMission? GetChallengMission(ChallengeMissionType type) => All?.GetChallengeMission(type);
        public static Gd.Achievement.Transcendence? GetTranscendence(int index) => All?.GetTranscendence(index);

        /// <summary>
        /// False means either that there is nothing to collect or that the system doesn't exist
        /// yet.
        /// </summary>
        public static bool CanReward(MissionType type) => S.Achievement.InstanceOrNull?.CanReward(type) ?? false;
        public static bool CanReward(AchievementType type) => S.Achievement.InstanceOrNull?.CanReward(type) ?? false;
        public static bool CanReward(EventAchievementType type) => S.Achievement.InstanceOrNull?.CanReward(type) ?? false;
        public static bool CanReward(int transcendence) => S.Achievement.InstanceOrNull?.CanReward(transcendence) ?? false;
    }

    public static class Relic
    {
        public static Gd.Relic.Relic? GetRelic(RelicType type) => S.RelicSystem.InstanceOrNull?.GetRelic(type);
        /// <summary>
        /// A missing relic counts as 0, so a caller that must tell it from a relic worth 0 should
        /// use GetRelic.
        /// </summary>
        public static double GetRelicValue(RelicType type) => GetRelic(type)?.Value ?? 0;
        public static bool CanSummon() => S.RelicSystem.InstanceOrNull?.CanSummon ?? false;
        public static bool CanUpgrade(RelicType type) => GetRelic(type)?.CanUpgrade ?? false;
    }

    public static class Storage
    {
        public static Gd.Storage.Storage? GetGameData() => S.Storage.InstanceOrNull?.GameData;
    }

    public static class CostumeState
    {
        public static Gd.CostumeState.CostumeState? GetGameData() => S.CostumeState.InstanceOrNull?.GameData;
    }

    public static class Equip
    {
        /// <summary>
        /// Unlike ChangedMagicStone, this doesn't take the current stage into account.
        /// </summary>
        public static T.Db.Equipment.Equipment PureMagicStone(int magicStoneId) => Dq.Ask.Equip.PureMagicStone(magicStoneId);

        /// Returns the data that apply at the current stage: the level of a stone counts only up to the stage.
        public static T.Db.Equipment.Equipment ChangedMagicStone(int magicStoneId) =>
            Dq.Ask.Equip.ChangedMagicStone(magicStoneId, Stage.CurrentStage);
    }
}
