namespace Engine;

/// How a value goes from one key to the next.
public enum Curve
{
    /// Starts and ends gently.
    Smooth,
    Linear,

    /// Starts gently and arrives at full speed.
    In,

    /// Starts at full speed and arrives gently.
    Out,

    /// Goes a little too far and comes back.
    Overshoot,

    /// Bounces at the end like a ball.
    Bounce,
}

static class Curves
{
    /// Returns the share of the change after this share of the time.
    internal static float At(this Curve curve, float share) => curve switch
    {
        Curve.Smooth => share * share * (3 - 2 * share),
        Curve.In => share * share,
        Curve.Out => share * (2 - share),
        Curve.Overshoot => 1 + (share - 1) * (share - 1) * (2.7f * share - 1),
        Curve.Bounce => share switch
        {
            < 4 / 11f => Drop(share, 0, 0),
            < 8 / 11f => Drop(share, 6 / 11f, .75f),
            < 10 / 11f => Drop(share, 9 / 11f, .9375f),
            _ => Drop(share, 21 / 22f, .984375f),
        },
        _ => share,
    };

    /// One bounce, given by the time and the value at its turning point.
    static float Drop(float share, float middle, float height) => 121 / 16f * (share - middle) * (share - middle) + height;
}
