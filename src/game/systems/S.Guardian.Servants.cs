/*
 * Asks the server to add, upgrade, awaken or transcend a servant, and applies the result.
 * ChangeServant tests the conditions locally and sends nothing if they fail; ApplyServantChange
 * then stores the new grade, sets icons and opens the window for the result. The servant in the
 * response counts, not the one in the request, because the two can differ.
 */
using T.Guardian;
using T.Map.Enemy;
using T.Server;
using EventKind = E.GetOrUpgradeServant.EventType;
using PacketKind = P.ServantGetOrUpgradeKind;

namespace S.GameSystem;

// Requests for servants. The server chooses which servant is received or upgraded.
public sealed partial class Guardian
{
    static void ChangeServant(EventKind requested, int servant)
    {
        var server = UserData.ServerValue;
        var kind = requested switch
        {
            EventKind.Get => PacketKind.Get,
            EventKind.Upgrade when Dq.Ask.Servant.CanUpgradeAnyServant(server, Ud) => PacketKind.Upgrade,
            EventKind.Awaken when Dq.Ask.Servant.CanAwakenServant(Ud, servant) && server.ServantPotion >= 1 => PacketKind.Awaken,
            EventKind.Transcendence when Dq.Ask.Servant.CanTranscendenceServant(Ud, servant) && Dq.Ask.User.GetBaldrPotion(server) >= 1 =>
                PacketKind.Transcendence,
            _ => PacketKind.None,
        };
        // An unknown event kind and an unmet condition both end here, without a request.
        if (kind == PacketKind.None) return;
        Server.Request(P.Packet.ServantGetOrUpgrade, (kind, servant),
            () => P.ServantGetOrUpgrade.Req.GetFromPool(kind, servant), response =>
            {
                if (Response.Check<P.ServantGetOrUpgrade.Res>(response, Err.InvalidReqValue) is { ChangedGrade: not 0 } res
                    && Dq.Ask.Servant.IsValidServantIndex(res.ChangedServant))
                    ApplyServantChange(kind, res);
            });
    }

    static void ApplyServantChange(PacketKind kind, P.ServantGetOrUpgrade.Res res)
    {
        var servant = res.ChangedServant;
        Ud.SetServantGrade(servant, res.ChangedGrade);
        // A new servant starts at level 1. The other kinds change the grade and leave the level
        // alone.
        if (kind == PacketKind.Get) Ud.SetServantLevel(servant, 1);
        if (res.ChangedGrade == Grade.Silver) Api.NewIcon.Set(E.SetNewIcon.TargetType.AlbumAwakenServant);
        if (res.ChangedGrade == Grade.Normal) Api.NewIcon.Set(E.SetNewIcon.TargetType.AlbumServant);
        Response.Refresh(res.Packet);
        UI.G.FocusAnimationType = UI.AnimationType.ServantAwake;
        // Awakening and transcendence show the servant itself by its index. The other kinds go on
        // to look for the map boss that belongs to the servant.
        if (kind is PacketKind.Awaken or PacketKind.Transcendence)
        {
            UI.G.FocusUnitId = servant;
            Api.Popup.Open(E.WindowType.RelicAnimWindow);
            return;
        }
        var boss = DataBase.Instance!.MapValue.Enemies.EnemyList.Find(enemy =>
            enemy.eType == EnemyType.MBoss && enemy.IsExistAttachGuardian((GuardianType)servant));
        // If no boss matches, the focus keeps its earlier unit and costume.
        if (boss is not null)
        {
            UI.G.FocusUnitId = boss.GetId();
            UI.G.FocusCostume = 0;
        }
        // This makes UpdateOrder sort the servants again, so grade and level must be stored by
        // now.
        if (kind == PacketKind.Get) Api.Cash.Update(T.Cash.Type.Guardian_ServantGet);
        Api.Popup.Open(E.WindowType.RandomAwakenWindow);
    }
}
