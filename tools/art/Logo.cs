using SkiaSharp;
namespace Art;
static class Logo { public static SKImage Draw(string font) => Canvas.Paint(10, 10, c => c.Clear(SKColors.Green)); }
