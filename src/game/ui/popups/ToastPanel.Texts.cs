/*
 * Turns the data of game events into the texts that the handlers of ToastPanel show. Most are a
 * language line filled with names, levels and counts that are looked up from an id or a kind.
 * Mails take the longest way: Goods finds a name and a number for each, and Received puts them
 * into one sentence, or joins several mails into a list.
 */
using T.Guardian;
using T.Lang.UI;
using T.Server;
using T.SubId;
using Ask = Dq.Ask;
using Line = T.Lang.UI.ToastMessage;
using Magic = T.Storage.Equip;
using Relics = T.Relic.RelicType;

namespace ForemostUI;

// The texts of the toasts.
partial class ToastPanel
{
    /// The opacity of the colours in these texts. It never changes, because the whole toast fades.
    const string Visible = "FF";

    /// <summary>
    /// The opacity goes in as the first value, so the caller's values start at the second place of
    /// the line.
    /// </summary>
    static Text Coloured(Line line, params object[] values) => Say(line).With([Visible, .. values]);
    static Text Pair(Text first, Text second) => Text.Verbatim(C.Ui.SpaceFormat).With(first, second);
    static Text WithLevel(Text what, int level) => Pair(what, Say(Reprint.Level).With(level));

    static Text Name(GuardianType guardian) => Say(LangGuardian.Name, (int)guardian);
    static Text Grade(Grade grade) => Say(LangGuardian.Grade, (int)grade);

    static Text Achievement(T.Achievement.AchievementType type) => Coloured(Line.한정_미션_완료, Say(LangAchievement.Achievement, (int)type));
    static Text Mission(T.Achievement.MissionType type) => Coloured(Line.일일_미션_완료, Say(LangAchievement.Mission, (int)type));

    /// <summary>
    /// The id holds both the kind and the level. Two kinds get a coloured grade, which is a
    /// finished text placed inside the outer line; the others show the plain grade.
    /// </summary>
    static Text MagicStone(int id)
    {
        var kind = Api.Id.EquipIdToEquipType(id);
        var grade = Say(LangEquip.Grade, (int)kind);
        return Coloured(Line.마법석을_획득했습니다, Api.Id.EquipIdToLevel(id), kind switch
        {
            Magic.전설마석 => Coloured(Line.전설마법석_텍스트컬러, grade),
            Magic.고급마석 => Coloured(Line.고급마법석_텍스트컬러, grade),
            _ => grade,
        });
    }

    static Text SealedStone(int id) =>
        Stone(Common.봉인석, Say(LangGuardian.SkillName, (int)Api.Id.SealedIdToSkillType(id)), Api.Id.SealedIdToLevel(id));
    static Text SkillStone(int id) =>
        Stone(Common.스킬석, Say(LangSkillStone.Title, (int)Api.Id.SkillIdToSkillType(id)), Api.Id.SkillIdToLevel(id));
    /// <summary>
    /// The level becomes part of the name, and the last value is the number of stones, which is 1
    /// for each event.
    /// </summary>
    static Text Stone(Common kind, Text name, int level) =>
        Coloured(Line.메시지_사용_획득, WithLevel(Say(Common.KindAndName).With(Say(kind), name), level), 1);

    /// <summary>
    /// Goods may replace the count, so the number shown can differ from the one passed in.
    /// </summary>
    static Text Received(Msg kind, int count)
    {
        (var what, count) = Goods(kind, count);
        return Coloured(Line.메시지_사용_획득, what, count);
    }

    /// Returns the name and number of the things in a mail. For guardians, costumes and relics, count also contains which one it is.
    static (Text What, int Count) Goods(Msg kind, int count)
    {
        // Stays null for kinds without a case below. They get the general name of their kind and
        // keep their count.
        Text? one = null;
        switch (kind)
        {
            // The pattern "is var" matches whatever the call returns, so this condition only gives
            // the result a name for use in the case.
            case Msg.가디언_등급 when Ask.Msg.MsgTypeAndMsgCountToGuardianGradeResult(kind, count) is var guardian:
                one = Pair(Name(guardian.GuardianType), Grade(guardian.Grade));
                break;
            case Msg.가디언_레벨 when Ask.Msg.MsgTypeAndMsgCountToGuardianLevelResult(kind, count) is var guardian:
                one = WithLevel(Name(guardian.GuardianType), guardian.Level);
                break;
            case Msg.가디언_환생_레벨 when Ask.Msg.MsgTypeAndMsgCountToGuardianRebirthLevelResult(kind, count) is var guardian:
                var gain = Text.Verbatim("{0} +{1}").With(Say(Common.GuardianRebirthLevel), guardian.RebirthLevel);
                one = Say(Common.KindAndName).With(Name(guardian.GuardianType), gain);
                break;
            case Msg.가디언_코스튬:
                one = MainUI.MailText.Of(kind, count);
                break;
            case Msg.성물_레벨 when Ask.Msg.MsgTypeAndMsgCountToRelicLevelResult(kind, count) is var relic:
                one = WithLevel(Say(LangRelic.Name, (int)relic.RelicType), relic.Level);
                break;
        }
        // Where a case has used count to find out which thing it is, count is no quantity, and 1
        // is returned in its place.
        return (one ?? Say(LangMessage.Name, (int)kind), one is null ? count : 1);
    }

