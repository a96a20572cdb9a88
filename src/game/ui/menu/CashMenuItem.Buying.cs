/*
 * Handles presses on a shop item. ButtonClick applies the pause between presses and the check in
 * CanUse, then UseOrBuy chooses by type whether to use an owned item, open a window, ask for
 * confirmation or start a payment. Payments meet in the last Pay overload, which tests for a
 * running purchase and for room in the mailbox. The selection is handed over through the Focus
 * fields of UI.G, so they are set before a window or dialog opens and before CreatePaymentEvent
 * reads them.
 */
using T.Server;
using T.Storage;
using Confirm = E.ConfirmPopupType;
using Inventory = Gd.Storage.InventoryType;
using MasterQuery = Api.Query.Master;
using User = Dq.Ask.User;

namespace MainUI;

// What the button does for each kind of item.
public partial class CashMenuItem
{
    static readonly TimeSpan s_pressInterval = TimeSpan.FromSeconds(2);

    /// False if the item is active already, or can be bought only once and was bought.
    static bool IsOffered(StoreItemType type) => type switch
    {
        StoreItemType.누르기 => MasterQuery.CanUsePushBuff == T.Result.Master.Success,
        StoreItemType.자동_사냥 => MasterQuery.CanUseAutoHunt == T.Result.Master.Success,
        StoreItemType.쿨타임_초기화 => MasterQuery.CanUseSkillCoolTimeReset == T.Result.Master.Success,
        StoreItemType.월_정액 => Utl.Common.DailyReward1MonthResult(Account, out _) == Err.NotBuyItem,
        StoreItemType.골든_위크_월정액 => Utl.Common.DailyRewardEventResult(Account, out _) == Err.NotBuyItem,
        StoreItemType.EventPackage1 => !HasRelic(RelicPackage.피렐_롤리팝),
        StoreItemType.EventPackage2 => !User.IsBuyWeekGoods(Account, WeekGoods.Goods2),
        StoreItemType.EventPackage3 => !User.IsBuyWeekGoods(Account, WeekGoods.Goods3),
        >= StoreItemType.초심자_패키지 and <= StoreItemType.상급자_패키지 => !User.IsBuyMonthlyPackage(Account, type),
        _ => true,
    };

    static bool HasRelic(RelicPackage package) => Dq.Ask.Server.GetIsBuyRelicPackage(Account, (int)package);

    /// Accepts one press in two seconds, for the whole shop.
    protected override void ButtonClick()
    {
        // A press that comes too early returns before the time is stored, so it does not make the
        // pause longer.
        if (_data is not { } data || Dq.UtcClock.Since(G.LastSendUseHaveStoreItemPacket) < s_pressInterval) return;
        // Stored before the checks below, so a press that they refuse also starts the pause.
        G.LastSendUseHaveStoreItemPacket = Dq.UtcClock.Now;
        var can = data.CanUse;
        // A lack of rubies is the one refusal that opens a window here; for the others,
        // PlayClickSound(false) is the only reaction.
        if (PlayClickSound(_interactable && can == T.Result.Storage.Success)) UseOrBuy(data);
        else if (_interactable && can == T.Result.Storage.Fail_NotEnoughRuby) Api.Popup.Open(E.WindowType.NotEnoughRubyWindow);
    }

