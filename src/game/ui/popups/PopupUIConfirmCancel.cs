using Confirm = E.ConfirmPopupType;

namespace ForemostUI;

/// Shows notices and questions, one at a time, and runs the action of the button that the player presses.
public sealed partial class PopupUIConfirmCancel : Behaviour
{
    static Confirm _popupType = Confirm.None;

    /// The notice or question that is open or about to open. The setter accepts only None.
    public static Confirm PopupType
    {
        get => _popupType;
        set { if (value == Confirm.None) _popupType = value; }
    }

    protected override void OnCreate()
    {
        _popupType = Confirm.None;
        _acceptedRaid = null;
    }

    protected override void OnFirstFrame() => Start(Begin());

    IEnumerator<Pause> Begin()
    {
        while (Dq.Starter.GetStartStep() < Dq.StartStep.Step3_LoadScene) yield return Pause.Frame;
        new T.GameObjectEvents(this, 0)
            .Registe((E.ConfirmPopupRequest e) => Show(e.Type, e.About))
            .Registe<E.PopupConfirm>(OnAnswer)
            .Registe((E.RankUpGuardianRequest e) => { if (!e.IsRandom) UseAwakenGage(e.AwakeType); })
            .Registe((E.BuyMiniGameStore e) => BuyMiniGameStoreItem(e.ItemType, e.Amount))
            .EndRegiste();
    }

    static void Show(Confirm type, UI.Subject about)
    {
        if (Confirmation.IsFatal(_popupType) || type == Confirm.ExitGame && _popupType is not (Confirm.ExitGame or Confirm.None)) return;
        // Unknown errors are not shown before the player has chosen how to sign in.
        if (type == Confirm.UnknownErr && UI.G.LoginType == Api.Game.LogInType.None) return;
        _popupType = type;
        UI.G.Subject = about;
        UI.G.Question = type;
        Api.Popup.Open(Confirmation.IsQuestion(type) ? E.WindowType.YesNoWindow : E.WindowType.ConfirmWindow, Confirmation.IsAlone(type));
    }

    void OnAnswer(E.PopupConfirm e)
    {
        if (e.State == E.PopupConfirmState.Confirm)
        {
            UI.G.Subject = e.About;
            Confirmation.RunConfirmAction(e.ConfirmPopupType);
            return;
        }
        Api.Popup.Click();
        CancelButtonClick(e.ConfirmPopupType);
    }

    static void CancelButtonClick(Confirm type)
    {
        if (type == Confirm.InternetState)
        {
            Loop.Platform.Close();
            return;
        }
        if (type is Confirm.RaidAccept or Confirm.ReprintAccept) _acceptedRaid = null;
        Api.Popup.Close();
    }
}
