/*
 * Offers a strip with one banner per past season and, below it, two shop panels that share one
 * space. Layout builds banners, panels and menu buttons. OpenWinodw then scrolls back to the
 * start, refreshes icons and balance, and selects the costume panel; the menu buttons switch
 * panels by the same index as in _panels.
 */
using T.Lang.UI;

namespace ForemostUI;

/// Lists the past seasons, newest first, and the shops for amethysts.
public sealed partial class ReprintListWindow : PopupWindow
{
    const float PanelHeight = 455;

    Scroll _content;
    ReprintSeasonItem[] _banners;
    Label _amethystText;
    Button[] _menuBtns;

    protected override Element Layout()
    {
        _panels = [new ContentStorePanel(ContentStore.ReprintCostumes), new ContentStorePanel(ContentStore.ReprintItems)];
        // Index 0 gets season MaxSeason and the last index gets season 1, which puts the newest
        // first.
        _banners = Each(C.ReprintDungeon.MaxSeason, static i => new ReprintSeasonItem(C.ReprintDungeon.MaxSeason - i));
        return Window(Say(Common.ReturnSeasons), CloseBtn, [
            Layers([
                _content = Strip([.. _banners]).Tall(ReprintSeasonItem.Height),
                new MoreHint(_content, MoreArrow(Sign.Right, Spot.Right)),
            ]),
            Row(Sizes.SmallGap, [
                .. _menuBtns = [
                    Choice(Art.Costume, Say(Common.Costumes), () => MenuButtonClick(0)).Grow(),
                    Choice(Art.Shop, Say(Common.상품), () => MenuButtonClick(1)).Grow(),
                ],
                Balance(Image(ContentStore.ReprintItems.CurrencyIcon), _amethystText = Label()),
            ]),
            Mask([.. Each(_panels, static panel => (Element)panel)]).Tall(PanelHeight),
        ]);
    }

    protected override void SetEventRegiste()
    {
        // A purchase changes the balance while the window is open, so the label has to be written
        // again.
        _gameObjectEvents.Registe((E.UpdateServerConnectUI e) => { if (e.PacketType == P.Packet.BuyReprintItem) SetPriceText(); });
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        _content.Offset = 0;
        // The banners do not follow claims by themselves, so the icons are only as fresh as the
        // last opening.
        foreach (var banner in _banners) banner.SetIcon();
        SetPriceText();
        ShowPanel(0, _menuBtns);
    }

    void SetPriceText() => _amethystText.Text = Text.Number(UserData.ReprintValue.ReprintMoney);

    void MenuButtonClick(int index)
    {
        Api.Popup.Click();
        ShowPanel(index, _menuBtns);
    }
}
