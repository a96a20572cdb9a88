/*
 * Shows a count or a plain dot at its parent's top right corner: Show derives visibility, text and
 * Place from the two values, and MeasureContent takes the size from the stored count.
 */
using System.Numerics;

namespace Engine;

/// A pill with a number, or a dot, on the corner of a button.
sealed class ButtonBadge : Stack
{
    const float DotSide = 20;

    readonly Label _number;

    internal ButtonBadge(Look look) : base(look.Badge)
    {
        TakesTouches = false;
        Hold(_number = new(default, look.BadgeStyle ?? throw new InvalidOperationException("The look of this button has no badge")) { Align = .5f });
    }

    internal int News { get; private set; }
    internal bool Dot { get; private set; }

    internal void Show(int news, bool dot)
    {
        if ((News, Dot) == (news, dot)) return;
        (News, Dot) = (news, dot);
        Shown = news > 0 || dot;
        _number.Shown = news > 0;
        if (news > 0) _number.Text = Text.Number(news);
        // A count above 0 wins over the dot. Switching between them changes Place, whose setter
        // invalidates the layout, so the size is measured again.
        Place = news > 0 ? new(Spot.TopRight, 6, -8) : new(Spot.TopRight, 2, -4);
    }

    /// Never narrower than high.
    protected override Vector2 MeasureContent(float room)
    {
        if (News <= 0) return new(DotSide);
        var size = base.MeasureContent(room);
        return size with { X = Math.Max(size.X, size.Y) };
    }
}
