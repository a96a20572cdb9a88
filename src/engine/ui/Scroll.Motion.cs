namespace Engine;

partial class Scroll
{
    /// How fast a list slows down, and how strongly it is pulled back from beyond its ends. Both are rates per second.
    const float Friction = 2, Pull = 12;

    /// How far the list follows a finger beyond its ends; 1 would be the whole distance.
    const float Stretch = .55f;

    const float WheelStep = 90, WheelDecay = 14;

    /// Units per second. A touch on a faster list stops it; on a slower one it presses a button as usual.
    const float MinCatchSpeed = 60;

    /// Whether a finger holds the list, and whether a drag or a fling may move it beyond its ends for a while.
    bool _held, _canOverscroll;

    /// The offset that corresponds to the position of the finger, without any limits.
    float _dragged;

    /// The remaining distance after a fling or a turn of the wheel, and how fast it is covered.
    float _remaining, _decayRate;

    /// The speed on the way back from beyond an end.
    float _speed;

    /// The offset that this class has set. If Offset differs, other code has moved the list.
    float _ownOffset;

    void ListenToTouches()
    {
        Touch.DragDirection = IsHorizontal ? DragDirection.Horizontal : DragDirection.Vertical;
        Touch.InterceptPress = Catch;
        Touch.Drag = Drag;
        Touch.Drop = Drop;
    }

    void MoveTo(float offset) => _ownOffset = Offset = offset;

    /// Stops all motion if other code has moved the list.
    void DetectForeignMove()
    {
        if (Offset == _ownOffset) return;
        _dragged = _ownOffset = Offset;
        Halt();
    }

    void Halt() => (_remaining, _speed, _canOverscroll) = (0, 0, false);

    /// Stops the motion when the list is touched. Returns true if it was fast, so that the touch does not click anything.
    bool Catch()
    {
        var fast = Math.Abs(_remaining * _decayRate) > MinCatchSpeed;
        _remaining = 0;
        return fast;
    }

    void Drag(Pointer pointer)
    {
        DetectForeignMove();
        // Content that fits into the list does not move.
        if (MaxOffset == 0) return;
        if (!_held)
        {
            _held = true;
            _remaining = _speed = 0;
            _dragged = UndoLimit(Offset);
        }
        _dragged += IsHorizontal ? -pointer.Step.X : pointer.Step.Y;
        _canOverscroll = true;
        MoveTo(LimitOverscroll(_dragged));
    }

    void Drop(Pointer pointer)
    {
        if (_held)
        {
            _remaining = (IsHorizontal ? -pointer.Speed.X : pointer.Speed.Y) / Friction;
            _decayRate = Friction;
        }
        _held = false;
    }

    void TurnWheel(float notches)
    {
        DetectForeignMove();
        var goal = Offset + (_decayRate == WheelDecay ? _remaining : 0) - notches * WheelStep;
        _remaining = Math.Clamp(goal, 0, MaxOffset) - Offset;
        _decayRate = WheelDecay;
    }

    /// Returns the list that the wheel scrolls at a point. Vertical lists have priority.
    static Scroll? FindWheelTarget(System.Numerics.Vector2 point)
    {
        Scroll? across = null;
        for (var at = View.TouchedAt(point); at is not null; at = at.Parent)
        {
            if (at is not Scroll { MaxOffset: > 0 } scroll) continue;
            if (!scroll.IsHorizontal) return scroll;
            across ??= scroll;
        }
        return across;
    }

    /// Returns how far an offset is beyond an end; negative before the start.
    float Beyond(float offset) => offset - Math.Clamp(offset, 0, MaxOffset);

    /// Limits an offset beyond an end: the content follows the finger less and less.
    float LimitOverscroll(float dragged)
    {
        float over = Beyond(dragged), most = Length(LastSize);
        if (over == 0) return dragged;
        return dragged - over + Stretch * over * most / (most + Stretch * Math.Abs(over));
    }

    /// The inverse of LimitOverscroll.
    float UndoLimit(float offset)
    {
        float over = Beyond(offset), most = Length(LastSize);
        return offset - over + over * most / (Stretch * Math.Max(1, most - Math.Abs(over)));
    }

    /// The formulas are exact for any length of a frame. They use real time, so that lists also move while the game is paused.
    void Advance()
    {
        DetectForeignMove();
        var over = Beyond(Offset);
        if (over != 0 && !_canOverscroll)
        {
            MoveTo(Offset - over);
            _dragged = Offset;
        }
        else if (_held) return;
        else if (over != 0) SpringBack(over, Clock.RealDelta);
        else if (_remaining != 0) Glide(Clock.RealDelta);
        else _canOverscroll = false;
    }

    void Glide(float time)
    {
        var left = _remaining * MathF.Exp(-_decayRate * time);
        if (Math.Abs(left) < .5f) left = 0;
        _canOverscroll = true;
        MoveTo(Offset + _remaining - left);
        _remaining = left;
    }

    /// A critically damped spring: it does not oscillate.
    void SpringBack(float over, float time)
    {
        if (_remaining != 0)
        {
            _speed = _remaining * _decayRate;
            _remaining = 0;
        }
        float push = _speed + Pull * over, fading = MathF.Exp(-Pull * time), next = (over + push * time) * fading;
        _speed = (_speed - Pull * push * time) * fading;
        if (Math.Abs(next) < .5f || next * over < 0)
        {
            next = _speed = 0;
            _canOverscroll = false;
        }
        MoveTo(Offset - over + next);
    }
}
