using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.Native;

sealed class SkiaPainter(SKCanvas canvas) : Painter, IDisposable
{
    readonly SKPaint _paint = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round };

    public void Dispose() => _paint.Dispose();

    public override void RoundedBox(Rect box, float radius) => With(paint => canvas.DrawRoundRect(Box(box), radius, radius, paint));
    public override void Oval(Rect box) => With(paint => canvas.DrawOval(Box(box), paint));
    public override void Arc(Rect box, float from, float sweep) =>
        With(paint => canvas.DrawArc(Box(box), from, sweep, LineWidth == 0, paint));

    public override void Polygon(params ReadOnlySpan<Vector2> corners) => Draw(corners, closed: true);
    public override void Path(params ReadOnlySpan<Vector2> points) => Draw(points, closed: false);

    void Draw(ReadOnlySpan<Vector2> points, bool closed)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly(MemoryMarshal.Cast<Vector2, SKPoint>(points).ToArray(), closed);
        using var path = builder.Detach();
        With(paint => canvas.DrawPath(path, paint));
    }

    void With(Action<SKPaint> draw)
    {
        var colours = Fill.Colours;
        _paint.Style = LineWidth > 0 ? SKPaintStyle.Stroke : SKPaintStyle.Fill;
        _paint.StrokeWidth = LineWidth;
        _paint.Color = colours.Length == 1 ? Of(colours[0]) : SKColors.White;
        using var blur = Blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Blur) : null;
        using var shader = colours.Length > 1 ? Gradient([.. colours.Select(Of)]) : null;
        _paint.MaskFilter = blur;
        _paint.Shader = shader;
        draw(_paint);
        _paint.MaskFilter = null;
        _paint.Shader = null;
    }

    SKShader Gradient(SKColor[] colours) => Fill.IsRadial
        ? SKShader.CreateRadialGradient(Point(Fill.From), Vector2.Distance(Fill.From, Fill.To), colours, SKShaderTileMode.Clamp)
        : SKShader.CreateLinearGradient(Point(Fill.From), Point(Fill.To), colours, SKShaderTileMode.Clamp);

    static SKRect Box(Rect box) => new(box.Left, box.Top, box.Right, box.Bottom);
    static SKPoint Point(Vector2 point) => new(point.X, point.Y);
    static SKColor Of(Colour colour) => new(colour.Red, colour.Green, colour.Blue, colour.Alpha);
}
