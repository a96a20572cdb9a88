/*
 * Runs the rounds of the star game. ReadyToPlay resets the state and shuffles the order of the
 * drops; then Play, called with the passed time, moves Pirel, looks for catches and releases the
 * next object. The objects fall by themselves and are reused: a State of Hide marks one as free,
 * Drop as falling. The buttons only set _moveLeft and _moveRight, which MovePirel reads in the
 * next call.
 */
using System.Numerics;
using T.Server;
using DropState = DropObject.DropObjectState;
using Sound = ButtonClickType;

namespace ForemostUI;

/// A mini-game: Pirel catches falling stars and avoids alarm clocks. If he leaves the field at one side, he enters it at the other.
public sealed partial class AvoidGameWindow : GameWindow
{
    public enum PirelMoveState { Stop, Left, Right }

    /// <summary>
    /// Positions are measured from the centre of the field. Objects start at a height of 440, above
    /// the upper edge at 340, and at most 180 to either side.
    /// </summary>
    const float
        MaxSpeed = 250, MinSpeed = 100, PirelSpeed = 240, Delay = .5f, BadTime = 5,
        BasketWidth = 76, BasketHeight = 50, BasketUp = 30, BasketOpening = 36,
        DropMaxX = FieldWidth / 2 - GoldSize, DropY = FieldHeight / 2 + 100, CatchTop = -140, CatchBottom = -235,
        StepHeight = 8, StepsASecond = 5;
    const int MaxGoldStarCount = 10, GoldStarRate = 1, SilverStarRate = 5, BadObjectRate = 6, Drops = 120, Bad = 0, Silver = 1, Gold = 2;

    readonly int[] _dropArray = new int[Drops];
    readonly Image[] _images = new Image[2];

    DropObject[] _goldStars, _silverStars, _badObjects;

    /// The objects by kind: Bad, Silver, Gold.
    DropObject[][] _pools;
    Element[] _charactor;

    PirelMoveState _moveState;
    bool _viewCharSide, _moveLeft, _moveRight;
    float _dropTime, _walkTime, _x;
    int _badCount, _index;

    protected override MiniGame Game => MiniGame.Avoid;
    protected override int Hindrance => _badCount;

    protected override void ReadyToPlay()
    {
        _moveLeft = _moveRight = _viewCharSide = false;
        _badCount = _index = 0;
        // A full Delay on the clock makes the first object drop at the first call of SetDrop.
        _dropTime = Delay;
        _x = 0;
        SetDropArray();
        foreach (var item in _pools.SelectMany(static pool => pool)) item.InitObject();
        SetMoveState(PirelMoveState.Stop);
        // Called directly, because SetMoveState with Stop returns before it turns the figures.
        SetRunningSide();
        SetCharactorPosition(0);
    }

    /// Fills the array in random order, with a fixed number of each kind.
    void SetDropArray()
    {
        // Of the 120 drops 10 are gold, and the other 110 are split 6 to 5: 110 * 6 / 11 = 60
        // clocks and 50 silver stars.
        const int bad = (Drops - MaxGoldStarCount) * BadObjectRate / (SilverStarRate + BadObjectRate);
        Span<int> left = [bad, Drops - MaxGoldStarCount - bad, MaxGoldStarCount];
        List<int> bag = [
            .. Enumerable.Repeat(Gold, GoldStarRate),
            .. Enumerable.Repeat(Silver, SilverStarRate),
            .. Enumerable.Repeat(Bad, BadObjectRate),
        ];
        for (var i = 0; i < Drops; i++)
        {
            var kind = _dropArray[i] = bag[Chance.Below(bag.Count)];
            // A kind that is used up leaves the bag. The three amounts add up to Drops, so the bag
            // becomes empty only after the last draw.
            if (--left[kind] == 0) bag.RemoveAll(other => other == kind);
        }
    }

    protected override void Stop()
    {
        base.Stop();
        SetMoveState(PirelMoveState.Stop);
        // Setting only State halts the objects where they are; InitObject moves them away when the
        // next round is prepared.
        foreach (var item in _pools.SelectMany(static pool => pool)) item.State = DropState.Hide;
    }

    protected override void Play(float time)
    {
        RunClock(time);
        if (!_start) return;
        MovePirel(time);
        CheckRect(_goldStars, Gold);
        CheckRect(_silverStars, Silver);
        CheckRect(_badObjects, Bad);
        // Comes after the checks, so an object caught in this call is free to drop again at once.
        SetDrop(time);
    }

