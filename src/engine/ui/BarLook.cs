namespace Engine;

/// A bar that fills: a round track, and on it a round body with a light on its upper side.
public sealed class BarLook(Colour top, Colour bottom, Colour back, float height, float rim = 3)
{
    readonly Frame _track = new() { Top = back, Bottom = back, Radius = height };
    readonly Frame _lost = new() { Top = bottom.Fade(.5f), Bottom = bottom.Fade(.5f), Radius = height };
    readonly Body _body = new(top, bottom);

    public float Height => height;

    /// From `value` up to `before` it stays pale.
    public void Draw(Brush brush, Rect box, float value, float before = 0)
    {
        _track.Draw(brush, box);
        box = box.Inset(rim);
        float Filled(float share) => Math.Max(box.Height, box.Width * Math.Clamp(share, 0, 1));
        if (before > value) _lost.Draw(brush, box with { Width = Filled(before) });
        if (value > 0) _body.Draw(brush, box with { Width = Filled(value) }, Colour.White);
    }

    sealed class Body(Colour top, Colour bottom) : Shape
    {
        protected override float? Ends(float height) => height / 2 + 10;

        protected override void Paint(Painter painter, Rect box)
        {
            painter.Fill = Fill.Down(box.Top, box.Bottom, top, bottom);
            painter.Round(box, box.Height / 2);
            painter.Fill = Colour.White.Fade(.43f);
            painter.Round(new(box.Left + 8, box.Top + box.Height * .14f, Math.Max(0, box.Width - 16), box.Height * .2f), box.Height * .1f);
        }
    }
}
