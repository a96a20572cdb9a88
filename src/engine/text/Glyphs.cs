namespace Engine;

/// Caches letters on the picture pages, with a copy for each font, size, outline and quarter of a pixel.
static class Glyphs
{
    /// Letters are positioned in quarters of a pixel, which keeps the distances between them even.
    internal const int Shifts = 4;

    internal sealed record Glyph(Cell? Cell, int Left, int Top);

    static readonly Dictionary<(Face, int Letter, int Size, int Outline, int Shift), Glyph> Cache = [];
    static int s_epoch;

    internal static Glyph Find(Face face, int letter, float size, float outline, int shift)
    {
        if (s_epoch != Pages.Epoch) RemoveInvalid();
        // Sizes are rounded to an eighth of a pixel. Finer differences are invisible.
        var key = (face, letter, (int)MathF.Round(size * 8), (int)MathF.Round(outline * 8), shift);
        if (!Cache.TryGetValue(key, out var glyph))
        {
            var drawn = face.Draw(letter, key.Item3 / 8f, key.Item4 / 8f, shift / (float)Shifts);
            Cache[key] = glyph = new(drawn.Pixels is { } pixels ? Pages.Add(pixels) : null, drawn.Left, drawn.Top);
        }
        return glyph;
    }

    static void RemoveInvalid()
    {
        foreach (var (key, glyph) in Cache)
            if (glyph.Cell is { IsValid: false }) Cache.Remove(key);
        s_epoch = Pages.Epoch;
    }
}
