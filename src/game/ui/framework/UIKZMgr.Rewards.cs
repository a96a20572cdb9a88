using T.Storage;
using Confirm = E.ConfirmPopupType;

namespace KZ.UI;

partial class UIKZMgr
{
    /// Gives the player the gold that was earned while the game was closed or stood still, or requests the rubies of the day. Returns false
    /// if the vault is full. Gold that does not fit into the vault is lost.
    public static bool RewardButton(RewardType rType)
    {
        if (rType == RewardType.Ruby) Api.Events.AddEvent(E.RequestDailyRuby.GetFromPool());
        if (rType != RewardType.Gold) return true;
        var storage = Api.Query.Storage.GetGameData();
        var room = (storage?.MaxGold(UserData.StorageValue.GoldStorageLevel) ?? 0) - UserData.StorageValue.Gold;
        if (room < 1 || global::G.RewardGold < 1 || !storage!.ChangeGold(global::G.RewardGold, ChangeGoldKind.TimeReward))
        {
            Api.Popup.ShowDialog(Confirm.NotEnoughGoldStorage);
            Api.Popup.Click(isEnabled: false);
            return false;
        }
        S.Storage.OfflineGold = 0;
        Api.Popup.Click(ButtonClickType.SellButton);
        return true;
    }
}
