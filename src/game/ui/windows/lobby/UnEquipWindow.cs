/*
 * Presents the lobby background that is selected in the shared UI state and offers either to
 * choose or to buy it. OpenWinodw finds out whether the player has it, sets the title, price and
 * buttons, and then starts to load the picture. The window is shown only once _setting reports
 * that loading is over. Both buttons hand the change itself to an event and close the window.
 */
using GameLobby;
using T.Guardian;
using T.Lang.UI;
using T.SubId;

namespace ForemostUI;

/// Shows a background of the lobby in full size. The player can select it, or buy it first.
public sealed class UnEquipWindow : PopupWindow
{
    const int Height = 680;

    Label _title, _priceText;
    Image _selectedBg;
    Button _buyBtn, _checkBtn;

    bool _haveBg;

    static int BackgroundId => global::UI.G.SelectedLobbyBgId;

    protected override Element Layout() => Window(_title = Heading(), CloseBtn, [
        Mask([_selectedBg = Image().Wide(Sizes.Window).Tall(Sizes.Window * 16 / 9).At(Spot.Top)]).Tall(Height),
        _checkBtn = Button(Say(Common.Choose), CheckBtn),
        _buyBtn = Button(BuyBtn, [[Space(), Label(Say(Common.Buy)), Price(Image(Art.Ruby), _priceText = Small()), Space()]]),
    ]);

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        _haveBg = Dq.Game.F.GetHaveCostumeBg(UserData.CostumeStateValue, BackgroundId);
        Api.Id.FromId(BackgroundId, out _, out GuardianType guardian, out var costume);
        _title.Text = BackgroundId == 0 ? Say(Common.Backgrounds) : Say(Common.전용_배경).With(Say(LangGuardian.Name, (int)guardian));
        // Costumes 0 and 1 have the price of a guardian background, those from 2 on that of a
        // costume background.
        var price = Dq.Ask.Storage.GetCostumeBgPrice(
            costume <= 1 ? C.CostumeState.GuardianBgPrice : C.CostumeState.CostumeBgPrice, G.MultipleCostumeBg);
        _priceText.Text = Text.Number(price);
        // If there is no game data, the comparison with true fails as well, and the button is
        // dimmed.
        _buyBtn.Dimmed = Api.Query.Storage.GetGameData()?.CanChangeRuby(-price) != true;
        _checkBtn.Shown = _haveBg;
        _buyBtn.Shown = !_haveBg;
        Start(LoadLobbyBg(_haveBg ? BackgroundId : Api.Id.AlbumGuardianBgResourceId(guardian, costume, false)));
    }

    IEnumerator<Pause> LoadLobbyBg(int viewId)
    {
        _setting = false;
        // Steps through the loader by hand, so that _setting becomes true only after its last
        // step.
        for (var load = AlbumBg.Show(viewId, _selectedBg); load.MoveNext();) yield return load.Current;
        _setting = true;
    }

    protected override void CheckInitPanels()
    {
        if (_setting) ShowWindow();
    }

    void CheckBtn()
    {
        global::UI.G.LobbyBgId = BackgroundId;
        Api.Events.AddEvent(E.ChangeLobbyBg.GetFromPool(false, 0));
        CloseBtn();
    }

    void BuyBtn()
    {
        // Dimmed carries the result of the price check in OpenWinodw over to the click.
        if (_buyBtn.Dimmed)
        {
            Api.Popup.Click(isEnabled: false);
            Api.Popup.Open(E.WindowType.NotEnoughRubyWindow, hideOthers: true);
            return;
        }
        Api.Events.AddEvent(E.BuyCostumeBg.GetFromPool(BackgroundId));
        CloseBtn();
    }
}
