using System.Numerics;

namespace Engine;

/// Elements on top of each other: those with a place go there, the others fill the box.
public class Layers : Element
{
    /// A mask: what is in it is seen and touched only inside its box.
    public bool Cuts { get; set; }

    protected internal override Opening? Opening => Cuts ? new(Rect.Of(LastSize)) : null;

    protected override Vector2 MeasureContent(float room)
    {
        var size = Vector2.Zero;
        foreach (var element in Elements) size = Vector2.Max(size, element.Measure(room));
        return size;
    }

    protected override void ArrangeContent(Vector2 size)
    {
        foreach (var element in Flow) Put(element, Rect.Of(size));
        PutFloating(size);
    }
}
