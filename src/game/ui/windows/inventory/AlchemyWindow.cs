/*
 * Puts three lists behind tabs: making sealed stones, exchanging gauges and potions, and making
 * skill stones. A press on a row stores the choice in UI.G and opens a further window, which asks
 * the player to confirm, so no goods change hands here. The panels in _panels and the buttons in
 * _sortBtns stand in the same order, and one index selects from both. The two balances in the top
 * row are written again on opening and after the inventory and packet events.
 */
using KZ.Tutorial;
using T.Lang.UI;
using T.Server;
using T.Storage;
using T.SubId;
using Make = UI.AlchemyMakeType;

namespace ForemostUI;

/// The alchemy lab: makes sealed stones and skill stones, and exchanges gauges and potions for goods.
public sealed partial class AlchemyWindow : PopupWindow
{
    const float PanelHeight = 560;
    /// <summary>
    /// Conversions is a tab index and must match the place of the exchange panel and its button.
    /// The other two are icon numbers that TradeInItem hands to ConversionGageWindow.Goods.
    /// </summary>
    const int Conversions = 1, CrystalIcon = 5, SummonPotionIcon = 13;

    Label _soul, _potions;
    Tab[] _sortBtns;

    protected override Element Layout()
    {
        // Must be assigned before the window is built, because the Mask below takes its children
        // from _panels.
        _panels =
        [
            new ConvertPanel(static () => [
                new MakeSealedStoneItem(Make.NormalSealedStone),
                new MakeSealedStoneItem(Make.HighQualitySealedStone),
            ]),
            new ConvertPanel(static () =>
            [
                .. Each(Conversion.All.Keys, static kind => new ConvertItem(kind)),
                new TradeInItem(
                    Say(LangMessage.Name, (int)Msg.이미르_포션), CrystalIcon, Art.Lemonade, Msg.이미르_포션, C.Game.ConversionYimirPotion),
                new TradeInItem(
                    Say(LangStoreItem.Title, (int)StoreItemType.소환_물약_1_퍼센트), SummonPotionIcon, Art.Summoning, Msg.소환_물약_1_퍼센트, 10),
            ]),
            new MakeSkillStonePanel(),
        ];
        return Window(Heading(Say(Common.AlchemyLab)), CloseBtn, [
            Row([Balance(Image(Art.Soul), _soul = Label()), Balance(Image(Art.Lemonade), _potions = Label())]),
            Row(Sizes.SmallGap, [.. _sortBtns =
            [
                Tab(Art.Picture("stones/sealed"), Say(Common.봉인석), () => SortButtonClick(0)),
                Tab(Art.Potion, Say(Common.Exchange), () => SortButtonClick(Conversions)),
                Tab(Art.Picture("stones/skill"), Say(Common.스킬석), () => SortButtonClick(2)),
            ]]),
            Mask([.. Each(_panels, static panel => (Element)panel)]).Tall(PanelHeight),
        ], ContentsGuideBtn());
    }

    protected override void SetEventRegiste()
    {
        // Making or exchanging something spends souls or potions, so the balances are read again
        // when the server data may have changed.
        _gameObjectEvents
            .Registe((E.UpdateSealedInventory _) => SetBienesText())
            .Registe((E.UpdateSkillInventory _) => SetBienesText())
            .Registe((E.EndSendPacket _) => SetBienesText());
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        SetContentGuide(ContentsGuide.연금술공방);
        SetBienesText();
        // Calls SetSortType directly instead of SortButtonClick, so opening the window does not
        // count as a press on the tab.
        SetSortType(Conversions);
    }

    void SetBienesText()
    {
        _soul.Text = Text.Number(UserData.ServerValue.GuardianSoul);
        _potions.Text = Text.Number(UserData.ServerValue.TranscendenceStone);
    }

    void SortButtonClick(int index)
    {
        Api.Popup.Click();
        SetSortType(index);
    }

    void SetSortType(int index)
    {
        // The two stone tabs raise a tutorial event, index 0 for step 25 and index 2 for step 23.
        // The exchange tab has none, so opening the window raises no tutorial event here.
        if (index != Conversions)
            Api.Events.AddEvent(E.ShowTutorial.GetFromPool(index == 0 ? Tutorial.Step_25_봉인석_생성 : Tutorial.Step_23_스킬석_생성));
        ShowPanel(index, _sortBtns);
    }
}
