/*
 * Shows the wand's level, picture and price, and asks before raising the level. SetMenu reads the
 * values from the hero's data each time and keeps only the last shown level, to avoid building the
 * explanation again. The name and currency never change here, so OnCreate sets them once.
 */
using T.Lang.UI;
using T.Master;
using T.SubId;
using Rules = Dq.Ask.MagicStick;

namespace MainUI;

/// The wand: each level makes the hero stronger, and costs star dust.
public sealed class MagicStickLevelItem : MenuWindowItem
{
    int _shown = -1;

    protected override void OnCreate()
    {
        _nameText.Text = Say(LangMaster.MagicStickName, 0);
        _currency.Picture = Art.Dust;
    }

    protected override void SetMenu()
    {
        var hero = UserData.MasterValue;
        int level = Rules.GetMagicStickLevel(hero), form = Rules.GetMagicStickSelect(hero), price = Rules.GetLevelUpPrice(hero);
        _image.Picture = R.UI.Sprite(form < 1
            ? Utl.Resource.Icon.Master.GetSkillId(SkillKind.StrikeAttack)
            : Api.Id.ToId(GetSpriteAtMainUI.UIPanelList__Iconpirel, form));
        SetLevel(level);
        if (SetIfChanged(ref _shown, level)) _infoText.Text = Say(LangMaster.MagicStickDetail, 0).With(level);
        // Having exactly the price is enough: 500 star dust pays for a price of 500.
        SetButton(Say(Common.LevelUp), price, UserData.ServerValue.StarDust >= price, Rules.IsMaxLevel(level));
    }

    protected override void ButtonClick()
    {
        if (PlayClickSound(_interactable)) Api.Popup.ShowDialog(E.ConfirmPopupType.MagicStickLevelUp);
    }
}