    /// <summary>
    /// The first matching case wins, so the order matters. Some types appear twice: first for using
    /// an owned item, then for buying one.
    /// </summary>
    static void UseOrBuy(Gd.Storage.StoreItem data)
    {
        var type = data.Type;
        switch (type)
        {
            case StoreItemType.골드_충전: Api.Popup.Open(E.WindowType.ChargeGoldWindow, hideOthers: true); break;
            case StoreItemType.선택_5레벨_봉인석_상자: ChooseStone(Inventory.SealedStone, 5); break;
            case StoreItemType.선택_4레벨_봉인석_상자: ChooseStone(Inventory.SealedStone, 4); break;
            case StoreItemType.선택_7레벨_스킬석_상자: ChooseStone(Inventory.SkillStone, 7); break;
            case StoreItemType.선택_4레벨_스킬석_상자: ChooseStone(Inventory.SkillStone, 4); break;
            case StoreItemType.누르기 or StoreItemType.자동_사냥 or StoreItemType.쿨타임_초기화
                or StoreItemType.고급_장비_상자 or StoreItemType.전설_장비_상자 or StoreItemType.각성_랜덤_뽑기권
                or StoreItemType.일반_봉인석_상자 or StoreItemType.고급_봉인석_상자
                or StoreItemType.일반_스킬석_상자 or StoreItemType.고급_스킬석_상자:
                AskToBuy(type);
                break;
            // Needs room for one mail, which is checked before the player is asked to confirm.
            case StoreItemType.룬: RunIfMailboxHasRoom(1, () => AskToBuy(type)); break;
            // The condition on IsHasItem holds for the whole list. An item that is not owned goes
            // on to the cases below; a type that has none there, such as 각성_물약_1_퍼센트, ends in the
            // default case and does nothing.
            case StoreItemType.닉네임_변경권
                or StoreItemType.각성_물약_1_퍼센트 or StoreItemType.각성_물약_2_퍼센트 or StoreItemType.각성_물약_10_퍼센트
                or StoreItemType.각성_물약_20_퍼센트 or StoreItemType.각성_물약_40_퍼센트 or StoreItemType.각성_물약_100_퍼센트
                or StoreItemType.소환_물약_1_퍼센트 or StoreItemType.소환_물약_10_퍼센트
                or (>= StoreItemType.고급_아이템_상자 and <= StoreItemType.강화_재료_상자) when data.IsHasItem:
                Api.Events.AddEvent(E.UseFreeItem.GetFromPool(type));
                break;
            // Stands after the case for owned items, so the limit stops only buying: a potion that
            // the player already has can still be used.
            case StoreItemType.소환_물약_10_퍼센트 when User.GetBuySummonPotionCount(Account) >= C.Game.MaxBuySummonPotionCount:
                Api.Popup.ShowDialog(Confirm.AlreadyPurchase);
                break;
            case StoreItemType.닉네임_변경권
                or StoreItemType.각성_물약_40_퍼센트 or StoreItemType.각성_물약_100_퍼센트 or StoreItemType.소환_물약_10_퍼센트
                or StoreItemType.마력결정_110 or StoreItemType.BaldrPotion
                or StoreItemType.월_정액 or StoreItemType.골든_위크_월정액:
                Pay(type, 1);
                break;
            // The number passed to Pay is the count of mails that must fit in the mailbox, here 2.
            case >= StoreItemType.루비_100 and <= StoreItemType.루비_10000: Pay(type, 2); break;
            case >= StoreItemType.루비_1and1_100 and <= StoreItemType.루비_1and1_10000:
                // The third argument tells whether this package was bought before. If so, Pay
                // shows a dialog and no purchase starts.
                Pay(type, 2, Dq.Ask.Server.GetIsBuyRubyPackage(Account, (int)ConvertStoreItemTypeToRubyPackage(type)));
                break;
            case StoreItemType.올리비에_패키지: Pay(type, 4, HasRelic(RelicPackage.올리비에_사과)); break;
            case StoreItemType.봉인석_패키지: Pay(type, 4, HasRelic(RelicPackage.봉인석_패키지)); break;
            case StoreItemType.스킬석_패키지: Pay(type, 4, HasRelic(RelicPackage.스킬석_패키지)); break;
            case >= StoreItemType.초심자_패키지 and <= StoreItemType.상급자_패키지: Pay(type, 5, User.IsBuyMonthlyPackage(Account, type)); break;
            case StoreItemType.EventPackage1: BuyWeekGoods(WeekGoods.Goods1, 4); break;
            case StoreItemType.EventPackage2: BuyWeekGoods(WeekGoods.Goods2, 3); break;
            case StoreItemType.EventPackage3: BuyWeekGoods(WeekGoods.Goods3, 3); break;
            // GetGacha returns 0 for a type that is no draw, and then the press has no effect.
            default: if (GetGacha(type) is not 0 and var gacha) OpenDrawWindow(gacha, E.WindowType.SelectGachaWindow); break;
        }
    }

    static bool IsPackage(StoreItemType type) => type
        is StoreItemType.올리비에_패키지 or StoreItemType.봉인석_패키지 or StoreItemType.스킬석_패키지
        or (>= StoreItemType.EventPackage1 and <= StoreItemType.EventPackage3)
        or (>= StoreItemType.초심자_패키지 and <= StoreItemType.상급자_패키지);

    /// <summary>
    /// Without data the pattern fails, so an empty row cannot be clicked.
    /// </summary>
    protected override bool CanClickRow => _data?.Type is { } type && (IsDraw(type) || IsPackage(type));

