using Popup = Api.Popup;

namespace MainUI;

/// The display around the battle, with the given menu at the bottom.
public sealed partial class MainUIScene(Behaviour menu) : BaseScene
{
    protected override void OnFirstFrame()
    {
        BaseStart(T.Scene.MainUI);
        var events = new T.GameObjectEvents(this, 0);
        RegisterChallengeEvents(events);
        events.EndRegiste();
    }

    protected override IEnumerator<Pause> Init()
    {
        yield return Pause.Frame;
    }

    // What the buttons of this screen do.

    public void OpenSubContentsWindow() => Open(E.WindowType.SubContentsWindow);
    public void GoldChargeWindow() => Open(E.WindowType.ChargeGoldWindow, hideOthers: true);

    public void ShowGameLobby()
    {
        Api.Popup.Click();
        Api.Events.AddEvent(E.ShowGameLobby.GetFromPool(true));
        Api.Events.AddEvent(E.StopVoice.GetFromPool(VoiceType.SkillStone));
        Api.Events.AddEvent(E.StopVoice.GetFromPool(VoiceType.StageAndRaid));
    }

    /// Opens the window with this name in E.WindowType.
    public void OpenPopup(string windowName)
    {
        var window = Enum.Parse<E.WindowType>(windowName);
        if (window == E.WindowType.RankingWindow) UI.G.FocusRankingType = T.Dq.RankingType.Stage;
        Open(window);
    }

    internal static void Open(E.WindowType window, bool hideOthers = false)
    {
        Api.Popup.Click();
        Popup.Open(window, hideOthers);
    }
}
