/*
 * Plays ten turns, each a cycle of _moveState: Hide shows the row for 2 seconds, Appear lets the
 * runner pass it, Answer takes the presses and Wait shows the verdict. Play drives the timers once
 * a frame, and MoveAlay moves from state to state. A turn ends in EndTurn: after a success by way
 * of ClearStage, or when the time is up or the game is hidden. CheckClearStage does the work that
 * belongs to the current state, so the state must be set before it is called. The clock runs only
 * during Answer.
 */
using T.Server;
using T.SubId;
using Sound = ButtonClickType;

namespace ForemostUI;

/// A mini-game: Alley runs past a row of sweets and eats them. The player then presses them in the same order. Each success makes the row
/// longer.
public sealed partial class RunnerGameWindow : GameWindow
{
    public enum AlayMoveState { Hide, Appear, Answer, Wait }

    const int MaxShowList = 6, MaxPlayCount = 10, Foods = 15, Pending = 1, Cleared = 2, Failed = 3;
    const float
        RunningTime = 3, MaxAnswerTime = 5, WaitTime = 2, TouchDelay = .1f, ClearDelay = .25f, VerdictSpeed = 3, FasterEachStage = .1f;

    static readonly int[] gemArray = [.. Enumerable.Range(1, Foods)];
    static readonly Picture[] _oxSprites = [Art.Picture("things/check"), Art.Picture("things/cross")];

    readonly Sprite? _unknown = R.UI.Sprite(GetSpriteAtForemostUI.UIPanel__IconUnknown, 0);

    readonly List<int> _gemList = new(MaxShowList + 1), _boardList = new(Foods);
    readonly int[] _board = new int[Foods];

    Image[] _showList, _playCounts;
    Image _moveAlay, _finish;
    Blink _result;

    AlayMoveState _moveState;
    bool _runningLeftDir, _clear, _touched;
    float _runnningTime, _waitTime, _touchDelayTime, _clearTime;
    int _clearCount, _playCount, _answerIndex;

    /// <summary>
    /// Setting the stage also sets the speed. A run takes 3 seconds up to stage 6, and .1 seconds
    /// less for each stage after that: 2.9 at stage 7 and 2.6 at stage 10.
    /// </summary>
    int Stage
    {
        get;
        set
        {
            field = value;
            DeltaRunning = 1 / (RunningTime - FasterEachStage * Math.Max(0, value - MaxShowList));
        }
    }

    /// The share of the way that Alley runs in a second.
    float DeltaRunning { get; set; }

    protected override MiniGame Game => MiniGame.Runner;
    protected override int Hindrance => _clearCount;
    protected override bool IsPerfect => _clearCount == MaxPlayCount;
    protected override float PlayTime => MaxAnswerTime;

    protected override void OnCreate()
    {
        base.OnCreate();
        _result = new(_finish, 1, VerdictSpeed);
    }

    /// <summary>
    /// Without the removal in OnDeactivate, each activation would add another call of
    /// CompulsionState for the same pause.
    /// </summary>
    protected override void OnActivate() => Loop.Platform.Paused += CompulsionState;
    protected override void OnDeactivate() => Loop.Platform.Paused -= CompulsionState;

    protected override void ReadyToPlay()
    {
        _moveState = AlayMoveState.Hide;
        _touched = _clear = false;
        _touchDelayTime = _runnningTime = 0;
        _clearCount = _playCount = 0;
        foreach (var mark in _playCounts) mark.Picture = Ball(Pending);
        _result.Stop();
        SetRunningSide(false);
        SetStage(1);
    }

    static Sprite? Ball(int index) => R.UI.Sprite(GetSpriteAtMainUI.UIPanelList__IconBall, index);
    static Sprite? Food(int food) => R.UI.Sprite(GetSpriteAtForemostUI.UIPanelList__IconFood, food);

    /// <summary>
    /// Prepares a turn: full time, no answers yet, a new row and a new board. The row has as many
    /// sweets as the stage, but 6 at most. It is left visible, so a caller that wants it hidden
    /// must do that afterwards.
    /// </summary>
    void SetStage(int stage)
    {
        Stage = stage;
        SetTimer(_playTime = MaxAnswerTime);
        _waitTime = 0;
        _answerIndex = 0;
        _gemList.Clear();
        DrawRandomFoods(Math.Min(stage, MaxShowList), _gemList.Add);
        var place = 0;
        // All 15 foods are on the board, so each sweet of the row can be found there exactly once.
        DrawRandomFoods(Foods, food =>
        {
            _gemStones[place].Picture = Food(food);
            _frames[place].Enabled = false;
            _board[place++] = food;
        });
        for (var i = 0; i < MaxShowList; i++)
        {
            var (slot, last) = (_showList[i], _gemList.Count - 1);
            slot.Shown = i <= last;
            if (!slot.Shown) continue;
            slot.Picture = Food(_gemList[i]);
            slot.Enabled = true;
            // Centres the row: with 4 sweets, the factors are -1.5, -.5, .5 and 1.5.
            slot.Object.Position = new((i - last / 2f) * (Place + Sizes.Gap), 0, 0);
        }
    }

    /// Calls take with count different sweets, in random order.
    void DrawRandomFoods(int count, Action<int> take)
    {
        _boardList.Clear();
        _boardList.AddRange(gemArray);
        // Each draw removes its food, so nothing comes twice, and count must not exceed 15.
        for (; count > 0; count--)
        {
            var next = Chance.Below(_boardList.Count);
            take(_boardList[next]);
            _boardList.RemoveAt(next);
        }
    }