    void PressLeft(bool held) => _moveLeft = held;
    void PressRight(bool held) => _moveRight = held;

    void MovePirel(float time)
    {
        // Holding both buttons counts as holding none.
        SetMoveState((_moveLeft, _moveRight) switch
        {
            (true, false) => PirelMoveState.Left,
            (false, true) => PirelMoveState.Right,
            _ => PirelMoveState.Stop,
        });
        if (_moveState == PirelMoveState.Stop) return;
        SetCharactorPosition(_x + PirelSpeed * time * (_moveState == PirelMoveState.Left ? -1 : 1));
        _walkTime += time;
        // The absolute sine gives five hops a second, each up to 8 high. While Pirel stands,
        // _walkTime rests, and the next walk goes on from the same height.
        foreach (var image in _images)
            image.Object.Position = StepHeight * MathF.Abs(MathF.Sin(_walkTime * StepsASecond * MathF.PI)) * Vector3.UnitY;
    }

    /// Pirel exists twice: while one leaves the field, the other enters it at the opposite side.
    void SetCharactorPosition(float x)
    {
        // From -245 he comes to 235. One correction is enough as long as a step is shorter than
        // the field, which at this speed means less than two seconds.
        if (x < -FieldWidth / 2) x += FieldWidth;
        else if (x > FieldWidth / 2) x -= FieldWidth;
        _x = x;
        _charactor[0].Object.Position = new(_x, Ground, 0);
        // With _x at 200 the twin is at -280, with -200 at 280.
        _charactor[1].Object.Position = new(_x + (_x < 0 ? FieldWidth : -FieldWidth), Ground, 0);
    }

    void SetMoveState(PirelMoveState state)
    {
        _moveState = state;
        // _viewCharSide is true while he faces left. Stopping keeps the direction, and the figures
        // turn only when it changes.
        if (state == PirelMoveState.Stop || _viewCharSide == (state == PirelMoveState.Left)) return;
        _viewCharSide = !_viewCharSide;
        SetRunningSide();
    }

    void SetRunningSide()
    {
        foreach (var image in _images) image.Object.SetAngles(0, _viewCharSide ? 0 : 180, 0);
    }

    void CheckRect(DropObject[] objects, int kind)
    {
        foreach (var item in objects)
        {
            if (item.State != DropState.Drop || item.AnchoredPosition.Y is < CatchBottom or > CatchTop) continue;
            if (!IsCaught(item.AnchoredPosition, item.Radius)) continue;
            item.InitObject();
            if (kind == Bad) CatchBadObject();
            else
            {
                AddScore(kind == Gold ? C.MiniGame.StarGoldScore : C.MiniGame.StarSilverScore);
                Api.Popup.Click(kind == Gold ? Sound.SellButton : Sound.EnableButton);
            }
        }
    }

    /// <summary>
    /// Tests both copies, so a catch counts at either edge. The radius widens the basket: a gold
    /// star with radius 42 may be up to 60 off sideways (18 + 42), a clock with radius 0 only 18.
    /// </summary>
    bool IsCaught(Vector2 at, float radius)
    {
        foreach (var one in _charactor)
        {
            var off = at - new Vector2(one.Object.Position.X, one.Object.Position.Y + BasketUp);
            if (Math.Abs(off.X) < BasketOpening / 2 + radius && Math.Abs(off.Y) < BasketHeight / 2 + radius) return true;
        }
        return false;
    }

    void CatchBadObject()
    {
        _badCount++;
        // A clock costs five seconds of playing time instead of points.
        _playTime -= BadTime;
        _playWarning.Play();
        Api.Popup.Click(Sound.AchievementButton);
    }

    /// Drops an object every Delay seconds. It is left out if all objects of its kind are already falling.
    void SetDrop(float time)
    {
        if ((_dropTime += time) < Delay) return;
        // Subtracting keeps the surplus time, so the rhythm does not drift with the frame length.
        // One call drops at most one object.
        _dropTime -= Delay;
        if (_index >= Drops) return;
        // The index moves on even if no object is free, so a drop that is left out is not made up
        // for later.
        var kind = _dropArray[_index++];
        foreach (var item in _pools[kind])
        {
            if (item.State != DropState.Hide) continue;
            item.SetDropStart(new(Chance.Between(-DropMaxX, DropMaxX), DropY), Chance.Between(MinSpeed, MaxSpeed));
            return;
        }
    }
}
