namespace Checks.Widgets;

/// Simple looks and elements for tests of their behaviour.
static class Samples
{
    internal static readonly ButtonLook Look = new(Frame.None with { Depth = 5 }, Frame.None, Frame.None)
    {
        NewIcon = Frame.None, NewIconStyle = Style,
    };
    internal static readonly BarLook Bar = new(Colour.White, Colour.White, Colour.Black, 18);
    internal static TextStyle Style => field ??= new(new Font(), 20);

    /// A box of a fixed size that takes touches.
    internal static Layers Box(float width, float height) => new() { Width = width, Height = height, TakesTouches = true };

    internal static Stack Column(params ReadOnlySpan<Element> elements)
    {
        var column = new Stack { Gap = 0 };
        column.Add(elements);
        return column;
    }

    /// Puts elements at places measured from the upper left corner of the screen.
    internal static Layers Screen(params ReadOnlySpan<(Element Element, float Left, float Top)> parts)
    {
        var screen = new Layers { TakesTouches = true };
        foreach (var (element, left, top) in parts)
        {
            element.Place = new(Spot.TopLeft, left, top);
            screen.Add(element);
        }
        return Headless.Show(screen);
    }

    /// Returns how many bytes 100 frames allocate. Other threads can add a little, so the lowest of five results counts.
    internal static long GetAllocatedBytes(Action<int> act)
    {
        var least = long.MaxValue;
        for (var round = 0; round < 5; round++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < 100; i++)
            {
                act(i);
                Headless.Run();
            }
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
