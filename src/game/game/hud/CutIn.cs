/*
 * Plays the cut-in of a skill and holds the game timer in a state of its own meanwhile. Play
 * chooses the pictures, triggers the animator and remembers the timer's state; OnFrame notices the
 * start and end of the animation, restores that state and sends the end signal. Portraits are
 * loaded when the game starts and again after a change of main unit, crew or costume.
 */
using T.Master;
using T.SubId;
using T.Timer;
using T.Unit;

namespace MainUI;

/// Shows the hero or a guardian for a moment when a skill starts. Sends the signal "CutInEnd" at the end.
public sealed partial class CutIn : Behaviour
{
    const string ValueName = "Active", StateName = "CutIn", EndSignal = "CutInEnd";
    const SkillKind FirstOfCrew = SkillKind.CriticalBuff;

    Image _bgImage, _unitImage, _balloon;
    Animator _animator;

    /// One picture for each skill, of the character that performs it.
    readonly Portraits _portraits;
    /// <summary>
    /// The portrait wanted at the moment. The Loaded callback compares it, so that another portrait
    /// arriving late does not replace the picture.
    /// </summary>
    int _shownPlace;
    SkillKind _skillType;
    State _beforeState;
    /// <summary>
    /// _active lasts from the request to the end of the animation; _isState is what OnFrame last
    /// saw of the animator.
    /// </summary>
    bool _active, _isState;

    public CutIn() => _portraits = new(this, (int)SkillKind.End) { Loaded = place => { if (place == _shownPlace) ShowUnit(); } };

    protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0)
        .Registe((E.UpdateSceneStart e) =>
        {
            if (e.IsUpdateType && Dq.Starter.GetStartStep() == Dq.StartStep.Step10_WaitLoadingPanelToInGame) LoadAll();
        })
        .Registe<E.UpdateCash>(HandleCashUpdate)
        .Registe((E.ChangeMainUnit e) => ReloadPortrait(SkillKind.CountinuousAttack, Api.Unit.GetById(e.MainUnitId)))
        .Registe((E.PlayCutIn e) => Play(e.Type))
        .EndRegiste();

    /// <summary>
    /// The crew's places count from CriticalBuff, which is 0. An id that is not above zero means an
    /// empty place and gives null.
    /// </summary>
    static IUnit? UnitOf(SkillKind kind) => kind switch
    {
        SkillKind.StrikeAttack => Api.Query.Master.GetGameData,
        SkillKind.CountinuousAttack => Api.Unit.GetById(UserData.MasterValue.MainUnit),
        _ => Api.Query.Master.GuardianCrews(kind - FirstOfCrew) is > 0 and var guardian ? Api.Query.Guardian.GetGameData(guardian) : null,
    };

    void LoadAll()
    {
        if (KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo) _balloon.Enabled = false;
        for (var kind = SkillKind.StrikeAttack; kind < SkillKind.End; kind++) _portraits.Load((int)kind, UnitOf(kind));
    }

    void ReloadPortrait(SkillKind kind, IUnit? unit)
    {
        // Skips portraits that are already there, so one changed costume does not reload them all.
        if (unit is not null && !_portraits.Has((int)kind, unit)) _portraits.Load((int)kind, unit);
    }

    void HandleCashUpdate(E.UpdateCash e)
    {
        if (e.Type is not (T.Cash.Type.Master_GuardianCrewInfo
            or T.Cash.Type.Master_ChangeEquipCostume or T.Cash.Type.Guardian_ChangeEquipCostume)) return;
        for (var kind = SkillKind.StrikeAttack; kind < SkillKind.End; kind++) ReloadPortrait(kind, UnitOf(kind));
    }

    void ShowUnit() => _unitImage.Picture = _portraits[_shownPlace];

    /// If there is no guardian for the skill, the hero performs it.
    void Play(SkillKind kind)
    {
        var shownKind = UnitOf(kind) is null ? SkillKind.StrikeAttack : kind;
        _shownPlace = (int)shownKind;
        ShowUnit();
        // The picture stays empty until the portrait has arrived and the Loaded callback shows it.
        if (_unitImage.Picture is null) _portraits.Load(_shownPlace, UnitOf(shownKind));
        // Balloon and band follow the requested skill, even if the hero stands in for a guardian.
        if (_skillType != kind)
        {
            _skillType = kind;
            _balloon.Picture = R.UI.Sprite(GetSpriteAtMainUI.UIPanelList__MasterSkill, (int)kind + 10);
            _bgImage.Picture = R.UI.Sprite(GetSpriteAtMainUI.UIPanelList__CutInBg, (int)kind);
        }
        // A second skill during a cut-in only changes the pictures. Going on would store
        // PlayingCutInAnim as the state to restore, and the timer would never leave it.
        if (_active) return;
        _animator.Set(ValueName);
        _active = true;
        _isState = false;
        _beforeState = Dq.Timer.GetState();
        Dq.Timer.SetState(State.PlayingCutInAnim);
    }

    protected override void OnFrame()
    {
        // Goes on only when the animator has entered or left the state since the last look: the
        // first change is the start, the second the end.
        if (!_active || _animator.IsInState(StateName) == _isState) return;
        _isState = !_isState;
        if (_isState)
        {
            // Withdraws the trigger, which would otherwise start the animation again from Rest.
            _animator.Set(ValueName, false);
            return;
        }
        _active = false;
        // The previous state may have ended during the cut-in. It must not be restored then, because nothing would end it again and the
        // battle would stay paused.
        if (_beforeState == State.StageChange && !Server.IsWaiting(P.Packet.StageChange_v2)) _beforeState = State.Default;
        // If something else has set another state in the meantime, that one is kept.
        if (Dq.Timer.GetState() == State.PlayingCutInAnim) Dq.Timer.SetState(_beforeState);
        Api.Process.SendSignal(EndSignal);
    }
}
