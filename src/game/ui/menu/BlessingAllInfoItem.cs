/*
 * Shows the summed level of the blessings in a row without a button, and writes the bonus text
 * again only when that level has changed.
 */
using T.SubId;

namespace MainUI;

/// The total level of all blessings, and its bonus.
public sealed class BlessingAllInfoItem : MenuWindowItem
{
    const float BonusPerLevel = .5f;

    /// <summary>
    /// No level shown yet; level 0 then still counts as a change.
    /// </summary>
    int _shown = -1;

    protected override Element MainPicture() => Image(Art.Blessings).Square(Sizes.Portrait);

    protected override void OnCreate()
    {
        _nameText.Text = Say(LangMaster.BlessingName, 0);
        _button.Shown = false;
    }

    protected override void SetMenu()
    {
        var level = Dq.Ask.Blessing.GetAllLevel(UserData.MasterValue);
        SetLevel(level);
        if (SetIfChanged(ref _shown, level)) _infoText.Text = Say(LangMaster.BlessingDetail, 0).With(level * BonusPerLevel);
    }
}
