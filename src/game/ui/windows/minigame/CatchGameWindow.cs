/*
 * Runs the rounds of the gem game, in which two things go on side by side. Touched compares a tile
 * with the gem asked for and moves the queue on, and after a short delay Play deals a new board.
 * Meanwhile MoveIlenoar takes Eleanor through the states Hide, Appear, Wait and Disappear, started
 * by the times in _appearTimes. The two meet in _moveState: a gem touched in any state but Hide
 * goes to her.
 */
using System.Numerics;
using T.Server;
using T.SubId;
using Sound = ButtonClickType;

namespace ForemostUI;

/// A mini-game: the player hands over the requested gems. While Eleanor stands on the stage, she takes the gem, which costs points.
public sealed partial class CatchGameWindow : GameWindow
{
    public enum IlenoarHaveGemState { Normal, GetGem, NotHaveGem }
    public enum IlenoarMoveState { Hide, Appear, Wait, Disappear }

    const int MaxShowList = 50, MaxEmergence = 5, Gems = 27, Center = Places / 2, Nothing = -1, Ilenoar = 0, FirstGap = 1, GapStep = 2;
    const float TouchDelay = .25f, RunSpeed = .5f, PhaseSpeed = 4, StayTime = 6, GemTimeout = 4, HopDuration = .25f, HopDelta = 20;

    /// Nine gems in each of three colours.
    static readonly int[] gemArray = [.. Enumerable.Range(1, 9), .. Enumerable.Range(11, 9), .. Enumerable.Range(21, 9)];

    static readonly Sprite[] _ilenoarSprites =
        [R.Named.Sprite("Guardian_22000"), R.Named.Sprite("Guardian_22004"), R.Named.Sprite("Guardian_22005")];

    readonly Sprite? _portrait = R.UI.Sprite(Api.Id.ToId(
        GetSpriteAtMainUI.UIPanelList__IconGuardian, T.Guardian.GuardianType.Eleanor, 0, false));

    /// _gemList has the requested gems in order. The current one is at Center, those before it are done.
    readonly List<int> _gemList = new(MaxShowList + 1), _boardList = new(Gems);
    /// <summary>
    /// Holds the gem on each tile. One of the 28 tiles has Ilenoar, whose 0 cannot be mistaken for
    /// a gem, as gems start at 1.
    /// </summary>
    readonly int[] _board = new int[Gems + 1];

    /// <summary>
    /// Values of _playTime at which she is due, falling from front to back. The front one stays
    /// until her visit is over.
    /// </summary>
    readonly Queue<float> _appearTimes = new(MaxEmergence);

    Image _moveIlenoar, _hideIlenoar;
    Image[] _showList;
    Element _queue;
    Clip _shift;

    IlenoarHaveGemState _hasGemState;
    IlenoarMoveState _moveState;
    bool _readyToAppear, _runningLeftDir, _playRunning, _touched;
    float _runnningTime, _ilenoarTime, _waitTime;
    int _touchIndex, _ilenoarCount;

    protected override MiniGame Game => MiniGame.Catch;
    protected override int Hindrance => _ilenoarCount;
    protected override Sprite?[] PreloadedPictures => _ilenoarSprites;

    protected override void OnCreate()
    {
        base.OnCreate();
        _shift = new(Motion.Right(_queue, (0, Waiting + Sizes.Edge), (.2f, 0, Curve.Out)));
    }

    protected override void ReadyToPlay()
    {
        _touched = false;
        _waitTime = _runnningTime = 0;
        _ilenoarCount = 0;
        SetRunningSide(_moveIlenoar.Object.Position.X > 0);
        Hide();
        SetAppearTimes();
        // Three empty entries come first, so that the first gem asked for is at Center, which is
        // 3.
        _gemList.Clear();
        while (_gemList.Count < Center) _gemList.Add(Nothing);
        while (_gemList.Count < MaxShowList) AddShowList();
        // Needs the filled _gemList, because it also draws the queue.
        RefreshGameBoard();
    }

