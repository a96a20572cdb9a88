using T.Server;
using Ask = Dq.Ask.User;
using Confirm = E.ConfirmPopupType;

namespace ForemostUI;

/// The four small games: how well the player did so far, and what the next round costs.
public sealed partial class MiniGameWindow : PopupWindow
{
    const int Games = 4, Guide = 29;

    const float Room = 510;

    Element[] _banners;
    Button[] _btns, _menuBtns;
    Label[] _scoreTexts;
    Amount[] _btnTexts;
    Label _coinText;

    static int MostPlays => C.MiniGame.MiniGameAccept.Length;
    static int Plays(int index) => Ask.GetMiniGameCount(UserData.ServerValue, MiniGame.Mine + index);

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // The games of this season come first.
        foreach (var game in (UI.G.MiniGameArray ?? []).Reverse()) _banners[game is >= MiniGame.Mine and <= MiniGame.Avoid ? game - MiniGame.Mine : 0].Object.PlaceFirst();
    }

    protected override void SetEventRegiste()
    {
        _gameObjectEvents
            .Registe((E.PlayWarning _) => SetButtonState(false))
            .Registe((E.UpdateAreaStatus _) => SetButtonState(Api.Query.Stage.CanOtherContents))
            .Registe((E.UpdateServerConnectUI e) => { if (e.PacketType is P.Packet.ResultMiniGame or P.Packet.BuyMiniGameItem) Refresh(); });
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        SetContentGuide(ContentsGuide.미니게임);
        Refresh();
        ShowPanel(0, _menuBtns);
    }

    /// The games, or what their coins buy.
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
        for (var i = 0; i < Games; i++) _scoreTexts[i].Text = Say(T.Lang.UI.Ranking.기록_점).With(Ask.GetMiniGameHighScore(UserData.ServerValue, MiniGame.Mine + i));
    }

    void SetButtonState(bool enable)
    {
        // The price is up to date even if nobody can play now.
        for (var i = 0; i < Games; i++) _btns[i].Dimmed = !CanAcceptMiniGame(i) || !enable;
    }

    static bool IsSeasonGame(MiniGame type) => UI.G.MiniGameArray?.Contains(type) == true;

    bool CanAcceptMiniGame(int index)
    {
        var plays = Plays(index);
        if (plays >= MostPlays || !IsSeasonGame(MiniGame.Mine + index))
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
        var works = !_btns[index].Dimmed;
        Api.Popup.Click(works);
        UI.G.MiniGameType = MiniGame.Mine + index;
        if (!IsSeasonGame(UI.G.MiniGameType)) Api.Popup.Tell(Confirm.NotSeasonMiniGame);
        else if (Plays(index) >= MostPlays) Api.Popup.Tell(Confirm.AcceptOver);
        else if (works) Api.Popup.Tell(Confirm.MiniGameAccept);
        else if (CanAcceptMiniGame(index)) Api.Popup.Tell(Confirm.CantBossRound);
        else Api.Popup.Open(E.WindowType.NotEnoughRubyWindow, alone: true);
    }
}
