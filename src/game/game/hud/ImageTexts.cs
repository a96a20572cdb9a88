using T.Lang.UI;
using static Engine.Motion;

namespace MainUI;

/// "Complete" or "time out" over the field. Whoever changes the stage waits for its end.
public sealed class ImageTexts : Behaviour
{
    const string _completeName = "Complete", _timeOutName = "TimeOut";

    Label _complete, _timeOut;
    Animator _animator;
    string _playing = "";
    bool _isState, _check;

    protected override Element Layout() => Layers([
        _complete = Label(Say(Common.StageComplete)).As(Styles.Damage).At(Spot.Centre).Untouchable(),
        _timeOut = Label(Say(Common.TimeIsUp)).As(Styles.Damage).At(Spot.Centre).Untouchable(),
    ]);

    protected override void OnCreate() => Object.Add(_animator = new(new(
        State("Rest", Shown(_complete, false), Shown(_timeOut, false)).When(_completeName, _completeName).When(_timeOutName, _timeOutName),
        State(_completeName, Shown(_complete, true), Scale(_complete, (0, 0), (.3f, 1, Curve.Over), (1.1f, 1)), Alpha(_complete, (0, 1), (1, 1), (1.2f, 0))).Then("Rest"),
        State(_timeOutName, Shown(_timeOut, true), Up(_timeOut, (0, 600), (.5f, 0, Curve.Bounce), (1.2f, 0))).Then("Rest"))));

    protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0).Registe<E.PlayResult>(Play).EndRegiste();

    /// Who gives up sees no banner, and nothing stands still for him.
    void Play(E.PlayResult e)
    {
        if (e.PlayType == E.PlayResult.Type.GiveUp) return;
        _playing = e.PlayType == E.PlayResult.Type.Clear ? _completeName : _timeOutName;
        _animator.Fire(_playing);
        (_check, _isState) = (true, false);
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
