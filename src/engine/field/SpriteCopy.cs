using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// Caches the copy of a sprite that suits its size on the screen. Small changes of the size keep the same copy.
struct SpriteCopy
{
    Cell? _cell;
    int _epoch;
    float _minScale, _maxScale, _reachScale;

    /// Width is the width of the sprite, and reach how far it extends from the object's position, both before the transformation. Returns
    /// null if no part of it is on the screen.
    internal Cell? Find(Sprite sprite, float width, float reach, in Matrix3x2 transform)
    {
        // Twice the square of the scale, which is faster to calculate.
        var scale = transform.M11 * transform.M11 + transform.M12 * transform.M12
            + transform.M21 * transform.M21 + transform.M22 * transform.M22;
        if (scale < _minScale || scale > _maxScale || _epoch != Pages.Epoch) FindCell(sprite, width, scale);
        reach *= _reachScale;
        var isSeen = transform.M31 > -reach && transform.M31 < Screen.Width + reach
            && transform.M32 > -reach && transform.M32 < Screen.Height + reach;
        return isSeen ? _cell : null;
    }

    /// Not inlined, because it is rarely called and would slow down the usual case.
    [MethodImpl(MethodImplOptions.NoInlining)]
    void FindCell(Sprite sprite, float width, float scale)
    {
        _cell = scale > 0 ? sprite.Find(width * MathF.Sqrt(scale / 2) * Screen.Scale) : null;
        _minScale = scale * .8f;
        _maxScale = scale * 1.25f;
        _epoch = Pages.Epoch;
        _reachScale = MathF.Sqrt(_maxScale);
    }
}
