/*
 * Turns the fingers on a phone, or the mouse on other devices, into events for the beginning,
 * movement and end of a touch. The steps of a frame depend on their order: FirstUpdate frees the
 * slots that ended in the previous frame and clears all marks, then the input is matched to slots,
 * and FinalUpdate ends those that got no input. Positions are matched to slots by distance alone,
 * and IsUpdated keeps two fingers from claiming the same slot in one frame.
 */
using System.Numerics;

namespace Api;

/// Tracks the fingers on the screen and posts events about them. A touch keeps its id from its beginning to its end.
public sealed class Touch : S.Manager<Touch>
{
    /// <summary>
    /// The limit is lower than the number of slots, so a touch that passes the check in BeginTouch
    /// still finds a free one.
    /// </summary>
    const int Slots = 30, MaxTouches = 28;
    const float MaxDistance = 1_000_000;

    readonly TouchValue[] _touches = [.. Enumerable.Range(0, Slots).Select(i => new TouchValue(i))];
    int _currentTouchCount;

    protected override void OnFrame()
    {
        FirstUpdate();
        if (Device.Kind == DeviceKind.Phone) ReadFingers();
        else ReadMouse();
        FinalUpdate();
    }

    void ReadFingers()
    {
        for (var i = 0; i < Input.Touches.Count; i++)
        {
            var (_, phase, position) = Input.Touches[i];
            // A cancelled finger updates nothing, so FinalUpdate ends its touch in the same frame.
            if (phase == Phase.Began) BeginTouch(position);
            else if (phase == Phase.Ended) EndTouch(position);
            else if (phase != Phase.Cancelled) Touching(position);
        }
    }

    void ReadMouse()
    {
        // In the frame of a press, BeginTouch has already marked the new touch as updated, so the
        // check for a held button does not move it as well.
        if (Input.MouseWentDown) BeginTouch(Input.MousePosition);
        if (Input.MouseWentUp) EndTouch(Input.MousePosition);
        if (Input.MouseHeld) Touching(Input.MousePosition);
    }

    public void FirstUpdate()
    {
        foreach (var touch in _touches)
        {
            touch.IsUpdated = false;
            if (touch.State == TouchValue.TouchState.TouchBegin) touch.State = TouchValue.TouchState.Touching;
            if (touch.State != TouchValue.TouchState.TouchEnd) continue;
            touch.MakeStateNotUse();
            // FinalUpdate has counted this touch, because its end was an update, too.
            _currentTouchCount--;
        }
    }

    /// Ends touches without an update in this frame, because their fingers have left the screen unnoticed.
    public void FinalUpdate()
    {
        _currentTouchCount = 0;
        foreach (var touch in _touches)
        {
            if (touch.IsUpdated) _currentTouchCount++;
            else if (touch.InUse)
            {
                // The position of the end is unknown, so the event carries (0, 0). The slot is
                // freed at once and was not counted, so the next FirstUpdate must not subtract it.
                touch.EndTouch(default);
                touch.MakeStateNotUse();
            }
        }
    }

    public void BeginTouch(Vector2 scPosition)
    {
        if (_currentTouchCount >= MaxTouches) return;
        foreach (var touch in _touches)
        {
            if (touch.InUse) continue;
            _currentTouchCount++;
            touch.BeginTouch(scPosition);
            return;
        }
    }

    public void Touching(Vector2 scPosition)
    {
        if (FindBestTouchIndex(scPosition) is >= 0 and var i) _touches[i].Touching(scPosition);
    }

    public void EndTouch(Vector2 scPosition)
    {
        if (FindBestTouchIndex(scPosition) is >= 0 and var i) _touches[i].EndTouch(scPosition);
    }

    /// Returns the nearest touch without an update in this frame, or -1.
    public int FindBestTouchIndex(Vector2 scPosition)
    {
        var (best, nearest) = (-1, MaxDistance);
        foreach (var touch in _touches)
        {
            if (touch is not { InUse: true, IsUpdated: false }) continue;
            var distance = Vector2.Distance(scPosition, touch.ScPosition);
            // At equal distances, the slot with the lower index wins. Touches at MaxDistance or
            // beyond are not matched.
            if (distance >= nearest) continue;
            best = touch.TouchIndex;
            nearest = distance;
        }
        return best;
    }

    public sealed class TouchValue(int index)
    {
        public enum TouchState { TouchBegin, Touching, TouchEnd, NotUse }

        const int LastId = 100_000;
        static int IdGen = 1;

        public int TouchId { get; private set; }
        public int TouchIndex => index;
        public bool IsUpdated { get; set; }
        public TouchState State { get; set; } = TouchState.NotUse;
        public Vector2 ScPosition { get; private set; }
        internal bool InUse => State != TouchState.NotUse;

        /// The last two digits of the id are the index, so that two fingers never have the same id.
        public void BeginTouch(Vector2 pos)
        {
            // Index 3 with IdGen 7 gives 703. This works as long as there are at most 100 slots.
            TouchId = index + IdGen * 100;
            IdGen = IdGen == LastId ? 1 : IdGen + 1;
            Update(TouchState.TouchBegin, pos);
            Events.AddEvent(E.BeginTouch.GetFromPool(TouchId, pos));
        }

        public void Touching(Vector2 pos)
        {
            // Must be calculated before Update, which overwrites the previous position.
            var delta = pos - ScPosition;
            Update(TouchState.Touching, pos);
            Events.AddEvent(E.Touching.GetFromPool(TouchId, pos, delta));
        }

        public void EndTouch(Vector2 pos)
        {
            Update(TouchState.TouchEnd, pos);
            Events.AddEvent(E.EndTouch.GetFromPool(TouchId, pos));
        }

        void Update(TouchState state, Vector2 pos) => (State, ScPosition, IsUpdated) = (state, pos, true);

        public void MakeStateNotUse() => (State, ScPosition, IsUpdated) = (TouchState.NotUse, default, false);
    }
}
