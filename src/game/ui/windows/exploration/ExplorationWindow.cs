/*
 * Shows the exploration in UI.G.FocusAdventureKind with its duration, success rate and buttons,
 * above two panels: the party, and the servants to choose from. The rows change the party through
 * events: RequestServantSelect writes to the shared ExplorationArray, and SelectMenu switches the
 * panel. SetExplorationUI overwrites that array with the server's party while IsExploreReset is
 * true. The start, cancel and claim buttons only open dialogs or send events, and the window
 * refreshes when an Advanture packet is reported.
 */
using T.Lang.UI;
using T.Server;
using T.SubId;
using Ask = Dq.Ask.Adventure;
using Confirm = E.ConfirmPopupType;

namespace ForemostUI;

/// Sends up to five servants on an exploration. They return after some hours, and may bring a reward.
public sealed class ExplorationWindow : PopupWindow
{
    const int Party = 0, RewardCheckInterval = 10;
    const float PanelHeight = 532;

    static readonly Text
        s_default = Text.Verbatim("{0}<color=#FFC200FF>%</color>"), s_add = Text.Verbatim("+{0}<color=#FFB3BDFF>%</color>");

    readonly Label[] _percentInfos = new Label[2];
    Label _title, _time;
    Button _startBtn, _cancelBtn, _rewardBtn, _infoBtn;

    bool _rewardInteractable, _startInteractable, _openInfo;
    float _timeSinceRewardCheck;

    /// The servant at each place of the party, or 0 if the place is empty.
    public static int[] ExplorationArray => global::UI.G.ExplorationArray;

    /// The place for which the player is choosing a servant.
    public static int ExplorationIndex { get; set; }

    /// <summary>
    /// Servant 0 matches whenever a place is empty, so callers must treat 0 separately.
    /// </summary>
    public static bool isInExploration(int servantIndex) => ExplorationArray.Contains(servantIndex);

    static AdventureKind Kind => global::UI.G.FocusAdventureKind;
    static T.Ud.Server Account => UserData.ServerValue;

    protected override Element Layout()
    {
        // The order is fixed by the indexes in SelectMenu events: 0 is the party, and 1 is the
        // list of servants.
        _panels = [new ExplorationPanel(), new SelectServantPanel()];
        return Window(_title = Heading(), CloseBtn, [
            Row([
                Balance(Image(Art.Clock), _time = Label()),
                Balance(Image(Art.Picture("things/clover")), _percentInfos[0] = Label()).Named("Tuto_Explor_Percent"),
                _percentInfos[1] = Label(),
                Space(),
                _infoBtn = RoundButton(Art.Info, AdventureInfo),
            ]),
            Mask([.. Each(_panels, static panel => (Element)panel)]).Tall(PanelHeight),
            Grid(2, [
                _rewardBtn = Button(Say(Common.Claim), GetRewardExploration),
                _startBtn = Button(Say(Common.Start), StartExploration).Named("Tuto_Explor_Start"),
                _cancelBtn = StopButton(Say(Common.Cancel), StartExploration),
            ]),
        ]);
    }

    protected override void SetEventRegiste()
    {
        // The handlers that change the window or open a dialog check Object.Active, so an event
        // that arrives while the window is inactive does nothing. ClosePopup drops the way back to
        // the information window.
        _gameObjectEvents
            .Registe((E.UpdateServerConnectUI e) =>
            {
                if (e.PacketType != P.Packet.Advanture || !Object.Active) return;
                SetExplorationUI();
                InvalidatePanels();
            })
            .Registe((E.PopupWindowResponse e) =>
            {
                if (Object.Active && e is { IsOpen: false, PopupWindowType: E.WindowType.MiniGameResultWindow })
                    Api.Popup.ShowDialog(Confirm.RestartExploration);
            })
            .Registe<E.PopupConfirm>(OnConfirm)
            .Registe((E.SelectMenu e) => { if (Object.Active) ShowPanel(e.Index); })
            .Registe((E.ClosePopup _) => _openInfo = false)
            .Registe<E.RequestServantSelect>(Choose);
        base.SetEventRegiste();
    }

    void OnConfirm(E.PopupConfirm e)
    {
        if (!Object.Active) return;
        if (e.ConfirmPopupType == Confirm.FailedExploration) Start(AskToRestart());
        // Only a declined restart goes on from here. The flag makes SetExplorationUI replace the
        // kept party with the server's, and the panels must then be set up again to match.
        if (e is not { ConfirmPopupType: Confirm.RestartExploration, State: E.PopupConfirmState.Cancel }) return;
        global::UI.G.IsExploreReset = true;
        SetExplorationUI();
        InvalidatePanels();
    }

    /// Waits for a frame, because the notice of the failure must close first.
    static IEnumerator<Pause> AskToRestart()
    {
        yield return Pause.Frame;
        Api.Popup.ShowDialog(Confirm.RestartExploration);
    }

    void Choose(E.RequestServantSelect e)
    {
        // Keeps a servant from taking two places. Servant 0 is exempt because it empties a place:
        // with places 7, 0, 0, 0, 0 it would count as already in the party, and 7 could not be
        // removed.
        if (!Object.Active || e.ServantIndex != 0 && isInExploration(e.ServantIndex)) return;
        ExplorationArray[e.ExplorationIndex] = e.ServantIndex;
        SetPercentInfo();
    }

