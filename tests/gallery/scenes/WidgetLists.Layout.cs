namespace Gallery;

partial class WidgetLists
{
    protected override Element Layout() => Window(Text.Verbatim("Lists"), static () => { }, [
        _strip = Strip([ .. Each(12, One) ]),
        Tray([ _slots = Rows<Numbered>(columns: 5, lines: 3.5f) ]),
        Tray([ _pulled = Rows<Numbered>(lines: 3) ]),
        Card([ Label(Text.Verbatim("What stands below a list is not covered by it")) ]),
    ]);
}
