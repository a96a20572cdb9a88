/*
 * Turns the kind and count of a mail into the text that names its contents. Of first unpacks count
 * with the matching function of Rules where the kind needs it, then joins the name with a level or
 * grade. Kinds without a case of their own get their name and count as an amount.
 */
using T.Guardian;
using T.Lang.UI;
using T.Server;
using T.SubId;
using Rules = Dq.Ask.Msg;

namespace MainUI;

/// The text for the contents of a mail. For some kinds, count contains several packed values.
public static class MailText
{
    static readonly Text s_pair = Text.Verbatim(C.Ui.SpaceFormat), s_kindAndName = Say(Common.KindAndName);

    public static Text Of(Msg type, int count)
    {
        switch (type)
        {
            // Stones are named after their effect. The picture shows which kind of stone it is.
            case Msg.스킬석:
                var skill = Rules.MsgTypeAndMsgCountToSkillStoneResult(type, count);
                return WithLevel(Say(LangSkillStone.Title, (int)skill.SkillType), skill.Level);
            case Msg.봉인석:
                var seal = Rules.MsgTypeAndMsgCountToSealedStoneResult(type, count);
                return WithLevel(Say(LangGuardian.SkillName, (int)seal.SkillType), seal.Level);
            // Here count is the level itself. The range covers each value between its two ends, so
            // a kind added between them would be named this way too.
            case >= Msg.마석_일반 and <= Msg.마석_전설: return WithLevel(Say(LangMessage.Name, (int)type), count);
            case Msg.가디언_등급:
                var graded = Rules.MsgTypeAndMsgCountToGuardianGradeResult(type, count);
                return s_pair.With(Name(graded.GuardianType), Say(LangGuardian.Grade, (int)graded.Grade));
            case Msg.가디언_레벨:
                var grown = Rules.MsgTypeAndMsgCountToGuardianLevelResult(type, count);
                // Level 1 adds nothing to the name, so the number appears from level 2.
                return grown.Level > 1 ? WithLevel(Name(grown.GuardianType), grown.Level) : Name(grown.GuardianType);
            case Msg.가디언_환생_레벨:
                var reborn = Rules.MsgTypeAndMsgCountToGuardianRebirthLevelResult(type, count);
                // Nests one pair in another: the guardian's name stands first, then the words for
                // the rebirth level with its number.
                return s_kindAndName.With(Name(reborn.GuardianType), s_pair.With(Say(Common.GuardianRebirthLevel), reborn.RebirthLevel));
            case Msg.가디언_코스튬:
                var costume = Rules.MsgTypeAndMsgCountToGuardianCostumeResult(type, count);
                // UnitIndex has a meaning only together with UnitType, because masters and
                // guardians have separate titles. Units other than 마스터 are looked up as guardians.
                return costume.UnitType == T.Unit.Type.마스터
                    ? Say(LangMasterCostume.Title, costume.UnitIndex, costume.CostumeIndex)
                    : Say(LangGuardianCostume.Title, costume.UnitIndex, costume.CostumeIndex);
            case Msg.성물_레벨:
                var relic = Rules.MsgTypeAndMsgCountToRelicLevelResult(type, count);
                return WithLevel(Say(LangRelic.Name, (int)relic.RelicType), relic.Level);
            default: return Say(Common.우편물_갯수).With(Say(LangMessage.Name, (int)type), Text.Number(count));
        }
    }

    static Text Name(GuardianType guardian) => Say(LangGuardian.Name, (int)guardian);
    static Text WithLevel(Text what, int level) => s_pair.With(what, Say(Reprint.Level).With(level));
}
