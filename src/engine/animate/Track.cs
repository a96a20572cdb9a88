namespace Engine;

/// A value at a time in seconds, and the curve that leads to it. It can be written as (.5f, 1) or (.5f, 1, Curve.Out), or as a value alone
/// for the time 0.
public readonly record struct Keyframe<TValue>(float Time, TValue Value, Curve Curve = Curve.Smooth)
{
    public static implicit operator Keyframe<TValue>(TValue value) => new(0, value);
    public static implicit operator Keyframe<TValue>((float Time, TValue Value) key) => new(key.Time, key.Value);
    public static implicit operator Keyframe<TValue>((float Time, TValue Value, Curve Curve) key) => new(key.Time, key.Value, key.Curve);
}

/// Something that changes during a clip. The methods of Motion create tracks.
public abstract class Track
{
    internal abstract float Length { get; }

    /// Called when the clip has advanced from one time to another. Before is negative at the start.
    internal abstract void Run(float before, float now);
}

/// Changes a value from key to key.
sealed class Track<TValue>(Action<TValue> set, Func<TValue, TValue, float, TValue> mix, Keyframe<TValue>[] keys) : Track
{
    internal override float Length => keys[^1].Time;

    internal override void Run(float before, float now)
    {
        var next = 0;
        while (next < keys.Length && keys[next].Time <= now) next++;
        if (next == 0) set(keys[0].Value);
        else if (next == keys.Length) set(keys[^1].Value);
        else set(Between(keys[next - 1], keys[next], now));
    }

    TValue Between(in Keyframe<TValue> from, in Keyframe<TValue> to, float now) =>
        mix(from.Value, to.Value, to.Curve.At((now - from.Time) / (to.Time - from.Time)));
}

/// Calls code at a certain time.
sealed class CallTrack(float time, Action act) : Track
{
    internal override float Length => time;

    internal override void Run(float before, float now)
    {
        if (before < time && time <= now) act();
    }
}
