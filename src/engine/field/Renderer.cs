using System.Numerics;

namespace Engine;

/// Something visible on the battle field. A higher order covers a lower one. If it is equal, a smaller z covers a larger one.
public abstract class Renderer : Component
{
    /// Units of the screen per unit of the world.
    protected const float UnitsOfScreen = 100;

    public int Order
    {
        get;
        set
        {
            field = value;
            Field.InvalidateOrder();
        }
    }

    /// Applies in addition to the alpha of the colours, but not to objects below this one.
    public float Alpha { get; set; } = 1;

    internal int Serial { get; set; }

    protected override void OnActivate() => Field.Add(this);
    protected override void OnDeactivate() => Field.Remove(this);

    /// The matrix transforms from the object to the screen.
    protected internal abstract void Draw(Brush brush, in Matrix3x2 transform);
}
