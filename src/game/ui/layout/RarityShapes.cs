/*
 * Paints what surrounds a portrait according to its rarity: the frame, the glow and the rays. Each
 * Rarity holds two RarityFrame shapes and one RarityAura; Portrait draws the aura behind itself
 * and the frame under its picture. RarityAura borrows its rays from the static Rays.Paint, which
 * the Rays shape also uses.
 */
using System.Numerics;

namespace Wandlight.Layout;

sealed class RarityFrame(Rarity rarity, bool chosen) : Shape
{
    protected override float Overhang => chosen ? 6 : 0;

    protected override void Paint(Painter painter, Rect box)
    {
        var radius = box.Width * .2f;

        void Layer(float inset, Colour top, Colour bottom)
        {
            var layer = box.Inset(inset);
            painter.Fill = Fill.Down(layer.Top, layer.Bottom, top, bottom);
            // Reducing the radius by the inset keeps the corners concentric: in a box 100 wide it
            // is 20, so 17 at inset 3 and 25 at inset -5.
            painter.RoundedBox(layer, radius - inset);
        }

        // The layers go from the outside in, because each covers the previous one except for its
        // rim.
        if (chosen) Layer(-5, Colours.White, Colours.White);
        Layer(0, Colours.Night, Colours.Night);
        Layer(Sizes.Outline, Colour.Mix(rarity.Light, Colours.White, .55f), rarity.Deep);
        Layer(Sizes.Outline + 4, Colour.Mix(rarity.Light, rarity.Deep, .75f), Colour.Mix(rarity.Light, Colours.White, .1f));
    }
}

/// The glow behind a frame, with rays if the rarity is high.
sealed class RarityAura(Rarity rarity, bool rays) : Shape
{
    protected override float Overhang => 60;

    protected override void Paint(Painter painter, Rect box)
    {
        if (rarity.Glow == 0) return;
        if (rays) Rays.Paint(painter, new(box.MidX, box.MidY), box.Width * .85f, rarity.Light.WithAlpha(.82f));
        (painter.Fill, painter.Blur) = (rarity.Light, rarity.Glow * .6f);
        painter.RoundedBox(box.Inset(-rarity.Glow * .35f), box.Width * .22f);
    }
}

/// Rays from the middle of a box, fading outwards.
public sealed class Rays(Colour colour) : Shape
{
    const int Count = 14;

    protected override void Paint(Painter painter, Rect box) =>
        Paint(painter, new(box.MidX, box.MidY), Math.Min(box.Width, box.Height) / 2, colour);

    internal static void Paint(Painter painter, Vector2 middle, float reach, Colour colour)
    {
        painter.Fill = Fill.Out(middle, reach, colour, colour.WithAlpha(0));
        // Rays and gaps are equally wide: each step is 360 / 14 degrees, and half of it is
        // painted.
        for (var i = 0; i < Count; i++) painter.Arc(Rect.Around(middle, 2 * reach, 2 * reach), i * 360f / Count + 6, 180f / Count);
    }
}
