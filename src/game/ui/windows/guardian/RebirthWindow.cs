using T.Dq;
using T.Lang.UI;
using T.Map.Stage;
using T.SubId;
using Confirm = E.ConfirmPopupType;
using Query = Api.Query;

namespace ForemostUI;

/// Offers a plain rebirth, which earns Venus for the stages reached, or one that earns more and costs rubies.
public sealed partial class RebirthWindow : PopupWindow
{
    /// Indexes of the buttons, and the price that is shown until the real one is known.
    const int Multiple = 0, Normal = 1, DefaultPrice = 500;

    Image _hero;
    Label _name, _venusAmount, _venusMulAmount;
    Amount _price;
    Paragraph _explain, _normalText, _transcendence;
    Element _lock;
    Button[] _menuBtns;

    /// True while the confirmation is open.
    bool _isClicked;
    int _multiplePrice = -1;

    protected override void SetEventRegiste()
    {
        _gameObjectEvents
            .Registe((E.UpdateStageStatus e) => { if (e is { RemakeStageKind: RemakeStageKind.Clear, IsFinish: true }) Refresh(); })
            .Registe((E.PopupConfirm e) =>
            {
                if (e is { ConfirmPopupType: Confirm.SelectedRebirth, State: E.PopupConfirmState.Cancel }) _isClicked = false;
            });
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        Refresh();
        _hero.Picture = R.UI.Sprite(Utl.Resource.Icon.Master.GetId(UserData.MasterValue.EquipCostume));
        _name.Text = Say(LangMaster.Name, 1);
        _explain.Text = Say(Common.RebirthBringsMorningStarPieces);
        SetArticle(C.Guide.GetArticleNumber(C.Guide.RebirthChapter));
        base.OpenWinodw();
        _isClicked = false;
    }

    /// Also called while the window is open, because the battle goes on and changes the Venus and the price.
    void Refresh()
    {
        ViewBeforePage();
        SetButton(Query.Master.CanRebirth());
    }

    void ViewBeforePage()
    {
        _multiplePrice = Confirmation.PriceOfRebirth();
        _normalText.Text = Say(Common.KindOfRebirth).With(Say(Common.PlainRebirth));
        _transcendence.Text = Say(Common.KindOfRebirth).With(Say(Common.TranscendentRebirth));
        _venusAmount.Text = Say(Common.MorningStarPiecesGained).With(Confirmation.Venus(RebirthType.Normal));
        _venusMulAmount.Text = Say(Common.MorningStarPiecesGained).With(Confirmation.Venus(RebirthType.Multiple));
    }

    void SetButton(bool canRebirth)
    {
        if (_multiplePrice == -1) _multiplePrice = DefaultPrice;
        // The Venus of one rebirth is limited. At the limit, the paid rebirth would earn no more than the free one.
        var earnsMore = Confirmation.Venus(RebirthType.Multiple) > Confirmation.Venus(RebirthType.Normal);
        if (earnsMore) _price.Text = Text.Number(_multiplePrice);
        else _price.Word = Say(Common.최고_레벨);
        _menuBtns[Multiple].Interactable = canRebirth && earnsMore && Query.Storage.GetGameData()?.CanChangeRuby(-_multiplePrice) == true;
        _menuBtns[Normal].Dimmed = _lock.Shown = !canRebirth;
    }

    void Ask(RebirthType type)
    {
        if (_isClicked) return;
        if (CheckCanRebirth())
        {
            Api.Popup.Click(isEnabled: false);
            return;
        }
        UI.G.FocusRebirthType = type;
        Api.Popup.Click();
        Api.Popup.Open(E.WindowType.RebirthAskWindow);
        _isClicked = true;
    }

    /// Returns true if a rebirth is not possible now, and shows the reason.
    static bool CheckCanRebirth()
    {
        Confirm? disabledReason = Query.Stage.IsRaidStage || Query.Stage.IsServantRaidStage ? Confirm.CantRebirthInRaid
            : !Query.Stage.CanOtherContents ? Confirm.CantBossRound
            : !UserData.Server.CanAddUserMsg(1) ? Confirm.NotEnoughMsgBox : null;
        if (disabledReason is { } reason) Api.Popup.ShowDialog(reason);
        return disabledReason is not null;
    }
}
