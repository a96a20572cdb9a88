using T.Guardian;
using T.Server;

namespace T.Server
{
    /// How the game treats a kind of mail.
    public sealed class MsgProperty
    {
        public MsgBackUpPolicy MsgBackUpPolicy;
        public MsgDirectAddPolicy MsgDirectAddPolicy;
    }

    public static class MsgManager
    {
        /// Indexed by Msg.
        public static readonly MsgProperty[] MsgBackUpStrategies = [.. Enumerable.Range(0, (int)Msg.End).Select(kind => new MsgProperty
        {
            MsgBackUpPolicy = IsBackedUp((Msg)kind) ? MsgBackUpPolicy.DoBackUp : MsgBackUpPolicy.NoBackUp,
            MsgDirectAddPolicy = HasRandomContent((Msg)kind) ? MsgDirectAddPolicy.CanNot : MsgDirectAddPolicy.Can,
        })];

        static bool IsBackedUp(Msg kind) => kind is Msg.닉네임_변경권 or Msg.각성_물약_2_퍼센트
            or (>= Msg.이그드라실열매 and <= Msg.샛별)
            or (>= Msg.마석_일반 and <= Msg.마석_전설)
            or (>= Msg.소환_물약_1_퍼센트 and <= Msg.괴도_루시퍼);

        /// True if the content is random, which only the server may decide.
        static bool HasRandomContent(Msg kind) => kind is (>= Msg.스킬석 and <= Msg.마석_전설) or (>= Msg.가디언_등급 and <= Msg.성물_레벨);
    }

    /// A sealed stone that came by mail.
    public struct MsgToSealedStoneResult
    {
        public GuardianSkillType SkillType;
        public int Level;

        public readonly int GetSealedStoneId() => Api.Id.ToId(SkillType, Level, false);
    }

    /// A skill stone that came by mail.
    public struct MsgToSkillStoneResult
    {
        public T.SkillStorage.SkillType SkillType;
        public int Level;

        public readonly int GetSkillStoneId() => Api.Id.ToId(SkillType, Level, false);
    }

    public struct MsgToRelicLevelResult
    {
        public T.Relic.RelicType RelicType;
        public int Level;
    }

    public struct MsgToGuardianRebirthLevelResult
    {
        public GuardianType GuardianType;
        public int RebirthLevel;
    }

    public struct MsgToGuardianLevelResult
    {
        public GuardianType GuardianType;
        public int Level;
    }

    public struct MsgToGuardianGradeResult
    {
        public GuardianType GuardianType;
        public Grade Grade;
    }

    public struct MsgToGuardianCostumeResult
    {
        public T.Unit.Type UnitType;
        public int UnitIndex, CostumeIndex, Season;
        public SpecialCostumeType SpecialCostumeType;
    }
}

namespace T.Storage
{
    /// The change that a claimed mail has made: the item, how many there are now, and how many were added.
    public sealed class UsedMsgInfo
    {
        public P.UseMsg_v2.ChangeItemKind ChangeItemKind;
        public Msg MsgType;
        public MsgPurpose MsgPurpose;
        public int ChangeItemIndex, CurrentItem, AddItem;
    }
}
