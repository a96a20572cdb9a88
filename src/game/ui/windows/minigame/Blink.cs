/*
 * Computes the opacity of an element from the time passed to Run. Play starts the rise from zero,
 * Run turns it into the fall at the top and calls Stop when the fall is over, which leaves the
 * element invisible.
 */
namespace ForemostUI;

/// Fades an element in and out once. Each way takes 1 / speed seconds.
sealed class Blink
{
    readonly Element _element;
    readonly float _strength, _speed;

    bool _increase;
    float _time;

    internal Blink(Element what, float strength, float speed)
    {
        _element = what;
        _strength = strength;
        _speed = speed;
        Stop();
    }

    internal bool Playing { get; private set; }

    internal void Play()
    {
        SetIncrease(true);
        Playing = true;
    }

    internal void SetIncrease(bool increase)
    {
        _increase = increase;
        _time = 0;
    }

    internal void Stop()
    {
        SetIncrease(true);
        Playing = false;
        _element.Alpha = 0;
    }

    internal void Run(float time)
    {
        if (!Playing) return;
        _time += _speed * time;
        if (_time >= 1 && !_increase)
        {
            Stop();
            return;
        }
        if (_time >= 1)
        {
            _increase = false;
            // Keeps the overshoot: a time of 1.3 becomes .3, so the fall starts at .7 of the
            // strength.
            _time--;
        }
        _element.Alpha = _strength * (_increase ? _time : 1 - _time);
    }
}
