namespace Wandlight.Layout;

/// White light over the whole screen. Alpha is its strength.
public sealed class Flash : Element
{
    public Flash() => Alpha = 0;

    protected override void Draw(Brush brush)
    {
        brush.Transform = System.Numerics.Matrix3x2.Identity;
        brush.FillBox(Screen.Box, Colour.White);
    }
}
