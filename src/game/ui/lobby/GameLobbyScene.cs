/*
 * Shows and hides the lobby, its menu and the window for choosing a background. The canvas is
 * hidden to close the whole lobby, while the two panels are moved off the screen, and their
 * position is the only record of their state. Buttons mostly post events, and the listeners
 * registered in OnFirstFrame carry them out, so other code can control the lobby in the same way.
 */
using System.Numerics;
using Window = E.WindowType;

namespace GameLobby;

/// The lobby: the player's favourite character in front of a chosen background. It covers the battle when the game starts, and whenever the
/// player opens it.
public sealed partial class GameLobbyScene : BaseScene
{
    const int Order = C.Ui.ForemostUI_UpOrder - 10;

    /// <summary>
    /// Farther than the screen's 630 units, so a panel here is out of view.
    /// </summary>
    static readonly Vector3 s_hidePos = new(1000, 0, 0);

    /// <summary>
    /// Layout must have filled these before OnCreate, which already moves the panels.
    /// </summary>
    Element _menuPanel, _popupPanel;
    LobbyBg _bg;
    LobbyBgSelectWindow _bgChangeWindow;

    /// <summary>
    /// Compares with the exact position, so a panel that is moved anywhere else, even slightly,
    /// counts as hidden.
    /// </summary>
    public bool IsShowBgChangeWindow() => _popupPanel.Object.Position == default;
    public bool IsShowMenu() => _menuPanel.Object.Position == default;

    protected override void OnCreate()
    {
        Get<Canvas>()!.IsHidden = true;
        _menuPanel.Object.Position = _popupPanel.Object.Position = s_hidePos;
    }

    protected override void OnFirstFrame()
    {
        BaseStart(T.Scene.GameLobby);
        // These listeners must run before those of the music, which check whether the lobby is open.
        new T.GameObjectEvents(this, -1)
            .Registe((E.UpdateSceneStart e) =>
            {
                if (e.IsUpdateType && Dq.Starter.IsPlaying && !Dq.Game.F.IsTutorialLock())
                    ShowLobby(true);
            })
            .Registe<E.ShowLobbyPopup>(OnPopup)
            .Registe((E.ShowGameLobby e) => ShowLobby(e.Show))
            // The lobby would cover the title screen.
            .Registe((E.LogoOff _) => ShowLobby(false))
            .Registe((E.ShowLobbyMenu e) => ShowLobbyMenu(e.Show))
            .EndRegiste();
    }

    protected override IEnumerator<Pause> Init()
    {
        yield return Pause.Frame;
    }

    void ShowLobby(bool show)
    {
        G.IsLobbyOpen = show;
        if (show) _bg.PlayAppearance();
        Get<Canvas>()!.IsHidden = !show;
        // Closing goes through the event and OnPopup, so a chosen background is still sent when
        // the lobby closes.
        if (IsShowBgChangeWindow()) ShowBgChangeWindow(false);
        // Brings back a menu that was hidden with the eye, so the lobby opens with it next time.
        if (!IsShowMenu()) ShowLobbyMenu(true);
    }

    void ShowLobbyMenu(bool show) => _menuPanel.Object.Position = show ? default : s_hidePos;

    void OnPopup(E.ShowLobbyPopup e)
    {
        // Ignores a request for the present state, so that closing twice does not send the choice
        // twice. The tutorial blocks opening, but not closing.
        if (e.Show == IsShowBgChangeWindow() || e.Show && Dq.Game.F.IsTutorialLock()) return;
        ShowLobbyPopupWindow(e.Show);
    }

    void ShowLobbyPopupWindow(bool show)
    {
        if (show) _bgChangeWindow.InitUI();
        // The choice is sent to the server when the window closes.
        else if (Dq.Game.F.GetHaveCostumeBg(UserData.CostumeStateValue, UI.G.LobbyBgId))
            Api.Events.AddEvent(E.ChangeLobbyBg.GetFromPool(true, UI.G.LobbyBgId));
        Api.Popup.Click();
        _popupPanel.Object.Position = show ? default : s_hidePos;
        if (show) _popupPanel.Preload();
    }

    void ExitLobby()
    {
        Api.Popup.Click();
        Api.Events.AddEvent(E.ShowGameLobby.GetFromPool(false));
        Api.Events.AddEvent(E.StopVoice.GetFromPool(VoiceType.Costume));
        Api.Events.AddEvent(E.StopVoice.GetFromPool(VoiceType.Profile));
    }

    /// <summary>
    /// Static, so that code without the scene can call it; OnPopup still decides whether the
    /// request is carried out.
    /// </summary>
    public static void ShowBgChangeWindow(bool show) => Api.Events.AddEvent(E.ShowLobbyPopup.GetFromPool(show));

    void ShowLobbyMenuClick()
    {
        Api.Events.AddEvent(E.ShowLobbyMenu.GetFromPool(!IsShowMenu()));
        Api.Popup.Click();
    }

    static void OpenPopup(Window window)
    {
        // Set before the window opens, so that it can start with this ranking.
        if (window == Window.RankingWindow) UI.G.FocusRankingType = T.Dq.RankingType.Stage;
        Api.Popup.Click();
        Api.Popup.Open(window);
    }
}
