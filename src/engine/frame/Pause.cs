namespace Engine;

/// An operation that ends later, such as a load or a request.
///
/// Loads and requests end at the start of a later frame, never in the one that started them. The exception is Request.Wait, which blocks
/// the game; it is only called when the game is suspended or quits.
public interface IPending
{
    bool Done { get; }
}

/// What a routine waits for: yield return Pause.Seconds(1);
public readonly struct Pause
{
    internal enum Kind { Frame, Seconds, EndOfFrame, Pending, Routine, While }

    internal Kind Reason { get; private init; }
    internal double Length { get; private init; }
    internal object? Target { get; private init; }

    /// Waits until the next frame.
    public static Pause Frame => default;

    /// Waits until this frame is drawn.
    public static Pause EndOfFrame => new() { Reason = Kind.EndOfFrame };

    /// Waits for game time, counted from the yield. The same value can be yielded many times.
    public static Pause Seconds(double seconds) => new() { Reason = Kind.Seconds, Length = seconds };

    public static Pause Until(IPending pending) => new() { Reason = Kind.Pending, Target = pending };

    /// Waits as long as the condition is true. It is checked once a frame.
    public static Pause While(Func<bool> condition) => new() { Reason = Kind.While, Target = condition };

    /// Waits until the routine ends, or until the next frame if it is null.
    public static implicit operator Pause(Routine? routine) => routine is null ? Frame : new() { Reason = Kind.Routine, Target = routine };
}
