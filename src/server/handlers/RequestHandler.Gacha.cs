/*
 * Lets the player draw up to ten items at once from a box whose remaining content is tracked in
 * the profile. OpenGacha selects the box, takes tickets or rubies, checks the mailbox and then
 * calls Draw once per item. Draw picks from what is left, records it and mails the item, or a
 * substitute if the player cannot use it. The draws must run one after another, since each changes
 * what the next can find.
 */
using T.Storage;

namespace LocalServer;

// Draws from boxes with a fixed content. Drawn items are not put back.
partial class RequestHandler
{
    P.OpenGacha.Res OpenGacha(P.OpenGacha.Req request)
    {
        var box = request.GachaType;
        var draws = request.GachaCount;
        Require(draws is > 0 and <= 10 && Ask.Gacha.CanOpenGacha(Profile, box, draws));
        // A box whose setting is off falls through to the refusal. The returning costume box
        // shares list and ticket with the seasonal one, but its draws are counted under its own
        // type. The event box also has a total limit, which the whole request must fit.
        var (items, ticket, purpose) = box switch
        {
            GachaType.SeasonCostume =>
                (C.Gacha.SeasonCostumeGacha.ItemList, StoreItemType.시즌_코스튬_가챠, MsgPurpose.시즌_가챠_보상),
            GachaType.ReturnCostume when Settings.ReturnCostumeGacha =>
                (C.Gacha.SeasonCostumeGacha.ItemList, StoreItemType.시즌_코스튬_가챠, MsgPurpose.시즌_가챠_보상),
            GachaType.SpecialGuardian when Settings.ReturnSpecialGuardianGacha =>
                (C.Gacha.SpecialGuardianGacha.ItemList, StoreItemType.스페셜_가디언_가챠, MsgPurpose.가챠_보상),
            GachaType.EventGacha when Settings.EventGacha
                && Ask.Gacha.GetAllGachaItemCount(Profile, box) + draws <= C.Gacha.MaxEventGacha =>
                (C.Gacha.EventGacha.ItemList, StoreItemType.이벤트_가챠, MsgPurpose.가챠_보상),
            _ => throw new RefusalException(Err.InvalidReqValue),
        };

        var response = new P.OpenGacha.Res();
        // Tickets pay for all draws or none: 3 tickets do not reduce the price of 10 draws.
        if (Ask.Storage.ItemIndex(Storage, ticket) >= 0 && Ask.Storage.CanChangeStoreHaveItem(Storage, ticket, -draws))
            (response.OwnStoreItemIndex, response.OwnStoreItemData) = UseGoods(ticket, draws);
        else
        {
            // Rubies have a price only for 1 or 10 draws, while tickets also allow the numbers
            // between.
            Require(draws is 1 or 10);
            var price = draws == 1 ? C.Gacha.OncePrice : C.Gacha.TenthPrice;
            (response.AddRuby, response.CurrentFreeRuby, response.CurrentPaidRuby) = Pay(price);
        }
        // Each draw sends one letter, so room for all of them is needed before the first.
        Require(Ask.Msg.CanAddUserMsg(Post, draws), Err.NotEnoughUserMsgBox);
        var found = new List<GachaInfo>();
        for (var i = 0; i < draws; i++) found.Add(Draw(box, items, purpose, response));
        // The client gets the items sorted by grade, not in the order drawn.
        response.GachaInfos = [.. found.OrderBy(static item => Ask.Gacha.GetGrade(item.ItemType, item.ItemCount))];
        return response;
    }

    GachaInfo Draw(GachaType box, GachaInfo[] items, MsgPurpose purpose, P.OpenGacha.Res response)
    {
        // An item with 5 in the box and 3 already drawn has 2 left. The floor of 0 keeps a
        // recorded count above the listed one from going negative.
        int[] left = [.. items.Select(item => Math.Max(0, item.ItemCount - Ask.Gacha.GetGachaItemCount(Profile, box, item.ItemType)))];
        var drawn = items[Roll(left)].ItemType;
        // Recorded under the drawn item, even if a substitute is sent below.
        Ask.Gacha.SetGachaItemCount(Profile, box, drawn, Ask.Gacha.GetGachaItemCount(Profile, box, drawn) + 1);
        // For a costume or a guardian, ItemCount contains its id, even if the player gets another item instead.
        var goods = drawn;
        var count = 1;
        var unitId = 0;
        if (drawn == Msg.가디언_코스튬)
        {
            var season = box == GachaType.ReturnCostume ? C.Game.PastEventSeason : C.Raid.Season;
            var costume = DataBase.Guardian.GetSeasonCostumeData(season);
            // Without costume data the id stays 0. The player then gets the substitute, and the
            // result reports its count instead of an id.
            unitId = costume?.GetCostumeID() ?? 0;
            if (costume is not null && Ask.Common.CanBuyCostume(Post, Hero, Guardians, drawn, costume.GetCostumeID()))
                SendCostume(costume.GetCostumeID(), purpose);
            else (goods, count) = ((Msg)C.Gacha.SeasonCostumeGacha.ConvertItemType, C.Gacha.SeasonCostumeGacha.ConvertItemCount);
        }
        else if (drawn == Msg.가디언_레벨)
        {
            const GuardianType guardian = (GuardianType)C.Gacha.SpecialGuardianGacha.GuardianType;
            unitId = Ask.Msg.PackGuardianLevel(guardian, 1);
            // A guardian that is already open is replaced by the substitute item.
            if (!Guardians.GetIsOpen(guardian))
                Require(Ask.Msg.AddMsgGuardianLevel(Post, purpose, MsgExprirationKind.Year1, guardian, 1), Err.NotEnoughUserMsgBox);
            else (goods, count) = ((Msg)C.Gacha.SpecialGuardianGacha.ConvertItemType, C.Gacha.SpecialGuardianGacha.ConvertItemCount);
        }
        else if (box == GachaType.EventGacha && drawn == Msg.이미르_포션) count = C.Gacha.EventGacha.YimirPotion;

        if (goods != drawn) (response.ConvertItem, response.ConvertCount) = (goods, count);
        // Costumes and guardian levels have been mailed above with their own details, so sending
        // them here would deliver them twice.
        if (goods is not (Msg.가디언_코스튬 or Msg.가디언_레벨)) Send(goods, count, purpose);
        return new() { ItemType = drawn, ItemCount = unitId > 0 ? unitId : count };
    }

    /// <summary>
    /// Splits the costume id into the unit, season and type that the letter needs.
    /// </summary>
    void SendCostume(int id, MsgPurpose purpose)
    {
        var costume = Ask.Msg.MsgTypeAndMsgCountToGuardianCostumeResult(Msg.가디언_코스튬, id);
        var isSent = Ask.Msg.AddMsgGuardianCostume(Post, purpose, MsgExprirationKind.Year1,
            costume.UnitType, costume.UnitIndex, costume.CostumeIndex, costume.Season, costume.SpecialCostumeType);
        Require(isSent, Err.NotEnoughUserMsgBox);
    }
}
