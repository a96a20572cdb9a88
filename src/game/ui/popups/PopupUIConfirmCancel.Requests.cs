/*
 * Sends the player's confirmed purchases, sales, explorations, skill resets and event rewards to
 * the server, and applies the answers to local data. Each action passes Send a packet kind, a key,
 * a factory that builds the request and a handler for the response. The handler runs only when the
 * response passes the check in Send, so gold, rubies, stones and counters stay as they were until
 * then. Handlers either refresh from the response's packet, change single values themselves, or do
 * both. The selection comes from the shared Focus fields or from parameters, and the exploration
 * result goes back into Focus for the window that shows it.
 */
using T.Server;
using T.Storage;
using Ask = Dq.Ask;
using Confirm = E.ConfirmPopupType;
using Focus = UI.G;
using Magic = P.UpdateMagicStone;
using Response = S.Response;
using Sealed = P.UpdateSealedStone;
using Skill = P.UpdateSkillStone;

namespace ForemostUI;

// Requests that are sent when the player confirms. They may wait in the queue while the player selects something else, so each request
// copies the selection first.
partial class PopupUIConfirmCancel
{
    /// <summary>
    /// Looked up again at each use, so a late response changes the data that is current when it
    /// arrives. If it is null, the calls through ?. are skipped.
    /// </summary>
    static Gd.Storage.Storage? Storage => Api.Query.Storage.GetGameData();

    /// <summary>
    /// The factory is handed on without being run here, so it must use only captured locals or
    /// parameters; reading Focus inside it could pick up a later selection.
    /// </summary>
    static void Send<TRes>(P.Packet kind, object key, Func<P.IReq> createRequest, Action<TRes> handle, params Err[] expectedErrors)
        where TRes : P.IRes =>
        Server.Request(kind, key, createRequest, response =>
        {
            // InvalidReqValue is added for each caller, which therefore names only its further
            // codes. A null result from Check means that the handler is not called.
            if (Response.Check<TRes>(response, [Err.InvalidReqValue, .. expectedErrors]) is { } res) handle(res);
        });

    static void RefreshAll<TRes>(TRes res) where TRes : P.IRes => Response.Refresh(res.Packet);

    internal static void BuyRaidStoreItem()
    {
        var (item, raid) = (Focus.FocusSubStoreItemInfo, Focus.FocusRaidType);
        Send<P.BuyRaidStoreItem.Res>(
            P.Packet.BuyRaidStoreItem, (item, raid), () => P.BuyRaidStoreItem.Req.GetFromPool(item, raid), RefreshAll);
    }

    internal static void BuyReprintStoreItem()
    {
        var (item, store) = (Focus.FocusSubStoreItemInfo, Focus.FocusReprintStoreType);
        Send<P.BuyReprintItem.Res>(P.Packet.BuyReprintItem, (item, store), () => P.BuyReprintItem.Req.GetFromPool(item, store), res =>
        {
            // The value -1 leaves the stored balance alone, while 0 is a real balance and is
            // written.
            if (res.CurrentAmethyst != -1) UserData.ReprintValue.ReprintMoney = res.CurrentAmethyst;
            // The response does not contain the number of purchases.
            if (item?.MsgType == Msg.전설_장비_상자)
            {
                // The new count is worked out from the local one, for example 2 becomes 3. A null
                // item fails the comparison above and never gets here.
                var bought = Ask.ReprintDungeon.GetReprintStoreBuyCount(UserData.ReprintValue, item.MsgType);
                Ask.ReprintDungeon.SetReprintStoreBuyCount(UserData.ReprintValue, item.MsgType, bought + 1);
            }
            Response.Refresh(res.Packet);
        });
    }

    internal static void BuyMiniGameStoreItem(T.Dq.GameStoreInfo? item, int count) => Send<P.BuyMiniGameItem.Res>(
        P.Packet.BuyMiniGameItem, (item, count), () => P.BuyMiniGameItem.Req.GetFromPool(item, count), RefreshAll);

