using T.Guardian;
using T.Map.Enemy;
using T.Server;
using Act = P.ServantGetOrUpgradeKind;
using Wish = E.GetOrUpgradeServant.EventType;

namespace S.GameSystem;

// Requests for servants. The server chooses which servant is received or upgraded.
public sealed partial class Guardian
{
    static void ChangeServant(Wish wish, int servant)
    {
        var server = UserData.ServerValue;
        var kind = wish switch
        {
            Wish.Get => Act.Get,
            Wish.Upgrade when Dq.Ask.Servant.CanUpgradeAnyServant(server, Ud) => Act.Upgrade,
            Wish.Awaken when Dq.Ask.Servant.CanAwakenServant(Ud, servant) && server.ServantPotion >= 1 => Act.Awaken,
            Wish.Transcendence when Dq.Ask.Servant.CanTranscendenceServant(Ud, servant) && Dq.Ask.User.GetBaldrPotion(server) >= 1 =>
                Act.Transcendence,
            _ => Act.None,
        };
        if (kind == Act.None) return;
        Server.Ask(P.Packet.ServantGetOrUpgrade, (kind, servant), () => P.ServantGetOrUpgrade.Req.GetFromPool(kind, servant), answer =>
        {
            if (Reply.Of<P.ServantGetOrUpgrade.Res>(answer, Err.InvalidReqValue) is { ChangedGrade: not 0 } res
                && Dq.Ask.Servant.IsValidServantIndex(res.ChangedServant))
                ApplyServantChange(kind, res);
        });
    }

    static void ApplyServantChange(Act kind, P.ServantGetOrUpgrade.Res res)
    {
        var servant = res.ChangedServant;
        Ud.SetServantGrade(servant, res.ChangedGrade);
        if (kind == Act.Get) Ud.SetServantLevel(servant, 1);
        if (res.ChangedGrade == Grade.Silver) Api.NewIcon.Set(E.SetNewIcon.TargetType.AlbumAwakenServant);
        if (res.ChangedGrade == Grade.Normal) Api.NewIcon.Set(E.SetNewIcon.TargetType.AlbumServant);
        Reply.Refresh(res.Packet);
        UI.G.FocusAnimationType = UI.AnimationType.ServantAwake;
        if (kind is Act.Awaken or Act.Transcendence)
        {
            UI.G.FocusUnitId = servant;
            Api.Popup.Open(E.WindowType.RelicAnimWindow);
            return;
        }
        var boss = DataBase.Instance!.MapValue.Enemies.EnemyList.Find(enemy =>
            enemy.eType == EnemyType.MBoss && enemy.IsExistAttachGuardian((GuardianType)servant));
        if (boss is not null)
        {
            UI.G.FocusUnitId = boss.GetId();
            UI.G.FocusCostume = 0;
        }
        if (kind == Act.Get) Api.Cash.Update(T.Cash.Type.Guardian_ServantGet);
        Api.Popup.Open(E.WindowType.RandomAwakenWindow);
    }
}
