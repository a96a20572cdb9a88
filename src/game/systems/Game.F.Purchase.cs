/*
 * Sends a shop purchase to the server and carries its response over into the local save, events
 * and windows. Purchase_v2 first lets CheckItemUse refuse an item, then sends the request and
 * handles the response in a callback. On success ResultPurchase_v2 runs Apply for what is special
 * to the item, then sets rubies, goods, fruit and guardians from the response. Balances and item
 * ids come from the server and are not calculated here. UI.G.Purchase is the shared flag of a
 * running purchase, so both the refusal and the callback must clear it.
 */
using T.Purchase;
using T.Server;
using T.Storage;
using Box = T.PlayLog.OpenGacha.OpenType;
using Popup = E.ConfirmPopupType;
using Publisher = KZ.App.K.Publisher;
using Response = S.Response;

namespace Dq.Game;

// Buys and uses the items of the shop. The server delivers them, whether they cost real money or rubies, or are already owned.
public static partial class F
{
    /// Requests the item from the server. "isRetry" is true for the repetition of an earlier request, whose errors are not shown.
    public static void Purchase_v2(PurchaseInfo purchaseInfo, bool isRetry = false)
    {
        // The callback needs these two values as well, to choose the dialog and to apply the
        // result.
        var (item, week) = (purchaseInfo.StoreItemType, purchaseInfo.WeekGoods);
        if (!CheckItemUse(item))
        {
            // No request follows a refusal, so the callback that normally clears the flag will not
            // run.
            UI.G.Purchase = false;
            return;
        }
        P.IReq Request() => P.Purchase_v2.Req.GetFromPool(purchaseInfo.PurchaseStore, item, week, purchaseInfo.OrderId,
            purchaseInfo.ProductId, purchaseInfo.PurchaseToken, purchaseInfo.ClientEventSession, false);
        global::Server.Request(P.Packet.Purchase_v2, (item, week, purchaseInfo.OrderId), Request, response =>
        {
            // A missing response counts as Err.Unknown. On a first attempt this ends in the
            // UnknownErr dialog, on a repetition nothing is shown.
            var result = response?.Result ?? Err.Unknown;
            // The purchase manager hears of failures too, and before any dialog opens. It gets the
            // unchanged result, so it can tell AlreadyUsePayInfo from Success.
            S.PurchaseManager.InstanceOrNull?.HandleResult(purchaseInfo, result);
            // AlreadyUsePayInfo on a repetition: the first response was lost, and the item has arrived with the login.
            if (result == Err.Success || result == Err.AlreadyUsePayInfo && isRetry)
            {
                // Goods without a store get no completion dialog, except for 룬.
                if (purchaseInfo.PurchaseStore != PurchaseStore.None || item == StoreItemType.룬)
                    Api.Popup.ShowDialog(Popup.PurchaseComplete);
                // A repetition that ends in AlreadyUsePayInfo shows the dialog above but stops
                // here. Applying its response as well would deliver the item a second time.
                if (response is P.Purchase_v2.Res { Result: Err.Success } res) ResultPurchase_v2(item, week, res);
            }
            // Another purchase may have spent the rubies after the price was checked.
            else if (!isRetry && result == Err.NotEnoughRuby) Api.Popup.Open(E.WindowType.NotEnoughRubyWindow);
            else if (!isRetry) Api.Popup.ShowDialog(GetErrorPopup(result));
            UI.G.Purchase = false;
        });
    }

    /// Items that take effect immediately cannot be bought while their effect is active, or without enough rubies.
    static bool CheckItemUse(StoreItemType item)
    {
        // Null stands for an item without an immediate effect. It passes without any check here,
        // so a lack of rubies shows up only in the server's response.
        var state = item switch
        {
            StoreItemType.누르기 => Api.Query.Master.CanUsePushBuff,
            StoreItemType.자동_사냥 => Api.Query.Master.CanUseAutoHunt,
            StoreItemType.쿨타임_초기화 => Api.Query.Master.CanUseSkillCoolTimeReset,
            _ => (T.Result.Master?)null,
        };
        if (state is null) return true;
        // This refusal opens no window, unlike the one for missing rubies below.
        if (state != T.Result.Master.Success) return false;
        // Reached only by the three items with an immediate effect. Without game data the
        // comparison with Success is false, and the item counts as not affordable.
        if (Api.Query.Storage.GetGameData()?.GetStoreItem(item).CanUse == T.Result.Storage.Success) return true;
        Api.Popup.Click(isEnabled: false);
        Api.Popup.Open(E.WindowType.NotEnoughRubyWindow, hideOthers: true);
        return false;
    }

