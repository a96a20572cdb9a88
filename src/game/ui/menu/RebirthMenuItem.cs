/*
 * Fills a menu row that counts the hero's rebirths and leads to the rebirth window. OnCreate sets
 * the fixed texts and hides the price, SetMenu refreshes the count and the button state, and
 * ButtonClick asks CanRebirth again before it opens a window or a dialog.
 */
using T.Lang.UI;
using StageQuery = Api.Query.Stage;

namespace MainUI;

/// The hero's rebirth. It is possible from a certain level on, and gives Venus.
public sealed class RebirthMenuItem : MenuWindowItem
{
    /// <summary>
    /// -1 cannot be a real count, so a count of 0 still differs from it and gets written.
    /// </summary>
    int _count = -1;

    protected override Element MainPicture() => Image(Art.Potion).Square(Sizes.Portrait).Named("Tuto_PirelRebirthParent");

    protected override void OnCreate()
    {
        _nameText.Text = Say(Common.발할라_포션);
        _infoText.Text = Say(Common.샛별_조각을_받고_새롭게_시작).With(C.Master.RebirthLevel);
        _action.Text = Say(Common.Rebirth);
        _price.Shown = false;
        _button.Named("Tuto_PirelRebirth");
    }

    protected override void SetMenu()
    {
        if (SetIfChanged(ref _count, UserData.ServerValue.RebirthCount)) _levelText.Text = Text.Verbatim($"×{_count}");
        SetButtonState(Api.Query.Master.CanRebirth());
    }

    protected override void ButtonClick()
    {
        if (!PlayClickSound(Api.Query.Master.CanRebirth())) return;
        // The raid test comes first, so a raid stage gives the raid dialog even if
        // CanOtherContents is false too.
        if (StageQuery.IsRaidStage || StageQuery.IsServantRaidStage) Api.Popup.ShowDialog(E.ConfirmPopupType.CantRebirthInRaid);
        else if (!StageQuery.CanOtherContents) Api.Popup.ShowDialog(E.ConfirmPopupType.CantBossRound);
        else Api.Popup.Open(E.WindowType.RebirthWindow);
    }
}
