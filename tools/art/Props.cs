using SkiaSharp;
using static System.FormattableString;
using static Art.Colours;

namespace Art;

/// Draws things in landscapes: pictures of the emoji package, and a few drawings. Some consist of several parts.
static class Props
{
    /// Things that consist of several parts, or need a special size. A part is the code of an emoji, or the name of a drawing in DrawOwn.
    /// Size, X and Up are relative to the size that Draw gets.
    static readonly Dictionary<string, (string Source, float Size, float X, float Up)[]> Compositions = new()
    {
        ["orange-tree"] =
        [
            ("1f333", 1.25f, 0, 0), ("1f34a", .2f, -.26f, .62f), ("1f34a", .2f, .2f, .78f),
            ("1f34a", .2f, .3f, .5f), ("1f34a", .2f, -.04f, .5f),
        ],
        ["book-tree"] =
        [
            ("1f333", 1.35f, 0, 0), ("1f4d5", .26f, -.3f, .66f), ("1f4d7", .26f, .12f, .86f),
            ("1f4d8", .26f, .28f, .52f), ("1f4d9", .24f, -.1f, .46f),
        ],
        ["star-lamp"] = [("post", 1, 0, 0), ("2b50", .5f, 0, .84f)],
        ["lamp-post"] = [("post", 1, 0, 0), ("1f3ee", .42f, 0, .82f)],
        ["lamp-candle"] = [("1f56f-fe0f", .9f, 0, 0)],
        ["dish"] = [("1f4e1", 1, 0, 0)],
        ["crane"] = [("1f3d7-fe0f", 1.2f, 0, 0)],
        ["clock-tower"] = [("1f3e2", 1.15f, 0, 0), ("1f55b", .44f, 0, .62f)],
        ["mantel-clock"] = [("1f570-fe0f", .9f, 0, 0)],
        ["golem"] = [("1f5ff", 1.5f, 0, 0), ("1f33f", .34f, .1f, 1.36f)],
        ["die-house"] = [("1f3b2", 1.2f, 0, 0)],
        ["nest"] = [("1faba", .8f, 0, 0)],
        ["lighthouse"] = [("tower", 1.5f, 0, 0)],
        ["wheel-rescue"] = [("1f6df", .9f, 0, 0)],
        ["windmill"] = [("mill", 1.3f, 0, 0)],
        ["dandelion"] = [("dandelion", 1.25f, 0, 0)],
        ["birch"] = [("birch", 1.5f, 0, 0)],
        ["crystal"] = [("crystal", 1.05f, 0, 0)],
        ["snow-pine"] = [("snow-pine", 1.35f, 0, 0)],
        ["pillow"] = [("pillow", .9f, 0, 0)],
        ["balloon"] = [("1f388", 1, 0, 0)],
        ["castle"] = [("1f3f0", 1.35f, 0, 0)],
        ["circus"] = [("1f3aa", 1.3f, 0, 0)],
        ["ferris"] = [("1f3a1", 1.3f, 0, 0)],
        ["volcano"] = [("1f30b", 1.7f, 0, 0)],
        ["temple"] = [("1f3db-fe0f", 1.1f, 0, 0)],
        ["tree"] = [("1f333", 1.2f, 0, 0)],
        ["palm"] = [("1f334", 1.3f, 0, 0)],
        ["island"] = [("1f3dd-fe0f", 1.1f, 0, 0)],
    };

    /// The emoji codes of all other things, by name.
    static readonly Lazy<Dictionary<string, string>> EmojiCodes = new(() =>
    {
        var rows = File.ReadLines("tools/art/things.tsv").Skip(1).Select(line => line.Split('\t'));
        return rows.ToDictionary(cells => cells[0].Split('/')[1], cells => cells[2]);
    });

    static readonly Dictionary<string, SKImage> Cache = [];

    /// Returns an emoji without its transparent border.
    static SKImage ReadCropped(string code)
    {
        if (Cache.TryGetValue(code, out var known)) return known;
        using var image = Emoji.Read(code);
        using var raster = image.ToRasterImage(true);
        return Cache[code] = raster.Subset(raster.Bounds());
    }

