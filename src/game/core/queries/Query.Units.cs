/*
 * Answers questions about the hero, the guardians and the skill storage for code that may run
 * before their systems exist. Queries to a system go through its InstanceOrNull and return a fixed
 * fallback when it is null, while crews, parties and counts are read from UserData. A fallback
 * looks like a normal answer, so callers that must know whether a system is there should test the
 * game data for null.
 */
using T.Guardian;
using T.Master;
using T.SkillStorage;

namespace Api;

public static partial class Query
{
    public static partial class Master
    {
        static S.Master? Hero => S.Master.InstanceOrNull;

        public static Gd.Master.Master? GetGameData => Hero?.GameData;
        /// <summary>
        /// Without a hero the answer is true, unlike the other yes or no queries of this class.
        /// </summary>
        public static bool HasCostume(int costume) => GetGameData?.HasCostume(costume) ?? true;
        public static int MasterLevel => GetGameData?.Ud.Level ?? 0;
        public static bool CanRebirth() => MasterLevel >= C.Master.RebirthLevel;

        public static float AutoTime => Hero?.AutoTime ?? 0;
        public static float PushTime => Hero?.PushTime ?? 0;
        /// <summary>
        /// A missing hero is reported as a failure code of its own, so the caller can tell it from
        /// the other results.
        /// </summary>
        public static T.Result.Master CanUseAutoHunt => Hero?.CanUseAutoHunt ?? T.Result.Master.Fail_NotInitInstance;
        public static T.Result.Master CanUsePushBuff => Hero?.CanUsePushBuff ?? T.Result.Master.Fail_NotInitInstance;
        public static T.Result.Master CanUseSkillCoolTimeReset => Hero?.CanUseSkillCoolTimeReset ?? T.Result.Master.Fail_NotInitInstance;

        public static bool CanMasterLevelUp(int addLevel) => Hero?.CanMasterLevelUp(addLevel) ?? false;
        public static bool CanUpgradeSkill(SkillKind kind) => Hero?.CanSkillUpgrade(kind) ?? false;
        public static bool CanLearnSkill(SkillKind kind) => Hero?.CanSkillLearn(kind) ?? false;
        public static int GetBlessingLevel(BlessingKind kind) => GetGameData?.Ud.GetBlessingLevel(kind) ?? 0;

        public static Gd.Master.Skill? GetMasterSkill(SkillKind kind) => Hero?.GetSkillGd(kind);
        public static float RemainActiveTime(SkillKind kind) => GetMasterSkill(kind)?.MaintainTime ?? 0;

        public static GuardianType GuardianCrews(int index) =>
            UserData.InstanceOrNull is null ? GuardianType.선택안함 : UserData.MasterValue.GetGuardianCrew(index);

        /// Returns 0 also for guardians who are not in the crew.
        public static int GuardianCrewIndex(GuardianType type)
        {
            // The lowest matching slot wins. Since 0 is also the first slot, check IsGuardianCrew
            // first when membership matters.
            for (var i = 0; i < C.Master.EndGuardianCrews; i++)
                if (GuardianCrews(i) == type) return i;
            return 0;
        }

        public static bool IsGuardianCrew(GuardianType type) => Dq.Ask.Master.IsGuardianCrew(UserData.MasterValue, type);
    }

    public static partial class Guardian
    {
        static S.GameSystem.Guardian? All => S.GameSystem.Guardian.InstanceOrNull;
        public static Gd.Guardian.Guardian? GetGameData(GuardianType type) => All?.GetGameData(type);

        /// If costume is 0, returns whether the player has the guardian.
        public static bool Has(GuardianType type, int costume) =>
            GetGameData(type) is { } guardian && (costume > 0 ? guardian.HasCostume(costume) : guardian.IsOpen);

        /// The guardian who appears in the current land, and the first stage with a battle against her. Null if she has already joined.
        public static (GuardianType Guardian, int Stage)? NextAppearance
        {
            get
            {
                // The stage is rounded down to a multiple of StageOneTheme, then the offset of the
                // battle is added. If a theme had 100 stages and the offset were 50, stage 230
                // would give 200 + 50 = 250. Without game data for the guardian, the pair is still
                // returned.
                var (guardian, stage) = (UserData.MapValue.GuardianBoss, UserData.MapValue.CurrentStage);
                if (GetGameData(guardian) is { IsOpen: true }) return null;
                return (guardian, stage - stage % C.Map.StageOneTheme + C.Map.HalfGuardianBossStage);
            }
        }

        /// <summary>
        /// The count comes from UserData, but is read only once the guardian system exists.
        /// </summary>
        public static int OpenCount => All is null ? 0 : UserData.Guardian.OpenCount;
        public static int HireCount => All is null ? 0 : UserData.Guardian.HireCount;
        /// <summary>
        /// Hired guardians who are not in the crew. Without the system both terms are 0, and so is
        /// the result.
        /// </summary>
        public static int SelectCrewCount => HireCount - (All?.CrewCount ?? 0);
        public static int SelectPartyCount => HireCount - (All?.PartyCount ?? 0);

        /// Number of servants who could still join the exploration that the player has selected.
        public static int SelectServantCount
        {
            get
            {
                var count = 0;
                // Servants are numbered from 1 up to and including MaxServant. The test of All
                // keeps the loop from starting without the guardian system, which leaves the count
                // at 0.
                for (var servant = 1; servant <= C.Adventure.MaxServant && All is not null; servant++)
                    if (!ForemostUI.ExplorationWindow.isInExploration(servant)
                        && Dq.Ask.Adventure.CanAdventure(UserData.ServerValue, UserData.GuardiansValue, servant, UI.G.FocusAdventureKind))
                        count++;
                return count;
            }
        }

        public static bool CanUpgradeSKill(GuardianType kind, int index, int addLevel) =>
            GetGameData(kind)?.CanUpgradeSkill(index, addLevel) ?? false;
        public static bool CanLearnSKill(GuardianType kind, int index) => GetGameData(kind)?.CanLearnSKill(index) ?? false;
        /// <summary>
        /// A comparison with null is false, so no guardian can be added while the system is
        /// missing.
        /// </summary>
        public static bool CanGuardianCrew() => All?.CrewCount < ValidData.T.Ud.Master.GuardianCrews.EndLength;
        public static int GetTotalLevel() => All?.GetTotalLevel ?? 0;
        public static T.Result.Gurdian CanUseRandomAwakenGurdian => All?.CanUseRandomAwakenGurdian ?? T.Result.Gurdian.Fail_NotInitInstance;
    }

    public static class SkillStorage
    {
        public static Gd.SkillStorage.SkillStorage? GetGameData() => S.SkillStorage.InstanceOrNull?.GameData;
        public static long GetSkillValue(SkillType type) => S.SkillStorage.InstanceOrNull?.GetSkillValue(type) ?? 0;
        /// <summary>
        /// Falls back to 1, not to 0 like GetSkillValue.
        /// </summary>
        public static float GetSkillCoolTimeValue(int partyIndex) => S.SkillStorage.InstanceOrNull?.GetSkillCoolTimeValue(partyIndex) ?? 1;

        public static bool IsPartyMember(GuardianType type)
        {
            // 선택안함 means that nobody is chosen. It is ruled out first so that a slot holding this
            // value can't count as a member.
            if (type == GuardianType.선택안함) return false;
            for (var i = 0; i < C.SkillStorage.MaxPartyMember; i++)
                if (UserData.SkillStorageValue.GetPartyMember(i) == type) return true;
            return false;
        }
    }
}
