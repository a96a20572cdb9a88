using System.Numerics;

namespace Engine;

/// Something to see on the battle field. Higher orders cover lower ones; of the same order what is nearer, with a smaller z, covers the rest.
public abstract class Renderer : Component
{
    public int Order { get; set; }

    internal int Arrival { get; set; }

    protected override void OnActivate() => Field.Add(this);
    protected override void OnDeactivate() => Field.Remove(this);

    /// The matrix leads from the object to the screen.
    protected internal abstract void Draw(Brush brush, in Matrix3x2 place);
}
