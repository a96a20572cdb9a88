/*
 * Runs the pairs game within the round that GameWindow drives. ReadyToPlay deals the numbers into
 * _gemNumbers and covers the board; from then on, one index stands for the same stone in
 * _gemNumbers, _gemStones, _frames and _flipClips. Touched handles a press and passes it on to
 * FindNazar or Collect, which change the time or the score, and Nazar's picture. Play runs the
 * clock and her animation. A round ends through _playTime: once it is 0 or less, RunClock calls
 * TimeOver at the next frame.
 */
using System.Numerics;
using T.Server;
using T.SubId;
using Sound = ButtonClickType;

namespace ForemostUI;

/// A mini-game: the player looks for twenty pairs of gems that lie face down. Nazar is hidden twice among them, and finding her costs time.
public sealed partial class MineGameWindow : GameWindow
{
    /// <summary>
    /// The value of a state is the index of its picture in _nazarSprites, so both must keep the
    /// same order.
    /// </summary>
    public enum NazarMoveState { Normal, Collect, FindNazar }

    const int GemCount = 40, NazarCount = 2, AllCount = GemCount + NazarCount, NoIndex = -1;
    const float BounceDuration = 2, BounceDelta = 15, AnimationDelay = 1;

    /// Each number is on the board twice; 0 is Nazar.
    static readonly int[] gemArray = [0, 1, 2, 3, 5, 7, 8, 11, 12, 13, 15, 17, 18, 20, 31, 32, 33, 35, 37, 38, 40];

    static readonly Sprite[] _nazarSprites = [R.Named.Sprite("Story_02000"), R.Named.Sprite("Story_02004"), R.Named.Sprite("Story_02005")];

    readonly Sprite? _unknown = R.UI.Sprite(GetSpriteAtForemostUI.UIPanelList__MiniGameParts, 1);
    readonly Sprite? _nazarPortrait = R.UI.Sprite(Api.Id.ToId(
        GetSpriteAtForemostUI.UIPanelList__IconStoryUnit, T.Story.UnitType.나자르, 0, false));

    readonly int[] _gemNumbers = new int[AllCount];
    readonly List<int> _list = [];
    /// <summary>
    /// Holds the numbers that have been drawn once so far. Each number is drawn twice in a deal, so
    /// the set is empty again at the end and needs no clearing.
    /// </summary>
    readonly HashSet<int> _placedOnce = [];

    Image _nazar;
    Clip[] _flipClips;
    NazarMoveState _nazarState;
    float _bounceTime, _animationTime;

    /// The open gems without a match, or NoIndex. If there are two, the next press covers the first again.
    int _firstTouchIndex, _secondTouchIndex;
    int _equalCount, _nazarCount;

    protected override MiniGame Game => MiniGame.Mine;
    protected override int Hindrance => _nazarCount;
    protected override bool IsPerfect => _equalCount == GemCount / 2;
    protected override Sprite?[] PreloadedPictures => [.. _nazarSprites, _nazarPortrait];

    protected override void OnCreate()
    {
        base.OnCreate();
        _flipClips = Each(AllCount, i =>
            new Clip(Motion.Number(width => _gemStones[i].Object.Scale = new(width, 1, 1), (0, .1f), (.18f, 1, Curve.Out))));
    }

    protected override void ReadyToPlay()
    {
        _list.Clear();
        _list.AddRange(gemArray);
        for (var i = 0; i < AllCount; i++)
        {
            AddGemStone(_gemNumbers[i] = _list[Chance.Below(_list.Count)]);
            Cover(i);
        }
        _firstTouchIndex = _secondTouchIndex = NoIndex;
        _equalCount = _nazarCount = 0;
        _bounceTime = 0;
        SetNazarState(NazarMoveState.Normal);
    }

    /// <summary>
    /// Keeps a number in the list after its first draw and removes it after the second. The 21
    /// numbers thus fill exactly 42 places, and the list runs empty only after the last draw.
    /// </summary>
    void AddGemStone(int value)
    {
        if (_placedOnce.Add(value)) return;
        _placedOnce.Remove(value);
        _list.Remove(value);
    }

    void Cover(int index)
    {
        _gemStones[index].Picture = _unknown;
        _frames[index].Enabled = false;
    }

    void Show(int index, Sprite? face)
    {
        _gemStones[index].Picture = face;
        _frames[index].Enabled = true;
        _flipClips[index].Play();
    }

    void Touched(int index)
    {
        // A stone is face down as long as it has the unknown picture, so open and collected stones
        // ignore presses.
        if (!_start || _gemStones[index].Picture != _unknown) return;
        if (_gemNumbers[index] == 0)
        {
            FindNazar(index);
            return;
        }
        // With A and B open, a press on C covers A and compares C with B. So at most two gems
        // without a match stay open.
        if (_secondTouchIndex != NoIndex)
        {
            Cover(_firstTouchIndex);
            _firstTouchIndex = _secondTouchIndex;
            _secondTouchIndex = NoIndex;
        }
        Show(index, R.UI.Sprite(GetSpriteAtForemostUI.UIPanelList__IconItem, _gemNumbers[index]));
        var equal = _firstTouchIndex != NoIndex && _gemNumbers[_firstTouchIndex] == _gemNumbers[index];
        Api.Popup.Click(equal ? Sound.SellButton : Sound.EnableButton);
        if (equal) Collect(_firstTouchIndex, index);
        else if (_firstTouchIndex == NoIndex) _firstTouchIndex = index;
        else _secondTouchIndex = index;
    }

    void FindNazar(int index)
    {
        Show(index, _nazarPortrait);
        Api.Popup.Click(Sound.AchievementButton);
        SetNazarState(NazarMoveState.FindNazar);
        _nazarCount++;
        // The time may fall below 0 here; SetTimer then shows it as 0.
        SetTimer(_playTime -= C.MiniGame.MineGameDecreaseTime);
    }

    void Collect(int first, int second)
    {
        _frames[first].Enabled = _frames[second].Enabled = false;
        _flipClips[first].Play();
        _firstTouchIndex = NoIndex;
        AddScore(C.MiniGame.MineGameScore);
        SetNazarState(NazarMoveState.Collect);
        _equalCount++;
        if (IsPerfect) _playTime = 0;
    }

    protected override void Play(float time)
    {
        RunClock(time);
        NazarAnimation(time);
    }

    void NazarAnimation(float time)
    {
        _bounceTime = (_bounceTime + time) % BounceDuration;
        _nazar.Object.Position = Vector3.UnitY * Dq.Game.F.Bounce(_bounceTime, BounceDuration, BounceDelta);
        // The time counts only outside Normal, and SetNazarState resets it, so a new find shows
        // its picture for a full second again.
        if (_nazarState != NazarMoveState.Normal && (_animationTime += time) > AnimationDelay) SetNazarState(NazarMoveState.Normal);
    }

    void SetNazarState(NazarMoveState state)
    {
        _nazarState = state;
        _animationTime = 0;
        _nazar.Picture = _nazarSprites[(int)state];
    }
}
