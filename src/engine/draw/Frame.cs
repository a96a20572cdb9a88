using System.Numerics;

namespace Engine;

/// The look of a rounded box with a lip below that gives it depth, and the padding and alignment of its content.
public sealed record Frame
{
    public static readonly Frame None = new();

    public Colour Top { get; init; } = Colour.Clear;
    public Colour Bottom { get; init; } = Colour.Clear;
    public Colour Lip { get; init; } = Colour.Clear;

    /// The colour of the outline. There is none if it is transparent.
    public Colour Outline { get; init; } = Colour.Clear;
    public float OutlineWidth { get; init; } = 3;

    /// The colour of text on this frame; null inherits it.
    public Colour? TextColour { get; init; }
    public float Radius { get; init; }
    public float Depth { get; init; }

    /// How far the body is pressed down into its lip.
    public float PressedDepth { get; init; }
    public Vector2 Pad { get; init; }
    public float Gap { get; init; } = 10;

    /// Alignment of content that is narrower than the frame: 0 left, 0.5 centre, 1 right.
    public float Align { get; init; }
    public float Shadow { get; init; }
    public Colour ShadowColour { get; init; } = Colour.Black.WithAlpha(.4f);

    /// How far the frame extends below its box, behind the elements that follow.
    public float BottomOverhang { get; init; }

    public bool Visible => Top.Alpha > 0;

    float BorderWidth => Outline.Alpha > 0 ? OutlineWidth : 0;

    public Vector2 TotalPadding => new(2 * (Pad.X + BorderWidth), 2 * (Pad.Y + BorderWidth) + Depth);

    public Rect GetContentBox(Rect box) => Rect.Between(
        box.Left + Pad.X + BorderWidth, box.Top + Pad.Y + BorderWidth + PressedDepth,
        box.Right - Pad.X - BorderWidth, box.Bottom - Pad.Y - BorderWidth - Depth + PressedDepth);

    /// Returns the area in which a scrolling list inside this frame is visible. It extends to each edge of the frame that the list touches,
    /// so that shadows and badges are not cut off.
    public ClipArea GetClipArea(Rect list, Rect box)
    {
        const float overhang = 7;
        var inside = GetContentBox(box);
        bool left = list.Left < inside.Left + 1, right = list.Right > inside.Right - 1, end = list.Bottom > inside.Bottom - 1;
        var open = Rect.Between(
            list.Left - (left ? Pad.X : 0), list.Top - Math.Min(Pad.Y, overhang),
            list.Right + (right ? Pad.X : 0), list.Bottom + (end ? Pad.Y + BottomOverhang : 0));
        return new(open, left && right && end ? Radius : 0);
    }

    public void Draw(Brush brush, Rect box)
    {
        if (!Visible) return;
        // A copy made by "with" also copies this field, which then still belongs to the original.
        if (_body?.Frame != (object)this) _body = new(this);
        _body.Draw(brush, box with { Height = box.Height + BottomOverhang }, Colour.White);
    }

    Body? _body;

    sealed class Body(Frame frame) : Shape
    {
        internal Frame Frame => frame;

        protected override float Overhang => frame.Shadow * 1.6f;
        protected override float? GetEndWidth(float height) => Math.Min(frame.Radius, height / 2) + frame.BorderWidth + 4;

        protected override void Paint(Painter painter, Rect box)
        {
            if (frame.Shadow > 0)
            {
                painter.Fill = frame.ShadowColour;
                painter.Blur = frame.Shadow / 2;
                Draw(painter, box.Moved(0, frame.Shadow * .6f), frame.Radius);
                painter.Blur = 0;
            }
            box = Rect.Between(box.Left, box.Top + frame.PressedDepth, box.Right, box.Bottom);
            if (frame.BorderWidth > 0)
            {
                painter.Fill = frame.Outline;
                Draw(painter, box, frame.Radius + frame.BorderWidth);
                box = box.Inset(frame.BorderWidth);
            }
            if (frame.Depth > 0)
            {
                painter.Fill = frame.Lip;
                Draw(painter, box, frame.Radius);
                box = box with { Height = box.Height - frame.Depth + frame.PressedDepth };
            }
            painter.Fill = Fill.Down(box.Top, box.Bottom, frame.Top, frame.Bottom);
            Draw(painter, box, frame.Radius);
            if (frame.Depth > 0) Shine(painter, box);
        }

        void Shine(Painter painter, Rect box)
        {
            painter.Fill = Fill.Down(box.Top, box.Top + 26, Colour.White.WithAlpha(.65f), Colour.White.WithAlpha(0));
            painter.LineWidth = 2.5f;
            Draw(painter, box.Inset(1.25f), frame.Radius - 1.25f);
            painter.LineWidth = 0;
        }

        static void Draw(Painter painter, Rect box, float radius) =>
            painter.RoundedBox(box, Math.Min(radius, Math.Min(box.Width, box.Height) / 2));
    }
}
