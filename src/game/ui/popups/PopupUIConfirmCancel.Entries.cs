using T.Server;
using Ask = Dq.Ask;
using Awakening = P.AwakenGuardianActivation;
using Confirm = E.ConfirmPopupType;
using Focus = UI.G;
using Raid = E.RaidAcceptRequest.RequestKind;

namespace ForemostUI;

// Starts raids and past seasons, and awakens guardians with the awakening gauge.
partial class PopupUIConfirmCancel
{
    /// The raid or past season that starts as soon as nothing moves on the field; null if there is none.
    static RaidType? _acceptedRaid;

    /// True while a request to start a raid or a past season is pending.
    static bool IsStartingBattle => Server.IsWaiting(P.Packet.StartRaid_v2) || Server.IsWaiting(P.Packet.StartReprint);

    protected override void OnFrame()
    {
        if (_acceptedRaid is not { } raid || Dq.Timer.GetState() != T.Timer.State.Default) return;
        if (Api.Query.Map.IsStageOrAreaMoving || IsStartingBattle) return;
        _acceptedRaid = null;
        // If the player has pressed twice, the first press may have started the battle already.
        if (Api.Query.Stage.Special.KeepsStage) return;
        if (raid != RaidType.ReprintDungeon)
        {
            if (CanEnter(raid, C.Raid.SessionJoinRuby, G.RaidPrice)) StartRaid(raid);
        }
        else if (CanEnter(raid, C.ReprintDungeon.SessionJoinRuby, G.ReturnPrice)) StartReprint();
    }

    /// Checks the number of entries and the price, and shows what is missing. The rubies are deducted by the server.
    static bool CanEnter(RaidType type, int[] factors, int price)
    {
        var entries = Ask.User.GetRaidAccept(UserData.ServerValue, type);
        var isOver = entries >= factors.Length;
        var can = !isOver && CanPay(factors[entries] * price);
        Api.Popup.Click(can);
        if (isOver) Api.Popup.ShowDialog(Confirm.AcceptOver);
        else if (!can) Api.Popup.Open(E.WindowType.NotEnoughRubyWindow, hideOthers: true);
        return can;
    }

    static int NextEntry(RaidType type) => Ask.User.GetRaidAccept(UserData.ServerValue, type) + 1;

    static void StartRaid(RaidType type) =>
        Send<P.StartRaid_v2.Res>(P.Packet.StartRaid_v2, type, () => P.StartRaid_v2.Req.GetFromPool(type, NextEntry(type)), res =>
        {
            G.PlayRaidType = type;
            S.Master.RaidKey = res.RaidKey;
            StartBattle(E.RaidAcceptRequest.GetFromPool(type == RaidType.ServantRaid ? Raid.AcceptServantRaid : Raid.AcceptRaid));
            S.Response.SetRubies(T.Storage.ChangeRubyKind.UseRubyAcceptRaid, res.AddRuby, res.CurrentFreeRuby, res.CurrentPaidRuby);
        });

    static void StartReprint()
    {
        var (season, level) = (G.ReprintDungeon.Season, G.ReprintDungeon.Level);
        var price = C.ReprintDungeon.SessionJoinRuby[NextEntry(RaidType.ReprintDungeon) - 1] * G.ReturnPrice;
        Send<P.StartReprint.Res>(P.Packet.StartReprint, (season, level), CreateRequest, res =>
        {
            G.ReprintDungeon.Key = UserData.ReprintValue.ReprintKey = res.ReprintKey;
            Ask.ReprintDungeon.FromKey(res.ReprintKey, out G.ReprintDungeon.Season, out G.ReprintDungeon.Level);
            StartBattle(E.ReprintAcceptRequest.GetFromPool(E.ReprintAcceptRequest.RequestKind.AcceptReprint));
            // The response has no field for the balance, and the server sends it only after a victory.
            var storage = UserData.StorageValue;
            storage.SetAllRuby(storage.GetAllRuby() - price);
            S.Response.SetRubies(T.Storage.ChangeRubyKind.UseRubyAcceptReprint, -price, storage.Ruby, storage.PayedRuby);
        });

        P.IReq CreateRequest() => P.StartReprint.Req.GetFromPool(season, level, NextEntry(RaidType.ReprintDungeon));
    }

    static void StartBattle(E.Event battleEvent)
    {
        // The player may have confirmed again while the request was pending, and must not pay twice.
        _acceptedRaid = null;
        Api.Popup.CloseAll();
        Post(battleEvent);
        Post(E.MenuWindow.GetFromPool(-1, false));
    }

    internal static void UseAwakenGage(UI.AwakenType type)
    {
        var server = UserData.ServerValue;
        var isAsleep = UserData.GuardiansValue.GetRank(UserData.MapValue.GuardianBoss) < T.Guardian.Grade.Gold;
        var can = isAsleep && (type == UI.AwakenType.UseGage
            ? server.AwakenGage >= C.Game.UseableAwakenGage
            : server.AnotherMomentum >= C.Guardian.AnotherMomentum.NormalPrice);
        Api.Popup.Click(can);
        if (!can) return;
        var awakeType = type == UI.AwakenType.UseGage ? Awakening.AwakeType.AwakenGage : Awakening.AwakeType.AnotherMomentum;
        Send<Awakening.Res>(P.Packet.AwakenGuardianActivation, awakeType, () => Awakening.Req.GetFromPool(awakeType), static res =>
        {
            if (res.IsAwakenGuardianBossStage)
            {
                Post(E.AwakenChangeRequest.GetFromPool());
                // The player may have opened another window meanwhile.
                if (Focus.TopWindow is E.WindowType.YesNoWindow or E.WindowType.SubContentsWindow) Api.Popup.Close();
            }
            if (res.AwakenType is <= T.Guardian.GuardianType.선택안함 or > T.Guardian.GuardianType.Rainer) return;
            Focus.FocusUnitId = Api.Id.ToId(T.Unit.Type.가디언, (int)res.AwakenType);
            Focus.FocusAnimationType = UI.AnimationType.GuardianAwake;
            UserData.GuardiansValue.SetRank(res.AwakenType, res.AwakenGrade);
            Ask.Guardian.AddCostume(UserData.GuardiansValue, res.AwakenType, 1);
            Api.Cash.Update(T.Cash.Type.Guardian_RandomRankUp, res.AwakenType);
            S.Response.Refresh(res.Packet);
            Api.Popup.Open(E.WindowType.RelicAnimWindow);
        });
    }
}
