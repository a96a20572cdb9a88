/*
 * Lets the player choose how much fruit or crystal to spend, and previews the resulting level.
 * UI.G.FocusConvertType selects between the two and must be set before the window opens. Each
 * change of the picker runs ChangedGageValue, which limits the count to what is owned and to what
 * the level can still take. OKBtn then sends the count as an event, and the levels here are only a
 * forecast.
 */
using T.Guardian;
using T.Lang.UI;
using T.Storage;
using Convert = E.ConvertType;
using Request = E.RequestGuardianUpgrade;

namespace ForemostUI;

/// Raises the rebirth level of a guardian with fruit, or the level of her magic stone with crystals.
public sealed partial class RebirthPotionWindow : PopupWindow
{
    const int MaxPerUse = 100;

    Paragraph _message;
    Label _beforeLevel, _afterLevel, _amount;
    Image _icon;
    AmountPicker _gage;
    Button _useBtn;

    Gd.Guardian.Guardian? _data;
    int _wpLevel;
    bool _btnClick;

    static bool IsFruit => UI.G.FocusConvertType == Convert.Yggdrasil;
    static int Owned => IsFruit ? UserData.StorageValue.Fruit : UserData.ServerValue.Reinforcement;

    protected override void SetEventRegiste()
    {
        // Fruit can change while the window is open, so the message with the owned amount is
        // written again. The chosen count is left alone.
        _gameObjectEvents.Registe((E.UpdateStorageStatus e) => { if (IsFruit && e.Kind == UpdateStorageKind.ChangeFruit) ShowOwned(); });
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        if (FocusedGuardian.Find() is { } found) _data = found;
        // The controls are reset before the checks below, so even without a guardian or a known
        // type the window opens with a count of 0 and a dimmed button.
        _gage.Max = MaxPerUse;
        _gage.Value = 0;
        _btnClick = false;
        _amount.Text = Text.Number(0);
        _useBtn.Dimmed = true;
        if (_data is not { } guardian || UI.G.FocusConvertType is not (Convert.Cristal or Convert.Yggdrasil)) return;
        _icon.Picture = IsFruit ? Art.Fruit : Art.Crystal;
        // Read once per opening, and then the fixed starting point for the preview with crystals.
        _wpLevel = Api.Query.Equip.PureMagicStone(guardian.MagicStoneId).Level;
        ShowOwned();
        _beforeLevel.Text = _afterLevel.Text = Text.Verbatim(C.Ui.LevelFormat2).With(IsFruit ? guardian.RebirthLevel : _wpLevel);
    }

    void ShowOwned() => _message.Text = Say(IsFruit ? Common.RaiseRebirthLevelWithFruit : Common.RaiseStoneLevelWithCrystals).With(Owned);

    void ChangedGageValue()
    {
        if (_data is not { } guardian || UI.G.FocusConvertType is not (Convert.Cristal or Convert.Yggdrasil)) return;
        var count = _gage.Value;
        // Returns before the labels are written, so they never show a count that the player does
        // not own.
        if (count > Owned)
        {
            _gage.Value = Owned;
            return;
        }
        _amount.Text = Text.Number(count);
        _useBtn.Dimmed = count == 0;
        var (level, excess) = IsFruit ? AfterFruit(guardian, count) : AfterCrystals(guardian, count);
        _afterLevel.Text = Text.Verbatim(C.Ui.LevelFormat2).With(level);
        // Takes back the part that would exceed the maximum level.
        if (excess >= 1) _gage.Value = count - excess;
    }

    (int Level, int Excess) AfterCrystals(Gd.Guardian.Guardian guardian, int count)
    {
        var cap = Dq.Ask.Equip.MaxMagicStoneLevel(guardian.MagicStoneId);
        // The level is not limited here, only the excess is reported. From level 48 with 5
        // crystals and a cap of 50, this gives 53 and 3, and the caller sets the picker back to 2.
        return (_wpLevel + count, Math.Max(0, _wpLevel + count - cap));
    }

    static (int Level, int Excess) AfterFruit(Gd.Guardian.Guardian guardian, int count)
    {
        var relic = (int)Dq.Ask.Relic.GetValue(T.Relic.RelicType.YggdrasilUp, DataBase.Instance!.RelicsValue, UserData.RelicsValue);
        // The relic adds a percentage in whole numbers, and Platinum doubles the sum. If
        // RebirthExpPotion were 10, a relic of 25 would add 250 / 100 = 2, which makes 12, or 24
        // at Platinum.
        var step = (relic * C.Game.RebirthExpPotion / 100 + C.Game.RebirthExpPotion) * (guardian.Rank == Grade.Platinum ? 2 : 1);
        var cap = Dq.Ask.Guardian.MaxRebirthLevel(guardian.TranscendenceGrade);
        int level = guardian.RebirthLevel, exp = guardian.RebirthExp, gain = count * step;
        // Spends the experience level by level. With 40 of 100 and a gain of 150, the first 60
        // complete the level, and the other 90 count towards the next one.
        while (gain >= 1 && level < cap)
        {
            var missing = DataBase.Guardian.MaxRebirthExp(level) - exp;
            if (gain < missing) return (level, 0);
            level++;
            exp = 0;
            gain -= missing;
        }
        // What is left at the cap is turned back into whole fruits: 25 left at 10 each returns 2,
        // and the partly used one stays spent. If she is already at the cap, the whole count comes
        // back.
        return (Math.Min(level, cap), level >= cap ? gain / step : 0);
    }

    protected override void OKBtn()
    {
        // Only the first press counts until the window is opened again, so one choice cannot send
        // two requests.
        if (_btnClick) return;
        _btnClick = true;
        var count = _gage.Value;
        // Fruit is checked against the storage once more before sending, and missing storage
        // counts as a refusal. The window closes even if nothing is sent.
        if (_data is { } guardian && count >= 1 && (!IsFruit || Api.Query.Storage.GetGameData()?.CanChangeFruit(-count) == true))
            Api.Events.AddEvent(Request.GetFromPool(
                IsFruit ? Request.RequestKind.RebirthLevel : Request.RequestKind.MagicStone, guardian.Type, count));
        CloseBtn();
    }
}
