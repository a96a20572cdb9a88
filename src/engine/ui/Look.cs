namespace Engine;

/// How a button looks in its states, and the mark for news on its corner.
public sealed record Look(Frame Up, Frame Chosen, Frame Off)
{
    /// The body sinks into its lip.
    public Frame Down { get; } = Up with { Sunk = Math.Max(0, Up.Depth - 1) };

    /// The smallest height and width that a finger hits well.
    public float Least { get; init; }
    public Frame? Badge { get; init; }
    public TextStyle? BadgeStyle { get; init; }
}
