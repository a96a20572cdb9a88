/*
 * Stacks three lists; CreateItem fills the strip during the layout, while the other two get their
 * numbers in OnFirstFrame.
 */
namespace Gallery;

partial class WidgetLists
{
    protected override Element Layout() => Window(Text.Verbatim("Lists"), static () => { }, [
        _strip = Strip([.. Each(12, CreateItem)]),
        Tray([_slots = Rows<NumberItem>(columns: 5, lines: 3.5f)]),
        Tray([_pulled = Rows<NumberItem>(lines: 3)]),
        Card([Label(Text.Verbatim("The list above does not cover this text"))]),
    ]);
}
