/*
 * Marks a button with a count or a dot: Button creates it when one is first needed and passes
 * later values to Show, while MeasureContent sizes it by the stored count.
 */
using System.Numerics;

namespace Engine;

/// The number or dot on the corner of a button.
sealed class ButtonNewIcon : Stack
{
    const float DotSide = 20;

    readonly Label _number;

    internal ButtonNewIcon(ButtonLook look) : base(look.NewIcon)
    {
        TakesTouches = false;
        var style = look.NewIconStyle ?? throw new InvalidOperationException("The look of this button has no new icon");
        Add(_number = new(default, style) { Align = .5f });
    }

    internal int NewCount { get; private set; }
    internal bool Dot { get; private set; }

    internal void Show(int count, bool dot)
    {
        // A new icon holds 0 and false, so Show(0, false) returns here without setting Shown or
        // Place.
        if ((NewCount, Dot) == (count, dot)) return;
        NewCount = count;
        Dot = dot;
        Shown = count > 0 || dot;
        _number.Shown = count > 0;
        if (count > 0) _number.Text = Text.Number(count);
        Place = count > 0 ? new(Spot.TopRight, 6, -8) : new(Spot.TopRight, 2, -4);
    }

    /// At least as wide as high.
    protected override Vector2 MeasureContent(float room)
    {
        if (NewCount <= 0) return new(DotSide);
        var size = base.MeasureContent(room);
        // A number measured as 12 by 24 becomes 24 by 24.
        return size with { X = Math.Max(size.X, size.Y) };
    }
}
