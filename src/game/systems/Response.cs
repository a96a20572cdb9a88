using T.Server;
using T.Storage;
using Popup = E.ConfirmPopupType;

namespace S;

/// Helpers for the managers' handling of server responses.
static class Response
{
    /// Returns the response if the request succeeded. Otherwise shows an error message and returns null.
    /// Errors that are not in expectedErrors are shown as unknown errors.
    internal static TRes? Check<TRes>(P.IRes? response, params ReadOnlySpan<Err> expectedErrors) where TRes : P.IRes
    {
        var result = response is TRes ? response.Result : Err.Unknown;
        if (result == Err.Success) return (TRes)response!;
        if (result is Err.InvalidReqValue or Err.InValidMsgId && Server.WasKindBusy) return null;
        if (expectedErrors.Contains(result) && result == Err.NotEnoughRuby) Api.Popup.Open(E.WindowType.NotEnoughRubyWindow);
        else Api.Popup.ShowDialog(!expectedErrors.Contains(result) ? Popup.UnknownErr : result switch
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

    /// Shows the event coins that a boss or mimic has dropped. Events with a bingo board have their own kind of coin.
    internal static void ShowCoins(P.Packet kind, int count)
    {
        if (count < 1) return;
        Api.Events.AddEvent(E.UsedMsg.GetFromPool(Dq.Ask.GameEvent.HasBoard(UserData.ServerValue) ? Msg.이벤트_코인 : Msg.이벤트샵코인, count));
        Refresh(kind);
    }

    /// Claimed rewards arrive by mail. If the mailbox was full, shows that the reward will arrive later. PostUd is null if there is no new
    /// mail.
    internal static void WarnIfMailboxFull(P.IRes response)
    {
        if (response.PostUd is null && !UserData.Server.CanAddUserMsg(1))
            Api.Popup.ShowToast(Say(T.Lang.UI.AlertMessage.우편함_슬롯이_부족합니다));
    }

    /// Posts the event on which windows update after a response of this kind.
    internal static void Refresh(P.Packet kind) => Api.Events.AddEvent(E.UpdateServerConnectUI.GetFromPool(kind));

    /// Sets both ruby balances; -1 means unchanged. "add" is their common change, so it is passed on with only one of them. "goods" is only
    /// used for the statistics.
    internal static void SetRubies(ChangeRubyKind kind, int add, int free, int paid, StoreItemType goods = StoreItemType.None)
    {
        Dq.Ask.Storage.SetFreeRuby(UserData.StorageValue, kind, free, add);
        Dq.Ask.Storage.SetPaidRuby(UserData.StorageValue, kind, paid, free < 0 ? add : 0);
        if (free >= 0 || paid >= 0) UserDataRecords.CountSpent(goods, add);
    }
}
