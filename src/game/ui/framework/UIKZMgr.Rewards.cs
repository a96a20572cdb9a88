using T.Storage;
using Confirm = E.ConfirmPopupType;

namespace KZ.UI;

partial class UIKZMgr
{
    /// What has waited for the player: gold earned while he rested, the day's rubies.
    /// False if some of it still waits for room in the vault.
    public static bool RewardButton(RewardType rType)
    {
        if (rType == RewardType.Ruby) Api.Events.AddEvent(E.RequestDailyRuby.GetFromPool());
        if (rType != RewardType.Gold) return true;
        var storage = Api.Query.Storage.GetGameData();
        var room = (storage?.MaxGold(UserData.StorageValue.GoldStorageLevel) ?? 0) - UserData.StorageValue.Gold;
        var amount = System.Math.Min(room, global::G.RewardGold);
        if (amount < 1 || !storage!.ChangeGold(amount, ChangeGoldKind.TimeReward))
        {
            Api.Popup.Tell(Confirm.NotEnoughGoldStorage);
            Api.Popup.Click(works: false);
            return false;
        }
        S.Storage.RestGold -= amount;
        Api.Popup.Click(ButtonClickType.SellButton);
        return global::G.RewardGold < 1;
    }
}
