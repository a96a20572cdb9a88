namespace Engine;

/// Something that will be done some time: a load, a request.
/// Other threads hand its end to Loop.Arrive, so nobody sees it in the frame that asked. Only Request.Wait holds the game, for when it is
/// about to sleep or end.
public interface IPending
{
    bool Done { get; }
}

/// What a routine waits for: yield return Pause.Seconds(1);
public readonly struct Pause
{
    internal enum Kind { Frame, Seconds, EndOfFrame, Pending, Routine, While }

    internal Kind For { get; private init; }
    internal double Length { get; private init; }
    internal object? Other { get; private init; }

    /// Until the next frame.
    public static Pause Frame => default;

    /// Until everything else in this frame is done.
    public static Pause EndOfFrame => new() { For = Kind.EndOfFrame };

    /// Game time. It runs from the moment the routine asks, so one pause can serve many.
    public static Pause Seconds(double seconds) => new() { For = Kind.Seconds, Length = seconds };

    public static Pause Until(IPending pending) => new() { For = Kind.Pending, Other = pending };

    /// Asked once a frame.
    public static Pause While(Func<bool> going) => new() { For = Kind.While, Other = going };

    /// None is a frame.
    public static implicit operator Pause(Routine? routine) => routine is null ? Frame : new() { For = Kind.Routine, Other = routine };
}
