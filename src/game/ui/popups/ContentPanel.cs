namespace ForemostUI;

/// A panel with fixed content instead of a list.
public sealed class ContentPanel(Element[] content) : PopupPanel
{
    protected override Element Layout() => Column(content);
}
