namespace ForemostUI;

/// A page that is no list.
public sealed class Leaf(Element[] content) : PopupPanel
{
    protected override Element Layout() => Column(content);
}
