namespace Engine;

partial class Scroll
{
    /// The share of its speed that a list loses, and how hard it is drawn back from beyond its ends; both by the second.
    const float Friction = 2, Pull = 12;

    /// How well it follows a finger beyond its ends.
    const float Stretch = .55f;

    const float WheelStep = 90, WheelHaste = 14;

    /// Slower than this, a press on the moving list is meant for what it hits.
    const float Catchable = 60;

    /// Held by a finger; and moved by one, so that it may stand beyond its ends for a while.
    bool _held, _pulled;

    /// Where the finger would have it, without any limits.
    float _dragged;

    /// The way that is left of a fling or a turn of the wheel, and the share of it that a second takes.
    float _rest, _haste;

    /// On the way back from beyond an end.
    float _speed;

    /// Where this class put it; it is elsewhere when code has moved it.
    float _put;

    void ListenToTouches()
    {
        Touch.DragsAlong = Across ? Way.Across : Way.Down;
        Touch.Caught = Catch;
        Touch.Drag = Drag;
        Touch.Drop = Drop;
    }

    void MoveTo(float offset) => _put = Offset = offset;

    /// Code wins over everything that was in motion.
    void NoticeCode()
    {
        if (Offset == _put) return;
        _dragged = _put = Offset;
        Halt();
    }

    void Halt() => (_rest, _speed, _pulled) = (0, 0, false);

    bool Catch()
    {
        var fast = Math.Abs(_rest * _haste) > Catchable;
        _rest = 0;
        return fast;
    }

    void Drag(Pointer pointer)
    {
        NoticeCode();
        // What fits does not move.
        if (Range == 0) return;
        if (!_held)
        {
            _held = true;
            _rest = _speed = 0;
            _dragged = Loose(Offset);
        }
        _dragged += Across ? -pointer.Step.X : pointer.Step.Y;
        _pulled = true;
        MoveTo(Tight(_dragged));
    }

    void Drop(Pointer pointer)
    {
        if (_held)
        {
            _rest = (Across ? -pointer.Speed.X : pointer.Speed.Y) / Friction;
            _haste = Friction;
        }
        _held = false;
    }

    void Turn(float notches)
    {
        NoticeCode();
        var goal = Offset + (_haste == WheelHaste ? _rest : 0) - notches * WheelStep;
        _rest = Math.Clamp(goal, 0, Range) - Offset;
        _haste = WheelHaste;
    }

    /// The list under a point that the wheel turns: one that goes down before one that goes across.
    static Scroll? Under(System.Numerics.Vector2 point)
    {
        Scroll? across = null;
        for (var at = View.TouchedAt(point); at is not null; at = at.Parent)
        {
            if (at is not Scroll { Range: > 0 } scroll) continue;
            if (!scroll.Across) return scroll;
            across ??= scroll;
        }
        return across;
    }

    /// How far it is beyond an end: negative before the start.
    float Beyond(float offset) => offset - Math.Clamp(offset, 0, Range);

    /// Beyond an end the content follows less and less, and never further than the list is long.
    float Tight(float dragged)
    {
        float over = Beyond(dragged), most = Length(LastSize);
        if (over == 0) return dragged;
        return dragged - over + Stretch * over * most / (most + Stretch * Math.Abs(over));
    }

    /// The other way round.
    float Loose(float offset)
    {
        float over = Beyond(offset), most = Length(LastSize);
        return offset - over + over * most / (Stretch * Math.Max(1, most - Math.Abs(over)));
    }

    /// All ways are exact for any length of frame. In real time: lists also move while the game stands still.
    void Advance()
    {
        NoticeCode();
        var over = Beyond(Offset);
        if (over != 0 && !_pulled)
        {
            MoveTo(Offset - over);
            _dragged = Offset;
        }
        else if (_held) return;
        else if (over != 0) ComeBack(over, Clock.RealDelta);
        else if (_rest != 0) Glide(Clock.RealDelta);
        else _pulled = false;
    }

    void Glide(float time)
    {
        var left = _rest * MathF.Exp(-_haste * time);
        if (Math.Abs(left) < .5f) left = 0;
        _pulled = true;
        MoveTo(Offset + _rest - left);
        _rest = left;
    }

    /// A damped spring: it does not swing.
    void ComeBack(float over, float time)
    {
        if (_rest != 0)
        {
            _speed = _rest * _haste;
            _rest = 0;
        }
        float push = _speed + Pull * over, fading = MathF.Exp(-Pull * time), next = (over + push * time) * fading;
        _speed = (_speed - Pull * push * time) * fading;
        if (Math.Abs(next) < .5f || next * over < 0)
        {
            next = _speed = 0;
            _pulled = false;
        }
        MoveTo(Offset - over + next);
    }
}
