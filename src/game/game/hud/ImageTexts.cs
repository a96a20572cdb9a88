namespace MainUI;

/// The banners "Complete" and "TimeOut" over the field. When one ends, the signal with its name is sent, for which S.Map waits.
public sealed partial class ImageTexts : Behaviour
{
    const string _completeName = "Complete", _timeOutName = "TimeOut";

    Element _complete, _timeOut;
    Animator _animator;
    string _playing = "";
    bool _isState, _check, _isTimeUp;

    /// If the player has not beaten a boss in time, the banner appears after the return to the normal enemies, and does not pause the
    /// battle.
    protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0)
        .Registe<E.PlayResult>(Play)
        .Registe((E.ForceAreaMoveRequest e) =>
        {
            _isTimeUp = e is { Kind: E.ForceAreaMoveRequest.RequestKind.GiveUpBossClear, Automatics: true };
        })
        .Registe((E.UpdateAreaStatus e) =>
        {
            if (_isTimeUp && e.MoveAreaKind == T.Map.Stage.MoveAreaKind.GiveUpBossClear) _animator.Fire(_timeOutName);
        })
        .EndRegiste();

    /// Shows the banner, and pauses the battle. There is no banner if the player gives up, or if the time of a mini-game is over.
    void Play(E.PlayResult e)
    {
        if (e is { PlayType: E.PlayResult.Type.GiveUp } or { PlayType: E.PlayResult.Type.TimeOut, Minigame: true }) return;
        var name = e.PlayType == E.PlayResult.Type.Clear ? _completeName : _timeOutName;
        // A routine may be waiting for the banner that is replaced here.
        if (_check && name != _playing) Api.Process.SendSignal(_playing);
        _playing = name;
        _animator.Fire(_playing);
        _check = true;
        _isState = false;
        Dq.Timer.SetState(T.Timer.State.PlayingCompleteOrTimeoutAnim);
    }

    protected override void OnFrame()
    {
        if (!_check || _animator.IsInState(_playing) == _isState) return;
        _isState = !_isState;
        if (_isState) return;
        _check = false;
        Dq.Timer.SetState(T.Timer.State.Default);
        Api.Process.SendSignal(_playing);
    }
}