    protected override void Play(float time)
    {
        if (_touched && (_touchDelayTime += time) >= TouchDelay)
        {
            _touched = false;
            _touchDelayTime = 0;
        }
        if (_clear && _moveState == AlayMoveState.Answer && (_clearTime += time) >= ClearDelay) ClearStage();
        MoveAlay(time);
        _result.Run(time);
        if (_playCount >= MaxPlayCount) TimeOver();
    }

    void MoveAlay(float time)
    {
        switch (_moveState)
        {
            case AlayMoveState.Hide:
                if ((_waitTime += time) < WaitTime) break;
                _waitTime = 0;
                _moveState = AlayMoveState.Appear;
                break;
            case AlayMoveState.Appear: PlayRunning(time); break;
            case AlayMoveState.Answer:
                // A row that was completed just before the time ran out still counts, because
                // _clear keeps the turn open until ClearStage.
                if (_playTime > 0) SetTimer(_playTime -= time);
                else if (!_clear) EndTurn();
                break;
            case AlayMoveState.Wait when !_result.Playing:
                SetRunningSide(false);
                _moveState = AlayMoveState.Hide;
                CheckClearStage();
                break;
        }
    }

    /// Moves Alley, and hides the sweets that she has passed.
    void PlayRunning(float time)
    {
        _runnningTime += time * DeltaRunning;
        if (_runnningTime >= 1)
        {
            SetStateAnswer();
            return;
        }
        var x = float.Lerp(-RunEndX, RunEndX, _runningLeftDir ? 1 - _runnningTime : _runnningTime);
        _moveAlay.Object.Position = new(x, 0, 0);
        foreach (var slot in _showList) slot.Enabled = _runningLeftDir ? slot.Object.Position.X < x : slot.Object.Position.X > x;
    }

    void SetRunningSide(bool left)
    {
        _runningLeftDir = left;
        _runnningTime = 0;
        _moveAlay.Object.Position = new(left ? RunEndX : -RunEndX, 0, 0);
        _moveAlay.Object.SetAngles(0, left ? 0 : 180, 0);
    }

    void SetStateAnswer()
    {
        _moveState = AlayMoveState.Answer;
        RefreshGameBoard();
    }

    void SetStateWait()
    {
        _waitTime = 0;
        _moveState = AlayMoveState.Wait;
        _result.Play();
    }

    void EndTurn()
    {
        SetStateWait();
        CheckClearStage();
    }

    void CheckClearStage()
    {
        switch (_moveState)
        {
            case AlayMoveState.Wait:
                // SetStage makes the new row visible, so it must come before the loop below, which
                // hides the row during the verdict. After a success, ClearStage has already called
                // it.
                if (!_clear) SetStage(1);
                _playCounts[_playCount++].Picture = Ball(_clear ? Cleared : Failed);
                _finish.Picture = _oxSprites[_clear ? 0 : 1];
                foreach (var slot in _showList) slot.Enabled = false;
                break;
            case AlayMoveState.Answer:
                RefreshGameBoard();
                if (_answerIndex == _gemList.Count)
                {
                    _clear = true;
                    _clearTime = 0;
                }
                break;
            case AlayMoveState.Hide:
                // The flag is reset only now, because the mark and the picture of the verdict
                // depended on it.
                _clear = false;
                foreach (var slot in _showList) slot.Enabled = true;
                break;
        }
    }

    /// Shows the sweets that the player has found. The others are unknown.
    void RefreshGameBoard()
    {
        for (var i = 0; i < _gemList.Count; i++)
        {
            _showList[i].Picture = i < _answerIndex ? Food(_gemList[i]) : _unknown;
            _showList[i].Enabled = true;
        }
        // With no right answer yet, at the start or after a mistake, the frames on the board go
        // out too.
        if (_answerIndex > 0) return;
        foreach (var frame in _frames) frame.Enabled = false;
    }

    void Touched(int index)
    {
        if (!_start || _touched || _clear) return;
        if (_moveState != AlayMoveState.Answer)
        {
            Api.Popup.Click(isEnabled: false);
            return;
        }
        _touched = _frames[index].Enabled = true;
        // _answerIndex is below the length of the row here, because a complete row sets _clear,
        // and the first check then ignores the press.
        var equal = _board[index] == _gemList[_answerIndex];
        Api.Popup.Click(equal ? Sound.SellButton : Sound.EnableButton);
        // A mistake starts the row again from its first sweet, while the clock runs on.
        _answerIndex = equal ? _answerIndex + 1 : 0;
        if (!equal) _playWarning.Play();
        CheckClearStage();
    }

    void ClearStage()
    {
        _clearCount++;
        // Must come before SetStage, because the bonus depends on the stage just cleared: none at
        // stage 1, three times RunnerBonusScore at stage 4, up to the maximum.
        AddScore(C.MiniGame.RunnerClearScore + Math.Clamp(C.MiniGame.RunnerBonusScore * (Stage - 1), 0, C.MiniGame.MaxRunnerBonusScore));
        SetStage(Stage + 1);
        EndTurn();
    }

    /// Ends the turn if the player hides the game while the row is visible. Otherwise, there would be time to write it down.
    void CompulsionState(bool hidden)
    {
        if (!_start || !hidden || _moveState is not (AlayMoveState.Hide or AlayMoveState.Appear)) return;
        // _clear is false in both states, so EndTurn counts this as a failure and goes back to
        // stage 1.
        SetRunningSide(false);
        EndTurn();
    }
}
