using Confirm = E.ConfirmPopupType;

namespace ForemostUI;

/// Takes everything that the player has to be told or asked, one at a time, and sees to what follows from the answer.
public sealed partial class PopupUIConfirmCancel : Behaviour
{
    static Confirm _popupType = Confirm.None;

    /// What is shown, or about to be. Others can only clear it.
    public static Confirm PopupType
    {
        get => _popupType;
        set { if (value == Confirm.None) _popupType = value; }
    }

    protected override void OnCreate()
    {
        _popupType = Confirm.None;
        _agreed = null;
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
        // Before anybody has signed in nothing can be said about it.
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
            Confirmation.Agree(e.ConfirmPopupType);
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
        if (type is Confirm.RaidAccept or Confirm.ReprintAccept) _agreed = null;
        Api.Popup.Close();
    }
}
