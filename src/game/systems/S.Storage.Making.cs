/*
 * Turns player requests for conversions, sealed stones and gacha into packets and applies the
 * amounts that the server returns. Convert hands a valid response to ApplyConversion, and
 * OpenGacha hands its prizes to ShowPrizes. MakeSealedStone either starts a purchase or sends its
 * own packet, depending on the kind. Windows read their content from the shared UI.G, so its
 * fields are set before a popup is opened.
 */
using T.Server;
using T.Storage;
using Box = T.PlayLog.OpenGacha.OpenType;

namespace S;

// Conversions, sealed stones and gacha boxes.
public sealed partial class Storage
{
    /// <summary>
    /// Only Yimir and SummonPotion use the amount of the caller. Yggdrasil and Cristal compute
    /// theirs from the server record, and the two piece conversions send 0.
    /// </summary>
    static void Convert(E.ConvertType type, int amount)
    {
        (T.Packet.SpecialPacket Packet, int Count)? request = type switch
        {
            E.ConvertType.Yggdrasil => (T.Packet.SpecialPacket.ConversionFruit, Dq.Ask.User.GetConvertFruitCount(UserData.ServerValue)),
            E.ConvertType.Cristal => (T.Packet.SpecialPacket.ExtractionCristal, Dq.Ask.User.GetExtractionCount(UserData.ServerValue)),
            E.ConvertType.StarPiece => (T.Packet.SpecialPacket.ConversionStarPiece, 0),
            E.ConvertType.CostumePiece => (T.Packet.SpecialPacket.ExchangeCostumePiece, 0),
            E.ConvertType.Yimir => (T.Packet.SpecialPacket.ConversionYimirPotion, amount),
            E.ConvertType.SummonPotion => (T.Packet.SpecialPacket.ExchangeSummon1to10, amount),
            _ => null,
        };
        // The tuple pattern does not match null, so a type without a packet ends here. Otherwise
        // it unpacks both values for the request.
        if (request is not var (packet, count)) return;
        Server.Request(P.Packet.SpecialPacket_v2, (packet, count), () => P.SpecialPacket_v2.Req.GetFromPool(packet, count), response =>
        {
            var res = Response.Check<P.SpecialPacket_v2.Res>(
                response, Err.InvalidReqValue, Err.NotEnoughAwakenGage, Err.NotEnoughSummonGage, Err.NotEnoughTranscendenceStone);
            if (res is not null) ApplyConversion(type, res);
        });
    }

    /// <summary>
    /// Stores the result first and shows the dialog after that, because ConvertAmount must be set
    /// before the popup opens.
    /// </summary>
    static void ApplyConversion(E.ConvertType type, P.SpecialPacket_v2.Res res)
    {
        switch (type)
        {
            case E.ConvertType.Yggdrasil:
                // -1 leaves the fruits as they are, but the dialog below is still shown.
                if (res.CurrentFruit != -1)
                    Dq.Ask.Storage.SetFruit(Ud, ChangeFruitKind.ConversionFromAwakenGage, res.CurrentFruit, res.AddFruit);
                break;
            case E.ConvertType.Cristal:
                UI.G.ConvertAmount = C.Game.ExtractionCristal;
                break;
            case E.ConvertType.Yimir or E.ConvertType.SummonPotion:
                // For these two types the converted amount arrives in RunningDay, whatever the
                // name suggests.
                UI.G.ConvertAmount = res.RunningDay;
                break;
        }
        // Cristal and Yimir have no entry of their own and share the extraction message of the
        // default case.
        Api.Popup.ShowDialog(type switch
        {
            E.ConvertType.Yggdrasil => E.ConfirmPopupType.SuccessFulConversion,
            E.ConvertType.StarPiece => E.ConfirmPopupType.SuccessFulConvertStarPiece,
            E.ConvertType.CostumePiece => E.ConfirmPopupType.SuccessfulExchangeCostumePiece,
            E.ConvertType.SummonPotion => E.ConfirmPopupType.SuccessfulExchangeSummonPotion,
            _ => E.ConfirmPopupType.SuccessFulExtraction,
        });
        if (type != E.ConvertType.SummonPotion) return;
        // The change is passed as 0, while the new count comes from the response data. SetGoods
        // skips a potion whose index or data is -1, so one of the two can change alone.
        SetGoods(StoreItemType.소환_물약_1_퍼센트, 0, res.summon1PercentIndex, res.summon1PercentData);
        SetGoods(StoreItemType.소환_물약_10_퍼센트, 0, res.summon10PercentIndex, res.summon10PercentData);
    }

