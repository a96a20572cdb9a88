namespace Engine;

/// How words are written. Without an ink they take the colour that the frame below gives.
public sealed record TextStyle(Font Font, float Size, Colour? Ink = null, Colour Outline = default, float OutlineWidth = 0)
{
    public float Line => Size * 1.25f;
}
