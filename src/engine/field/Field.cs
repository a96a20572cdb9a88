using System.Numerics;

namespace Engine;

/// Draws everything that the camera shows, below all canvases.
static class Field
{
    static readonly List<Renderer> Renderers = [];
    static readonly Comparison<Renderer> BackToFront = static (a, b) =>
        a.Order != b.Order ? a.Order.CompareTo(b.Order) :
        Depth(a) is var far && Depth(b) is var near && far != near ? near.CompareTo(far) : a.Serial.CompareTo(b.Serial);
    static int s_lastSerial;
    static bool s_isSorted;

    static float Depth(Renderer renderer) => renderer.Object.WorldPosition.Z;

    internal static void Reset()
    {
        Renderers.Clear();
        Camera.Reset();
    }

    /// Called when an order or a depth has changed.
    internal static void InvalidateOrder() => s_isSorted = false;

    internal static void Add(Renderer renderer)
    {
        renderer.Serial = ++s_lastSerial;
        Renderers.Add(renderer);
        InvalidateOrder();
    }

    internal static void Remove(Renderer renderer) => Renderers.Remove(renderer);

    internal static void Draw(Brush brush)
    {
        if (Camera.Main is not { } camera) return;
        if (!s_isSorted) Renderers.Sort(BackToFront);
        s_isSorted = true;
        var view = camera.View;
        for (var i = 0; i < Renderers.Count; i++)
            try { DrawFrom(brush, view, ref i); }
            catch (Exception failure) { Log.Error(Renderers[i], failure); }
    }

    /// Draws the renderers from index i on. If one throws an exception, i is its index. A try block for each renderer would take a twelfth
    /// more time.
    static void DrawFrom(Brush brush, in Matrix3x2 view, ref int i)
    {
        for (; i < Renderers.Count; i++)
        {
            var renderer = Renderers[i];
            if (!renderer.Enabled || renderer.Alpha <= 0) continue;
            renderer.Draw(brush, renderer.Object.World * view);
        }
    }
}
