using T.Server;
using T.Storage;
using Popup = E.ConfirmPopupType;

namespace S;

/// What managers do with every answer of the server.
static class Reply
{
    /// The answer, if all went well. Otherwise the player is told why, and the save stays as it is.
    /// Reasons that are not listed count as unknown.
    internal static TRes? Of<TRes>(P.IRes? answer, params ReadOnlySpan<Err> reasons) where TRes : P.IRes
    {
        var result = answer is TRes ? answer.Result : Err.Unknown;
        if (result == Err.Success) return (TRes)answer!;
        if (result is Err.InvalidReqValue or Err.InValidMsgId && Server.IsOvertaken) return null;
        if (reasons.Contains(result) && result == Err.NotEnoughRuby) Api.Popup.Open(E.WindowType.NotEnoughRubyWindow);
        else Api.Popup.Tell(!reasons.Contains(result) ? Popup.UnknownErr : result switch
        {
            Err.InvalidReqValue => Popup.InvalidReq,
            Err.InValidUserIdOrToken => Popup.InValidUserIdOrToken,
            Err.InValidRaidkey => Popup.InvalidRaidKey,
            Err.NotEnoughUserMsgBox => Popup.NotEnoughMsgBox,
            Err.NotEnoughVenus => Popup.NotEnoughVenus,
            Err.NotEnoughAwakenGage => Popup.NotEnoughAwakenGage,
            Err.NotEnoughSummonGage => Popup.NotEnoughSummonGage,
            Err.NotEnoughTranscendenceStone => Popup.NotEnoughTranscendenceStone,
            Err.TimeSetErr => Popup.TimeSetErr,
            _ => Popup.UnknownErr,
        });
        return null;
    }

    /// What bosses and mimics leave during an event. The bingo takes other coins than the shop.
    internal static void TellCoins(P.Packet kind, int count)
    {
        if (count < 1) return;
        Api.Events.AddEvent(E.UsedMsg.GetFromPool(Dq.Ask.GameEvent.HasBoard(UserData.ServerValue) ? Msg.이벤트_코인 : Msg.이벤트샵코인, count));
        Refresh(kind);
    }

    /// What he claims comes by mail, and waits outside as long as there is no room. The fiftieth letter may be the very one.
    internal static void TellFullMailbox(P.IRes answer)
    {
        if (answer.PostUd is null && !UserData.Server.CanAddUserMsg(1))
            Api.Popup.Mention(Say(T.Lang.UI.AlertMessage.우편함_슬롯이_부족합니다));
    }

    /// Whoever waited for this answer looks again.
    internal static void Refresh(P.Packet kind) => Api.Events.AddEvent(E.UpdateServerConnectUI.GetFromPool(kind));

    /// -1 stands for nothing new. Answers name both balances, but the change is one and must not be counted twice.
    /// What the rubies were spent on is for the statistics alone.
    internal static void SetRubies(ChangeRubyKind kind, int add, int free, int paid, StoreItemType goods = StoreItemType.None)
    {
        Dq.Ask.Storage.SetFreeRuby(UserData.StorageValue, kind, free, add);
        Dq.Ask.Storage.SetPaidRuby(UserData.StorageValue, kind, paid, free < 0 ? add : 0);
        if (free >= 0 || paid >= 0) UserDataRecords.CountSpent(goods, add);
    }
}
