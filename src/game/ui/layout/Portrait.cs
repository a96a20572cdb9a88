using System.Numerics;

namespace Wandlight.Layout;

/// A picture in the frame of its rarity.
public sealed class Portrait : Image
{
    public Rarity Rarity { get; set; } = Rarity.Common;

    /// Shows a glow behind the frame.
    public bool Glows { get; set; }
    public bool IsSelected { get; set; }

    protected override Vector2 MeasureContent(float room) => new(room);
    protected override Rect PictureBox => Rect.Of(Size).Inset(Size.X * .1f);

    protected override void OnActivate()
    {
        if (Object.GetInParents<Grid>() is { } grid && !grid.Behind.Contains(this)) grid.Behind.Add(this);
    }

    protected override void DrawBehind(Brush brush)
    {
        if (Glows) Rarity.Aura.Draw(brush, Rect.Of(Size), Colours.White);
    }

    protected override void Draw(Brush brush)
    {
        var box = Rect.Of(Size);
        (IsSelected ? Rarity.ChosenFrame : Rarity.Frame).Draw(brush, box, Colours.White);
        base.Draw(brush);
    }
}

/// A small round sign on the corner of a picture, such as a lock, or the portrait of the guardian who wears a stone.
public sealed class Mark(Colour ring, Picture? picture) : Image(picture)
{
    const float Ring = 5;

    readonly Disc _disc = new(ring);

    protected override Rect PictureBox => Rect.Of(Size).Inset(Ring + 1);

    protected override void Draw(Brush brush)
    {
        _disc.Draw(brush, Rect.Of(Size), Colours.White);
        base.Draw(brush);
    }

    sealed class Disc(Colour ring) : Shape
    {
        protected override void Paint(Painter painter, Rect box)
        {
            foreach (var (colour, inset) in new[] { (Colours.Night, 0f), (ring, 2), (Colours.White, Ring) })
            {
                painter.Fill = colour;
                painter.Oval(box.Inset(inset));
            }
        }
    }
}
