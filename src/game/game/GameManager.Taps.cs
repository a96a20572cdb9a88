// Turns touches on the field into taps.
partial class GameManager
{
    /// The shortest time between two taps. If a tap is late by less than s_maxTapDelay, the next one is not delayed.
    static readonly TimeSpan s_tapInterval = TimeSpan.FromMilliseconds(50);
    static readonly TimeSpan s_maxTapDelay = TimeSpan.FromMilliseconds(20);
    static readonly TimeSpan s_touchLifetime = TimeSpan.FromMilliseconds(80);

    bool _isTouch_v2, _isEnemyHit, _isPush, _isTouching;
    int _touchingId, _attackCount;
    float _delayTime, _touchDelayTime;
    DateTime _lastFrame;

    public readonly record struct EnemyTouch(DateTime OccureTime, System.Numerics.Vector2 scTouch);

    public List<EnemyTouch> EnemyTouchs { get; } = [];
    public DateTime LastHitTime { get; private set; } = Dq.UtcClock.Now;

    /// True for two frames after a press on the field. TouchPanel sets it.
    public void SetIsTouch(bool isTouch) => _isTouch_v2 = isTouch;
    public bool GetIsTouch() => _isTouch_v2;

    void BeginTouch(E.BeginTouch e)
    {
        _isOccureBeginTouch = true;
        if (Dq.Timer.GetState() == T.Timer.State.Default) EnemyTouchs.Add(new(Dq.UtcClock.Now, e.scTouch));
    }

    bool IsEnemyHit()
    {
        var (last, now) = (_lastFrame, Dq.UtcClock.Now);
        _lastFrame = now;
        if (!_isTouch_v2) return false;
        // Touches of the last frame still count, even if it was longer than s_touchLifetime.
        while (EnemyTouchs is [var oldest, ..] && oldest.OccureTime != last && Dq.UtcClock.Since(oldest.OccureTime) > s_touchLifetime)
            EnemyTouchs.RemoveAt(0);
        var since = Dq.UtcClock.Since(LastHitTime);
        if (EnemyTouchs.Count == 0 || since < s_tapInterval) return false;
        var late = since - s_tapInterval;
        LastHitTime = late <= s_maxTapDelay ? now - late : now;
        // Posted immediately, so that the hero strikes in the same frame.
        Api.Events.AddEventImmediately(E.TouchEnemyPanelArea.GetFromPool(EnemyTouchs[0].scTouch));
        EnemyTouchs.RemoveAt(0);
        return true;
    }

    // With the push buff, the hero continues to hit while the finger stays down.

    void Touching(E.Touching e)
    {
        if (!_isPush || !_isEnemyHit || _isTouching) return;
        _touchingId = e.Identity;
        _attackCount = 1;
        SetPushState(true);
    }

    void EndTouch(E.EndTouch e)
    {
        if (_isPush && e.Identity == _touchingId) SetPushState(false);
    }

    void RequestPush(bool active)
    {
        _isPush = active;
        if (!active) SetPushState(false);
    }

    void SetPushState(bool isPush)
    {
        _isTouching = isPush;
        Api.Events.AddEvent(E.PushState.GetFromPool(isPush));
    }

    void EndTouchDelay()
    {
        if (_delayTime < _touchDelayTime) _delayTime += Dq.Timer.DeltaTime(T.Timer.Type.Default);
        else if (!_isTouching)
        {
            _delayTime -= _touchDelayTime;
            _attackCount = 0;
        }
    }
}