    internal static void BuySpeicalCostume()
    {
        var item = Focus.FocusSubStoreItemInfo;
        // A null item gets a fresh object as its key, which equals no other key.
        Send<P.BuySpeicalCostume.Res>(
            P.Packet.BuySpeicalCostume, item ?? new object(), () => P.BuySpeicalCostume.Req.GetFromPool(item), RefreshAll);
    }

    internal static void SellAllStones() => Send<Magic.Res>(
        P.Packet.UpdateMagicStone, Confirm.SellAllMagicStone, static () => Magic.Req.GetFromPool(Magic.UpdateType.SellAll), static res =>
        {
            Storage?.SellAllItems();
            // The gold comes from the response as one total, not from the stones removed above.
            Storage?.ChangeGold(res.Prices, ChangeGoldKind.SellAllItem);
        });

    internal static void SellMagicStone(int stone) => Send<Magic.Res>(
        P.Packet.UpdateMagicStone, stone, () => Magic.Req.GetFromPool(Magic.UpdateType.Sellone, stone), static res =>
        {
            ShowReceivedGoods(Msg.마력_결정, res.AddReinforcement);
            // Both values must differ from -1 for the slot to be rewritten. With index 3 and id -1
            // the slot stays as it is, but the gold below is still added.
            if (res.InventoryIndex != -1 && res.MagicStoneId != -1)
                Storage?.SetInventoryItem(ChangeInventoryKind.UseItem, res.InventoryIndex, res.MagicStoneId, AddInventoryItemKind.None);
            if (res.Prices > 0) Storage?.ChangeGold(res.Prices, ChangeGoldKind.SellItem);
        });

    internal static void SellSealedStone(int stone) => Send<Sealed.Res>(
        P.Packet.UpdateSealedStone, stone, () => Sealed.Req.GetFromPool(Sealed.UpdateType.Sellone, stone), static res =>
        {
            ShowReceivedGoods(Msg.봉인석_결정, res.AddSealedCrystal);
            // Returning early skips only the slot update; the toast above has already been
            // handled.
            if (res.SealedIndex == -1 || res.SealedStoneId == -1) return;
            Storage?.SetSealedInventoryItem(
                ChangeSealedInventoryKind.UseItem, res.SealedIndex, res.SealedStoneId, AddSealedInventoryItemKind.None);
        });

    internal static void SellSkillStone(int stone) => Send<Skill.Res>(
        P.Packet.UpdateSkillStone, stone, () => Skill.Req.GetFromPool(Skill.UpdateType.Sellone, stone), static res =>
        {
            ShowReceivedGoods(Msg.봉인석_결정, res.AddSkillCrystal);
            if (res.InventoryIndex == -1 || res.SkillStoneId == -1) return;
            Api.Query.SkillStorage.GetGameData()?.SetInventoryItem(
                T.SkillStorage.ChangeInventoryKind.UseItem, res.InventoryIndex, res.SkillStoneId, T.SkillStorage.AddInventoryItemKind.None);
        });

    /// Shows a toast about the received goods.
    static void ShowReceivedGoods(Msg what, int count)
    {
        if (count > 0) Post(E.UsedMsg.GetFromPool(what, count));
    }

    internal static void Explore(P.AdvantureKind kind)
    {
        var place = Focus.FocusAdventureKind;
        // Act copies the chosen servants into a new array, so later changes to the selection do
        // not reach the request. Other kinds send five zeros. CreateRequest reads indexes 0 to 4,
        // so the array needs at least five elements.
        var servants = kind == P.AdvantureKind.Act ? [.. Focus.ExplorationArray] : new int[5];
        Send<P.Advanture.Res>(P.Packet.Advanture, (kind, place), CreateRequest, res =>
        {
            Response.Refresh(res.Packet);
            if (kind == P.AdvantureKind.GetItem) TakeTreasures(res);
        }, Err.TimeSetErr);

        P.IReq CreateRequest() => P.Advanture.Req.GetFromPool(kind, place, servants[0], servants[1], servants[2], servants[3], servants[4]);
    }

