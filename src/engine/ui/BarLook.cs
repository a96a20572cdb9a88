namespace Engine;

/// The look of a progress bar: a round track, and a round filled part with a highlight.
public sealed class BarLook(Colour top, Colour bottom, Colour back, float height, float rim = 3)
{
    readonly Frame _track = new() { Top = back, Bottom = back, Radius = height };
    readonly Body _body = new(top, bottom, shines: true), _lost = new(bottom.WithAlpha(.5f), bottom.WithAlpha(.5f), shines: false);

    public float Height => height;

    /// The part from value to before is drawn paler.
    public void Draw(Brush brush, Rect box, float value, float before = 0)
    {
        _track.Draw(brush, box);
        box = box.Inset(rim);
        if (before > value) _lost.Draw(brush, box, before);
        _body.Draw(brush, box, value);
    }

    sealed class Body(Colour top, Colour bottom, bool shines) : Shape
    {
        protected override float? GetEndWidth(float height) => height / 2 + 1;

        /// If the filled part is shorter than its round ends, it is drawn as a part of a circle.
        internal void Draw(Brush brush, Rect box, float share)
        {
            var width = box.Width * Math.Clamp(share, 0, 1);
            if (width >= box.Height) Draw(brush, box with { Width = width }, Colour.White);
            else Draw(brush, box with { Width = box.Height }, Colour.White, Filling.Right, width / box.Height);
        }

        protected override void Paint(Painter painter, Rect box)
        {
            painter.Fill = Fill.Down(box.Top, box.Bottom, top, bottom);
            painter.RoundedBox(box, box.Height / 2);
            if (!shines) return;
            painter.Fill = Colour.White.WithAlpha(.43f);
            var height = box.Height;
            var shine = new Rect(box.Left + height * .25f, box.Top + height * .14f, box.Width - height * .5f, height * .2f);
            painter.RoundedBox(shine, height * .1f);
        }
    }
}
