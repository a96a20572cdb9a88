/*
 * Draws the two halves of the door and defines the animator that slides them. The states form a
 * ring: open, Closing, closed, Opening, and open again. The IsOpen flag starts the closing when it
 * is false and permits the opening when it is true; the other steps follow when a state has ended.
 * The halves are hidden only in the open state.
 */
using static Engine.Motion;

namespace ForemostUI;

partial class StageDoor
{
    const int AboveWindows = C.Ui.ForemostUI_DefaultOrder + 10;
    /// <summary>
    /// Each half is GcWidth / 2 wide, so this shift takes it past the canvas edge with 20 to spare.
    /// </summary>
    const float OpenDistance = C.GcWidth / 2 + 20, ClosingSeconds = .45f, OpeningSeconds = .6f;

    /// Seconds for which the door stays closed. The new land is ready about 0.2 s after it has closed.
    const float ClosedSeconds = .35f;

    static readonly Leaf s_left = new(1), s_right = new(-1);

    protected override Element Layout() => Layers([
        _left = Half(s_left).At(Spot.Left),
        _right = Half(s_right).At(Spot.Right),
    ]).Named("StageDoorCanvas").OnCanvas(AboveWindows);

    static Image Half(Picture leaf) => new(leaf) { Stretched = true, Width = C.GcWidth / 2, Height = C.GcHeight };

    /// <summary>
    /// A flag that changes midway does not turn the halves round. Set during Closing, it takes
    /// effect in the closed state; cleared during Opening, it takes effect in the open one. In the
    /// closed state both keys are 0, so they only give that state its length.
    /// </summary>
    Controller CreateController() => new(
        State(Open, Right(_left, -OpenDistance), Right(_right, OpenDistance), Shown(_left, false), Shown(_right, false))
            .Unless(IsOpen, "Closing"),
        State("Closing",
            Shown(_left, true), Shown(_right, true),
            Right(_left, (0, -OpenDistance), (ClosingSeconds, 0, Curve.Bounce)),
            Right(_right, (0, OpenDistance), (ClosingSeconds, 0, Curve.Bounce))).Then(Closed),
        State(Closed, Right(_left, (0, 0), (ClosedSeconds, 0)), Right(_right, (0, 0), (ClosedSeconds, 0))).Then("Opening", IsOpen),
        State("Opening",
            Right(_left, (0, 0), (OpeningSeconds, -OpenDistance, Curve.In)),
            Right(_right, (0, 0), (OpeningSeconds, OpenDistance, Curve.In))).Then(Open))
    {
        Flags = [IsOpen],
    };

    /// Half of a castle door: boards, golden bands, and a ring beside the gap. The side is 1 for the left one and -1 for the right one.
    sealed class Leaf(int side) : Shape
    {
        const int Boards = 4;

        protected override void Paint(Painter painter, Rect box)
        {
            // The gap is the edge where the halves meet: the right edge of the left half, and the
            // left edge of the right one.
            float board = box.Width / Boards, gap = side > 0 ? box.Right : box.Left;
            // The dark box must come first, because it shows between the boards, where each is
            // inset by 2.
            painter.Fill = Colours.Night;
            painter.RoundedBox(box, 0);
            painter.Fill = Engine.Fill.Down(box.Top, box.Bottom, Colours.Violet, Colours.Dusk);
            for (var i = 0; i < Boards; i++) painter.RoundedBox(new Rect(box.Left + i * board, box.Top, board, box.Height).Inset(2, 0), 10);
            foreach (var share in (float[])[.14f, .86f]) Band(painter, box, box.Top + box.Height * share, board);
            // The side moves the ring inwards from the gap: with the gap at 360, the left half has
            // its centre at 298.
            var ring = Rect.Around(new(gap - side * 62, box.MidY), 74, 74);
            // The ring is drawn twice, and the thinner gold line leaves a dark rim of the wider
            // one.
            painter.Fill = Colours.Night;
            painter.LineWidth = 22;
            painter.Oval(ring);
            painter.Fill = Colours.Gold;
            painter.LineWidth = 13;
            painter.Oval(ring);
            painter.LineWidth = 0;
        }

        /// <summary>
        /// The dark box is 72 high and the gold one 60, which leaves a dark line of 6 above and
        /// below. One stud sits in the middle of each board.
        /// </summary>
        static void Band(Painter painter, Rect box, float middle, float board)
        {
            painter.Fill = Colours.Night;
            painter.RoundedBox(new(box.Left, middle - 36, box.Width, 72), 0);
            painter.Fill = Engine.Fill.Down(middle - 30, middle + 30, Colours.Gold, Colours.GoldLow);
            painter.RoundedBox(new(box.Left, middle - 30, box.Width, 60), 0);
            painter.Fill = Colours.GoldLip;
            for (var i = 0; i < Boards; i++) painter.Oval(Rect.Around(new(box.Left + (i + .5f) * board, middle), 20, 20));
        }
    }
}