    /// Eleanor appears five times, at random intervals. The last time is always shortly before the end.
    void SetAppearTimes()
    {
        // The gaps are 1, 3, 5, 7 and 9, together 25, and the rest of the time is split into six
        // equal pauses. With a PlayTime of 85 each pause is 10, and after five steps 85 - 50 - 25
        // = 10 is left, whatever the order of the gaps.
        List<int> gaps = [.. Enumerable.Range(0, MaxEmergence).Select(static i => FirstGap + i * GapStep)];
        float time = PlayTime, pause = (PlayTime - gaps.Sum()) / (MaxEmergence + 1);
        for (_appearTimes.Clear(); gaps.Count > 0; _appearTimes.Enqueue(time))
        {
            var next = Chance.Below(gaps.Count);
            time -= pause + gaps[next];
            gaps.RemoveAt(next);
        }
    }

    void AddShowList() => _gemList.Add(gemArray[Chance.Below(Gems)]);

    void RefreshGameBoard()
    {
        // Takes the highlight off the tile touched last, before the board changes.
        _frames[_touchIndex].Enabled = false;
        _boardList.AddRange(gemArray);
        // Eleanor's tile goes in when this many gems are left: 27 puts her on the first tile, 1 on
        // the last but one. The value must lie between 1 and 27, or she would get no tile and the
        // board would be one short.
        var (before, place) = (Chance.Between(1, Gems), 0);
        while (_boardList.Count > 0)
        {
            var next = Chance.Below(_boardList.Count);
            if (_boardList.Count == before) _board[place++] = Ilenoar;
            _board[place++] = _boardList[next];
            _boardList.RemoveAt(next);
        }
        for (var i = 0; i < _board.Length; i++) _gemStones[i].Picture = _board[i] == Ilenoar ? _portrait : Gem(_board[i]);
        ShowQueue();
    }

    /// <summary>
    /// Reads the first seven entries, so _gemList must not become shorter than that.
    /// </summary>
    void ShowQueue()
    {
        for (var i = 0; i < Places; i++)
            _showList[i].Picture = _gemList[i] == Nothing ? null
                : i == Center ? Gem(_gemList[i])
                : R.UI.Sprite(GetSpriteAtForemostUI.UIPanelList__MiniGem, GetGrayIndex(_gemList[i]));
    }

    static Sprite? Gem(int gem) => R.UI.Sprite(GetSpriteAtForemostUI.UIPanelList__IconItem, gem);

    /// Returns the icon for a waiting gem, which only shows its colour.
    static int GetGrayIndex(int index) => index switch
    {
        < 11 => 1,
        < 21 => 2,
        _ => 3,
    };

    void Touched(int index)
    {
        // Accepts one touch per board; the next one counts after Play has dealt the tiles anew.
        if (!_start || _touched) return;
        _touched = _frames[index].Enabled = true;
        _touchIndex = index;
        // Her own tile is checked first, so it counts as a hindrance even during a visit. A wrong
        // gem costs no points while she is hidden.
        if (_board[index] == Ilenoar) IlenoarGetScore(slot: true);
        else if (_moveState != IlenoarMoveState.Hide)
        {
            IlenoarGetScore(slot: false);
            if (_hasGemState != IlenoarHaveGemState.GetGem) SetGemState(IlenoarHaveGemState.GetGem);
        }
        else
        {
            var equal = _board[index] == _gemList[Center];
            Api.Popup.Click(equal ? Sound.SellButton : Sound.EnableButton);
            if (equal) AddScore(C.MiniGame.CatchGameScore);
        }
        // Adds before removing, so at least seven entries remain. The queue moves on after each
        // accepted touch, right or wrong.
        if (_gemList.Count <= Places) AddShowList();
        _gemList.RemoveAt(0);
    }

    void IlenoarGetScore(bool slot)
    {
        AddScore(-C.MiniGame.CatchGameDecreaseScore);
        _playWarning.Play();
        if (slot) _ilenoarCount++;
        Api.Popup.Click(Sound.AchievementButton);
    }

    protected override void Play(float time)
    {
        RunClock(time);
        MoveIlenoar(time);
        // The pressed tile stays visible for a quarter of a second. Only then do the board and the
        // queue change, together with the shift.
        if (!_touched || (_waitTime += time) < TouchDelay) return;
        _touched = false;
        _waitTime = 0;
        RefreshGameBoard();
        _shift.Play();
    }

