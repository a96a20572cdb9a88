/*
 * Answers questions of the game about the master and the guardians, with a harmless default such
 * as 0, false or a failure result while the data is not there yet.
 */
using T.Guardian;
using T.Master;

namespace Api;

partial class Query
{
    partial class Master
    {
        /// <summary>
        /// Hero is tested first, so S.Master is not touched before there is a hero.
        /// </summary>
        public static T.Result.Master CanUseEnemyDestory =>
            Hero is null ? T.Result.Master.Fail_NotInitInstance : S.Master.CanUseEnemyDestory;
        /// <summary>
        /// Zero can mean that the skill is ready or that it was not found.
        /// </summary>
        public static TimeSpan RemainCoolTime(SkillKind kind) => GetMasterSkill(kind)?.RemainCoolTime ?? TimeSpan.Zero;
    }

    partial class Guardian
    {
        const int PartySize = C.SkillStorage.MaxPartyMember;

        public static bool IsInit() => All is not null;
        public static bool CanHire(GuardianType type) => GetGameData(type) is { IsOpen: true };
        public static int NotAwakenCount => All is null ? 0 : UserData.Guardian.NotAwakenCount;

        public static bool CanUpgrade(GuardianType kind, int addLevel) => GetGameData(kind)?.CanUpgrade(addLevel) ?? false;
        /// <summary>
        /// If All is null, the comparison with null gives false.
        /// </summary>
        public static bool CanGuardianParty() => All?.PartyCount < PartySize;
        /// <summary>
        /// Divides by the number of types before End, hired or not, and drops the fraction: a total
        /// of 25 with End at 11 gives 25 / 10 = 2.
        /// </summary>
        public static int AvgLevel() => GetTotalLevel() / ((int)GuardianType.End - 1);
    }
}