    /// <summary>
    /// Purchase_v2 asks for this text on first attempts only. NotEnoughRuby has its own window and
    /// does not get here, and AlreadyUsePayInfo is a failure here because a repetition treats it as
    /// success.
    /// </summary>
    static Popup GetErrorPopup(Err result) => result switch
    {
        Err.InvalidStoreItem or Err.NotIncluePaymentInfo or Err.AlreadyUsePayInfo => Popup.PurchaseFailed,
        Err.InvalidReqValue => Popup.InvalidReq,
        Err.AlreadyParticeSpecialEvent => Popup.AlreadyPurchase,
        Err.HasNotAwakenableGuardian => Popup.CantChooseGuardian,
        Err.NotEnoughUserMsgBox => Popup.NotEnoughMsgBox,
        _ => Popup.UnknownErr,
    };

    /// <summary>
    /// Must run once per delivered purchase and only with a successful response, because it adds
    /// items and posts events without checking whether they were added before.
    /// </summary>
    static void ResultPurchase_v2(StoreItemType item, WeekGoods week, P.Purchase_v2.Res res)
    {
        var storage = UserData.StorageValue;
        Apply(item, storage, res);
        // Weekly goods need this refresh whatever the item is, so it is not left to the cases in
        // Apply.
        if (week is WeekGoods.Goods1 or WeekGoods.Goods2 or WeekGoods.Goods3) Response.Refresh(res.Packet);

        // A purchase that costs rubies or leaves them alone has no gain to explain. With AddRuby
        // 100 the reason is BuyRuby, with 0 or -100 it is None.
        var reason = res.AddRuby > 0 ? ChangeRubyKind.BuyRuby : ChangeRubyKind.None;
        Response.SetRubies(reason, res.AddRuby, res.CurrentFreeRuby, res.CurrentPaidRuby, item);
        S.Storage.SetGoods(item, -1, res.OwnStoreItemIndex, res.OwnStoreItemData);
        // Both conditions must hold: a gain of 5 with a balance of -1 changes nothing, while a
        // gain of 5 with a balance of 5 is stored and announced.
        if (res is { AddFruit: > 0, CurrentFruit: >= 0 })
        {
            Ask.Storage.SetFruit(storage, ChangeFruitKind.DropFruit, res.CurrentFruit, res.AddFruit);
            Api.Events.AddEvent(E.UsedMsg.GetFromPool(Msg.이그드라실열매, res.AddFruit));
        }
        // Called whatever the item was. The response alone tells which guardian or costume is
        // concerned, if any.
        GuardianRankUpOrOpenOrRankUp(
            res.OpenGuardian, res.TargetGuardian, res.TargetGuardianGrade, res.AddCostumeIndex, isRandomAwaken: true);
    }

