using System.Numerics;

namespace Wandlight.Layout;

/// Darkens everything below a window, or covers it with rays, and takes all touches beside the window. If several windows are open, only
/// the topmost darkens what is below, so that the screen does not become too dark.
public sealed class Dim : Element
{
    static readonly Shape Rays = new RayBackground();

    /// The darkening that was drawn last: its frame, its index in the brush (-1 for rays), and its opacity.
    static int _frame, _below;
    static float _strength;

    readonly bool _rays;

    public Dim(bool rays) => (_rays, TakesTouches) = (rays, true);

    protected override void OnActivate() => _frame = -1;

    protected override void Draw(Brush brush)
    {
        // The darkening below fades out as this one fades in.
        if (!brush.IsPreloading && _frame == Clock.Frame && _below >= 0) brush.Recolour(_below, Night(_strength * (1 - brush.Alpha)));
        // Covers the whole screen, although the window is still small while it opens.
        brush.Transform = Matrix3x2.Identity;
        var before = brush.Quads.Count;
        if (_rays) Rays.Draw(brush, Screen.Box, Colours.White);
        else brush.FillBox(Screen.Box, Night(1));
        if (!brush.IsPreloading)
            (_frame, _below, _strength) = (Clock.Frame, !_rays && brush.Quads.Count > before ? before : -1, brush.Alpha);
    }

    static Colour Night(float strength) => Colours.Night.WithAlpha(.75f * strength);

    sealed class RayBackground : Shape
    {
        protected override void Paint(Painter painter, Rect box)
        {
            Vector2 middle = new(box.MidX, box.MidY);
            painter.Fill = Fill.Out(middle, box.Height * .6f, Colours.Dawn, Colours.DawnLow);
            painter.RoundedBox(box, 0);
            Layout.Rays.Paint(painter, middle, box.Height * .62f, Colours.DawnRay.WithAlpha(.6f));
            var random = new Random(5);
            for (var i = 0; i < 46; i++)
            {
                float x = box.Width * random.NextSingle(), y = box.Height * random.NextSingle();
                var size = 3 + 9 * random.NextSingle() * random.NextSingle();
                var waist = size * .22f;
                painter.Fill = (i % 3 == 0 ? Colours.Spark : Colours.White).WithAlpha(.47f + .47f * random.NextSingle());
                painter.Polygon(
                    new(x, y - size), new(x + waist, y - waist),
                    new(x + size, y), new(x + waist, y + waist),
                    new(x, y + size), new(x - waist, y + waist),
                    new(x - size, y), new(x - waist, y - waist));
            }
        }
    }
}
