using System.Numerics;

namespace Wandlight.Recipes;

/// Writes short texts into pictures: amounts, levels, names.
static class Lettering
{
    /// Only one thread at a time may use a face.
    static readonly Lock s_writing = new();

    static Face[]? _faces;

    static Face[] Faces(Raster raster) => _faces ??=
    [
        .. new[] { "rounded", "hangul", "chinese" }
            .Select(name => raster.ReadFace(Shipped.Bytes($"fonts/{name}.ttf")))
            .OfType<Face>(),
    ];

    /// Writes a text around a point. If it is wider than the room, it becomes smaller.
    public static void Write(Raster raster, Collage collage, string words, Vector2 middle, float size, Colour textColour, Colour outline,
        float line, float room = float.MaxValue)
    {
        using var _ = s_writing.EnterScope();
        var faces = Faces(raster);
        if (faces.Length == 0) return;
        Face For(int letter) => faces.FirstOrDefault(face => face.Has(letter)) ?? faces[0];
        var letters = words.EnumerateRunes().Select(rune => (Letter: rune.Value, Face: For(rune.Value))).ToArray();
        var width = letters.Sum(l => l.Face.Advance(l.Letter)) * size;
        if (width + 2 * line > room) (size, width) = (size * (room - 2 * line) / width, room - 2 * line);
        foreach (var (colour, stroke) in new[] { (outline, line), (textColour, 0f) })
        {
            if (colour.Alpha == 0) continue;
            var pen = middle.X - width / 2;
            foreach (var (letter, face) in letters)
            {
                var drawn = face.Draw(letter, size, stroke, pen - MathF.Floor(pen));
                var foot = (int)(middle.Y + size * .36f);
                if (drawn.Pixels is { } pixels)
                    collage.Put(PictureParts.Dyed(pixels, colour)!, (int)MathF.Floor(pen) + drawn.Left, foot + drawn.Top);
                pen += face.Advance(letter) * size;
            }
        }
    }
}
