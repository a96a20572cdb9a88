/*
 * Tests a list that shows many items with few reused rows. Row counts in static fields how many
 * rows were made and how often one was given an item, so the constructor must set both to 0 before
 * each test. List builds a list and runs a frame, and AssertInPlace compares the visible rows with
 * positions worked out from the offset.
 */
using System.Numerics;
using Xunit;

namespace Checks.Widgets;

public class RowListChecks
{
    sealed class Row : Behaviour
    {
        internal static int Made, Shows;
        internal int Item;

        public Row() => Made++;

        protected override Element Layout() => Samples.Box(100, 90);

        internal void Show(int item) => (Item, Shows) = (item, Shows + 1);
    }

    public RowListChecks()
    {
        Headless.Begin();
        Row.Made = 0;
        Row.Shows = 0;
    }

    static RowList<Row> List(int columns, int items, float height = 800)
    {
        // Rows of 90 and gaps of 10 put a line at every 100 units, a distance the other checks
        // rely on.
        var list = new RowList<Row>(columns, 0, gap: 10) { Height = height };
        Samples.Screen((list, 0, 0));
        list.Show(Enumerable.Range(0, items).ToArray(), static (row, item) => row.Show(item));
        Headless.Run();
        return list;
    }

    /// Checks that every visible row shows the right item at the right place.
    static void AssertInPlace(RowList<Row> list, int columns, int items)
    {
        var top = (int)(list.Offset / 100);
        for (var line = top; line * 100 < list.Offset + 800 && line * columns < items; line++)
            for (var item = line * columns; item < Math.Min(items, (line + 1) * columns); item++)
            {
                var row = list.RowOf(item);
                Assert.Equal((item, true), (row?.Item, row?.Active));
                Assert.Equal(Screen.Height - (line * 100 + 45 - list.Offset), row!.Object.WorldPosition.Y, .1f);
            }
    }

    [Theory]
    [InlineData(1, 1000), InlineData(4, 1000), InlineData(4, 33), InlineData(3, 2), InlineData(1, 0)]
    public void Rows_are_reused_and_stay_in_order_while_scrolling(int columns, int items)
    {
        var list = List(columns, items);
        // The steps cover parts of a row, far jumps, a short way back and an offset far beyond the
        // end. AssertInPlace reads the offset back from the list, so it works with the limited
        // value.
        foreach (var offset in new[] { 0, 30, 95, 100, 450, 7000, 6990, 1e6f, 12, 0 })
        {
            list.Offset = offset;
            Headless.Run();
            AssertInPlace(list, columns, items);
        }
        // A height of 800 shows parts of up to 9 lines. At least one row is made even for a list
        // without items.
        Assert.InRange(Row.Made, 1, columns * 10);
    }

    [Fact]
    public void No_old_row_is_left_when_the_number_of_items_changes()
    {
        var list = List(2, 100);
        list.Offset = 3000;
        Headless.Run();
        foreach (var items in new[] { 7, 0, 60 })
        {
            list.Show(Enumerable.Range(0, items).ToArray(), static (row, item) => row.Show(item));
            Headless.Run();
            AssertInPlace(list, 2, items);
            // With 60 items all rows made so far are in use again; with fewer, the surplus ones
            // must be hidden.
            Assert.Equal(Math.Min(items, Row.Made), list.Object.GetAll<Row>(includeHidden: false).Count());
        }
    }

    [Fact]
    public void RowOf_and_ScrollTo_work_right_after_Show()
    {
        var list = new RowList<Row>(1, 3.5f, 10);
        Samples.Screen((list, 0, 0));
        list.Show(Enumerable.Range(0, 50).ToArray(), static (row, item) => row.Show(item));
        // No frame has run yet, so Show itself must have filled the visible rows. Item 20 is out
        // of view and has none.
        Assert.Equal((2, null), (list.RowOf(2)?.Item, list.RowOf(20)));
        list.ScrollTo(20);
        // 3.5 lines of 100 without the last gap of 10 make 340.
        Assert.Equal((20, 340), (list.RowOf(20)?.Item, list.Size.Y));
        Headless.Run();
        Assert.Equal(2000, list.Offset);
    }

    [Fact]
    public void Scrolling_a_list_allocates_nothing()
    {
        var list = List(1, 1000);
        Assert.Equal(0, Samples.GetAllocatedBytes(_ => list.Offset += 37));
        // 37 lines in each of five rounds, and those that were visible at the start.
        Assert.InRange(Row.Shows, 185, 200);
        Assert.Equal(0, Samples.GetAllocatedBytes(_ => { }));

        // The press stays outside the measurement, which covers the frames of the drag.
        Input.Press(new Vector2(50, 400));
        Assert.Equal(0, Samples.GetAllocatedBytes(i => Input.Move(new(50, 450 + i * 5))));
    }
}
