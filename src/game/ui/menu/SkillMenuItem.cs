/*
 * Fills the row of one hero skill and lets the player learn it or raise its level. SetMenu asks
 * CanLearnSkill whether the hero's level is high enough, and only then CanUpgradeSkill, which
 * decides whether the button is payable. ButtonClick sends an upgrade request or explains the
 * price.
 */
using T.Lang.UI;
using T.Master;
using T.Relic;
using T.SubId;

namespace MainUI;

/// One of the hero's five skills. If the hero's level is too low for the skill, the button shows the required level.
public sealed partial class SkillMenuItem(SkillKind kind) : MenuWindowItem
{
    long _value = -1;

    protected override void OnCreate()
    {
        if (kind == SkillKind.StrikeAttack) _button.Named("Tuto_Master_SkillUp");
        _currency.Picture = Art.Coin;
        _nameText.Text = Say(LangMaster.SkillName, (int)kind);
    }

    protected override void SetMenu()
    {
        if (Api.Query.Master.GetMasterSkill(kind) is not { } skill) return;
        var wand = Dq.Ask.MagicStick.GetMagicStickSelect(UserData.MasterValue);
        // Only StrikeAttack takes the picture of the selected wand, and only if the wand's number
        // is above 0.
        _image.Picture = R.UI.Sprite(kind == SkillKind.StrikeAttack && wand > 0
            ? Api.Id.ToId(GetSpriteAtMainUI.UIPanelList__Iconpirel, wand)
            : Utl.Resource.Icon.Master.GetSkillId(kind));
        SetLevel(skill.Level);
        // A skill below level 1 shows 0, without any bonus. Bonus and value are cut to whole
        // numbers separately: 2.6 and 10.6 give 12, not 13.
        if (SetIfChanged(ref _value, skill.Level < 1 ? 0 : (long)Bonus + (long)skill.ValueWhenActived))
            _infoText.Text = Say(LangMaster.SkillDetail, (int)kind).With(_value, "FF");
        var canLearn = Api.Query.Master.CanLearnSkill(kind);
        var canPay = canLearn && Api.Query.Master.CanUpgradeSkill(kind);
        var action = canLearn ? Say(skill.IsOpen ? Common.LevelUp : Common.Learn) : MinLevel;
        SetButton(action, skill.Price(skill.Level + 1), canPay, skill.IsMaxLevel);
    }

    /// <summary>
    /// Built on first use and kept, since the required level is looked up by the fixed kind. The
    /// skill table must have a row for it.
    /// </summary>
    Text MinLevel => field.Equals(default) ? field = Say(Reprint.Level).With(DataBase.Master.Skill.Get(kind)!.CanLearnMasterLevel) : field;

    /// The bonus from relics and the wand.
    double Bonus => kind switch
    {
        SkillKind.TapDamageUp => Api.Query.Relic.GetRelicValue(RelicType.Skill5PercentUp),
        SkillKind.GuardanPowerUpBuff => Api.Query.Relic.GetRelicValue(RelicType.Skill4PercentUp),
        SkillKind.StrikeAttack => Api.Query.Relic.GetRelicValue(RelicType.Skill1CountUp)
            + Dq.Ask.MagicStick.GetTotalValue(UserData.MasterValue, MagicStickKind.StrikeAttackUp),
        _ => 0,
    };

    protected override void ButtonClick()
    {
        // If the hero's level is too low, the button already shows the level needed, so no price
        // is explained.
        if (PlayClickSound(_interactable)) Api.Events.AddEvent(E.MasterSkillUpgradeRequest.GetFromPool(kind));
        else if (Api.Query.Master.CanLearnSkill(kind)) ExplainPrice();
    }
}
