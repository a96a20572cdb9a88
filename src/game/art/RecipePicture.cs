using System.Collections.Concurrent;
using System.Numerics;

namespace Wandlight.Recipes;

/// A picture that is drawn from its recipe when it is first shown. Its pixels are not kept in memory,
/// because the atlas pages contain them, and they can be drawn again within a few milliseconds.
sealed class RecipePicture(string name) : SpriteSource
{
    /// Pictures of the same family have the same size, so a layout does not have to wait until each is drawn.
    static readonly ConcurrentDictionary<string, Vector2> s_sizes = [];

    readonly WeakReference<Pixels?> _last = new(null);
    Vector2 _size;
    readonly string _family = name.LastIndexOf('_') is > 0 and var cut && int.TryParse(name.AsSpan(cut + 1), out _) ? name[..cut] : name;

    /// Shown for all names whose recipe is missing or fails. Each of them is logged once.
    static Pixels? s_placeholder;
    bool _isMissing;

    /// Returns the last drawing if it is still in memory, because a picture is usually requested soon after its size.
    Pixels? GetPixels()
    {
        // Two threads may need the picture in different sizes.
        lock (_last)
        {
            if (_isMissing) return s_placeholder;
            if (_last.TryGetTarget(out var pixels)) return pixels;
            Exception? failure = null;
            try { pixels = Artist.Draw(name); }
            catch (Exception inRecipe) { failure = inRecipe; }
            if (pixels is null && Loop.Platform.Raster is { } raster)
            {
                if (failure is null) Dev.LogWarning($"There is no recipe for the picture {name}.");
                else Dev.LogError($"The recipe for the picture {name} fails: {failure}");
                _isMissing = true;
                return s_placeholder ??= Icons.Compose(raster, "question");
            }
            _last.SetTarget(pixels);
            return pixels;
        }
    }

    /// _size is only written when it is known, because another thread may be reading it.
    public override bool IsMeasured =>
        _size != default || _isMissing || s_sizes.TryGetValue(_family, out var size) && (_size = size) != default;

    public override Vector2 Size
    {
        get
        {
            if (IsMeasured && !_isMissing || GetPixels() is not { } pixels) return _size;
            var size = new Vector2(pixels.Width, pixels.Height);
            if (!_isMissing) s_sizes[_family] = size;
            return size;
        }
    }

    public override Pixels Read(Raster raster, int width, int height)
    {
        if (GetPixels() is not { } pixels) return new(width, height);
        if (_isMissing)
        {
            var place = new Collage(width, height);
            place.Add(pixels, new(width / 2f, height / 2f), Math.Min(width, height));
            return place.Pixels;
        }
        return (pixels.Width, pixels.Height) == (width, height) ? pixels : pixels.Reduced(width, height);
    }
}
