/*
 * Shows scores, coins and prices from the player's data. Refresh writes them when the window opens
 * and after the packets for a result or a purchase; the other events change only the buttons. A
 * dimmed button still takes presses, and MineGameBtn then shows why no round is possible. A press
 * starts no round itself: it stores the game in UI.G.MiniGameType and opens a dialog or another
 * window.
 */
using T.Server;
using Ask = Dq.Ask.User;
using Confirm = E.ConfirmPopupType;

namespace ForemostUI;

/// Lists the mini-games with the player's high scores and the price of the next round. The second tab is a shop for game coins.
public sealed partial class MiniGameWindow : PopupWindow
{
    const int Guide = 29;

    const float PanelHeight = 510;

    Element[] _banners;
    Button[] _btns, _menuBtns;
    Label[] _scoreTexts;
    Amount[] _btnTexts;
    Label _coinText;

    /// <summary>
    /// The price table has one entry for each permitted round, so its length is also the limit.
    /// </summary>
    static int MaxPlays => C.MiniGame.MiniGameAccept.Length;
    static int Plays(int index) => Ask.GetMiniGameCount(UserData.ServerValue, MiniGameInfo.All[index].Kind);

    /// <summary>
    /// The loop runs backwards because each banner is placed in front of the earlier ones: for A
    /// and B, first B and then A moves to the front. A game that is not in the list moves banner 0.
    /// </summary>
    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // The games of this season come first.
        foreach (var game in (UI.G.MiniGameArray ?? []).Reverse())
            _banners[Math.Max(0, Array.FindIndex(MiniGameInfo.All, known => known.Kind == game))].Object.PlaceFirst();
    }

    protected override void SetEventRegiste()
    {
        _gameObjectEvents
            .Registe((E.PlayWarning _) => SetButtonState(false))
            .Registe((E.UpdateAreaStatus _) => SetButtonState(Api.Query.Stage.CanOtherContents))
            .Registe((E.UpdateServerConnectUI e) =>
            {
                if (e.PacketType is P.Packet.ResultMiniGame or P.Packet.BuyMiniGameItem) Refresh();
            });
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        SetContentGuide(ContentsGuide.미니게임);
        Refresh();
        ShowPanel(0, _menuBtns);
    }

    /// Opens the games (0) or the shop (1).
    void MenuButtonClick(int index)
    {
        Api.Popup.Click();
        ShowPanel(index, _menuBtns);
    }

    void Refresh()
    {
        SetText();
        SetButtonState(Api.Query.Stage.CanOtherContents);
    }

    void SetText()
    {
        _coinText.Text = Text.Number(UserData.ServerValue.MiniGameMoney);
        for (var i = 0; i < _scoreTexts.Length; i++)
        {
            var highScore = Ask.GetMiniGameHighScore(UserData.ServerValue, MiniGameInfo.All[i].Kind);
            _scoreTexts[i].Text = Say(T.Lang.UI.Ranking.기록_점).With(highScore);
        }
    }

    void SetButtonState(bool enable)
    {
        // CanAcceptMiniGame also updates the price, so it is called even if enable is false.
        for (var i = 0; i < _btns.Length; i++) _btns[i].Dimmed = !CanAcceptMiniGame(i) || !enable;
    }

    static bool IsSeasonGame(MiniGame type) => UI.G.MiniGameArray?.Contains(type) == true;

    /// <summary>
    /// Tells whether a further round can be paid for, and writes its price or a refusal on the
    /// button. After 2 rounds, the price is MiniGameAccept[2] * G.MiniGamePrice; the check of
    /// MaxPlays comes first to keep that index inside the table.
    /// </summary>
    bool CanAcceptMiniGame(int index)
    {
        var plays = Plays(index);
        if (plays >= MaxPlays || !IsSeasonGame(MiniGameInfo.All[index].Kind))
        {
            _btnTexts[index].Word = Say(T.Lang.UI.Common.EntryNotPossible);
            return false;
        }
        var price = C.MiniGame.MiniGameAccept[plays] * G.MiniGamePrice;
        _btnTexts[index].Text = Text.Number(price);
        return Api.Query.Storage.GetGameData()?.CanChangeRuby(-price) == true;
    }

    void MineGameBtn(int index)
    {
        var isEnabled = !_btns[index].Dimmed;
        Api.Popup.Click(isEnabled);
        UI.G.MiniGameType = MiniGameInfo.All[index].Kind;
        // The first reason that applies is shown. If the button is dimmed although the price could
        // be paid, something other than the price forbids the round.
        if (!IsSeasonGame(UI.G.MiniGameType)) Api.Popup.ShowDialog(Confirm.NotSeasonMiniGame);
        else if (Plays(index) >= MaxPlays) Api.Popup.ShowDialog(Confirm.AcceptOver);
        else if (isEnabled) Api.Popup.ShowDialog(Confirm.MiniGameAccept);
        else if (CanAcceptMiniGame(index)) Api.Popup.ShowDialog(Confirm.CantBossRound);
        else Api.Popup.Open(E.WindowType.NotEnoughRubyWindow, hideOthers: true);
    }
}
