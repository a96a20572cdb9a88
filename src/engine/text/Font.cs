namespace Engine;

/// A font made of one or more files. Each letter comes from the first file that contains it.
public sealed class Font(params Font.File[] files)
{
    /// The scale compensates for fonts that look smaller than others.
    public readonly record struct File(string Path, float Scale = 1);

    /// Where a letter comes from, and its width at size 1.
    internal readonly record struct Source(Face? Face, float Scale, float Advance);

    readonly Dictionary<int, Source> _letters = [];
    Raster? _raster;
    (Face Face, float Scale, string Path)[] _faces = [];

    /// The path of the file that is preferred for ideographs, because languages write the same ones differently. It also has their commas
    /// and full stops: these stand in the middle in Taiwan, but at the lower left in Japan.
    public string? IdeographFile
    {
        get;
        set
        {
            field = value;
            _letters.Clear();
        }
    }

    static bool IsIdeograph(int letter) =>
        letter is >= 0x2E80 and < 0x3000 or >= 0x3400 and < 0xA000 or >= 0xF900 and < 0xFB00 or >= 0x20000 or '、' or '。' or '，';

    internal Source Find(int letter)
    {
        if (_raster != Loop.Platform.Raster) Open();
        if (!_letters.TryGetValue(letter, out var source)) _letters[letter] = source = FindSource(letter);
        return source;
    }

    void Open()
    {
        _letters.Clear();
        _raster = Loop.Platform.Raster;
        _faces = [];
        if (_raster is null) return;
        _faces = [.. files.Select(f => (Face: Read(_raster, f.Path)!, f.Scale, f.Path)).Where(f => f.Face is not null)];
        if (_faces.Length == 0) _faces = [(new EmptyFace(_raster), 1, "")];
    }

    static Face? Read(Raster raster, string path)
    {
        var face = Shipped.Bytes(path) is { Length: > 0 } file ? raster.ReadFace(file) : null;
        if (face is null) Log.Error($"The font {path} is missing or broken");
        return face;
    }

    /// The estimated width of a letter at size 1 if there is no font.
    internal static float EstimateWidth(int letter) => letter < 0x1100 ? .55f : 1;

    /// A letter that is in no file is shown as the replacement box of the first one. Without graphics there are only estimated widths.
    Source FindSource(int letter)
    {
        if (IdeographFile is { } own && IsIdeograph(letter))
            foreach (var (face, scale, path) in _faces)
                if (path == own && face.Has(letter)) return new(face, scale, face.Advance(letter) * scale);
        foreach (var (face, scale, _) in _faces)
            if (face.Has(letter)) return new(face, scale, face.Advance(letter) * scale);
        return _faces is [var first, ..]
            ? new(first.Face, first.Scale, first.Face.Advance(letter) * first.Scale)
            : new(null, 1, EstimateWidth(letter));
    }
}
