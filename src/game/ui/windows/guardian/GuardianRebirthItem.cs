/*
 * Shows a guardian's rebirth level with a bar of her experience and one of two buttons that lie on
 * top of each other. SetMenu reads the guardian through find and decides which button is visible.
 * The handlers read her again and check the limits themselves, so they do not rely on what the row
 * last showed. If the checks pass, they store in UI.G what the next window should do and open it.
 */
using MainUI;
using T.Guardian;
using T.Lang.UI;

namespace ForemostUI;

/// A row with the rebirth level of a guardian. Fruit raises it. At the limit, the button offers a transcendence instead.
public sealed class GuardianRebirthItem(Func<Gd.Guardian.Guardian?> find) : MenuWindowItem
{
    const int Top = 2 * C.Guardian.MaxRebirthLevel;

    Gauge _expBar;
    Button _transcendenceBtn;
    int _level;

    static int GetMaxLevel(Gd.Guardian.Guardian guardian) => Dq.Ask.Guardian.MaxRebirthLevel(guardian.TranscendenceGrade);

    protected override Element MainPicture() => Image(Art.Fruit).Square(Sizes.Portrait);
    protected override Element Lines() => Column([
        _nameText = Label(Say(Common.GuardianRebirthLevel)).ToLeft(),
        _expBar = Gauge(Bars.Progress),
    ]).Grow();

    protected override Element Buttons() => Layers([
        _button = Button(Say(Common.LevelUp), ButtonClick).Wide(Sizes.Buy).Tall(Sizes.Portrait),
        _transcendenceBtn = Button(Say(Common.Transcend), TranscendenceButtonClick).Wide(Sizes.Buy).Tall(Sizes.Portrait).Hidden(),
    ]);

    protected override void SetMenu()
    {
        if (find() is not { } guardian) return;
        SetLevel(_level = guardian.RebirthLevel);
        var isTop = _level >= Top;
        // At Top the bar is simply full, and no requirement for a further level is looked up.
        // Below it, the cast keeps the fraction: 30 of 120 gives 0.25, where integers would give
        // 0.
        _expBar.JumpTo(isTop ? 1 : guardian.RebirthExp / (float)DataBase.Guardian.MaxRebirthExp(_level));
        _button.Text = Say(isTop ? Common.최고_레벨 : Common.LevelUp);
        _button.IsSelected = isTop;
        // Needs a rank above Silver and a level exactly at the current limit, but below Top. A
        // guardian of lower rank at her limit keeps the ordinary button, which then answers with
        // the maximum level dialog.
        _transcendenceBtn.Shown = guardian.Rank > Grade.Silver && _level == GetMaxLevel(guardian) && _level < Top;
        _button.Shown = !_transcendenceBtn.Shown;
    }

    protected override void ButtonClick()
    {
        if (find() is not { } guardian) return;
        PlayClickSound(true);
        if (guardian.RebirthLevel >= GetMaxLevel(guardian))
        {
            Api.Popup.ShowDialog(E.ConfirmPopupType.AlreadyMaxLevel);
            return;
        }
        // Makes RebirthPotionWindow spend fruit instead of crystals.
        UI.G.FocusConvertType = E.ConvertType.Yggdrasil;
        Api.Popup.Open(E.WindowType.RebirthPotionWindow);
    }

    void TranscendenceButtonClick()
    {
        if (find() is not { } guardian) return;
        PlayClickSound(true);
        if (guardian.Rank < Grade.Gold || guardian.RebirthLevel < C.Guardian.MaxRebirthLevel)
            Api.Popup.ShowDialog(E.ConfirmPopupType.CantTranscendence);
        else if (guardian.RebirthLevel >= Top) Api.Popup.ShowDialog(E.ConfirmPopupType.AlreadyMaxLevel);
        else
        {
            UI.G.FocusUnitUpgradeType = UI.UnitUpgradeType.GuardianTrans;
            Api.Popup.Open(E.WindowType.TranscendenceWindow);
        }
    }
}
