namespace Wandlight.Recipes;

/// Reads the sheets in assets/pictures, and changes their colours.
/// A sheet contains a figure, and at its right two masks in half the size: one for the clothes, and one for their second colour.
static class PictureParts
{
    public const int Side = 320, Half = Side / 2;

    /// Caches the pictures that were read last, up to a number of pixels.
    sealed class PictureCache(int room)
    {
        readonly Dictionary<(string, int), Pixels?> _known = [];
        readonly Queue<(string, int)> _oldest = [];
        int _size;

        internal Pixels? Read(Raster raster, string name, int width)
        {
            lock (_known)
                if (_known.TryGetValue((name, width), out var known)) return known;
            var file = Shipped.Bytes($"pictures/{name}.webp");
            var pixels = file.Length > 0 && raster.Measure(file) is var (wide, high)
                ? raster.Decode(file, width, high * width / wide)
                : null;
            lock (_known)
            {
                // Another thread may have read it too.
                if (!_known.TryAdd((name, width), pixels)) return pixels;
                _oldest.Enqueue((name, width));
                _size += pixels?.Data.Length ?? 0;
                while (_size > room && _oldest.Count > 1 && _known.Remove(_oldest.Dequeue(), out var gone)) _size -= gone?.Data.Length ?? 0;
            }
            return pixels;
        }
    }

    /// Sheets are needed twice at most, for the normal picture and the one for a hit. Parts such as wings and hats are needed repeatedly.
    static readonly PictureCache Sheets = new(700_000), Parts = new(1_200_000);

    /// Returns a picture in this width, or null if there is none.
    public static Pixels? Read(Raster raster, string name, int width) => Sheets.Read(raster, name, width);

    /// Returns a part that the caller scales. Only a few widths are read, so that most parts are already cached.
    public static Pixels? Part(Raster raster, string name, float width)
    {
        var near = 16;
        while (near < width) near += near / 2;
        return Parts.Read(raster, name, near);
    }

    /// Returns a thing by its name and optional colour: "lantern", "shield#8FE07A", "marks/pillow#FFD6E6".
    public static Pixels? Thing(Raster raster, string recipe, float width)
    {
        var cut = recipe.IndexOf('#');
        var name = cut < 0 ? recipe : recipe[..cut];
        if (Part(raster, name.Contains('/') ? name : $"things/{name}", width) is not { } picture) return null;
        // Marks are white, so that they can have any colour.
        return cut < 0 ? picture
            : name.StartsWith("marks/") ? Dyed(picture, Colour.Hex(recipe[cut..]))
            : Recolour(picture, Colour.Hex(recipe[cut..]));
    }

    /// Colours a white picture, and keeps its shading.
    public static Pixels? Dyed(Pixels? pixels, Colour colour)
    {
        if (pixels is null) return null;
        var dyed = new Pixels(pixels.Width, pixels.Height);
        for (var i = 0; i < dyed.Data.Length; i++) dyed.Data[i] = Collage.Multiply(pixels.Data[i], colour);
        return dyed;
    }

    /// Returns a figure in clothes of these colours. A transparent colour leaves the clothes as they are.
    /// "change" is called before the clothes are coloured, so that changes of skin and hair do not affect them.
    public static Pixels? Dress(Raster raster, string name, Colour clothes, Colour second, Action<Pixels>? change = null)
    {
        if (Read(raster, name, Side + Half) is not { } sheet) return null;
        var figure = new Pixels(Side, Side);
        for (var y = 0; y < Side; y++) sheet.Data.AsSpan(y * sheet.Width, Side).CopyTo(figure.Data.AsSpan(y * Side));
        change?.Invoke(figure);
        Dye(figure, sheet, 0, clothes);
        Dye(figure, sheet, Half, second);
        return figure;
    }

