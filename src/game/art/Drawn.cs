using System.Collections.Concurrent;
using System.Numerics;

namespace Wandlight.Recipes;

/// A picture that is drawn from its recipe when somebody first sees it. Its pixels are not held:
/// the pages have them, and drawing takes a few milliseconds.
sealed class Drawn(string name) : SpriteSource
{
    /// Pictures of one family are alike in size, so a layout need not wait for each.
    static readonly ConcurrentDictionary<string, Vector2> s_sizes = [];

    readonly WeakReference<Pixels?> _last = new(null);
    Vector2 _size;
    readonly string _family = name.LastIndexOf('_') is > 0 and var cut && int.TryParse(name.AsSpan(cut + 1), out _) ? name[..cut] : name;

    /// Stands for every name without a recipe that works, and each is told once.
    static Pixels? s_placeholder;
    bool _isMissing;

    /// Whoever asks for the size soon asks for the picture too.
    Pixels? Drawing()
    {
        // Two threads may want it in different sizes.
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

    /// Written only once it is known: another thread may be reading it.
    public override bool IsMeasured =>
        _size != default || _isMissing || s_sizes.TryGetValue(_family, out var size) && (_size = size) != default;

    public override Vector2 Size
    {
        get
        {
            if (IsMeasured && !_isMissing || Drawing() is not { } pixels) return _size;
            var size = new Vector2(pixels.Width, pixels.Height);
            if (!_isMissing) s_sizes[_family] = size;
            return size;
        }
    }

    public override Pixels Read(Raster raster, int width, int height)
    {
        if (Drawing() is not { } pixels) return new(width, height);
        if (_isMissing)
        {
            var place = new Collage(width, height);
            place.Add(pixels, new(width / 2f, height / 2f), Math.Min(width, height));
            return place.Pixels;
        }
        return (pixels.Width, pixels.Height) == (width, height) ? pixels : pixels.Reduced(width, height);
    }
}
