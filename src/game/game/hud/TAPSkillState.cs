using T.Map.Stage;
using T.Storage;
using T.SubId;
using Hero = Api.Query.Master;
using Result = T.Result.Master;

namespace MainUI;

/// Who taps beside the player: a skill stone, the auto hunt, or the finger that stays down.
public sealed class TAPSkillState : Behaviour
{
    const int Stone = 0, Auto = 1, Push = 2;

    Mark[] _skillIcon;
    Result _pustResult = Result.Fail_NotInitInstance, _autoResult = Result.Fail_NotInitInstance;
    bool _check;

    protected override Element Layout() => Row(Sizes.Hair, [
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
        .Registe((E.UpdateSceneStart e) =>
        {
            if (e.IsUpdateType && Dq.Starter.GetStartStep() > Dq.StartStep.Step9_WaitSceneLoadComplete) Check(true);
        })
        .Registe((E.LogoOff _) => Check(false))
        .Registe((E.UpdateStageStatus e) => Follow(e.RemakeStageKind))
        .Registe((E.UpdateCash e) =>
        {
            if (e.Type == T.Cash.Type.SkillStorage_Init) _skillIcon[Stone].Shown = false;
            else if (e.Type is T.Cash.Type.SkillStorage_ActiveSkill or T.Cash.Type.SkillStorage_UnActiveSkill
                && e.SkillStoneType == T.SkillStorage.SkillType.TAP)
                _skillIcon[Stone].Shown = e.Type == T.Cash.Type.SkillStorage_ActiveSkill;
        })
        .EndRegiste();

    void Check(bool check)
    {
        _check = check;
        Hide();
        LookAnew();
    }

    void Hide()
    {
        foreach (var icon in _skillIcon) icon.Shown = false;
    }

    void Follow(RemakeStageKind kind)
    {
        if (kind.Battle is not (SpecialBattle.Raid or SpecialBattle.ServantRaid)) return;
        Hide();
        if (kind.Ends != SpecialBattle.None) LookAnew();
    }

    /// Nothing is shown now, so whoever still taps is shown again.
    void LookAnew() => _pustResult = _autoResult = Result.Success;

    protected override void OnFrame()
    {
        if (!_check) return;
        if (_autoResult != Result.Fail_UsingAutoHunt) Take(ref _pustResult, Hero.CanUsePushBuff);
        if (_pustResult != Result.Fail_UsingPushBuff) Take(ref _autoResult, Hero.CanUseAutoHunt);
    }

    /// One at a time.
    void Take(ref Result known, Result now)
    {
        if (known == now) return;
        known = now;
        var hunts = _autoResult == Result.Fail_UsingAutoHunt;
        _skillIcon[Auto].Shown = hunts;
        _skillIcon[Push].Shown = !hunts && _pustResult == Result.Fail_UsingPushBuff;
    }
}
