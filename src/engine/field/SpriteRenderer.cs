using System.Numerics;

namespace Engine;

/// Shows a sprite on the battle field, standing on its pivot.
public class SpriteRenderer : Renderer
{
    const float UnitsPerPixel = 1 / 100f;

    Cell? _cell;
    float _pixels;

    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            _cell = null;
        }
    }

    public Colour Colour { get; set; } = Colour.White;

    /// A second look that code can switch on, for a critical hit.
    public Colour? Tint { get; set; }

    protected internal override void Draw(Brush brush, in Matrix3x2 place)
    {
        if (Sprite is not { } sprite) return;
        var size = sprite.Size * UnitsPerPixel;
        var pixels = size.X * (Math.Abs(place.M11) + Math.Abs(place.M12)) * Screen.Scale;
        // A sprite that grows or shrinks a little keeps its cell.
        if (_cell is not { Alive: true } || Math.Abs(pixels - _pixels) > _pixels * .1f) (_cell, _pixels) = (sprite.Find(pixels), pixels);
        if (_cell is not { } cell) return;
        var colour = Tint ?? Colour;
        brush.Quads.Add(place, new(-sprite.Pivot.X * size.X, (1 - sprite.Pivot.Y) * size.Y, size.X, -size.Y), cell, colour.Packed(1));
    }
}
