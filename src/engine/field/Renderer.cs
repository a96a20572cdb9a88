using System.Numerics;

namespace Engine;

/// Something to see on the battle field. Higher orders cover lower ones;
/// of the same order what is nearer, with a smaller z, covers the rest.
public abstract class Renderer : Component
{
    /// This many units of the screen are one of the world.
    protected const float UnitsOfScreen = 100;

    public int Order
    {
        get;
        set
        {
            field = value;
            Field.Unsort();
        }
    }

    /// For itself, on top of the colours of its picture.
    public float Alpha { get; set; } = 1;

    internal int Arrival { get; set; }

    protected override void OnActivate() => Field.Add(this);
    protected override void OnDeactivate() => Field.Remove(this);

    /// The matrix leads from the object to the screen.
    protected internal abstract void Draw(Brush brush, in Matrix3x2 place);
}