    /// <summary>
    /// Level and stone matter to the request only for GetSelectSealStoneBox. Callers with other
    /// kinds can pass 0 for both.
    /// </summary>
    void MakeSealedStone(AddSealedInventoryItemKind kind, int level, int stone)
    {
        if (kind == AddSealedInventoryItemKind.None || GameData is null) return;
        // Room is checked before the purchase and the request, so that neither starts when the
        // stone would not fit.
        if (!GameData.CanChangeSealedInventory(ChangeSealedInventoryKind.AddItem))
        {
            Api.Popup.ShowDialog(E.ConfirmPopupType.NotEnoughSealedStoneInventory);
            return;
        }
        var bought = kind switch
        {
            AddSealedInventoryItemKind.GetMagicStoneBySealedBox_Grade1 => StoreItemType.일반_봉인석_상자,
            AddSealedInventoryItemKind.GetMagicStoneBySealedBox_Grade2 => StoreItemType.고급_봉인석_상자,
            _ => StoreItemType.None,
        };
        // The two box kinds are bought through the general purchase path, and no packet is sent
        // from here.
        if (bought != StoreItemType.None)
        {
            Dq.Game.F.Purchase_v2(new(bought));
            return;
        }
        // The request carries the skill type of the chosen stone and not the stone's id.
        var skill = Api.Id.SealedIdToSkillType(stone);
        Func<P.IReq>? createRequest = kind switch
        {
            AddSealedInventoryItemKind.MakeNormalSealedStone => static () => P.MakeSealedStone.Req.GetFromPool(StoreItemType.일반_봉인석_상자),
            AddSealedInventoryItemKind.MakeRareSealedStone => static () => P.MakeSealedStone.Req.GetFromPool(StoreItemType.고급_봉인석_상자),
            AddSealedInventoryItemKind.GetSelectSealStoneBox => () => P.MakeSealedStone.Req.GetFromPool(skill, level),
            _ => null,
        };
        // Kinds missing from the switch above end here. GetMsg, for example, is neither None nor a
        // box, gets no request, and is only logged.
        if (createRequest is null)
        {
            Dev.LogErrorFormat("{0}은 AddSealedInventoryItem 에서 행동을 구현하지 않았다", kind);
            return;
        }
        Server.Request(P.Packet.MakeSealedStone, (kind, skill, level), createRequest, response =>
        {
            if (Response.Check<P.MakeSealedStone.Res>(response, Err.InvalidReqValue, Err.NotEnoughUserMsgBox) is not { } res) return;
            // This kind uses up one owned box, so it returns before the ruby and inventory updates
            // that belong to the other two.
            if (kind == AddSealedInventoryItemKind.GetSelectSealStoneBox)
            {
                // Level 5 takes one level 5 box. A level other than 4 or 5 gives None, which
                // SetGoods ignores.
                var box = level switch
                {
                    5 => StoreItemType.선택_5레벨_봉인석_상자,
                    4 => StoreItemType.선택_4레벨_봉인석_상자,
                    _ => StoreItemType.None,
                };
                SetGoods(box, -1, res.OwnStoreItemIndex, res.OwnStoreItemData);
                Api.Popup.ShowDialog(E.ConfirmPopupType.ReceiveSpecialReward);
                return;
            }
            Response.SetRubies(ChangeRubyKind.None, res.AddRuby, res.CurrentFreeRuby, res.CurrentPaidRuby);
            Dq.Ask.Storage.SetSealedInventoryItem(Ud, ChangeSealedInventoryKind.AddItem, res.EmptySealedIndex, res.SealedStoneId, kind);
        });
    }

    public void OpenGacha(GachaType gachaType, int gachaCount) =>
        Server.Request(P.Packet.OpenGacha, (gachaType, gachaCount), () => P.OpenGacha.Req.GetFromPool(gachaType, gachaCount), response =>
        {
            if (Response.Check<P.OpenGacha.Res>(response, Err.InvalidReqValue, Err.NotEnoughRuby, Err.NotEnoughUserMsgBox) is not { } res)
                return;
            // Opening 10 passes -10 as the change, while the remaining count is taken from
            // OwnStoreItemData. A gacha type without an entry gives None, and no item is changed.
            SetGoods(gachaType switch
            {
                GachaType.SeasonCostume or GachaType.ReturnCostume => StoreItemType.시즌_코스튬_가챠,
                GachaType.SpecialGuardian => StoreItemType.스페셜_가디언_가챠,
                GachaType.EventGacha => StoreItemType.이벤트_가챠,
                _ => StoreItemType.None,
            }, -gachaCount, res.OwnStoreItemIndex, res.OwnStoreItemData);
            Response.SetRubies(ChangeRubyKind.UpgradeCostume, res.AddRuby, res.CurrentFreeRuby, res.CurrentPaidRuby);
            // Without a prize list no window opens, but the refresh below still runs.
            if (res.GachaInfos is { } found) ShowPrizes(gachaType, found, res);
            Response.Refresh(res.Packet);
        });

    /// <summary>
    /// Two or more prizes open the list window, a single one opens the item window, and an empty
    /// array opens nothing.
    /// </summary>
    static void ShowPrizes(GachaType type, GachaInfo[] found, P.OpenGacha.Res res)
    {
        UI.G.FocusGachaType = type;
        UI.G.GachaConvertItem = res.ConvertItem;
        UI.G.GachaConvertCount = res.ConvertCount;
        if (found.Length > 1)
        {
            UI.G.GachaInfos = found;
            Api.Popup.Open(E.WindowType.MultipleGachaWindow);
        }
        else if (found is [var one])
        {
            UI.G.FocusGacha = type switch
            {
                GachaType.SpecialGuardian => Box.스페셜_가디언_가챠,
                GachaType.EventGacha => Box.이벤트_가챠,
                _ => Box.시즌_코스튬_가챠,
            };
            // Resets the field, so that a value left by an earlier use of UI.G is not there when
            // the item window opens.
            UI.G.FocusInventory = Gd.Storage.InventoryType.None;
            UI.G.GachaItem = one.ItemType;
            UI.G.GachaCount = one.ItemCount;
            Api.Popup.Open(E.WindowType.GetItemWindow);
        }
    }
}
