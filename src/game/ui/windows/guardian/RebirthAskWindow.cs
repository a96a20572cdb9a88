using Answer = E.PopupConfirmState;
using Confirm = E.ConfirmPopupType;

namespace ForemostUI;

/// Asks the player to confirm a rebirth. Shows the crew, because its guardians gain experience from it.
public sealed partial class RebirthAskWindow : PopupWindow
{
    Paragraph _message;
    Image[] _images, _frames, _grades;
    Amount _price;

    /// False once the player has answered, so that a second press is ignored.
    bool _inited = true;

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        _message.Text = Confirmation.GetText(Confirm.SelectedRebirth);
        _price.Shown = UI.G.FocusRebirthType == T.Dq.RebirthType.Multiple;
        _price.Text = Text.Number(Confirmation.PriceOfRebirth());
        for (var i = 0; i < _images.Length; i++)
            if (Api.Query.Guardian.GetGameData(Api.Query.Master.GuardianCrews(i)) is { } guardian)
                Utl.Resource.Icon.Guardian.Set(guardian, _images[i], _frames[i], _grades[i]);
        _inited = true;
    }

    void SendAnswer(Answer answer)
    {
        if (!_inited) return;
        _inited = false;
        Api.Events.AddEvent(E.PopupConfirm.GetFromPool(answer, Confirm.SelectedRebirth));
    }

    protected override void CloseBtn() => SendAnswer(Answer.Cancel);
    protected override void OKBtn() => SendAnswer(Answer.Confirm);
}
