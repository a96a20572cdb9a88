/*
 * Manages the player's mailbox, from adding mail through reading its contents to ordering and
 * removing it. Add and the AddMsg methods all end in TryAdd, which takes a place from MsgAddIndex
 * and writes the id, count and time there. The id contains the place, and IsOwned and Remove
 * depend on that. Kinds with two values pack them into the count, and the MsgTypeAndMsgCount
 * methods unpack them, so both sides must use the same unit. The display order is held in one
 * shared array and is only as fresh as the last RecomputeDisplayIndex.
 */
using T.Guardian;
using T.Server;

namespace Dq;

public static partial class Ask
{
    /// The mailbox. The kind and the count of a mail determine its contents. For some kinds, the count contains two numbers.
    public static partial class Msg
    {
        /// Position of each mail in the list on the screen, indexed by its place in the mailbox.
        public static readonly int[] gMsgDisplayIndices = new int[C.Storage.EndMsgBox];

        static bool IsEmpty(T.Ud.Post post, int place) => post.GetMsgId(place) == C.Storage.NotExistMsgId;
        /// <summary>
        /// TotalMinutes has fractions, so mail with 30 seconds left can still be claimed.
        /// </summary>
        static bool IsClaimable(T.Ud.Post post, int place) => !IsEmpty(post, place) && post.LeftMsgExpireTime(place).TotalMinutes > 0;

        /// False for mail that is dated in the future because of a wrong clock, so that its place is not reused.
        static bool HasExpired(T.Ud.Post post, int place) => post.LeftMsgExpireTime(place) < TimeSpan.Zero;

        public static int Count(T.Ud.Post postUd)
        {
            var count = 0;
            // Looks at every place of the mailbox, while MsgAddIndex searches only the first
            // EndUserMsgBox places.
            for (var i = 0; i < C.Storage.EndMsgBox; i++) count += IsClaimable(postUd, i) ? 1 : 0;
            return count;
        }

        public static bool CanAdd(T.Ud.Post postUd) => Count(postUd) < C.Storage.EndUserMsgBox;
        public static bool CanAddUserMsg(T.Ud.Post postUd, int count) => C.Storage.EndUserMsgBox - Count(postUd) >= count;

        /// <summary>
        /// Returns the first place that is empty or expired, or -1. An expired mail is simply
        /// overwritten.
        /// </summary>
        public static int MsgAddIndex(T.Ud.Post postUd)
        {
            if (!CanAdd(postUd)) return -1;
            for (var i = 0; i < C.Storage.EndUserMsgBox; i++)
                if (IsEmpty(postUd, i) || HasExpired(postUd, i)) return i;
            // Can be reached although CanAdd passed, because mail that is neither claimable nor
            // expired still keeps its place.
            return -1;
        }

        /// Returns false if the mailbox is full, or if the kind needs one of the methods below.
        public static bool Add(T.Ud.Post postUd, T.Server.Msg msg, MsgPurpose purpose, MsgExprirationKind time, int count) =>
            CanSend(msg) && TryAdd(postUd, msg, purpose, time, count);

        /// False if the kind needs one of the methods below.
        public static bool CanSend(T.Server.Msg msg) =>
            msg is > T.Server.Msg.None and < T.Server.Msg.End
            && MsgManager.MsgBackUpStrategies[(int)msg].MsgDirectAddPolicy == MsgDirectAddPolicy.Can;

        /// <summary>
        /// Does not ask CanSend, which lets the AddMsg methods send kinds that Add refuses. They
        /// must therefore pack the count correctly themselves.
        /// </summary>
        static bool TryAdd(T.Ud.Post post, T.Server.Msg msg, MsgPurpose purpose, MsgExprirationKind time, int count)
        {
            var place = MsgAddIndex(post);
            if (place < 0) return false;
            // The place has to be known first, as it becomes part of the id. All three fields are
            // written, so nothing remains of an expired mail.
            post.SetMsgId(place, Api.Id.ToId(msg, purpose, time, place));
            post.SetMsgCount(place, count);
            post.SetMsgTakeTime(place, UtcClock.Now);
            return true;
        }

