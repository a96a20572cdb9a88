using System.Numerics;

namespace Engine;

/// Elements on top of each other, as large as the largest.
public class Layers : Element
{
    /// A mask: what is in it is seen and touched only inside its box.
    public bool Cuts { get; set; }

    protected internal override Opening? Opening => Cuts ? new(Rect.Of(LastSize)) : null;

    private protected override void PutAlone(Element element) => Put(element, Rect.Of(LastSize));

    protected override Vector2 MeasureContent(float room)
    {
        var size = Vector2.Zero;
        foreach (var element in Elements) size = Vector2.Max(size, element.Measure(room));
        return size;
    }
}
