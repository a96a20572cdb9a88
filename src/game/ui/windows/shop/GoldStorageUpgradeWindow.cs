/*
 * Shows the present and the next size of the vault and the safe, and starts their upgrades.
 * ShowVault and ShowSafe read the storage data when the window opens and again when an
 * UpdateStorageStatus event reports a new level. They also dim the buttons, and the click methods
 * rely on that state instead of checking the price again.
 */
using T.Lang.UI;
using T.Storage;
using Confirm = E.ConfirmPopupType;

namespace ForemostUI;

/// Makes room for more gold. The vault is upgraded for gold, the secret safe for rubies.
public sealed partial class GoldStorageUpgradeWindow : PopupWindow
{
    Paragraph _message, _secretMessage, _warning;
    Label _beforeMaxGold, _afterMaxGold, _increaseMaxGold, _secretBeforeMaxGold, _secretAfterMaxGold;
    Amount _upgradePrice, _secretUpgradePrice;
    Element _growth, _secretGrowth;
    Button _upgradeBtn, _secretUpgradeBtn;
    /// <summary>
    /// Set by the first accepted tap and cleared when the window opens, so a second tap during
    /// closing sends no second upgrade.
    /// </summary>
    bool _isClicked;

    static Gd.Storage.Storage? Storage => Api.Query.Storage.GetGameData();

    protected override void SetEventRegiste()
    {
        _gameObjectEvents.Registe((E.UpdateStorageStatus e) =>
        {
            if (Storage is not { } storage) return;
            if (e.Kind == UpdateStorageKind.ChangeGold) _upgradeBtn.Dimmed = !storage.CanUpgrageGlodStorage();
            // The player may open the window again before the last upgrade is confirmed.
            if (e.Kind == UpdateStorageKind.ChangeGoldStorageLevel) ShowVault(storage);
            if (e.Kind == UpdateStorageKind.ChangeSecretGoldBoxLevel) ShowSafe(storage);
        });
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        _isClicked = false;
        if (Storage is not { } storage) return;
        ShowVault(storage);
        ShowSafe(storage);
    }

    void ShowVault(Gd.Storage.Storage storage)
    {
        var levels = storage.Db.GoldStorage;
        var level = storage.Ud.GoldStorageLevel;
        // Stops at the last row. With 20 levels, level 19 gives next = 19, so the rows below stay
        // in range and next > level is false, which marks the highest level.
        var next = Math.Min(level + 1, levels.Count - 1);
        int before = storage.MaxStorageGold(level), after = storage.MaxStorageGold(next);
        var needed = levels[next].CanUpgradeMasterLevel;
        // The first reason that applies wins: a master level that is too low, then reward gold
        // that does not fit, then the general text.
        _message.Text = Api.Query.Master.MasterLevel < needed ? Say(Common.UpgradeGoldStorage).With(needed)
            : G.RewardGold > 0 && storage.Ud.Gold >= storage.MaxGold(level) ? Say(Common.NoRoomForRestGold).With(G.RewardGold)
            : Say(Common.MakeVaultBigger);
        _beforeMaxGold.Text = Text.Number(before);
        _afterMaxGold.Text = Text.Number(after);
        _message.Shown = _growth.Shown = next > level;
        if (next > level)
        {
            // The price stands in the row of the present level, but the required master level in
            // the row of the next one.
            _upgradePrice.Text = Text.Number(levels[level].UpgradePrice);
            _increaseMaxGold.Text = Say(Common.GoldStorageIncreases).With(after - before);
        }
        else
        {
            _upgradePrice.Word = Say(Common.최고_레벨);
            _increaseMaxGold.Text = Say(AlertMessage.AlreadyMaximum);
        }
        _upgradeBtn.Dimmed = !storage.CanUpgrageGlodStorage();
    }

    void ShowSafe(Gd.Storage.Storage storage)
    {
        var level = Dq.Ask.Storage.GetSecretGoldBoxLevel(storage.Ud);
        _secretMessage.Text = Say(Common.BuySecretSafe);
        _secretBeforeMaxGold.Text = Text.Number(storage.MaxSecretGoldBox(level));
        // After the last size it asks for level 0, which keeps the number inside the table. The
        // row with this figure is hidden at the top level as long as sizes and prices are equally
        // many.
        _secretAfterMaxGold.Text = Text.Number(storage.MaxSecretGoldBox(level + 1 < C.Storage.SecretGoldBoxSizes.Length ? level + 1 : 0));
        _secretMessage.Shown = _secretGrowth.Shown = level + 1 < C.Storage.SecretGoldBoxPrices.Length;
        // Depends on Shown, set just above. With four prices, levels 0 to 2 show the price at
        // their own index, and level 3 shows the words for the highest level.
        if (_secretGrowth.Shown) _secretUpgradePrice.Text = Text.Number(C.Storage.SecretGoldBoxPrices[level]);
        else _secretUpgradePrice.Word = Say(Common.최고_레벨);
        _secretUpgradeBtn.Dimmed = !storage.CanUpgrageSecretGoldBox();
    }

    void Upgrade()
    {
        if (_isClicked) return;
        // Comes before the check, so that a tap on a dimmed button is reported too.
        Api.Popup.Click(isEnabled: !_upgradeBtn.Dimmed);
        if (_upgradeBtn.Dimmed) return;
        _isClicked = true;
        Api.Events.AddEvent(E.UpgradeGoldStorage.GetFromPool());
        Api.Popup.Close();
    }

    /// <summary>
    /// Changes nothing itself and leaves the window open. The dialog asks for confirmation, and
    /// ChangeSecretGoldBoxLevel later refreshes the card.
    /// </summary>
    void SecretUpgrade()
    {
        Api.Popup.Click(isEnabled: !_secretUpgradeBtn.Dimmed);
        if (!_secretUpgradeBtn.Dimmed) Api.Popup.ShowDialog(Confirm.UpgradeSecretGoldBox);
    }
}
