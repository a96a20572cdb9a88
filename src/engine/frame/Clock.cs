namespace Engine;

/// The time of the current frame. Only Loop changes it.
public static class Clock
{
    public const float PhysicsStep = .02f;
    const double MaxDelta = .25;

    /// The number of the current frame; 0 before the first.
    public static int Frame { get; private set; }

    /// Game seconds since the last frame. During OnPhysics it is PhysicsStep.
    public static float Delta { get; private set; }

    /// Real seconds since the last frame, at most 0.25.
    public static float RealDelta { get; private set; }

    /// Real seconds since the last frame, without an upper limit. Use it for timeouts.
    public static double UnlimitedDelta { get; private set; }

    /// Game seconds since the start.
    public static double Now { get; private set; }

    /// The sum of RealDelta since the start.
    internal static double RealNow { get; private set; }

    /// Game seconds per real second; 0 pauses the game.
    public static float Scale { get; set; } = 1;

    /// Frames per second that the window aims for; -1 for no limit.
    public static int TargetFrameRate { get; set; } = 45;

    public static DateTime UtcNow { get; private set; } = DateTime.UtcNow;

    static double s_physicsTime;

    internal static void Reset(DateTime utc)
    {
        Frame = 0;
        Delta = RealDelta = 0;
        UnlimitedDelta = Now = RealNow = s_physicsTime = 0;
        Scale = 1;
        UtcNow = utc;
    }

    /// A frame longer than 0.25 s counts as 0.25 s, except for UnlimitedDelta and UtcNow.
    internal static void Advance(TimeSpan step, DateTime? utc)
    {
        var real = Math.Min(step.TotalSeconds, MaxDelta);
        Frame++;
        UnlimitedDelta = step.TotalSeconds;
        RealDelta = (float)real;
        Delta = RealDelta * Scale;
        Now += real * Scale;
        RealNow += real;
        UtcNow = utc ?? UtcNow + step;
    }

    /// Calls step once for every 0.02 s of game time. Delta is 0.02 during these calls.
    internal static void RunPhysics(Action step)
    {
        var frame = Delta;
        s_physicsTime += frame;
        Delta = PhysicsStep;
        for (; s_physicsTime >= PhysicsStep - 1e-6; s_physicsTime -= PhysicsStep) step();
        Delta = frame;
    }
}