    /// <summary>
    /// Does only what is special to an item. Items without a case pass through unchanged, and the
    /// caller still updates their rubies and goods.
    /// </summary>
    static void Apply(StoreItemType item, T.Ud.Storage storage, P.Purchase_v2.Res res)
    {
        switch (item)
        {
            case StoreItemType.누르기: Use(E.RequestPush.GetFromPool(true)); break;
            case StoreItemType.자동_사냥: Use(E.RequestAuto.GetFromPool(true)); break;
            case StoreItemType.쿨타임_초기화:
                Use(E.CoolTimeReset.GetFromPool(E.CoolTimeReset.ResetType.All, T.Master.SkillKind.None, E.CoolTimeReset.EventType.Request));
                break;
            case StoreItemType.골드_충전:
                // The amount of gold is worked out here from the level of the gold storage. The
                // response is not used for it.
                if (Api.Query.Storage.GetGameData() is { } gameData)
                    gameData.ChangeGold(gameData.MaxStorageGold(storage.GoldStorageLevel), ChangeGoldKind.BuyGold);
                break;
            case StoreItemType.고급_장비_상자 or StoreItemType.전설_장비_상자:
                // The server has chosen both the slot and the stone. The box type only decides
                // which grade is given as the reason for the change.
                Ask.Storage.SetInventoryItem(storage, ChangeInventoryKind.AddItem, res.EmptyInventoryIndex, res.MagicStoneId,
                    item == StoreItemType.고급_장비_상자
                        ? AddInventoryItemKind.GetMagicStoneByEquipBox_Grade2
                        : AddInventoryItemKind.GetMagicStoneByEquipBox_Grade3);
                break;
            case StoreItemType.닉네임_변경권:
                // The window opens only while the player has no nickname yet.
                if (UserData.ServerValue.NickName == C.Common.NoNickName) Api.Popup.Open(E.WindowType.NickNameWindow);
                break;
            case StoreItemType.일반_봉인석_상자 or StoreItemType.고급_봉인석_상자:
                Ask.Storage.SetSealedInventoryItem(storage, ChangeSealedInventoryKind.AddItem, res.EmptySealedIndex, res.SealedStoneId,
                    item == StoreItemType.일반_봉인석_상자
                        ? AddSealedInventoryItemKind.GetMagicStoneBySealedBox_Grade1
                        : AddSealedInventoryItemKind.GetMagicStoneBySealedBox_Grade2);
                break;
            case StoreItemType.일반_스킬석_상자 or StoreItemType.고급_스킬석_상자:
                Ask.SkillStorage.SetInventoryItem(UserData.SkillStorageValue, T.SkillStorage.ChangeInventoryKind.AddItem,
                    res.EmptySkillIndex, res.SkillStoneId,
                    item == StoreItemType.일반_스킬석_상자
                        ? T.SkillStorage.AddInventoryItemKind.GetSkillStoneBySkillBox_Grade1
                        : T.SkillStorage.AddInventoryItemKind.GetSkillStoneBySkillBox_Grade2);
                break;
            case StoreItemType.EventPackage1 or StoreItemType.EventPackage2 or StoreItemType.EventPackage3:
            // The count is checked only for EventPackage4. With a count of 3 the offer closes
            // here, while with 2, or with the excluded publisher, the item falls to the later case
            // that only refreshes. That case must therefore stay below this one.
            case StoreItemType.EventPackage4 when KZ.App.Act.Publisher != Publisher.Venko
                && Ask.GameEvent.GetEventCount(UserData.ServerValue, Ask.GameEvent.EventType.패키지_구매제한) > 2:
                // Closes the offer, unless the player has opened another window.
                if (UI.G.TopWindow is E.WindowType.EventWindow or E.WindowType.WeekGoodsWindow) Api.Popup.Close();
                break;
            // The first daily rubies can be claimed immediately.
            case StoreItemType.월_정액:
                G.CanRewardMonthlyRuby = true;
                Response.Refresh(res.Packet);
                break;
            case StoreItemType.ResaleCostume or StoreItemType.BaldrPotion or StoreItemType.EventPackage4:
                Response.Refresh(res.Packet);
                break;
            case >= StoreItemType.루비_1and1_100 and <= StoreItemType.루비_1and1_10000:
                Api.Query.Storage.GetGameData()?.SortStoreItems();
                break;
            case >= StoreItemType.고급_아이템_상자 and <= StoreItemType.강화_재료_상자:
                // The distance from the first box gives the box type: the first is 0, the second
                // 1. Both enums must keep the same order. These UI.G fields are filled before the
                // window opens, so that it finds them ready.
                UI.G.FocusGacha = (Box)(item - StoreItemType.고급_아이템_상자);
                UI.G.FocusInventory = Gd.Storage.InventoryType.None;
                UI.G.GachaItem = res.GachaItem;
                UI.G.GachaCount = res.GachaCount;
                Api.Popup.Open(E.WindowType.GetItemWindow);
                break;
        }
    }

    /// <summary>
    /// For effects that start at once. The effect is only posted as an event here, and its
    /// listeners carry it out.
    /// </summary>
    static void Use(E.Event effect)
    {
        Api.Events.AddEvent(effect);
        Api.Popup.Click();
    }
}
