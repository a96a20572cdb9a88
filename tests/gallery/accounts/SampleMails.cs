using T.Guardian;
using T.Server;
using Post = Dq.Ask.Msg;

namespace Gallery;

/// Adds one mail for each kind of present: goods, stones, guardians, costumes and relics.
static class SampleMails
{
    internal static void Add(T.Ud.Post post)
    {
        Post.Add(post, Msg.루비, MsgPurpose.이벤트_보상, MsgExprirationKind.Week1, 150);
        Post.AddMsgMagicStone(post, MsgPurpose.구입, MsgExprirationKind.Day1, T.Storage.Equip.전설마석, 77);
        Post.AddMsgSkillStone(post, MsgPurpose.깜짝_선물, MsgExprirationKind.Week2, T.SkillStorage.SkillType.DPS, 4);
        Post.AddMsgSealedStone(post, MsgPurpose.탐험, MsgExprirationKind.Day3, (GuardianSkillType)2, 5);
        Post.AddMsgGuardianLevel(post, MsgPurpose.이벤트_보상, MsgExprirationKind.Month1, (GuardianType)12, 30);
        Post.AddMsgGuardianCostume(post, MsgPurpose.시즌_가챠_보상, MsgExprirationKind.Year1, T.Unit.Type.가디언, 7, 2, 1, SpecialCostumeType.Limit);
        Post.AddMsgRelicLevel(post, MsgPurpose.이벤트_보상, MsgExprirationKind.Week1, (T.Relic.RelicType)4, 2);
    }
}