    /// Stones have their own toasts, which appear when they enter the inventory.
    static bool IsStone(Msg kind) => kind is Msg.스킬석 or Msg.봉인석 or Msg.마석_일반 or Msg.마석_고급 or Msg.마석_전설;

    /// Lists the contents of several mails, and adds up equal things. Returns null if there are none.
    static Text? Received(T.Storage.UsedMsgInfo[] mails)
    {
        // Stays null if no mail passes the filter, which tells OnResponse to add no toast.
        Text? list = null;
        var goods = mails.Where(static mail => mail.AddItem > 0 && !IsStone(mail.MsgType))
            .Select(static mail => Goods(mail.MsgType, mail.AddItem));
        // Groups by the finished text: mails with 100 and 50 of the same goods become one entry of
        // 150, while the same guardian at two levels stays two entries.
        foreach (var things in goods.GroupBy(static goods => $"{goods.What}"))
        {
            var (what, count) = (things.First().What, things.Sum(static goods => goods.Count));
            // The first entry forms the whole sentence, and each later one wraps the list so far.
            // Only later entries need their own number format, as the sentence already has a place
            // for the count.
            list = list is { } before
                ? Say(Common.OneMore).With(before, Text.Verbatim("{0} <color=#E0DD00FF>×{1:n0}</color>").With(what, count))
                : Coloured(Line.메시지_사용_획득, what, count);
        }
        return list;
    }

    /// For drawn goods that the player already owned, and that were converted into others.
    static Text Converted(Msg kind, int count)
    {
        // As in Goods, count tells which guardian or costume was drawn. The goods received in
        // exchange, and their number, come from UI.G, which must be set before this call.
        var drawn = kind == Msg.가디언_레벨 ? Name(Ask.Msg.MsgTypeAndMsgCountToGuardianLevelResult(kind, count).GuardianType)
            : kind == Msg.가디언_코스튬 ? MainUI.MailText.Of(kind, count)
            : default;
        return Coloured(Line.가챠_아이템이_변환되었습니다, drawn, Say(LangMessage.Name, (int)UI.G.GachaConvertItem), UI.G.GachaConvertCount);
    }

    static Text Skill(Gd.Master.Skill skill)
    {
        // The bonus must match what the skill really gains from relics, and for StrikeAttack also
        // from the magic stick. Each part is cut to a whole number before adding: 12.7 and 3.9
        // give 15.
        var bonus = skill.Kind switch
        {
            T.Master.SkillKind.TapDamageUp => (int)Api.Query.Relic.GetRelicValue(Relics.Skill5PercentUp),
            T.Master.SkillKind.GuardanPowerUpBuff => (int)Api.Query.Relic.GetRelicValue(Relics.Skill4PercentUp),
            T.Master.SkillKind.StrikeAttack => (int)Api.Query.Relic.GetRelicValue(Relics.Skill1CountUp)
                + Ask.MagicStick.GetTotalValue(UserData.MasterValue, T.Master.MagicStickKind.StrikeAttackUp),
            _ => 0,
        };
        var value = Text.Verbatim(C.Ui.DecCommaFormat).With((int)skill.ValueWhenActived + bonus);
        // The opacity is the second value of this line, so Coloured, which puts it first, does not
        // fit.
        return Say(LangMaster.SkillDetail, (int)skill.Kind).With(value, Visible);
    }

    /// Names the lines of the bingo board that were just completed.
    static Text Bingo(int lines)
    {
        var all = Ask.GameEvent.GetEventCount(UserData.ServerValue, Ask.GameEvent.EventType.빙고_횟수);
        Text? list = null;
        for (var line = Math.Max(1, all - lines + 1); line <= all; line++)
        {
            var one = Say(BingoEvent.빙고_순서_번째).With(Visible, line);
            list = list is { } before ? Say(Common.OneMore).With(before, one) : one;
        }
        // With a total of 0 the loop does not run, and the list is filled with the default text.
        return Say(BingoEvent.빙고_줄_완료_보상_지급).With(list ?? default);
    }
}
