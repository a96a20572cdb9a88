namespace Engine;

/// The battle field: what stands in the world of the camera, below all canvases.
static class Field
{
    internal static void Draw(Brush brush) { }
}