    void MoveIlenoar(float time)
    {
        switch (_moveState)
        {
            case IlenoarMoveState.Hide:
                // Once set, the flag holds until the next state begins, while she finishes her
                // run.
                _readyToAppear |= _appearTimes.TryPeek(out var appears) && _playTime <= appears;
                // The small figure moves in this state alone and rests at the side during a visit.
                PlayRunning(time);
                if (_readyToAppear && !_playRunning) Begin(IlenoarMoveState.Appear);
                break;
            case IlenoarMoveState.Appear:
                Slide(DisappearPos, AppearPos, time);
                if (_ilenoarTime >= 1) Begin(IlenoarMoveState.Wait);
                break;
            case IlenoarMoveState.Wait:
                // The timer runs at 4 a second, so she waits 1.5 seconds and shows after one
                // second that she got no gem.
                _ilenoarTime += PhaseSpeed * time;
                if (_ilenoarTime > GemTimeout && _hasGemState == IlenoarHaveGemState.Normal) SetGemState(IlenoarHaveGemState.NotHaveGem);
                if (_ilenoarTime >= StayTime) Begin(IlenoarMoveState.Disappear);
                break;
            case IlenoarMoveState.Disappear:
                Slide(AppearPos, DisappearPos, time);
                if (_ilenoarTime < 1) break;
                // Removed only now, as the same time would otherwise call her again at once.
                _appearTimes.Dequeue();
                Hide();
                SetDefaultState();
                break;
        }
    }

    void Begin(IlenoarMoveState state)
    {
        _moveState = state;
        SetDefaultState();
    }

    /// Restarts the timer for Eleanor's next state. She also runs on in the background.
    void SetDefaultState()
    {
        _readyToAppear = false;
        _playRunning = true;
        _ilenoarTime = 0;
    }

    void Hide()
    {
        _moveState = IlenoarMoveState.Hide;
        _readyToAppear = false;
        _ilenoarTime = 0;
        _hideIlenoar.Object.Position = DisappearPos;
        SetGemState(IlenoarHaveGemState.Normal);
    }

    /// <summary>
    /// Also advances _ilenoarTime, which the callers test afterwards. The position is capped at the
    /// end point, the timer is not.
    /// </summary>
    void Slide(Vector3 from, Vector3 to, float time) =>
        _hideIlenoar.Object.Position = Vector3.Lerp(from, to, Math.Min(1, _ilenoarTime += PhaseSpeed * time));

    void SetGemState(IlenoarHaveGemState state)
    {
        _hasGemState = state;
        // The sprites must be in the order of IlenoarHaveGemState.
        _hideIlenoar.Picture = _ilenoarSprites[(int)state];
    }

    /// Moves Eleanor to the other side within two seconds. She stops there if she is about to appear on the stage.
    void PlayRunning(float time)
    {
        if (!_playRunning)
        {
            if (_readyToAppear) return;
            _playRunning = true;
        }
        _runnningTime += RunSpeed * time;
        if (_runnningTime >= 1)
        {
            SetRunningSide(!_runningLeftDir);
            return;
        }
        var (from, to) = _runningLeftDir ? (RightPos, LeftPos) : (LeftPos, RightPos);
        var hop = Vector3.UnitY * BounceY(2 * _runnningTime, HopDuration, HopDelta);
        _moveIlenoar.Object.Position = Vector3.Lerp(from, to, _runnningTime) + hop;
    }

    /// <summary>
    /// The remainder by pi keeps the sine from going below zero, so each half-wave is a hop. A
    /// crossing has about five of them, each up to 20 high.
    /// </summary>
    static float BounceY(float time, float duration, float delta) => MathF.Sin(time / duration * 2 % MathF.PI) * delta;

    void SetRunningSide(bool left)
    {
        _playRunning = false;
        _runningLeftDir = left;
        // Keeps the surplus of the last run, so the next one starts slightly ahead.
        if (_runnningTime >= 1) _runnningTime--;
        _moveIlenoar.Object.Position = left ? RightPos : LeftPos;
        _moveIlenoar.Object.SetAngles(0, left ? 0 : 180, 0);
    }
}
