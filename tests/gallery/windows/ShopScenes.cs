/*
 * Registers scenes for purchase offers, buffs, packages and weekly goods. Every scene passes
 * through the private Add, which first lowers the user's wealth and then runs the scene's own
 * preparation. That preparation mostly sets global focus values, which choose the variant of a
 * window that serves several purposes.
 */
using T.Dq;
using T.Server;
using T.Storage;
using Window = E.WindowType;

namespace Gallery;

sealed class ShopScenes : SceneSet
{
    /// <summary>
    /// Inside this class, Account means the current user's server data, read anew at each use, and
    /// not the account presets that other scene sets pass to their scenes.
    /// </summary>
    static T.Ud.Server Account => UserData.ServerValue;

    public ShopScenes()
    {
        Add("BuyMultipleWindow", Window.BuyMultipleWindow, static () => PrepareOffer(Msg.이미르_포션, 100), (200, 667));
        Add("BuyMultipleWindow-coins", Window.BuyMultipleWindow, static () => PrepareOffer(Msg.룬, 300));
        // Needs no preparation of its own, because Add already sets the wealth to 5.
        Add("NotEnoughRubyWindow", Window.NotEnoughRubyWindow, static () => { });
        Add("ActiveBuffWindow", Window.ActiveBuffWindow, static () => UI.G.FocusBuff = T.Master.BuffKind.GoldDropUp);
        Add("ActiveBuffWindow-newcomer", Window.ActiveBuffWindow, static () => UI.G.FocusBuff = T.Master.BuffKind.NewbiTAPplus);
        Add("SpecialPackageWindow", Window.SpecialPackageWindow, static () =>
        {
            // Set together with the store item, since the goods scene below uses the same window
            // and selects its content through FocusWeekGoods.
            UI.G.FocusWeekGoods = WeekGoods.None;
            UI.G.FocusStoreItemType = StoreItemType.올리비에_패키지;
        });
        Add("SpecialPackageWindow-goods", Window.SpecialPackageWindow, static () => UI.G.FocusWeekGoods = WeekGoods.Goods2);
        Add("WeekGoodsWindow", Window.WeekGoodsWindow, static () => UI.G.StartPopupType = StartPopup.EventPopup3);
        Add("WeekGoodsWindow-package", Window.WeekGoodsWindow, static () =>
        {
            Dq.Ask.GameEvent.SetEventCount(Account, Dq.Ask.GameEvent.EventType.패키지_구매제한, 1);
            UI.G.StartPopupType = StartPopup.WeekGoods;
        });
        Add("WeekGoodsWindow-days", Window.WeekGoodsWindow, static () =>
        {
            Dq.Ask.GameEvent.SetEventCount(Account, Dq.Ask.GameEvent.EventType.출석_이벤트, 3);
            UI.G.StartPopupType = StartPopup.SpecialEvent;
        });
    }

    /// <summary>
    /// Gives the user fixed balances and then describes a single item at the given price, for
    /// example one potion at 100. The balances are the same for every offer.
    /// </summary>
    static void PrepareOffer(Msg item, int price)
    {
        Account.TranscendenceStone = 720;
        Account.MiniGameMoney = 2_450;
        Account.Rune = 14;
        UI.G.FocusSubStoreItemInfo = new() { MsgType = item, Count = 1, Price = price };
    }

    /// <summary>
    /// The wealth is set before prepare runs, so a scene that needs another amount can overwrite it
    /// there.
    /// </summary>
    void Add(string name, Window window, Action prepare, params (float, float)[] taps) => Add(name, Foreground.OfPlayer(window, () =>
    {
        Account.Wealth = 5;
        prepare();
    }, 60, taps));
}
