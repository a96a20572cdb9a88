/*
 * Compares the focused relic's maximum level before and after enchanting, with the bonus and the
 * price in rubies. OpenWinodw stores in the button's Dimmed state whether enchanting is possible,
 * and Upgrade relies on that state to send the request or refuse.
 */
using static P.UpdateRelic;

namespace ForemostUI;

/// Enchants a relic, which raises its maximum level and gives a bonus to the total damage.
public sealed partial class RelicEnchantWindow : PopupWindow
{
    Image _frame, _icon, _bg;
    Label _beforeMaxLevel, _afterMaxLevel, _rebirthBonus, _upgradePrice;
    Button _upgradeBtn;

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        if (Api.Query.Relic.GetRelic(UI.G.FocusRelicType) is not { } relic) return;
        RelicPicture.Show(relic, _icon, _bg, _frame);
        _beforeMaxLevel.Text = Text.Verbatim(C.Ui.LevelFormat2).With(relic.Db.NonRebirthMaxLevel);
        // Values is indexed by level from 0, so its last index is the highest level.
        _afterMaxLevel.Text = Text.Verbatim(C.Ui.LevelFormat2).With(relic.Db.Values.Count - 1);
        _rebirthBonus.Text = RelicTexts.Bonus(relic);
        _upgradePrice.Text = Text.Number(C.Relic.RebirthPrice);
        var rubies = UserData.StorageValue.GetAllRuby();
        _upgradeBtn.Dimmed = !Dq.Ask.Relic.CanUpdateRelic(UserData.RelicsValue, UpdateKind.Rebirth, (int)relic.Type, rubies, 0);
    }

    void Upgrade()
    {
        if (!_upgradeBtn.Dimmed)
        {
            Api.Events.AddEvent(E.RelicUpgradeRequest.GetFromPool(UI.G.FocusRelicType, UpdateKind.Rebirth));
            CloseBtn();
            return;
        }
        Api.Popup.Click(isEnabled: false);
        // A dimmed button still takes clicks. The ruby window opens only if rubies are lacking,
        // not if another condition fails.
        if (UserData.StorageValue.GetAllRuby() < C.Relic.RebirthPrice) Api.Popup.Open(E.WindowType.NotEnoughRubyWindow, hideOthers: true);
    }
}
