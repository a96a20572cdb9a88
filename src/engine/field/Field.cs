namespace Engine;

/// The battle field: what stands in the world of the camera, below all canvases.
static class Field
{
    static readonly List<Renderer> Shown = [];
    static readonly Comparison<Renderer> BackToFront = static (a, b) =>
        a.Order != b.Order ? a.Order.CompareTo(b.Order) :
        Depth(a) is var far && Depth(b) is var near && far != near ? near.CompareTo(far) : a.Arrival.CompareTo(b.Arrival);
    static int _arrivals;
    static bool _sorted;

    static float Depth(Renderer renderer) => renderer.Object.WorldPosition.Z;

    internal static void Reset()
    {
        Shown.Clear();
        Camera.Reset();
    }

    /// An order or a depth has changed.
    internal static void Unsort() => _sorted = false;

    internal static void Add(Renderer renderer)
    {
        renderer.Arrival = ++_arrivals;
        Shown.Add(renderer);
        Unsort();
    }

    internal static void Remove(Renderer renderer) => Shown.Remove(renderer);

    internal static void Draw(Brush brush)
    {
        if (Camera.Main is not { } camera) return;
        if (!_sorted) Shown.Sort(BackToFront);
        _sorted = true;
        var view = camera.View;
        for (var i = 0; i < Shown.Count; i++)
        {
            var renderer = Shown[i];
            if (!renderer.Enabled || renderer.Alpha <= 0) continue;
            renderer.Draw(brush, renderer.Object.World * view);
        }
    }
}
