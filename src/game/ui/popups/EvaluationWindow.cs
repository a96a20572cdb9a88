/*
 * Shows a row of stars, passes the chosen score to Stars.OpenStore, and then swaps the stars for a
 * message of thanks.
 */
using T.Lang.UI;

namespace ForemostUI;

/// Lets the player rate the game, once per run.
public sealed partial class EvaluationWindow : PopupWindow
{
    Button[] _evaluationBtns;
    Paragraph _evaluationMessage, _message;
    Element _evaluationObject;
    int _score;
    /// <summary>
    /// Nothing sets this back to true, so reopening the same window shows the stars again but
    /// accepts no second rating.
    /// </summary>
    bool _interactable = true;

    protected override void OpenWinodw()
    {
        _score = 0;
        _evaluationMessage.Text = Say(Common.PleaseRate);
        _evaluationObject.Shown = true;
        _message.Shown = false;
        base.OpenWinodw();
    }

    void Appraial(int score)
    {
        Api.Popup.Click(_interactable);
        if (!_interactable) return;
        _interactable = false;
        foreach (var button in _evaluationBtns) button.Dimmed = true;
        _score = score;
        Stars.OpenStore(score);
        // Only a score below Stars.GoodScore with this one publisher adds the request to tell
        // more.
        _message.Text = score < Stars.GoodScore && KZ.App.Act.Publisher == KZ.App.K.Publisher.Venko
            ? Text.Verbatim("{0}\n{1}").With(Say(Common.ThanksForRating), Say(Common.TellUsMore)) : Say(Common.ThanksForRating);
        _evaluationObject.Shown = false;
        _message.Shown = true;
    }

    protected override void OKBtn() => CloseBtn();
}
