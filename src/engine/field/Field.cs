using System.Numerics;

namespace Engine;

/// The battle field: what stands in the world of the camera, below all canvases.
static class Field
{
    static readonly List<Renderer> Shown = [];
    static readonly Comparison<Renderer> BackToFront = static (a, b) =>
        a.Order != b.Order ? a.Order.CompareTo(b.Order) :
        Depth(a) is var far && Depth(b) is var near && far != near ? near.CompareTo(far) : a.Arrival.CompareTo(b.Arrival);
    static int _arrivals;

    static float Depth(Renderer renderer) => renderer.Object.WorldPosition.Z;

    internal static void Reset()
    {
        Shown.Clear();
        Camera.Reset();
    }

    internal static void Add(Renderer renderer)
    {
        renderer.Arrival = ++_arrivals;
        Shown.Add(renderer);
    }

    internal static void Remove(Renderer renderer) => Shown.Remove(renderer);

    internal static void Draw(Brush brush)
    {
        if (Camera.Main is not { } camera) return;
        Sort();
        var view = camera.View;
        (brush.Alpha, brush.Dull) = (1, false);
        for (var i = 0; i < Shown.Count; i++)
            if (Shown[i].Enabled) Shown[i].Draw(brush, Shown[i].Object.World * view);
    }

    /// Most frames change no order, so a look at the neighbours is enough.
    static void Sort()
    {
        for (var i = 1; i < Shown.Count; i++)
        {
            if (BackToFront(Shown[i - 1], Shown[i]) < 0) continue;
            Shown.Sort(BackToFront);
            return;
        }
    }
}
