using System.Numerics;

namespace Engine;

/// Shows a sprite on the battle field, with its pivot at the object's position.
public sealed class SpriteRenderer : Renderer
{
    Rect _box;
    float _reach;
    SpriteCopy _copy;

    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            _copy = default;
            if (value is null) return;
            var size = value.Size / UnitsOfScreen;
            _box = new(-value.Pivot.X * size.X, (1 - value.Pivot.Y) * size.Y, size.X, -size.Y);
            _reach = (Vector2.Max(value.Pivot, Vector2.One - value.Pivot) * size).Length();
        }
    }

    public Colour Colour { get; set; } = Colour.White;

    /// If set, the sprite is drawn in this colour instead and twice as bright, for example for a critical hit.
    public Colour? FlashColour { get; set; }

    protected internal override void Draw(Brush brush, in Matrix3x2 transform)
    {
        if (Sprite is not { } sprite || _copy.Find(sprite, _box.Width, _reach, transform) is not { } cell) return;
        brush.Quads.Add(transform, _box, cell, (FlashColour ?? Colour).Packed(Alpha));
        if (FlashColour is { } light) brush.Quads.Add(transform, _box, cell, light.Packed(Alpha, additive: true));
    }
}
