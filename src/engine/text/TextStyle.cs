namespace Engine;

/// How a text looks. If Colour is null, it gets the colour that suits the frame behind it.
public sealed record TextStyle(Font Font, float Size, Colour? Colour = null, Colour Outline = default, float OutlineWidth = 0)
{
    public float LineHeight => Size * 1.25f;
}