        /// <summary>
        /// Skill 7 at level 3 becomes 307. The skill number must stay below 100 to be read back.
        /// </summary>
        public static bool AddMsgSealedStone(T.Ud.Post postUd, MsgPurpose purpose, MsgExprirationKind time, GuardianSkillType skillType,
            int level) =>
            TryAdd(postUd, T.Server.Msg.봉인석, purpose, time, (int)skillType + level * 100);
        public static bool AddMsgSkillStone(T.Ud.Post postUd, MsgPurpose purpose, MsgExprirationKind time,
            T.SkillStorage.SkillType skillType, int level) =>
            TryAdd(postUd, T.Server.Msg.스킬석, purpose, time, (int)skillType + level * 100);
        /// <summary>
        /// Relics use the unit 1000 instead of 100: relic 12 at level 5 becomes 5012.
        /// </summary>
        public static bool AddMsgRelicLevel(T.Ud.Post postUd, MsgPurpose purpose, MsgExprirationKind time, T.Relic.RelicType relicType,
            int level) =>
            TryAdd(postUd, T.Server.Msg.성물_레벨, purpose, time, (int)relicType + level * 1000);
        public static bool AddMsgGuardianLevel(T.Ud.Post postUd, MsgPurpose purpose, MsgExprirationKind time, GuardianType guardian,
            int level) =>
            TryAdd(postUd, T.Server.Msg.가디언_레벨, purpose, time, PackGuardianLevel(guardian, level));

        /// Returns the count of a mail that contains a guardian.
        public static int PackGuardianLevel(GuardianType guardian, int level) => (int)guardian + level * 100;

        public static bool AddMsgGuardianCostume(T.Ud.Post postUd, MsgPurpose purpose, MsgExprirationKind time, T.Unit.Type unitType,
            int unitIndex, int CostumeIndex, int Season, SpecialCostumeType specialCostumeType) =>
            TryAdd(postUd, T.Server.Msg.가디언_코스튬, purpose, time, CostumeID(unitType, unitIndex, CostumeIndex, Season, specialCostumeType));

        /// <summary>
        /// Gives the unit type one digit, and the unit index, costume index and season two digits
        /// each. Values of 2, 13, 4, 21 and 3, in parameter order, give 32,104,132. A larger part
        /// would run into the next one.
        /// </summary>
        public static int CostumeID(T.Unit.Type unitType, int unitIndex, int costumeIndex, int season,
            SpecialCostumeType specialCostumeType) =>
            (int)unitType + unitIndex * 10 + costumeIndex * 1_000 + season * 100_000 + (int)specialCostumeType * 10_000_000;

        // Methods that read a mail's kind and count. If these are not valid, the result is empty.

        const int MaxLevel = 9999;

        /// Splits a count into two numbers. Returns false if the mail is not of the expected kind.
        static bool TrySplit(T.Server.Msg type, T.Server.Msg expected, int count, int unit, out int low, out int high)
        {
            (high, low) = System.Math.DivRem(count, unit);
            // A negative count would split into negative parts, so it is refused. The out values
            // are set even when the result is false.
            return type == expected && count >= 0;
        }

        static bool IsGuardian(int index) => index is > 0 and < (int)GuardianType.End;

        /// <summary>
        /// 307 gives skill 7 at level 3, while 1107 is refused because its level is 11. A refused
        /// mail gives the default value, so callers must expect an empty result.
        /// </summary>
        public static MsgToSealedStoneResult MsgTypeAndMsgCountToSealedStoneResult(T.Server.Msg type, int count) =>
            TrySplit(type, T.Server.Msg.봉인석, count, 100, out var skill, out var level)
                && level <= 10
                && C.Storage.SealedStoneType.Contains((GuardianSkillType)skill)
                ? new() { SkillType = (GuardianSkillType)skill, Level = level }
                : default;

        public static MsgToSkillStoneResult MsgTypeAndMsgCountToSkillStoneResult(T.Server.Msg type, int count) =>
            TrySplit(type, T.Server.Msg.스킬석, count, 100, out var skill, out var level) && level <= 10 && skill is >= 1 and <= 10
                ? new() { SkillType = (T.SkillStorage.SkillType)skill, Level = level }
                : default;

        public static MsgToRelicLevelResult MsgTypeAndMsgCountToRelicLevelResult(T.Server.Msg type, int count) =>
            TrySplit(type, T.Server.Msg.성물_레벨, count, 1000, out var relic, out var level)
                && level <= MaxLevel
                && relic is > 0 and < (int)T.Relic.RelicType.End
                ? new() { RelicType = (T.Relic.RelicType)relic, Level = level }
                : default;

