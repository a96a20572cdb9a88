using System.Numerics;

namespace Engine;

/// Puts elements on top of each other, and is as large as the largest of them.
public class Layers : Element
{
    /// Clips content and touches to the box.
    public bool ClipsContent { get; set; }

    protected internal override ClipArea? ClipArea => ClipsContent ? new(Rect.Of(LastSize)) : null;

    private protected override void ArrangeHiddenChild(Element element) => SetBox(element, Rect.Of(LastSize));

    protected override Vector2 MeasureContent(float room)
    {
        var size = Vector2.Zero;
        foreach (var element in Elements) size = Vector2.Max(size, element.Measure(room));
        return size;
    }
}