    /// Colours the area of a mask, and keeps its shading.
    static void Dye(Pixels figure, Pixels sheet, int top, Colour colour)
    {
        if (colour.Alpha == 0) return;
        long light = 0, count = 1;
        for (var y = 0; y < Half; y++)
            for (var x = 0; x < Half; x++)
                if ((sheet.Data[(y + top) * sheet.Width + Side + x] & 255) > 200)
                {
                    light += Light(figure.Data[2 * y * Side + 2 * x]);
                    count++;
                }
        var middle = Math.Max(24f, light / (float)count);
        float own = (.3f * colour.Red + .59f * colour.Green + .11f * colour.Blue) / 255;
        // Dark clothes have little shading. A light colour needs more.
        var depth = Math.Clamp(.55f + own * 90 / middle, .6f, 1.5f);
        // The new colour for each brightness of the old pixel.
        Span<uint> shades = stackalloc uint[256];
        for (var old = 0; old < shades.Length; old++) shades[old] = Shaded(colour, 1 + (old - middle) / Math.Max(middle, 70) * depth);
        // The mask has half the size, so each pixel lies a quarter of the way between two of its points, down and across.
        Span<int> shares = stackalloc int[Half];
        for (var y = 1; y < Side - 1; y++)
        {
            int at = ((y - 1) / 2 + top) * sheet.Width + Side, low = y % 2 == 0 ? 3 : 1;
            Span<uint> upper = sheet.Data.AsSpan(at, Half), lower = sheet.Data.AsSpan(at + sheet.Width, Half);
            for (var i = 0; i < Half; i++) shares[i] = (int)(upper[i] & 255) * (4 - low) + (int)(lower[i] & 255) * low;
            var row = figure.Data.AsSpan(y * Side, Side);
            for (var i = 0; i < Half - 1; i++)
            {
                int left = shares[i], right = shares[i + 1];
                // Most pixels are outside the mask.
                if ((left | right) == 0) continue;
                Cover(ref row[2 * i + 1], shades, left * 3 + right);
                Cover(ref row[2 * i + 2], shades, left + right * 3);
            }
        }
    }

    /// "share" is between 0 and 16 * 255.
    static void Cover(ref uint pixel, Span<uint> shades, int share)
    {
        if (pixel >> 24 == 0) return;
        var cloth = shades[Light(pixel)];
        pixel = Collage.Blend(pixel, pixel >= 0xFF000000 ? cloth : Collage.Scale(cloth, pixel >> 24), (uint)(share * 256 / (16 * 255)));
    }

    /// Returns a thing in another colour. White and grey parts stay as they are.
    public static Pixels Recolour(Pixels thing, Colour colour)
    {
        var turned = new Pixels(thing.Width, thing.Height);
        long light = 0, count = 1;
        foreach (var pixel in thing.Data)
            if (pixel >> 24 > 200 && Strength(pixel) > 50)
            {
                light += Light(pixel);
                count++;
            }
        float middle = Math.Max(24, light / (float)count);
        Span<uint> shades = stackalloc uint[256];
        for (var old = 0; old < shades.Length; old++) shades[old] = Shaded(colour, 1 + (old - middle) / middle * .8f);
        for (var i = 0; i < thing.Data.Length; i++)
        {
            var pixel = thing.Data[i];
            var share = Math.Clamp(Strength(pixel) * 6, 0, 256);
            turned.Data[i] = share == 0 ? pixel : Collage.Blend(pixel, Collage.Scale(shades[Light(pixel)], pixel >> 24), (uint)share);
        }
        return turned;
    }

    /// Returns how far a pixel is from grey.
    static int Strength(uint pixel)
    {
        int red = (int)(pixel & 255), green = (int)(pixel >> 8 & 255), blue = (int)(pixel >> 16 & 255);
        return Math.Max(red, Math.Max(green, blue)) - Math.Min(red, Math.Min(green, blue));
    }

    static int Light(uint pixel) => (int)(77 * (pixel & 255) + 151 * (pixel >> 8 & 255) + 28 * (pixel >> 16 & 255)) >> 8;

    /// Returns a lighter colour for a shade above 1, and a darker one below 1, which tends to violet instead of black.
    static uint Shaded(Colour colour, float shade)
    {
        uint Channel(byte value, float dark)
        {
            var lit = shade > 1 ? value + (255 - value) * Math.Min(.8f, (shade - 1) * .7f) : value * shade + dark * (1 - shade);
            return (uint)Math.Clamp(lit, 0, 255);
        }
        return Channel(colour.Red, 40) | Channel(colour.Green, 18) << 8 | Channel(colour.Blue, 84) << 16 | 0xFF000000;
    }
}
