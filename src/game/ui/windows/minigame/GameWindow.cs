using T.Server;
using Answer = E.PopupConfirmState;
using Confirm = E.ConfirmPopupType;

namespace ForemostUI;

/// Base of the mini-games. A round ends when its time is up. If the player leaves earlier, the score still counts.
public abstract partial class GameWindow : PopupWindow
{
    const float
        Fade = .5f, ResultDuration = 1, AlarmStrength = .5f, AlarmSpeed = 8,
        LongWarningTime = 10, ShortWarningTime = 2, PulseDuration = .5f;

    /// Created in advance, so that a round allocates no memory.
    static readonly Text[] s_seconds = Each((int)C.Game.MaxMiniGameTime + 1, static second => Text.Verbatim($"{second}"));

    protected bool _start;
    protected int _score;
    protected float _playTime;

    private protected Blink _playWarning;

    bool _isOver;
    Clip _pop;

    /// True if the result of a round has not been sent yet.
    bool _hasRound;

    protected abstract MiniGame Game { get; }

    /// A number that is sent to the server with the score. Its meaning depends on the game.
    protected abstract int Hindrance { get; }

    /// Pictures that appear during a round. They are prepared before it, so that no frame has to wait for them.
    protected virtual Sprite?[] PreloadedPictures => [];

    /// True if the round ended because the player has solved everything, not because the time was up.
    protected virtual bool IsPerfect => false;

    /// The time on the clock at the start, in seconds.
    protected virtual float PlayTime => C.Game.MaxMiniGameTime;

    /// Sets up a new round.
    protected abstract void ReadyToPlay();

    /// Called once a frame during a round. time is the length of the frame in seconds.
    protected abstract void Play(float time);

    protected override void OnCreate()
    {
        _pop = new(Motion.Scale(_info, (0, 1.6f), (.25f, 1, Curve.Out)));
        _playWarning = new(_warning, AlarmStrength, AlarmSpeed);
        _timeOver.Alpha = _victory.Alpha = 0;
    }

    protected override void SetEventRegiste()
    {
        _gameObjectEvents.Registe((E.PopupConfirm e) =>
        {
            if (_hasRound && !_isOver && e is { ConfirmPopupType: Confirm.MiniGameQuit, State: Answer.Confirm }) Api.Popup.Close();
        });
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        Stop();
        if (UI.G.IsMiniGameAccepted) GameStart();
        else Api.Popup.Close();
        UI.G.IsMiniGameAccepted = false;
        base.OpenWinodw();
    }

    void GameStart()
    {
        var key = MiniGameInfo.Of(Game)!.UnfinishedKey;
        Api.Disk.SetBool(key, true);
        Api.Disk.DeleteKey($"{key}Order");
        Preferences.Flush();
        _score = 0;
        _playTime = PlayTime;
        _isOver = false;
        _hasRound = true;
        _info.Text = Text.Number(0);
        _timer.JumpTo(1);
        _playWarning.Stop();
        SetTimer(_playTime);
        foreach (var picture in PreloadedPictures) picture?.Prepare();
        ReadyToPlay();
        _start = true;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!_start || !IsVisible) return;
        Play(Clock.Delta);
        _playWarning.Run(Clock.Delta);
    }

    /// Updates the clock. The round ends in the first frame after it has reached 0.
    protected void RunClock(float time)
    {
        if (_playTime > 0) SetTimer(_playTime -= time);
        else TimeOver();
    }

    protected void SetTimer(float f)
    {
        f = Math.Clamp(f, 0, PlayTime);
        _timer.Value = f / PlayTime;
        _timerText.Text = s_seconds[(int)MathF.Round(f)];
        var isWarning = f > 0 && f <= (PlayTime > LongWarningTime ? LongWarningTime : ShortWarningTime);
        _timerText.Style = isWarning ? s_timerWarningStyle : s_timerStyle;
        _timerText.Object.Scale = new(isWarning ? 1 + .3f * MathF.Abs(MathF.Sin(f / PulseDuration * MathF.PI)) : 1);
    }

    protected void AddScore(int points)
    {
        _score = Math.Max(0, _score + points);
        _info.Text = Text.Number(_score);
        _pop.Play();
    }

    protected void TimeOver()
    {
        Stop();
        _isOver = true;
        SetTimer(0);
        Api.Events.AddEvent(E.PlayResult.GetFromPool(E.PlayResult.Type.TimeOut, true));
        Start(ViewTimeOver(IsPerfect ? _victory : _timeOver));
    }

    /// Stops all movement, and ignores touches from now on.
    protected virtual void Stop() => _start = false;

    IEnumerator<Pause> ViewTimeOver(Element banner)
    {
        for (; banner.Alpha < 1; banner.Alpha += Clock.Delta / Fade) yield return Pause.Frame;
        yield return Pause.Seconds(ResultDuration);
        Api.Events.AddEvent(E.GameOverMiniGame.GetFromPool());
    }

    /// Asks for confirmation. The round goes on in the meantime.
    protected override void CloseBtn()
    {
        if (!_start) return;
        Api.Popup.Click();
        Api.Popup.ShowDialog(Confirm.MiniGameQuit);
    }

    protected override void CloseThisWindow()
    {
        Stop();
        _timeOver.Alpha = _victory.Alpha = 0;
        if (_hasRound) Api.Events.AddEvent(E.EndMiniGame.GetFromPool(Game, _score, Hindrance));
        _hasRound = false;
        base.CloseThisWindow();
    }
}
