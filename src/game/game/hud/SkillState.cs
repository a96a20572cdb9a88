using T.Master;
using T.SubId;

namespace MainUI;

/// Shows which of the hero's buffs are active, even while the skill buttons are hidden.
public sealed class SkillState : Behaviour
{
    const SkillKind First = SkillKind.CriticalBuff;

    Mark[] _skillIcon;

    protected override Element Layout() => Row(Sizes.TinyGap, [.. _skillIcon = Each(3, static i => SignOf(First + i))]);

    static Mark SignOf(SkillKind kind) =>
        Mark(Colours.Green, R.UI.Sprite(GetSpriteAtMainUI.UIPanelList__IconSkill, (int)kind)).Untouchable().Hidden();

    protected override void OnFrame()
    {
        for (var i = 0; i < _skillIcon.Length; i++)
            _skillIcon[i].Shown = !Api.Query.Stage.IsServantRaidStage && Api.Query.Master.GetMasterSkill(First + i) is { IsInEffect: true };
    }
}
