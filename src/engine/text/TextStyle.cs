namespace Engine;

/// How a text looks. If Ink is null, it gets the colour that suits the frame behind it.
public sealed record TextStyle(Font Font, float Size, Colour? Ink = null, Colour Outline = default, float OutlineWidth = 0)
{
    public float Line => Size * 1.25f;
}
