using System.Numerics;

namespace Engine;

public enum Spot { TopLeft, Top, TopRight, Left, Centre, Right, BottomLeft, Bottom, BottomRight }

/// A position in the parent: the spot is the same in both boxes, moved by an offset.
public readonly record struct Place(Spot Spot, float Right = 0, float Down = 0)
{
    public Rect Within(Vector2 box, Vector2 size) => new(
        (box.X - size.X) * ((int)Spot % 3) / 2 + Right,
        (box.Y - size.Y) * ((int)Spot / 3) / 2 + Down,
        size.X, size.Y);
}
