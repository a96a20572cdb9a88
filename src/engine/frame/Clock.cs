namespace Engine;

/// The time of the frame. Nothing in it moves while a frame runs, and only the loop moves it.
public static class Clock
{
    public const float PhysicsStep = .02f;
    const double LongestStep = .25;

    /// How many frames have begun; 0 before the first.
    public static int Frame { get; private set; }

    /// Game time of this frame in seconds; within a physics step the length of that step.
    public static float Delta { get; private set; }

    /// The same without the time scale.
    public static float RealDelta { get; private set; }

    /// Real seconds since the last frame, however many: what must happen in time counts by them.
    public static double Passed { get; private set; }

    /// Game seconds since the start.
    public static double Now { get; private set; }

    /// The same without the time scale.
    internal static double RealNow { get; private set; }

    /// Game time per real time; 0 stands still.
    public static float Scale { get; set; } = 1;

    /// Frames a second that the window aims at; -1 has no limit.
    public static int TargetFrameRate { get; set; } = 45;

    public static DateTime UtcNow { get; private set; } = DateTime.UtcNow;

    static double _physicsTime;

    internal static void Reset(DateTime utc)
    {
        Frame = 0;
        Delta = RealDelta = 0;
        Passed = Now = RealNow = _physicsTime = 0;
        Scale = 1;
        UtcNow = utc;
    }

    /// A frame longer than a quarter of a second counts as one; UTC takes it whole.
    internal static void Advance(TimeSpan step, DateTime? utc)
    {
        var real = Math.Min(step.TotalSeconds, LongestStep);
        Frame++;
        Passed = step.TotalSeconds;
        RealDelta = (float)real;
        Delta = RealDelta * Scale;
        Now += real * Scale;
        RealNow += real;
        UtcNow = utc ?? UtcNow + step;
    }

    /// Runs as many physics steps as game time has passed, each with its own length as the frame's.
    internal static void RunPhysics(Action step)
    {
        var frame = Delta;
        _physicsTime += frame;
        Delta = PhysicsStep;
        for (; _physicsTime >= PhysicsStep - 1e-6; _physicsTime -= PhysicsStep) step();
        Delta = frame;
    }
}
