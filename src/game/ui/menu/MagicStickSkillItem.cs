/*
 * Draws one form of the wand, numbered from 1, and lets the player learn or select it. SetMenu
 * compares the hero's wand level and learned forms with step, and SetButton turns the result into
 * _interactable, which ButtonClick relies on. The row is a second control: MenuClick requests the
 * change of form, or explains why it is refused.
 */
using T.Lang.UI;
using T.SubId;
using Request = E.UpgradeMagicStickRequest;
using Rules = Dq.Ask.MagicStick;

namespace MainUI;

/// A form of the wand. Learning it costs rubies and needs a certain level of the wand. Pressing the row of a learned form selects it.
public sealed partial class MagicStickSkillItem(int step) : MenuWindowItem
{
    const int LevelsPerStep = 10;

    /// <summary>
    /// Null until the first SetMenu, so the detail text is also written for a form that is not
    /// learned.
    /// </summary>
    bool? _shown;

    static T.Ud.Master Hero => UserData.MasterValue;

    protected override void OnCreate()
    {
        _nameText.Text = Say(LangMaster.MagicStickName, 1).With(step);
        _currency.Picture = Art.Ruby;
        _image.Picture = R.UI.Sprite(GetSpriteAtMainUI.UIPanelList__IconMagic, step);
    }

    protected override void SetMenu()
    {
        var isLearned = Rules.IsLearnedSkill(Hero, step);
        var canReach = Rules.GetMagicStickLevel(Hero) >= step * LevelsPerStep;
        _image.IsSelected = Rules.GetMagicStickSelect(Hero) == step;
        SetLevel(isLearned ? 1 : 0);
        if (SetIfChanged(ref _shown, isLearned))
        {
            var detail = Say(LangMaster.MagicStickDetail, (int)Rules.GetMagicStickKind(step));
            _infoText.Text = detail.With(isLearned ? Rules.GetMagicStickValue(step) : 0);
        }
        var canLearn = Rules.CanLearnMagicStickStep(Hero, UserData.StorageValue, step);
        // A learned form counts as isMax, which hides the price and makes the button ineffective.
        SetButton(canReach ? Say(Common.Learn) : MinLevel, C.MagicStick.StepUpPrices[step], canLearn, isLearned);
    }

    /// <summary>
    /// Built on first use and then kept, since step stays the same. Step 3 gives level 30.
    /// </summary>
    Text MinLevel => field.Equals(default) ? field = Say(Reprint.Level).With(step * LevelsPerStep) : field;

    protected override void ButtonClick()
    {
        if (!PlayClickSound(_interactable)) return;
        UI.G.RewardRune = step;
        Api.Popup.ShowDialog(E.ConfirmPopupType.MagicStickStepUp);
    }

    protected override void MenuClick()
    {
        // A hero at step 4 may select forms 1 to 4.
        if (PlayClickSound(Rules.GetMagicStickStep(Hero) >= step))
            Api.Events.AddEvent(Request.GetFromPool(Request.UpgradeType.Change, step));
        else Api.Popup.ShowDialog(E.ConfirmPopupType.CantChangeMagicStick);
    }
}