    /// Draws a thing with its shadow. `haze` is how much it takes on the colour of the air, from 0 to 1.
    public static void Draw(SKCanvas canvas, string thing, float x, float foot, float size, float haze, SKColor air, bool mirrored,
        SKColor accent)
    {
        if (!Compositions.TryGetValue(thing, out var parts))
        {
            if (!EmojiCodes.Value.TryGetValue(thing, out var code)) throw new InvalidDataException($"unknown thing \"{thing}\"");
            parts = [(code, .8f, 0, 0)];
        }
        using var paint = new SKPaint { IsAntialias = true };
        var width = size * parts[0].Size;
        paint.Use(Night.WithAlpha((byte)(80 * (1 - haze))));
        using (var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, size * .03f))
        {
            paint.MaskFilter = soft;
            canvas.DrawOval(x + size * .03f, foot - size * .01f, width * .4f, size * .055f, paint);
            paint.MaskFilter = null;
        }
        using var tint = Tint(air, Math.Min(.8f, haze));
        canvas.SaveLayer(haze > 0 ? tint : null);
        if (mirrored) canvas.Scale(-1, 1, x, 0);
        foreach (var part in parts)
        {
            float side = size * part.Size, up = foot - size * part.Up;
            var isEmoji = char.IsAsciiDigit(part.Source[0]);
            if (isEmoji) DrawStanding(canvas, ReadCropped(part.Source), x + size * part.X, up, side);
            else DrawOwn(canvas, paint, part.Source, x + size * part.X, up, side, accent);
        }
        canvas.Restore();
    }

    static SKPaint Tint(SKColor air, float haze) =>
        new() { ColorFilter = SKColorFilter.CreateBlendMode(air.WithAlpha((byte)(255 * haze)), SKBlendMode.SrcATop) };

    /// Draws a picture whose lower edge is at `foot`.
    static void DrawStanding(SKCanvas canvas, SKImage image, float x, float foot, float size)
    {
        var scale = size / Math.Max(image.Width, image.Height);
        float width = image.Width * scale, height = image.Height * scale;
        canvas.DrawImage(image, SKRect.Create(x - width / 2, foot - height, width, height), Canvas.Smooth);
    }

    /// Draws a thing in the air, with its centre at x and y.
    public static void DrawCentred(SKCanvas canvas, string thing, float x, float y, float size, float turn, float haze, SKColor air)
    {
        using var tint = Tint(air, haze);
        canvas.Save();
        canvas.RotateDegrees(turn, x, y);
        var image = ReadCropped(EmojiCodes.Value[thing]);
        var scale = size / Math.Max(image.Width, image.Height);
        float width = image.Width * scale, height = image.Height * scale;
        canvas.DrawImage(image, SKRect.Create(x - width / 2, y - height / 2, width, height), Canvas.Smooth, tint);
        canvas.Restore();
    }

    public static void DrawSeed(SKCanvas canvas, SKPaint paint, float x, float y, float size, float lean)
    {
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = size * .07f;
        paint.Use(White);
        for (var ray = -3; ray <= 3; ray++)
        {
            var angle = ray * .34f + lean - MathF.PI / 2;
            canvas.DrawLine(x, y, x + size * MathF.Cos(angle), y + size * MathF.Sin(angle), paint);
        }
        canvas.DrawLine(x, y, x - lean * size, y + size * .8f, paint);
        paint.Style = SKPaintStyle.Fill;
        paint.Use(Hex("#9C7350"));
        canvas.DrawCircle(x - lean * size, y + size * .8f, size * .12f, paint);
    }

    /// Draws an SVG path in a square of 100, which is scaled to the size.
    static void DrawSolid(SKCanvas canvas, SKColor colour, float x, float foot, float size, string path)
    {
        using var shape = SKPath.ParseSvgPathData(path);
        canvas.Save();
        canvas.Translate(x - size / 2, foot - size);
        canvas.Scale(size / 100);
        Shape.DrawSolid(canvas, shape, colour);
        canvas.Restore();
    }

    static void DrawOwn(SKCanvas canvas, SKPaint paint, string thing, float x, float foot, float size, SKColor accent)
    {
        void Part(string colour, string path) => DrawSolid(canvas, Hex(colour), x, foot, size, path);
        switch (thing)
        {
            case "post": Part("#6E6490", "M46 14 L54 14 L55 92 L64 92 L64 100 L36 100 L36 92 L45 92 Z"); break;
            case "tower":
                Part("#FFFFFF", "M36 30 L64 30 L72 100 L28 100 Z");
                DrawSolid(canvas, accent, x, foot, size, "M34.6 44 L65.4 44 L67.4 60 L32.6 60 Z M31 76 L69 76 L71 92 L29 92 Z");
                Part("#FFE9A8", "M40 16 L60 16 L60 30 L40 30 Z");
                DrawSolid(canvas, accent, x, foot, size, "M36 17 L50 2 L64 17 Z");
                break;
            case "mill":
                Part("#FFF7E8", "M38 46 L62 46 L70 100 L30 100 Z");
                DrawSolid(canvas, accent, x, foot, size, "M34 48 C36 30 64 30 66 48 Z");
                Part("#8C5A3C", "M45 80 C45 72 55 72 55 80 L55 100 L45 100 Z");
                for (var blade = 0; blade < 4; blade++)
                {
                    canvas.Save();
                    canvas.RotateDegrees(blade * 90 + 24, x, foot - size * .56f);
                    Part("#F5E6C8", "M48.5 42 L48.5 2 L64 6 L62 34 L51.5 38 L51.5 42 Z");
                    canvas.Restore();
                }
                break;
            case "dandelion":
                Part("#5FB05C", "M48 40 C52 60 46 80 49 100 L53 100 C51 80 56 60 52 40 Z");
                paint.Use(White.WithAlpha(120));
                canvas.DrawCircle(x, foot - size * .72f, size * .29f, paint);
                paint.Style = SKPaintStyle.Stroke;
                paint.StrokeWidth = size * .008f;
                for (var ray = 0; ray < 26; ray++)
                {
                    paint.Use(White);
                    float angle = ray * MathF.Tau / 26, length = size * (ray % 2 == 0 ? .28f : .21f);
                    SKPoint tip = new(x + length * MathF.Cos(angle), foot - size * .72f + length * MathF.Sin(angle));
                    canvas.DrawLine(new(x, foot - size * .72f), tip, paint);
                    canvas.DrawCircle(tip, size * .022f, paint);
                }
                paint.Style = SKPaintStyle.Fill;
                Part("#F2C14E", "M44 28 C44 20 56 20 56 28 C56 36 44 36 44 28 Z");
                break;
            case "birch":
                Part("#F7F3EC", "M46 30 L54 30 L56 100 L43 100 Z");
                Part("#4B4660", "M44 52 L50 53 L44 55 Z M55 64 L49 66 L55.4 67 Z M43.6 80 L50 82 L43.5 84 Z");
                const string crown =
                    "M50 0 C62 0 66 10 64 16 C76 18 80 34 70 42 C70 54 54 58 48 50 C36 58 22 48 28 36 C20 26 28 14 38 16 C36 6 42 0 50 0 Z";
                DrawSolid(canvas, Mix(accent, Hex("#F2C14E"), .35f), x, foot, size, crown);
                break;
            case "crystal":
                DrawSolid(canvas, Mix(accent, Hex("#B06BE0"), .35f), x, foot, size, "M20 58 L32 40 L42 58 L40 100 L24 100 Z");
                DrawSolid(canvas, accent, x, foot, size, "M38 26 L54 2 L68 26 L64 100 L42 100 Z");
                DrawSolid(canvas, Mix(accent, White, .45f), x, foot, size, "M38 26 L54 2 L54 100 L42 100 Z");
                DrawSolid(canvas, Mix(accent, Hex("#5CC0FF"), .4f), x, foot, size, "M64 64 L76 48 L86 64 L80 100 L64 100 Z");
                break;
            case "snow-pine":
                Part("#7A5236", "M46 84 L54 84 L55 100 L45 100 Z");
                foreach (var (top, half, low) in new[] { (48f, 32f, 90f), (26, 26, 64), (4, 19, 38) })
                {
                    Part("#2F8A63", Invariant($"M50 {top} L{50 + half} {low} L{50 - half} {low} Z"));
                    float At(float share) => top + (low - top) * share;
                    var right = Invariant($"L{50 + half * .55f} {At(.5f)} L{50 + half * .2f} {At(.42f)}");
                    var left = Invariant($"L{50 - half * .25f} {At(.42f)} L{50 - half * .55f} {At(.52f)}");
                    Part("#FFFFFF", Invariant($"M50 {top} {right} L50 {At(.62f)} {left} Z"));
                }
                break;
            case "pillow":
                const string cushion = "M8 40 C30 48 70 48 92 40 C100 40 100 50 94 56 C90 68 90 74 94 86 C100 94 98 100 90 99 "
                    + "C70 92 30 92 10 99 C2 100 0 94 6 86 C10 74 10 68 6 56 C0 50 0 40 8 40 Z";
                DrawSolid(canvas, Mix(accent, White, .55f), x, foot, size, cushion);
                break;
            default: throw new InvalidDataException($"unknown drawing \"{thing}\"");
        }
    }
}
