using T.Map.Stage;
using T.Master;
using T.SubId;

namespace MainUI;

/// Which of the hero's buffs are at work, seen also while his buttons are out of sight.
public sealed class SkillState : Behaviour
{
    const SkillKind First = SkillKind.CriticalBuff;

    Mark[] _skillIcon;

    protected override Element Layout() => Row(Sizes.Hair, [ .. _skillIcon = Each(3, static i => SignOf(First + i)) ]);

    static Mark SignOf(SkillKind kind) =>
        Mark(Colours.Green, R.UI.Sprite(GetSpriteAtMainUI.UIPanelList__IconSkill, (int)kind)).Untouchable().Hidden();

    protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0)
        .Registe((E.LogoOff _) => Show(static _ => false))
        .Registe((E.UpdateStageStatus e) =>
        {
            if (e.RemakeStageKind == RemakeStageKind.AcceptServantRaid) Show(static _ => false);
            else if (e.RemakeStageKind.Ends == SpecialBattle.ServantRaid)
                Show(static kind => Api.Query.Master.GetMasterSkill(kind) is { IsActive: true });
        })
        .Registe((E.UpdateCash e) =>
        {
            if (e.Type is T.Cash.Type.Master_ActiveSkill or T.Cash.Type.Master_UnActiveSkill
                && e.MasterSkillKind is >= First and <= SkillKind.TapDamageUp)
                _skillIcon[e.MasterSkillKind - First].Shown = e.Type == T.Cash.Type.Master_ActiveSkill;
        })
        .EndRegiste();

    void Show(Func<SkillKind, bool> isShown)
    {
        for (var i = 0; i < _skillIcon.Length; i++) _skillIcon[i].Shown = isShown(First + i);
    }
}
