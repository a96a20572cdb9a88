namespace Engine;

/// A value at a moment, in seconds, and the way it gets there. Write it as (.5f, 1) or (.5f, 1, Curve.Out); one value alone never changes.
public readonly record struct Key<TValue>(float Time, TValue Value, Curve Curve = Curve.Soft)
{
    public static implicit operator Key<TValue>(TValue value) => new(0, value);
    public static implicit operator Key<TValue>((float Time, TValue Value) key) => new(key.Time, key.Value);
    public static implicit operator Key<TValue>((float Time, TValue Value, Curve Curve) key) => new(key.Time, key.Value, key.Curve);
}

/// One thing that happens in a clip. The words of Motion make them.
public abstract class Track
{
    internal abstract float Length { get; }

    /// The clip went on from one moment to another. What happens at its very start comes after a moment below 0.
    internal abstract void Run(float before, float now);
}

/// A value that goes from key to key.
sealed class Track<TValue>(Action<TValue> set, Func<TValue, TValue, float, TValue> mix, Key<TValue>[] keys) : Track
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

    TValue Between(in Key<TValue> from, in Key<TValue> to, float now) =>
        mix(from.Value, to.Value, to.Curve.At((now - from.Time) / (to.Time - from.Time)));
}

/// Something that the code does at a moment.
sealed class Moment(float time, Action act) : Track
{
    internal override float Length => time;

    internal override void Run(float before, float now)
    {
        if (before < time && time <= now) act();
    }
}
