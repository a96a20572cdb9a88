/*
 * Adds reward messages to a player's post box, converts them to results and clears out expired
 * ones. The Add methods pack what the reward needs into the message type and its count, and the
 * result methods read both back from a slot. Slots run from 0 to C.Storage.EndMsgBox - 1.
 */
using T.Guardian;
using T.Server;

namespace Dq;

partial class Ask
{
    partial class Msg
    {
        /// <summary>
        /// The offset of the grade from 일반마석 is added to 마석_일반, so both enums must list the stones
        /// in the same order. A grade outside the range returns false and adds nothing.
        /// </summary>
        public static bool AddMsgMagicStone(T.Ud.Post postUd, MsgPurpose purpose, MsgExprirationKind time, T.Storage.Equip grade,
            int level) =>
            grade is >= T.Storage.Equip.일반마석 and <= T.Storage.Equip.전설마석
                && TryAdd(postUd, T.Server.Msg.마석_일반 + (grade - T.Storage.Equip.일반마석), purpose, time, level);

        /// <summary>
        /// Two values share the count: guardian 7 with rebirth level 3 gives 307. The guardian's
        /// number must stay below 100, or it would run into the level.
        /// </summary>
        public static bool AddMsgGuardianRebirthLevel(T.Ud.Post postUd, MsgPurpose purpose, MsgExprirationKind time, GuardianType guardian,
            int rebirthLevel) =>
            TryAdd(postUd, T.Server.Msg.가디언_환생_레벨, purpose, time, (int)guardian + rebirthLevel * 100);

        /// <summary>
        /// Packed in the same way, with the grade in the hundreds: guardian 7 with grade 2 gives
        /// 207.
        /// </summary>
        public static bool AddMsgGuardianGrade(T.Ud.Post postUd, MsgPurpose purpose, MsgExprirationKind time, GuardianType guardian,
            Grade grade) =>
            TryAdd(postUd, T.Server.Msg.가디언_등급, purpose, time, (int)guardian + (int)grade * 100);

        public static MsgToSealedStoneResult MsgToSealedStoneResult(T.Ud.Post postUd, int msgIndex) =>
            MsgTypeAndMsgCountToSealedStoneResult(postUd.GetMsg(msgIndex), postUd.GetMsgCount(msgIndex));
        public static MsgToSkillStoneResult MsgToSkillStoneResult(T.Ud.Post postUd, int msgIndex) =>
            MsgTypeAndMsgCountToSkillStoneResult(postUd.GetMsg(msgIndex), postUd.GetMsgCount(msgIndex));
        public static MsgToRelicLevelResult MsgToRelicLevelResult(T.Ud.Post postUd, int msgIndex) =>
            MsgTypeAndMsgCountToRelicLevelResult(postUd.GetMsg(msgIndex), postUd.GetMsgCount(msgIndex));
        public static MsgToGuardianCostumeResult MsgToGuardianCostumeResult(T.Ud.Post postUd, int msgIndex) =>
            MsgTypeAndMsgCountToGuardianCostumeResult(postUd.GetMsg(msgIndex), postUd.GetMsgCount(msgIndex));
        public static MsgToGuardianRebirthLevelResult MsgToGuardianRebirthLevelResult(T.Ud.Post postUd, int msgIndex) =>
            MsgTypeAndMsgCountToGuardianRebirthLevelResult(postUd.GetMsg(msgIndex), postUd.GetMsgCount(msgIndex));
        public static MsgToGuardianLevelResult MsgToGuardianLevelResult(T.Ud.Post postUd, int msgIndex) =>
            MsgTypeAndMsgCountToGuardianLevelResult(postUd.GetMsg(msgIndex), postUd.GetMsgCount(msgIndex));
        public static MsgToGuardianGradeResult MsgToGuardianGradeResult(T.Ud.Post postUd, int msgIndex) =>
            MsgTypeAndMsgCountToGuardianGradeResult(postUd.GetMsg(msgIndex), postUd.GetMsgCount(msgIndex));
        public static bool CanUse(T.Ud.Post postUd, int index) => IsOwned(postUd, index) && !postUd.MsgIsExpired(index);
        /// <summary>
        /// A message whose remaining time is exactly zero has not expired yet. One with a take time
        /// later than the current time counts as expired too.
        /// </summary>
        public static bool IsExpired(T.Ud.Post postUd, int index) =>
            postUd.LeftMsgExpireTime(index) < TimeSpan.Zero || postUd.GetMsgTakeTime(index) > UtcClock.Now;

        /// <summary>
        /// Ownership is tested first, so empty slots are skipped. The return value is false whether
        /// or not something was removed, so it cannot tell the caller about changes.
        /// </summary>
        public static bool RemoveExpired(T.Ud.Post postUd)
        {
            for (var i = 0; i < C.Storage.EndMsgBox; i++)
                if (IsOwned(postUd, i) && HasExpired(postUd, i)) Remove(postUd, i);
            return false;
        }

        /// <summary>
        /// Works only on slots that already count as empty; the others are left alone.
        /// </summary>
        public static void MakeSence(T.Ud.Post postUd)
        {
            for (var i = 0; i < C.Storage.EndMsgBox; i++)
                if (IsEmpty(postUd, i)) Clear(postUd, i);
        }

        public static void TakeNewbiSessionReward(T.DbContext.DqContext context, T.Ranking.RaidSeasonType type, T.Ud.Post postUd) { }
        public static bool TakeSessionReward(T.DbContext.DqContext context, T.Ud.Post postUd, int session) => true;
    }
}