        /// <summary>
        /// Has the same layout as the guardian level below, but belongs to another kind of mail,
        /// and each method refuses the other's kind.
        /// </summary>
        public static MsgToGuardianRebirthLevelResult MsgTypeAndMsgCountToGuardianRebirthLevelResult(T.Server.Msg type, int count) =>
            TrySplit(type, T.Server.Msg.가디언_환생_레벨, count, 100, out var guardian, out var level) && level <= MaxLevel && IsGuardian(guardian)
                ? new() { GuardianType = (GuardianType)guardian, RebirthLevel = level }
                : default;

        public static MsgToGuardianLevelResult MsgTypeAndMsgCountToGuardianLevelResult(T.Server.Msg type, int count) =>
            TrySplit(type, T.Server.Msg.가디언_레벨, count, 100, out var guardian, out var level) && level <= MaxLevel && IsGuardian(guardian)
                ? new() { GuardianType = (GuardianType)guardian, Level = level }
                : default;

        /// <summary>
        /// Here the upper part is a grade: 312 is read as guardian 12 with grade 3, if that grade
        /// is in the range.
        /// </summary>
        public static MsgToGuardianGradeResult MsgTypeAndMsgCountToGuardianGradeResult(T.Server.Msg type, int count) =>
            TrySplit(type, T.Server.Msg.가디언_등급, count, 100, out var guardian, out var grade)
                && grade is >= (int)Grade.Normal and <= (int)Grade.Platinum
                && IsGuardian(guardian)
                ? new() { GuardianType = (GuardianType)guardian, Grade = (Grade)grade }
                : default;

        /// <summary>
        /// Finds the costume in two ways. For 가디언_코스튬 the count is the full costume id; for other
        /// kinds the kind itself points to a table row and the count is ignored. If several rows
        /// match, the last one wins.
        /// </summary>
        public static MsgToGuardianCostumeResult MsgTypeAndMsgCountToGuardianCostumeResult(T.Server.Msg type, int count)
        {
            var byId = type == T.Server.Msg.가디언_코스튬;
            var costumes = DataBase.Instance!.GuardiansValue.SpecialCostume;
            var costume = Array.FindLast(costumes, c => byId ? c.GetCostumeID() == count : c.MsgType == type);
            // Without the test for None, such a mail would match any row that has no mail kind of
            // its own.
            if (costume is not null && type != T.Server.Msg.None)
                return new()
                {
                    UnitType = costume.UnitType, UnitIndex = costume.UnitIndex, CostumeIndex = costume.CostumeIndex,
                    Season = costume.Season, SpecialCostumeType = costume.SpecialCostumeType,
                };

            // The id contains the wearer, so that costumes that are missing in the table can be read, too.
            var unit = (T.Unit.Type)(count % 10);
            var index = count / 10 % 100;
            // The limit allows special costume types up to 5. The hero is accepted only with index
            // 1. A negative count fails as well, because its index cannot be positive.
            if (byId && count <= 59_999_999 && (unit == T.Unit.Type.마스터 && index == 1 || unit == T.Unit.Type.가디언 && IsGuardian(index)))
                return new()
                {
                    UnitType = unit, UnitIndex = index, CostumeIndex = count / 1_000 % 100,
                    Season = count / 100_000 % 100, SpecialCostumeType = (SpecialCostumeType)(count / 10_000_000),
                };
            // Unlike the other readers, this one reports failure with End and not with the default
            // value, so callers must test for End.
            return new() { SpecialCostumeType = SpecialCostumeType.End };
        }

        // The list on the screen: mail that can be claimed comes first, and older mail before newer.

        public static void RecomputeDisplayIndex(T.Ud.Post postUd)
        {
            Span<int> places = stackalloc int[C.Storage.EndMsgBox];
            for (var i = 0; i < places.Length; i++) places[i] = i;
            // The sort is not stable, but the place at the end of the key rules out ties, so the
            // order is the same each time.
            places.Sort((a, b) => Order(postUd, a).CompareTo(Order(postUd, b)));
            // Turns the sorted list around, from position to place into place to position. If the
            // sorted places begin with 2, 0, 1, then entry 2 becomes 0, entry 0 becomes 1 and
            // entry 1 becomes 2. Mail of kind None gets EndMsgBox, a position past the end of the
            // list.
            for (var i = 0; i < places.Length; i++)
                gMsgDisplayIndices[places[i]] = postUd.GetMsgExpireKind(places[i]) == MsgExprirationKind.None ? C.Storage.EndMsgBox : i;
        }

