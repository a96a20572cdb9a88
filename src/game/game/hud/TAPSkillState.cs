using T.Storage;
using T.SubId;
using StageQuery = Api.Query.Stage;
using Result = T.Result.Master;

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

    protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0)
        .Registe((E.UpdateCash e) =>
        {
            if (e.Type == T.Cash.Type.SkillStorage_Init) _skillIcon[Stone].Shown = false;
            else if (e.Type is T.Cash.Type.SkillStorage_ActiveSkill or T.Cash.Type.SkillStorage_UnActiveSkill
                && e.SkillStoneType == T.SkillStorage.SkillType.TAP)
                _skillIcon[Stone].Shown = e.Type == T.Cash.Type.SkillStorage_ActiveSkill;
        })
        .EndRegiste();

    /// Auto hunt and push buff are not active in raids. Skill stones are not active in the servant raid.
    protected override void OnFrame()
    {
        var activeItem = StageQuery.IsRaidStage || StageQuery.IsServantRaidStage ? Result.Success : Api.Query.Master.CanUseAutoHunt;
        _skillIcon[Auto].Shown = activeItem == Result.Fail_UsingAutoHunt;
        _skillIcon[Push].Shown = activeItem == Result.Fail_UsingPushBuff;
        _skillIcon[Stone].Shown &= !StageQuery.IsServantRaidStage;
    }
}
