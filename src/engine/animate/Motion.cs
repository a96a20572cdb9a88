using System.Numerics;

namespace Engine;

/// Creates tracks for the states of an animator, and clips that play on their own.
public static class Motion
{
    public static AnimatorState State(string name, params Track[] tracks) => new(name, tracks);

    /// The horizontal distance from the object's place, in units.
    public static Track Right(SceneObject what, params Keyframe<float>[] keys) =>
        Number(value => what.Position = what.Position with { X = value }, keys);
    public static Track Up(SceneObject what, params Keyframe<float>[] keys) =>
        Number(value => what.Position = what.Position with { Y = value }, keys);

    /// 1 is the normal size.
    public static Track Scale(SceneObject what, params Keyframe<float>[] keys) =>
        Number(value => what.Scale = new(value, value, what.Scale.Z), keys);

    /// Degrees, counterclockwise.
    public static Track Turn(SceneObject what, params Keyframe<float>[] keys) => Number(value => what.SetAngles(0, 0, value), keys);

    public static Track Alpha(Element what, params Keyframe<float>[] keys) => Number(value => what.Alpha = value, keys);

    /// Shows or hides an object at each key.
    public static Track Shown(SceneObject what, params Keyframe<bool>[] keys) => Steps(value => what.Shown = value, keys);
    public static Track Pictures(Image what, params Keyframe<Picture>[] keys) => Steps(value => what.Picture = value, keys);

    /// Animates any other number.
    public static Track Number(Action<float> set, params Keyframe<float>[] keys) => new Track<float>(set, float.Lerp, keys);

    public static Track Call(float time, Action act) => new CallTrack(time, act);

    static Track Steps<TValue>(Action<TValue> set, Keyframe<TValue>[] keys) => new Track<TValue>(set, static (from, _, _) => from, keys);

    /// Lets an object grow to its normal size.
    public static Clip Pop(SceneObject what, float from = .7f, float seconds = .25f) =>
        new(Scale(what, (0, from), (seconds, 1, Curve.Overshoot)));

    public static Clip Fade(Element what, float from = 1, float to = 1, float seconds = .2f) => new(Alpha(what, (0, from), (seconds, to)));

    /// Moves an object between two offsets from its place. The default is the place itself.
    public static Clip Slide(SceneObject what, Vector2 from = default, Vector2 to = default, float seconds = .3f) =>
        new(Right(what, (0, from.X), (seconds, to.X, Curve.Out)), Up(what, (0, from.Y), (seconds, to.Y, Curve.Out)));
}
