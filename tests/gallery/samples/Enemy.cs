using System.Numerics;

namespace Gallery;

/// Stands on the lower edge of its box, on its own shadow.
public sealed class Enemy : Image
{
    static readonly Shape Shadow = new Shade();

    protected override void Draw(Brush brush)
    {
        Shadow.Draw(brush, Rect.Around(new(Size.X / 2 + 6, Size.Y - 3), Size.Y * 1.12f, 30), Colours.White);
        base.Draw(brush);
    }

    protected override Rect PictureBox => Rect.Between(0, Sizes.Gap, Size.X, Size.Y);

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