    void InvalidatePanels()
    {
        foreach (var panel in _panels) panel.IsInit = false;
    }

    protected override void OpenWinodw()
    {
        // Must come before SetExplorationUI, so that choices left in the array from an earlier
        // visit give way to the server's party.
        global::UI.G.IsExploreReset = true;
        SetExplorationUI();
        ShowPanel(Party);
        base.OpenWinodw();
        // Read once here, because AdventureInfo overwrites FocusInfoType while the window is open.
        _openInfo = global::UI.G.FocusInfoType == global::UI.InformationType.Explore;
    }

    /// If IsExploreReset is false, the last party keeps its places, so that the player can send it again.
    void SetExplorationUI()
    {
        if (global::UI.G.IsExploreReset) Ask.MakeAdventureInfoFromServerUd(Kind, Account).ServantIndexes.CopyTo(ExplorationArray, 0);
        SetRewardButtonEnable();
        // Start and cancel share StartExploration, and this flag tells it which of them is shown.
        _startInteractable = !Ask.IsAdventuring(Kind, Account);
        _infoBtn.Shown = _startBtn.Shown = _startInteractable;
        _cancelBtn.Shown = !_startInteractable;
        _title.Text = Say(LangExploration.Title, (int)Kind);
        // AdventureTime is in seconds, so 7200 shows as 2 hours.
        _time.Text = Say(Common.Hours).With(C.Adventure.AdventureTime[(int)Kind] / 3600);
        SetPercentInfo();
    }

    /// <summary>
    /// Dimming doesn't replace the check on a click: GetRewardExploration reads the flag and
    /// explains why there is no reward yet.
    /// </summary>
    void SetRewardButtonEnable() => _rewardBtn.Dimmed = !(_rewardInteractable = Ask.CanTakeItem(Kind, Account));

    /// Shows the success rate of the exploration, and what the party adds to it.
    void SetPercentInfo()
    {
        var baseRate = C.Adventure.SuccessPercent[(int)Kind];
        var party = Ask.MakeAdventureInfoFromServerUd(Kind, Account);
        // A party without servants on the server means that none has been sent, so the rate is
        // worked out from the local choices. This is why Choose calls this method after each
        // change.
        if (party.Count == 0)
            foreach (var servant in ExplorationArray)
                if (servant > 0) party.Add(UserData.GuardiansValue.GetServantGrade(servant), servant);
        // A negative AdventureAddPercent is ignored and the sum is capped: a base of 60 with 50
        // added shows 100, and with -5 it shows 60.
        _percentInfos[0].Text = s_default.With(Math.Min(baseRate + Math.Max(G.AdventureAddPercent, 0), 100));
        // SuccessPercent includes the base rate, so only the difference is shown: 72 with a base
        // of 60 gives +12.
        _percentInfos[1].Text = s_add.With(Ask.SuccessPercent(party, Dq.Ask.Servant.HaveCount(UserData.GuardiansValue)) - baseRate);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if ((_timeSinceRewardCheck += Clock.Delta) < RewardCheckInterval) return;
        _timeSinceRewardCheck -= RewardCheckInterval;
        // The party can finish while the window is open, so the claim button is checked again
        // without waiting for an event.
        SetRewardButtonEnable();
    }

    void StartExploration()
    {
        Api.Popup.Click();
        if (!_startInteractable)
        {
            // Once the reward can be taken, cancelling is refused.
            Api.Popup.ShowDialog(Ask.CanTakeItem(Kind, Account) ? Confirm.CantCancelExploration : Confirm.CancelExploration);
            return;
        }
        // With room for five servants, 0 can't start, 5 gets the plain question, and 1 to 4 get
        // the one about an incomplete party.
        Api.Popup.ShowDialog(ExplorationArray.Count(static servant => servant > 0) switch
        {
            0 => Confirm.CantExplorationStart,
            C.Adventure.MaxValidServant => Confirm.ExplorationStart,
            _ => Confirm.ExplorationNotEnoughStart,
        });
    }

    void GetRewardExploration()
    {
        Api.Popup.Click(_rewardInteractable);
        if (!_rewardInteractable) Api.Popup.ShowDialog(Confirm.ExplorationNotComplete);
        else if (UserData.Server.CanAddUserMsg(Kind == AdventureKind.Level5 ? 2 : 1))
            Api.Events.AddEvent(E.PopupConfirm.GetFromPool(E.PopupConfirmState.Confirm, Confirm.ExplorationComplete));
        else Api.Popup.ShowDialog(Confirm.NotEnoughMsgBox);
    }

    static void AdventureInfo()
    {
        global::UI.G.FocusInfoType = global::UI.InformationType.AdventureInfo;
        Api.Popup.Click();
        Api.Popup.Open(E.WindowType.InfomationWindow);
    }

    /// Returns to the information window if the player came from there.
    protected override void CloseThisWindow()
    {
        base.CloseThisWindow();
        if (!_openInfo) return;
        // Cleared before the other window opens, so that the return happens once.
        _openInfo = false;
        global::UI.G.FocusInfoType = global::UI.InformationType.Explore;
        Api.Popup.Open(E.WindowType.InfomationWindow);
    }
}
