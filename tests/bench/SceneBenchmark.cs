/*
 * Builds a scene of moving coins, labels and a scrolling list, and times its frames against a loop
 * that only adds the same quads to a batch. Run opens an offscreen window, calls Build, runs the
 * warm-up frames and then measures the scene. MeasureQuadsOnly has to come after that, because it
 * copies the vertices that the last frame left in View.Quads. Both measurements go through
 * MeasureFastest, so their ratio shows what the scene costs beyond the bare calls.
 */
using System.Diagnostics;
using System.Numerics;
using Engine.Native;

namespace Bench;

/// Measures the main thread with a full screen, compared to calls that only add the same quads.
static class SceneBenchmark
{
    /// <summary>
    /// The WarmUp frames run untimed, so that first-time work such as compiling methods does not
    /// count.
    /// </summary>
    const int Sprites = 2000, Labels = 100, Rows = 60, WarmUp = 300, Frames = 1000;

    sealed class Mover : Behaviour
    {
        readonly Vector3 _speed = new(Chance.Between(-2f, 2), Chance.Between(-2f, 2), 0);

        protected override void OnFrame()
        {
            var place = Object.Position + _speed * Clock.Delta;
            // A coin that leaves the field of 6.3 by 11.2 returns to its centre and keeps its
            // speed, so the number of coins in view does not shrink during a long run.
            if (place.X is < 0 or > 6.3f || place.Y is < 0 or > 11.2f) place = new(3.15f, 5.6f, 0);
            Object.Position = place;
        }
    }

    sealed class Row : Behaviour
    {
        /// <summary>
        /// Layout assigns both labels, so Show may only be called after it.
        /// </summary>
        Label _name, _level;

        protected override Element Layout() =>
            RowCard([[_name = Heading().Grow(), _level = Small(), Button(Text.Verbatim("Hire"), () => { })]]);

        internal void Show((Text Name, Text Level) item) => (_name.Text, _level.Text) = item;
    }

    internal static void Run()
    {
        using var window = DesktopWindow.Open("bench", offscreen: true);
        Loop.Start(window);
        // Must come before Build, which draws the places and speeds of the coins from Chance.
        Chance.Seed(1);
        var list = Build();

        // The sine is mapped from -1..1 to 0..MaxOffset: frame 0 stands in the middle, frame 79
        // almost at the end. One cycle takes about 314 frames.
        void Frame(int number)
        {
            // Scrolls up and down through the whole list.
            list.Offset = (MathF.Sin(number * .02f) + 1) / 2 * list.MaxOffset;
            // The step is fixed, however long the frame really took, so a slow machine simulates
            // the same movement.
            Loop.RunFrame(TimeSpan.FromSeconds(1 / 45d));
        }

        for (var i = 0; i < WarmUp; i++) Frame(i);
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var scene = MeasureFastest(Frame);
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;

        var quadsOnly = MeasureQuadsOnly();
        Console.WriteLine($"scene_quads={View.Quads.Count}");
        Console.WriteLine($"scene_microseconds={scene:0.0}");
        Console.WriteLine($"bare_microseconds={quadsOnly:0.0}");
        Console.WriteLine($"scene_time_ratio={scene / quadsOnly:0.00}");
        // The division is between integers: less than one byte per frame, under 15000 in total,
        // prints 0.
        Console.WriteLine($"scene_bytes={bytes / (Frames * Rounds)}");
    }

    const int Rounds = 15;

    /// The number of frames in one measurement.
    internal const int AllFrames = Frames * Rounds;

    /// Returns the microseconds per frame in the fastest round.
    internal static double MeasureFastest(Action<int> frame)
    {
        var best = double.MaxValue;
        for (var round = 0; round < Rounds; round++)
        {
            var start = Stopwatch.GetTimestamp();
            for (var i = 0; i < Frames; i++) frame(i);
            // Other programs can only make a round slower, so the minimum is the steadiest figure.
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMicroseconds / Frames);
        }
        return best;
    }

    static RowList<Row> Build()
    {
        Scenes.Active.Add(new SceneObject("camera", new Camera()) { Position = new(3.15f, 5.6f, -10) });
        var sprite = Art.Picture("icons/coin");
        for (var i = 0; i < Sprites; i++)
            Scenes.Active.Add(new SceneObject("coin", new SpriteRenderer { Sprite = sprite }, new Mover())
            {
                Position = new(Chance.Between(0f, 6.3f), Chance.Between(0f, 11.2f), 0), Scale = new(.2f),
            });

        var list = Rows<Row>();
        var labels = Each(Labels, i => Small(Text.Verbatim($"Label {i}")));
        var screen = Column([Grid(10, labels), Drawer([list])]).OnCanvas();
        Scenes.Active.Add(screen.Object);
        var items = Each(SceneBenchmark.Rows, i => (Text.Verbatim($"Guardian {i}"), Text.Verbatim($"Lv. {i * 7}")));
        list.Show(items, (row, item) => row.Show(item));
        return list;
    }

    /// Measures only the calls that add the same quads.
    internal static double MeasureQuadsOnly()
    {
        var picture = View.Quads.Vertices.ToArray();
        var batch = new Quads();
        var place = Matrix3x2.Identity;
        return MeasureFastest(_ =>
        {
            batch.Clear();
            // Each quad has four vertices, and the first and third are opposite corners. Corners
            // (1, 2) and (4, 6) give a box at (1, 2) of size 3 by 4.
            for (var i = 0; i < picture.Length; i += 4)
            {
                ref readonly Vertex first = ref picture[i], last = ref picture[i + 2];
                var box = new Rect(first.X, first.Y, last.X - first.X, last.Y - first.Y);
                batch.Add(place, box, (int)first.Page, first.U, first.V, last.U, last.V, first.Colour);
            }
        });
    }
}