    /// An exploration that has found only summon stones counts as failed.
    static void TakeTreasures(P.Advanture.Res res)
    {
        Focus.IsExploreReset = false;
        if (res.AddReinforcement > 0 || res.AddRareBox > 0 || res.AddRune > 0 || res.AddStarDust > 0 || res.AddWealth > 0)
        {
            Focus.MiniGameType = MiniGame.Exploration;
            // These fields are filled before the window opens. Some names do not match their
            // content here: RewardRuby takes the star dust and RunningDay takes the wealth.
            Focus.RewardMPCristal = res.AddReinforcement;
            Focus.RewardSummonPotion = res.AddSummonStone;
            Focus.RewardRareBox = res.AddRareBox;
            Focus.RewardRune = res.AddRune;
            Focus.RewardRuby = res.AddStarDust;
            Focus.RunningDay = res.AddWealth;
            Api.Popup.Open(E.WindowType.MiniGameResultWindow);
        }
        else Api.Popup.ShowDialog(Confirm.FailedExploration);
        // Servants are updated after a failed exploration too, provided that all three arrays are
        // present.
        if (res is not { servantIndexs: { } servants, servantLevels: { } levels, servantExps: { } exps }) return;
        // The shortest array sets the limit: with lengths 5, 5 and 3, only the first three
        // servants are updated.
        for (var i = 0; i < Math.Min(servants.Length, Math.Min(levels.Length, exps.Length)); i++)
        {
            UserData.GuardiansValue.SetServantLevel(servants[i], levels[i]);
            UserData.GuardiansValue.SetServantExp(servants[i], exps[i]);
        }
    }

    internal static void ResetCoolTime()
    {
        var skill = Focus.FocusSkillKind;
        // Goes on only for a skill that exists and cannot be used now, so no rubies are spent on
        // one that is ready.
        if (Api.Query.Master.GetMasterSkill(skill) is not { CanUse: false }) return;
        if (!CanPay(C.Master.SkillEachResetPrice))
        {
            Api.Popup.Open(E.WindowType.NotEnoughRubyWindow);
            return;
        }
        Send<P.ResetCoolDownSkill.Res>(P.Packet.ResetCoolDownSkill, skill, () => P.ResetCoolDownSkill.Req.GetFromPool(skill), res =>
        {
            // The reset is announced only after the server has accepted it, and the ruby balances
            // are taken from the response.
            Post(E.CoolTimeReset.GetFromPool(E.CoolTimeReset.ResetType.Each, skill, E.CoolTimeReset.EventType.Request));
            Response.SetRubies(ChangeRubyKind.UseRubyActionByStoreItem, res.AddRuby, res.CurrentFreeRuby, res.CurrentPaidRuby);
        });
    }

    internal static void GetSpecialReward()
    {
        var type = Focus.FocusEventType;
        Send<P.SpecialEvent.Res>(P.Packet.SpecialEvent, type, () => P.SpecialEvent.Req.GetFromPool(type), res =>
        {
            Response.Refresh(res.Packet);
            // This amount comes from the client's constants, not from the response. The captured
            // type is compared, so a newly selected event cannot change which reward is applied.
            if (type == Ask.Server.EventType.골드_10만) Storage?.ChangeGold(C.Events.Gold, ChangeGoldKind.BuyGold);
            // For bingo and skill stones, the fields for rubies contain other values.
            if (type is not (Ask.Server.EventType.빙고_빈칸_체우기 or Ask.Server.EventType.빙고_랜덤_뽑기 or Ask.Server.EventType.스킬석_옵션_부여))
                Response.SetRubies(ChangeRubyKind.UseRubyActionByStoreItem, res.AddRuby, res.CurrentFreeRuby, res.CurrentPaidRuby);
        }, Err.NotEnoughUserMsgBox);
    }
}
