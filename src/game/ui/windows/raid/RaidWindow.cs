/*
 * Presents the boss of one of two raids and lets the player enter. FocusRaidType decides which
 * one, and almost everything here reads it through IsSeason or Raid. OpenWinodw fills in the boss,
 * the season and the balance, then opens the rewards. The overrides hand the raid type, prices and
 * entry rules to ChampionWindow, and Accept merely opens a confirmation dialog.
 */
using T.Guardian;
using T.Lang.UI;
using T.Map;
using T.Server;
using T.SubId;
using Confirm = E.ConfirmPopupType;

namespace ForemostUI;

/// Starts the raid of the season or of the servants, and has tabs for the rewards and the shop.
public sealed partial class RaidWindow : ChampionWindow
{
    const float PanelHeight = 370;

    Image _priceIcon;
    Label _emeraldText;
    Button[] _menuBtns;

    /// <summary>
    /// Read anew at each use, so the window follows FocusRaidType when it is opened for the other
    /// raid.
    /// </summary>
    static bool IsSeason => global::UI.G.FocusRaidType == RaidType.SeasonRaid;

    protected override RaidType Raid => global::UI.G.FocusRaidType;
    protected override int[] PriceFactors => C.Raid.SessionJoinRuby;
    protected override int BasePrice => G.RaidPrice;

    protected override Element Layout()
    {
        // OpenMenu relies on this order: 0 is the rewards, 1 the shop of the season raid, 2 the
        // shop of the servant raid.
        _panels = [new RaidRewardPanel(), new ContentStorePanel(ContentStore.Raid), new ContentStorePanel(ContentStore.ServantRaid)];
        return Window(Heading(Say(Common.Raid)), CloseBtn, [
            Champion(_seasonType = Label().Centred(), [
                SoftButton(RankingBtnClick, [Icon(Art.Ranking)]).Wide(Sizes.Touch).Named("Tuto_Raid_Ranking"),
            ]),
            Row(Sizes.SmallGap, [
                .. _menuBtns = [
                    Choice(Art.Gift, Say(Common.Rewards), () => MenuButtonClick(0)).Grow(),
                    Choice(Art.Shop, Say(Common.Shop), () => MenuButtonClick(1)).Grow(),
                ],
                Balance(_priceIcon = Image(), _emeraldText = Label()),
            ]),
            Mask([.. Each(_panels, static panel => (Element)panel)]).Tall(PanelHeight),
        ], ContentsGuideBtn());
    }

    protected override void SetEventRegiste()
    {
        // The balance shown is in the currency of the shop, so a purchase there makes it out of
        // date.
        _gameObjectEvents.Registe((E.UpdateServerConnectUI e) => { if (e.PacketType == P.Packet.BuyRaidStoreItem) SetPriceText(); });
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        var season = Api.Query.Raid.GetSeasonInfo();
        // Without season info the number is 0, and the label below says Free, because null isn't
        // Regular.
        var number = season?.SeasonInt ?? 0;
        // Null in the servant raid, or if no costume is found for the season. The name and the
        // picture below both have a case for it.
        var costume = IsSeason
            ? Dq.Ask.Guardian.GetRaidCostume(DataBase.Instance!.GuardiansValue, number, SpecialCostumeType.RaidGrade1)
            : null;
        _name.Text = !IsSeason ? Say(LangChampion.ServantRaid, 1)
            : costume is null ? default
            : Say(LangGuardianCostume.Title, costume.UnitIndex, costume.CostumeIndex);
        _hp.Text = Text.Verbatim(Dq.Game.F.GetGameValueString(DataBase.Map.Raid.BossHp(Raid)));
        ShowSeason(number);
        _seasonType.Text = Say(season?.RegularType == RegularType.Regular ? T.Lang.UI.Raid.Regular : T.Lang.UI.Raid.Free);
        SetContentGuide(IsSeason ? ContentsGuide.가디언레이드 : ContentsGuide.서번트레이드);
        SetButtonState(Api.Query.Stage.CanOtherContents);
        SetPriceText();
        // Without a costume, the servant champion is shown. That goes for a season raid with no
        // costume found, too, though its name then stays empty.
        var (type, index, costumeIndex) = costume is null
            ? (T.Unit.Type.서번트_챔피언, 1, 0)
            : (costume.UnitType, costume.UnitIndex, costume.CostumeIndex);
        ShowChampion(type, index, costumeIndex);
        // Each opening starts with the rewards, even if the shop was open when the window was
        // closed.
        OpenMenu(0);
    }

    void SetPriceText()
    {
        // The amount and the icon must be chosen by the same test, or the number would stand
        // beside the wrong currency.
        _emeraldText.Text = Text.Number(IsSeason ? UserData.ServerValue.MemoryPiece : UserData.ServerValue.Sapphire);
        _priceIcon.Picture = (IsSeason ? ContentStore.Raid : ContentStore.ServantRaid).CurrencyIcon;
    }

    /// The servant raid is only open in free seasons.
    protected override Confirm? DisabledReason =>
        !IsSeason && global::UI.G.PakageType == RegularType.Regular ? Confirm.CanAcceptFreeSeason : null;

    /// <summary>
    /// In the season raid DisabledReason is null, so the base check alone decides.
    /// </summary>
    protected override bool CanAccept() => base.CanAccept() && DisabledReason is null;
    protected override void Accept() => Api.Popup.ShowDialog(Confirm.RaidAccept);

    void RankingBtnClick()
    {
        // Set before the ranking window is opened, to tell it which list is wanted. Season raids
        // have two lists, and RaidRankRegisteType picks one.
        global::UI.G.FocusRankingType = !IsSeason ? T.Dq.RankingType.ServantRaid
            : UserData.ServerValue.RaidRankRegisteType == RaidRankRegisteType.Integrate ? T.Dq.RankingType.Raid
            : T.Dq.RankingType.NewRaid;
        Api.Popup.Click();
        Api.Popup.Open(E.WindowType.RankingWindow, hideOthers: true);
    }

    void MenuButtonClick(int index)
    {
        Api.Popup.Click();
        OpenMenu(index);
    }

    /// Opens the rewards (0) or the shop (1). Each raid has its own shop.
    void OpenMenu(int index)
    {
        // index counts buttons, not panels: button 1 opens panel 1 in the season raid, but panel 2
        // in the servant raid.
        ShowPanel(index == 1 && !IsSeason ? 2 : index, _menuBtns);
        // Uses index rather than the panel number, because there are two buttons and 2 would be
        // out of range.
        _menuBtns[index].IsSelected = true;
    }

    protected override void CloseThisWindow()
    {
        Api.NewIcon.Set(E.SetNewIcon.TargetType.Raid, S.Master.CanReward);
        base.CloseThisWindow();
    }
}