    /// Shows the contents of packages and draws.
    protected override void MenuClick()
    {
        if (_data?.Type is not { } type) return;
        if (CanClickRow) PlayClickSound(true);
        if (GetGacha(type) is not 0 and var gacha) OpenDrawWindow(gacha, E.WindowType.GachaCountWindow);
        else if (IsPackage(type))
        {
            var isEvent = type is >= StoreItemType.EventPackage1 and <= StoreItemType.EventPackage3;
            // Maps by distance: EventPackage1 gives Goods1, and EventPackage3, two further on,
            // gives the value two after Goods1. Both enums must therefore keep the same order.
            // Other packages set None, so that no earlier choice of week goods remains.
            UI.G.FocusWeekGoods = isEvent ? type - StoreItemType.EventPackage1 + WeekGoods.Goods1 : WeekGoods.None;
            if (!isEvent) UI.G.FocusStoreItemType = type;
            Api.Popup.Open(E.WindowType.SpecialPackageWindow);
        }
    }

    /// Draws cost rubies, which their own window asks for.
    static bool IsDraw(StoreItemType type) => GetGacha(type) != 0;

    /// <summary>
    /// The one list of draws: IsDraw, UseOrBuy and MenuClick all rely on it, with 0 for a type that
    /// is no draw.
    /// </summary>
    static GachaType GetGacha(StoreItemType type) => type switch
    {
        StoreItemType.시즌_코스튬_가챠 => GachaType.SeasonCostume,
        StoreItemType.스페셜_가디언_가챠 => GachaType.SpecialGuardian,
        StoreItemType.리턴_코스튬_가챠 => GachaType.ReturnCostume,
        StoreItemType.이벤트_가챠 => GachaType.EventGacha,
        _ => 0,
    };

    /// Opens the window of a draw. The next press in the shop is accepted at once.
    static void OpenDrawWindow(GachaType gacha, E.WindowType window)
    {
        G.LastSendUseHaveStoreItemPacket = default;
        UI.G.FocusGachaType = gacha;
        Api.Popup.Open(window);
    }

    static void ChooseStone(Inventory inventory, int level)
    {
        // Both values must be set before the window opens: the kind of stone and its level, such
        // as SealedStone and 5.
        UI.G.FocusInventory = inventory;
        UI.G.FocusItemLevel = level;
        Api.Popup.Open(E.WindowType.SelectSealedStoneWindow);
    }

    static void AskToBuy(StoreItemType type)
    {
        UI.G.FocusStoreItemType = type;
        Api.Popup.ShowDialog(Confirm.BuyStoreItem);
    }

    /// <summary>
    /// Runs the action at once or not at all. If the mails do not fit, it is dropped and the player
    /// has to press again.
    /// </summary>
    static void RunIfMailboxHasRoom(int mails, Action act)
    {
        if (UserData.Server.CanAddUserMsg(mails)) act();
        else Api.Popup.ShowDialog(Confirm.NotEnoughMsgBox);
    }

    static void Pay(StoreItemType type, int mails, bool isBought = false)
    {
        if (isBought) Api.Popup.ShowDialog(Confirm.AlreadyPurchase);
        else Pay(type, WeekGoods.None, mails);
    }

    /// <summary>
    /// Refuses an empty choice or a mail count of 0 with a dialog. The store item type is None on
    /// this path, which leaves the goods as the only selection.
    /// </summary>
    public static void BuyWeekGoods(WeekGoods goods, int msgCount)
    {
        if (goods == WeekGoods.None || msgCount == 0) Api.Popup.ShowDialog(Confirm.InvalidReq);
        else Pay(StoreItemType.None, goods, msgCount);
    }

    /// Starts a purchase with real money. The goods arrive by mail, so the mailbox must have room. If they are free, their number is
    /// limited for each day, so the player has to confirm.
    static void Pay(StoreItemType type, WeekGoods goods, int mails)
    {
        // Ends without a dialog while another purchase is running, or while days remain until the
        // item is free again.
        if (UI.G.Purchase || S.PurchaseManager.DaysUntilFree(type) > 0) return;
        RunIfMailboxHasRoom(mails, () =>
        {
            UI.G.FocusStoreItemType = type;
            // Written for each purchase, even as None, because CreatePaymentEvent prefers week
            // goods to the store item. A value left from before would start the wrong purchase.
            UI.G.FocusWeekGoods = goods;
            if (ArePurchasesFree) Api.Popup.ShowDialog(Confirm.TakeStoreGift);
            else Api.Events.AddEvent(CreatePaymentEvent());
        });
    }

    /// Returns the event that starts the selected purchase.
    public static E.Event CreatePaymentEvent()
    {
        // Marks a purchase as running, which makes Pay refuse others. Call this only when the
        // event is really sent, not to look at the selection.
        UI.G.Purchase = true;
        return UI.G.FocusWeekGoods == WeekGoods.None
            ? E.PaymentItem.GetFromPool(UI.G.FocusStoreItemType)
            : E.PaymentItem.GetFromPool(UI.G.FocusWeekGoods);
    }
}
