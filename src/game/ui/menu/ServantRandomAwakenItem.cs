/*
 * Shows the servants as one group, with the number owned, their combined level and damage, and a
 * button to awaken a random one. SetMenu works out whether that is possible, and ButtonClick opens
 * either the confirmation or a dialog with the reason against it. The awakening itself is not done
 * here.
 */
using T.Guardian;
using T.Lang.UI;

namespace MainUI;

/// All servants together. If the player has all of them, half of the awakening gauge awakens a random one.
public sealed class ServantRandomAwakenItem : FighterMenuItem
{
    const int All = C.Adventure.MaxServant;

    int _count = -1;

    static T.Ud.Guardians Ud => UserData.GuardiansValue;

    protected override Element MainPicture() => Image(Art.Servants).Square(Sizes.Portrait);

    protected override void OnCreate() => _currency.Picture = Art.Potion;

    protected override void SetEventRegiste(T.GameObjectEvents events) => events.Registe((E.UpdateServerConnectUI _) => MarkStale());

    protected override void SetMenu()
    {
        if (SetIfChanged(ref _count, Dq.Ask.Servant.HaveCount(Ud)))
            _nameText.Text = Text.Verbatim(C.Ui.SpaceFormat).With(Say(GuideExplain.Text16), Text.Verbatim($"{_count} / {All}"));
        SetLevel(Dq.Ask.Servant.AllLevel(Ud));
        SetServantDamage(Dq.Ask.Servant.AllDamage(Ud, UserData.MasterValue, DataBase.Instance!.GuardiansValue));
        var can = Dq.Ask.Servant.CanUpgradeAnyServant(UserData.ServerValue, Ud) && !UserData.MapValue.IsAwakenGuardianBossStage;
        SetButton(Say(Common.Awaken), 0, can, Dq.Ask.Servant.HaveOverGradeCount(Ud, Grade.Gold) >= All);
        // Must come after SetButton, which gets a price of 0 because the cost is a share of the
        // gauge; this text replaces the number.
        _priceText.Text = s_price;
    }

    static readonly Text s_price = Text.Verbatim("50%");

    /// Asks for confirmation, or shows what is missing.
    protected override void ButtonClick()
    {
        PlayClickSound(_interactable);
        // The first condition that applies picks the dialog. Example: with one servant missing and
        // too little gauge, the player is told about the missing servant. AllServantAwaken is what
        // remains when none of the others applies.
        Api.Popup.ShowDialog(_interactable ? E.ConfirmPopupType.RandomAwakenServant
            : Dq.Ask.Servant.HaveCount(Ud) < All ? E.ConfirmPopupType.NotEnoughCollectingServant
            : UserData.ServerValue.AwakenGage < C.Game.ServantUpgradeAwakenGage ? E.ConfirmPopupType.NotEnoughAwakenGage
            : UserData.MapValue.IsAwakenGuardianBossStage ? E.ConfirmPopupType.CantBossRound
            : E.ConfirmPopupType.AllServantAwaken);
    }
}
