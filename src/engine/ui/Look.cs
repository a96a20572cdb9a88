namespace Engine;

/// The frames of a button in its different states, and the style of the number on its corner.
public sealed record Look(Frame Up, Frame Chosen, Frame Off)
{
    /// A pressed button is lowered into its lip.
    public Frame Down { get; } = Sink(Up);
    public Frame ChosenDown { get; } = Sink(Chosen);

    /// The smallest width and height, so that a finger can hit the button.
    public float Least { get; init; }
    public Frame? NewIcon { get; init; }
    public TextStyle? NewIconStyle { get; init; }

    internal static Frame Sink(Frame frame) => frame with { Sunk = Math.Max(0, frame.Depth - 1) };
}
