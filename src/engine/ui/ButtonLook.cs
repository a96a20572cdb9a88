namespace Engine;

/// The frames of a button in its different states, and the style of the number on its corner.
public sealed record ButtonLook(Frame Normal, Frame Selected, Frame Disabled)
{
    /// A pressed button is lowered into its lip.
    public Frame Pressed { get; } = Sink(Normal);
    public Frame SelectedPressed { get; } = Sink(Selected);

    /// The smallest width and height, so that a finger can hit the button.
    public float MinSize { get; init; }
    public Frame? NewIcon { get; init; }
    public TextStyle? NewIconStyle { get; init; }

    internal static Frame Sink(Frame frame) => frame with { PressedDepth = Math.Max(0, frame.Depth - 1) };
}
