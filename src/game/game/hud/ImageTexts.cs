namespace MainUI;

/// "Complete" or "time out" over the field. Whoever changes the stage waits for its end.
public sealed partial class ImageTexts : Behaviour
{
    const string _completeName = "Complete", _timeOutName = "TimeOut";

    Element _complete, _timeOut;
    Animator _animator;
    string _playing = "";
    bool _isState, _check, _isTimeUp;

    /// Whom a boss has outlasted reads why he is back on the field, and fights on meanwhile.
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

    /// Who gives up sees no banner, and nothing stands still for him. A small game has its own.
    void Play(E.PlayResult e)
    {
        if (e is { PlayType: E.PlayResult.Type.GiveUp } or { PlayType: E.PlayResult.Type.TimeOut, Minigame: true }) return;
        var name = e.PlayType == E.PlayResult.Type.Clear ? _completeName : _timeOutName;
        // Whoever waits for the one that this one replaces goes on.
        if (_check && name != _playing) Api.Process.SendSignal(_playing);
        _playing = name;
        _animator.Fire(_playing);
        _check = true;
        _isState = false;
        Dq.Timer.SetState(T.Timer.State.PlayingCompleteOrTimeoutAnim);
    }

    protected override void OnFrame()
    {
        if (!_check || _animator.IsIn(_playing) == _isState) return;
        _isState = !_isState;
        if (_isState) return;
        _check = false;
        Dq.Timer.SetState(T.Timer.State.Default);
        Api.Process.SendSignal(_playing);
    }
}
