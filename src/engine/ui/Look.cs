namespace Engine;

/// How a button looks in its states, and the mark for count on its corner.
public sealed record Look(Frame Up, Frame Chosen, Frame Off)
{
    /// While a finger is on it the body sinks into its lip.
    public Frame Down { get; } = Sink(Up);
    public Frame ChosenDown { get; } = Sink(Chosen);

    /// The smallest height and width that a finger hits well.
    public float Least { get; init; }
    public Frame? NewIcon { get; init; }
    public TextStyle? NewIconStyle { get; init; }

    internal static Frame Sink(Frame frame) => frame with { Sunk = Math.Max(0, frame.Depth - 1) };
}
