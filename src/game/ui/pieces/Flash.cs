namespace Wandlight.Layout;

/// White light over the whole screen. Alpha is its strength.
public sealed class Flash : Element
{
    public Flash() => Alpha = 0;

    protected override void Draw(Brush brush)
    {
        brush.Place = System.Numerics.Matrix3x2.Identity;
        brush.Cover(Screen.Box, Colour.White);
    }
}
