using T.Storage;
using T.SubId;
using Result = T.Result.Master;
using StageQuery = Api.Query.Stage;

namespace MainUI;

/// Shows what taps for the player: a skill stone, the auto hunt, or the push buff.
public sealed class TAPSkillState : Behaviour
{
    const int Stone = 0, Auto = 1, Push = 2;

    Mark[] _skillIcon;

    protected override Element Layout() => Row(Sizes.TinyGap, [
        .. _skillIcon = Each(
            [
                (GetSpriteAtMainUI.UIPanelList__IconSkillStone, (int)T.SkillStorage.SkillType.TAP),
                (GetSpriteAtMainUI.UIPanelList__IconStore, (int)StoreItemType.자동_사냥),
                (GetSpriteAtMainUI.UIPanelList__IconStore, (int)StoreItemType.누르기),
            ],
            static ((GetSpriteAtMainUI Sheet, int Index) picture) =>
                Mark(Colours.Sky, R.UI.Sprite(picture.Sheet, picture.Index)).Untouchable().Hidden()),
    ]);

    /// Auto hunt and push buff are not active in raids. Skill stones are not active in the servant raid.
    protected override void OnFrame()
    {
        var inServantRaid = StageQuery.IsServantRaidStage;
        var activeItem = StageQuery.IsRaidStage || inServantRaid ? Result.Success : Api.Query.Master.CanUseAutoHunt;
        _skillIcon[Auto].Shown = activeItem == Result.Fail_UsingAutoHunt;
        _skillIcon[Push].Shown = activeItem == Result.Fail_UsingPushBuff;
        _skillIcon[Stone].Shown = !inServantRaid && Api.Query.SkillStorage.GetSkillValue(T.SkillStorage.SkillType.TAP) > 0;
    }
}
