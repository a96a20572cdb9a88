using SkiaSharp;
namespace Art;
static class Meadow { public static SKImage Draw() => Canvas.Paint(10, 10, c => c.Clear(SKColors.Green)); }