        /// <summary>
        /// Tuples compare from left to right and false sorts before true, so the time matters only
        /// among mail with the same two flags.
        /// </summary>
        static (bool Empty, bool Expired, DateTime Received, int Place) Order(T.Ud.Post post, int place) =>
            (post.GetMsgExpireKind(place) == MsgExprirationKind.None, !IsClaimable(post, place), post.GetMsgTakeTime(place), place);

        /// <summary>
        /// Returns -1 if no mail has this position. RecomputeDisplayIndex must have run first,
        /// since a new array holds only zeros.
        /// </summary>
        public static int GetMsgDataIndexByDisplayIndex(int index) => Array.IndexOf(gMsgDisplayIndices, index);

        public static int MsgIdToMsgIndex(int msgId)
        {
            Api.Id.MsgIndexParse(msgId, out _, out _, out var place);
            return place < C.Storage.EndMsgBox ? place : -1;
        }

        /// <summary>
        /// The mail counts as owned only if the place named in its id holds the same id. A copied
        /// id whose own place has since been emptied or reused is refused.
        /// </summary>
        public static bool IsOwned(T.Ud.Post postUd, int index) =>
            !IsEmpty(postUd, index)
                && MsgIdToMsgIndex(postUd.GetMsgId(index)) is >= 0 and var place
                && postUd.GetMsgId(place) == postUd.GetMsgId(index);

        public static bool Remove(T.Ud.Post postUd, int msgIndex)
        {
            if (!IsOwned(postUd, msgIndex)) return false;
            // Must be read before the id is erased, because the id is the source of the place.
            var place = MsgIdToMsgIndex(postUd.GetMsgId(msgIndex));
            postUd.SetMsgId(place, C.Storage.NotExistMsgId);
            Clear(postUd, place);
            return true;
        }

        /// <summary>
        /// Leaves the id alone, so the caller has to reset it for the place to count as empty.
        /// </summary>
        static void Clear(T.Ud.Post post, int place)
        {
            post.SetMsgCount(place, 0);
            post.SetMsgTakeTime(place, DateTime.MaxValue);
        }

        /// Rewards for the raid ranking. Each row is for the ranks up to LastRank.
        static readonly (int LastRank, int Rubies, int Boxes, T.Server.Msg[] Potions, bool Costume)[] s_raidRewards =
        [
            (0, 50, 0, [], false),
            (1, 1000, 5, [T.Server.Msg.각성_물약_100_퍼센트], true),
            (2, 900, 4, [T.Server.Msg.각성_물약_100_퍼센트], true),
            (3, 800, 3, [T.Server.Msg.각성_물약_100_퍼센트], true),
            (10, 700, 3, [T.Server.Msg.각성_물약_20_퍼센트, T.Server.Msg.각성_물약_40_퍼센트], true),
            (25, 600, 2, [T.Server.Msg.각성_물약_40_퍼센트], true),
            (50, 500, 2, [T.Server.Msg.각성_물약_20_퍼센트], true),
            (100, 400, 1, [T.Server.Msg.각성_물약_10_퍼센트], true),
            (200, 300, 1, [], false),
            (500, 200, 0, [], false),
            (1000, 100, 0, [], false),
            (int.MaxValue, 50, 0, [], false),
        ];

        /// Sends the rewards by mail. Returns false and sends nothing if the mailbox has too few places.
        public static bool TakeRaidSession3Below(int rank, int leftMsgCount, T.Server.Msg skin, T.Ud.Post postUd,
            T.DbContext.DqContext context)
        {
            // Takes the first row that reaches the rank, so the rows must stay in rising order.
            // Rank 7 gets the row for 10. The last row accepts any rank, so a row is always found.
            var reward = Array.Find(s_raidRewards, r => rank <= r.LastRank);
            // Each kind of reward needs its own place, whatever its count. Rank 7 needs 5: rubies,
            // boxes, two potions and the costume. Checking before the first mail prevents a reward
            // that is sent only in part.
            if (leftMsgCount < 1 + (reward.Boxes > 0 ? 1 : 0) + reward.Potions.Length + (reward.Costume ? 1 : 0)) return false;
            SendReward(T.Server.Msg.루비, reward.Rubies);
            if (reward.Boxes > 0) SendReward(T.Server.Msg.고급_장비_상자, reward.Boxes);
            foreach (var potion in reward.Potions) SendReward(potion, 1);
            if (reward.Costume) SendReward(skin, 1);
            return true;

            void SendReward(T.Server.Msg msg, int count) => Add(postUd, msg, MsgPurpose.레이드_럥킹_보상, MsgExprirationKind.Month1, count);
        }
    }
}
