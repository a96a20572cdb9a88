/*
 * Holds the skill buttons and moves them in two independent ways. Slide moves only the row,
 * through the animator, and _isView records whether the row is in view; MoveAside shifts the whole
 * panel, including the sliding button, and leaves _isView alone. Events of the stage, the party
 * menu and touches choose between the two. The buttons stay hidden from OnCreate until Master_Init
 * arrives.
 */
using System.Numerics;
using T.Map.Stage;
using T.Master;

namespace MainUI;

/// The buttons of the hero's five skills. The player can slide them aside to see more of the field.
public sealed class SkillBtnPanel : Behaviour
{
    const string View = "SkillBtnView", Hide = "SkillBtnHide";
    const float SlideDistance = 600;

    static readonly Vector3 s_hidePos = new(1000, 0, 0);

    /// Shown on the sliding button while the skills are hidden.
    static readonly Picture s_skills = Art.Picture("things/comet");

    /// <summary>
    /// Holds the kinds from 1 to End - 1 in order, so a kind's index is its value minus one.
    /// </summary>
    SkillBtn[] _skillBtns;
    Element _row;
    Image _arrow;
    Animator _animator;
    bool _isView = true;

    /// True from the press of a skill until the hero starts it.
    public static bool SkillBtnClicked { get; set; }

    protected override Element Layout() => Layers([
        _row = Row(Sizes.SmallGap, [.. _skillBtns = Each((int)SkillKind.End - 1, static i => new SkillBtn((SkillKind)(i + 1)))])
            .At(Spot.Left, Sizes.Gap)
            .KeepsRoom(),
        new Button(Looks.Round, ButtonClick)
            .Square(Sizes.Round)
            .Holding(_arrow = Image(Art.Right).Untouchable().Tall(Sizes.Sign))
            .At(Spot.Right, -Sizes.Gap),
    ]).Tall(Sizes.Skill + Sizes.Gap);

    protected override void OnCreate()
    {
        // The flag is static and outlives the panel, so a press left over from an earlier one must
        // be cleared.
        SkillBtnClicked = false;
        Object.Add(_animator = new(Sliding.CreateController(_row, SlideDistance, View, Hide)));
        Show(false);
    }

    /// The buttons are hidden until the hero is loaded.
    void Show(bool shown)
    {
        foreach (var button in _skillBtns) button.Object.Shown = shown;
    }

    protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0)
        .Registe((E.EndTouch _) => { if (_isView && Dq.Starter.GetStartStep() == Dq.StartStep.Step10_WaitLoadingPanelToInGame) Slide(); })
        .Registe((E.ViewPartyMenu e) => MoveAside(e.IsView))
        .Registe<E.UpdateStageStatus>(HandleStageUpdate)
        .Registe((E.UpdateCash e) =>
        {
            if (e.Type == T.Cash.Type.Master_ActiveSkill) SkillBtnClicked = false;
            else if (e.Type == T.Cash.Type.Master_Init) Show(true);
        })
        .EndRegiste();

    void MoveAside(bool aside) => Object.Position = aside ? s_hidePos : default;

    void HandleStageUpdate(E.UpdateStageStatus e)
    {
        // Slide only toggles, so the guards decide its direction: accepting a reprint or raid
        // brings hidden skills back, and the start of the game hides visible ones. The first guard
        // covers both of its kinds.
        switch (e.RemakeStageKind)
        {
            case RemakeStageKind.AcceptServantRaid: MoveAside(true); break;
            case { EndedBattle: SpecialBattle.ServantRaid }: MoveAside(false); break;
            case RemakeStageKind.AcceptReprint or RemakeStageKind.AcceptRaid when !_isView:
            case RemakeStageKind.GameStart when _isView:
                Slide();
                break;
        }
    }

    public void ButtonClick()
    {
        Api.Popup.Click();
        Slide();
    }

    void Slide()
    {
        // A call during either animation is dropped before _isView changes, so that the field, the
        // animator's flag and the arrow stay in agreement.
        if (_animator.IsInState(View) || _animator.IsInState(Hide)) return;
        _isView = !_isView;
        _animator.Set(Sliding.Flag, _isView);
        _arrow.Picture = _isView ? Art.Right : s_skills;
    }
}
