/*
 * Plays a cut-in for each PlaySkillStoneCutIn event, with portraits that were loaded beforehand
 * when the scene, the party or a costume changed. Play sets the pictures and fires the animator;
 * OnFrame then follows the animator's state and sends the signal once for each pass. The flags
 * link the two, because the animator may enter its state later than the request.
 */
using T.Guardian;
using T.Map.Stage;
using T.SkillStorage;
using T.SubId;

namespace MainUI;

/// Shows the member of the party who attacks. Half way through, it sends the signal for which S.SkillStorage waits before the attack.
public sealed partial class SkillStoneCutIn : Behaviour
{
    const string ValueName = "Active", StateName = "CutIn";
    const float SendTime = .5f;

    Image _background, _bgImage, _ShadowImage, _unitImage;
    Element _moveObject;
    Animator _animator;

    /// One picture for each member of the party.
    readonly Portraits _portraits;
    SkillType _skillType;
    /// <summary>
    /// _isState is the animator's state in the previous frame, _sendSignal means that this pass
    /// still owes its signal, and _isRequested means that a request has not yet been seen to start.
    /// </summary>
    bool _isPlaying, _isState, _sendSignal, _isRequested;

    public SkillStoneCutIn() => _portraits = new(this, C.SkillStorage.MaxPartyMember);

    protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0)
        .Registe((E.UpdateSceneStart e) =>
        {
            if (!e.IsUpdateType || Dq.Starter.GetStartStep() != Dq.StartStep.Step10_WaitLoadingPanelToInGame) return;
            _animator.Clear(ValueName);
            ReloadPortraits();
        })
        .Registe((E.UpdateCash e) =>
        {
            if (e.Type is T.Cash.Type.SkillStorage_ChangePartyMember or T.Cash.Type.Guardian_ChangeEquipCostume) ReloadPortraits();
        })
        .Registe((E.UpdateStageStatus e) =>
        {
            if (e.RemakeStageKind.Battle is SpecialBattle.Raid or SpecialBattle.ServantRaid) _moveObject.Shown = false;
        })
        .Registe((E.PlaySkillStoneCutIn e) => Play(e.PartyIndex, e.Type))
        .EndRegiste();

    void ReloadPortraits()
    {
        // Empty places are skipped, and so are members whose current costume was already
        // requested. Load would otherwise queue the same picture again.
        for (var place = 0; place < C.SkillStorage.MaxPartyMember; place++)
            if (UserData.SkillStorageValue.GetPartyMember(place) is > GuardianType.선택안함 and < GuardianType.End and var member
                && Api.Query.Guardian.GetGameData(member) is { } unit
                && !_portraits.Has(place, unit))
                _portraits.Load(place, unit);
    }

    void Play(int place, SkillType type)
    {
        // The picture is null as long as the portrait of this place has not been loaded.
        _unitImage.Picture = _ShadowImage.Picture = _portraits[place];
        if (_skillType != type)
        {
            _skillType = type;
            var isSkill = _bgImage.Shown = type > SkillType.None;
            // The kinds A and B of a skill have the same picture.
            var look = type < SkillType.공격B ? type : type - 2;
            // Kinds from 공격B on use the picture two values lower, so 공격B itself takes that of 공격B
            // - 2.
            if (isSkill) _bgImage.Picture = R.UI.Sprite(GetSpriteAtExtend.UIPanelList__Skill, (int)look);
            _background.Picture = s_backgrounds[isSkill ? 0 : 1];
        }
        _animator.Fire(ValueName);
        _isPlaying = true;
        _isRequested = true;
        // The start of a raid may have hidden the element.
        _moveObject.Shown = true;
    }

    protected override void OnFrame()
    {
        if (!_isPlaying) return;
        var isState = _animator.IsInState(StateName);
        if (isState && !_isState)
        {
            _sendSignal = true;
            _isRequested = false;
        }
        // If the state ends before half of it was seen, for example in a long frame, the signal is
        // still sent, so that nothing waits for it in vain.
        if (_sendSignal && (!isState || _animator.Progress >= SendTime))
        {
            _sendSignal = false;
            Api.Process.SendSignal(C.SkillStorage.CunInSignal);
        }
        // The next cut-in may have been requested while this one was moving out.
        if (_isState && !isState) _isPlaying = _isRequested;
        // This must come last, because the checks above compare the old value with the new one to
        // notice the start and the end of a pass.
        _isState = isState;
    }
}
