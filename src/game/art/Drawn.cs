using System.Numerics;

namespace Wandlight.Recipes;

/// A picture that is drawn from its recipe when somebody first sees it. Its pixels are not held: the pages have them, and drawing takes a few milliseconds.
sealed class Drawn(string name) : SpriteSource
{
    /// Pictures of one family are alike in size, so a layout need not wait for each.
    static readonly Dictionary<string, Vector2> s_sizes = [];

    /// So many pictures are held until somebody sees them; what was asked for earlier is drawn again.
    const int Most = 32;

    static readonly Queue<Drawn> s_ahead = [];
    static Task s_work = Task.CompletedTask;

    readonly WeakReference<Pixels?> _last = new(null);
    Lazy<Pixels?>? _ahead;
    readonly string _family = name.LastIndexOf('_') is > 0 and var cut && int.TryParse(name.AsSpan(cut + 1), out _) ? name[..cut] : name;

    /// One after the other on another thread. What somebody needs before its turn he draws himself.
    public override void Prepare(int step)
    {
        if (_ahead is null && !_last.TryGetTarget(out _) && Loop.Platform.Raster is not null) DrawAhead();
    }

    /// On its own: a list asks for what lies just outside it in every frame, and must not pay for this each time.
    void DrawAhead()
    {
        var ahead = _ahead = new(() => Artist.Draw(name));
        s_ahead.Enqueue(this);
        if (s_ahead.Count > Most) s_ahead.Dequeue()._ahead = null;
        s_work = s_work.ContinueWith(_ => _ahead == ahead ? ahead.Value : null, TaskScheduler.Default);
    }

    public override bool IsReady => _ahead is not { IsValueCreated: false };

    /// Stands for every name without a recipe, and each is told once.
    static Pixels? s_placeholder;
    bool _isMissing;

    /// Whoever asks for the size soon asks for the picture too.
    Pixels? Drawing()
    {
        if (_isMissing) return s_placeholder;
        var ahead = _ahead;
        _ahead = null;
        if (_last.TryGetTarget(out var pixels)) return pixels;
        pixels = ahead?.Value ?? Artist.Draw(name);
        if (pixels is null && Loop.Platform.Raster is { } raster)
        {
            Dev.LogWarning($"There is no recipe for the picture {name}.");
            _isMissing = true;
            return s_placeholder ??= Icons.Compose(raster, "question");
        }
        _last.SetTarget(pixels);
        return pixels;
    }

    public override Vector2 Size
    {
        get
        {
            if (s_sizes.TryGetValue(_family, out var size) || Drawing() is not { } pixels) return size;
            size = new(pixels.Width, pixels.Height);
            if (!_isMissing) s_sizes.Add(_family, size);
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
