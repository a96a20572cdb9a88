namespace Gallery;

/// Stands on its own shadow in the lower part of its box.
public sealed class Enemy : Image
{
    const float Highest = 330;

    static readonly Shape Shadow = new Shade();

    public Enemy(Action attack) => Touch.Click = attack;

    /// With much room around it, it grows a little and comes nearer to the middle.
    protected override Rect PictureBox
    {
        get
        {
            float height = Math.Min(Size.Y - Sizes.Gap, Highest), rest = Size.Y - Sizes.Gap - height;
            return new(0, Sizes.Gap + rest * .62f, Size.X, height);
        }
    }

    protected override void Draw(Brush brush)
    {
        var box = PictureBox;
        Shadow.Draw(brush, Rect.Around(new(box.MidX + 6, box.Bottom - 3), box.Height * 1.18f, 18 + box.Height * .07f), Colours.White);
        base.Draw(brush);
    }

    sealed class Shade : Shape
    {
        protected override float Overhang => 12;

        protected override void Paint(Painter painter, Rect box)
        {
            (painter.Fill, painter.Blur) = (Colours.Hex("#0E4A3C").Fade(.5f), 5);
            painter.Oval(box);
        }
    }
}
