using System.Numerics;
using SkiaSharp;

namespace Art;

/// Draws a character whose clothes the game can dye. The picture has three parts: the character at the left, and at the right, in half the
/// size, a mask for the clothes and one for their second colour. Skin and hair are the pixels that differ between the emoji's skin tones.
static class Figure
{
    public const int Size = 320, Half = Size / 2;

    /// The width and height of the emoji in the package.
    const int EmojiSize = 256;

    /// The number of colours that clothes are reduced to.
    const int GroupCount = 6;

    static readonly string[] Tones = ["1f3fb", "1f3fc", "1f3fd", "1f3fe", "1f3ff"];

    /// Options, with places and sizes in pixels of the emoji:
    ///
    ///     head=1f98a            the emoji whose head is put on this one
    ///     at=128,84,160         the middle and the size of that head, and perhaps the width of the neck
    ///     body=128,178,184      the middle and the size of the body
    ///     fur=#8CCC91           tints the body in the colour of the head
    ///     chin=40               how far the head reaches below its middle, in percent of its size
    ///     spare=190,120,256,256 an area that keeps its colours: left, top, right, bottom
    ///     eyes=60               areas inside the skin that are smaller than this are eyes or teeth, not clothes
    ///     like=60               the largest distance between two shades of the same cloth
    ///     join=1                gives all clothes the same colour
    ///     swap=1                exchanges the clothes and their second colour
    ///     young=1               gives a mage the face of a child
    public static SKImage Draw(Row row)
    {
        var code = row.Source;
        bool swap = row.Number("swap", 0) > 0, young = row.Number("young", 0) > 0, join = row.Number("join", 0) > 0;
        float like = row.Number("like", 46);
        float[] spare = row.Numbers("spare"), headPlace = row.Numbers("at");
        using var read = row.Word("head") is { } head
            ? PutHeadOnBody(code, row.Numbers("body"), row.Colour("fur", SKColors.White), head, headPlace)
            : Read(code);
        var skin = new bool[EmojiSize * EmojiSize];
        var tone = Tones.FirstOrDefault(code.Contains);
        if (tone is not null)
        {
            var tones = Tones.Select(other => Read(code.Replace(tone, other))).ToArray();
            MarkDifferences(tones, skin);
            foreach (var image in tones) image.Dispose();
        }
        using var figure = young && tone is not null ? ReplaceFace(read, tone, skin) : read.Subset(read.Info.Rect);
        skin = Grow(skin, row.Number("eyes", 420));
        // The head that was put on a body keeps its colours. If it has a neck, it has fur, which is dyed like cloth.
        if (headPlace is [var x, var y, var size])
            spare = [x - size / 2, y - size / 2, x + size / 2, y + size * row.Number("chin", 50) / 100f];
        if (spare is [var left, var top, var right, var bottom])
            for (var i = 0; i < skin.Length; i++)
            {
                int column = i % EmojiSize, line = i / EmojiSize;
                skin[i] |= column >= left && column < right && line >= top && line < bottom;
            }
        var (clothes, second) = MakeMasks(figure, skin, like, join);
        if (swap) (clothes, second) = (second, clothes);
        return Canvas.Paint(Size + Half, Size, canvas =>
        {
            var sharp = new SKSamplingOptions(SKCubicResampler.CatmullRom);
            canvas.DrawImage(figure, SKRect.Create(Size, Size), sharp);
            using var soft = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(.7f, .7f) };
            canvas.DrawImage(clothes, SKRect.Create(Size, 0, Half, Half), Canvas.Smooth, soft);
            canvas.DrawImage(second, SKRect.Create(Size, Half, Half, Half), Canvas.Smooth, soft);
        });
    }

    static SKImage Read(string code)
    {
        using var image = Emoji.Read(code);
        return Canvas.Paint(EmojiSize, EmojiSize, canvas => canvas.DrawImage(image, SKRect.Create(EmojiSize, EmojiSize), Canvas.Smooth));
    }

    /// Puts a head on a body, because some emoji are only heads. The body is tinted in the colour of the fur, and the neck fades out.
    static SKImage PutHeadOnBody(string body, float[] bodyPlace, SKColor fur, string head, float[] headPlace)
    {
        using SKImage bodyImage = Read(body), headImage = Read(head);
        return Canvas.Paint(EmojiSize, EmojiSize, canvas =>
        {
            using var dye = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(fur, SKBlendMode.Modulate) };
            canvas.DrawImage(bodyImage, ToRect(bodyPlace), Canvas.Smooth, dye);
            canvas.SaveLayer();
            var place = ToRect(headPlace);
            canvas.DrawImage(headImage, place, Canvas.Smooth);
            if (headPlace is [_, _, _, var neck])
            {
                SKPoint from = new(place.Right - neck, 0), to = new(place.Right - neck / 4, 0);
                using var fading = new SKPaint { BlendMode = SKBlendMode.DstIn };
                fading.Shader = SKShader.CreateLinearGradient(from, to, [SKColors.White, SKColors.Transparent], SKShaderTileMode.Clamp);
                canvas.DrawRect(place, fading);
            }
            canvas.Restore();
        });

        static SKRect ToRect(float[] at) => SKRect.Create(at[0] - at[2] / 2, at[1] - at[2] / 2, at[2], at[2]);
    }

    /// Replaces the old face below the mage's hat by that of a child with the same skin tone.
    static SKImage ReplaceFace(SKImage mage, string tone, bool[] skin)
    {
        const float size = .56f, brim = 94;
        using var child = Read($"1f466-{tone}");
        var place = SKRect.Create(129 - 130 * size, 118 - 141 * size, EmojiSize * size, EmojiSize * size);
        using var head = Canvas.Paint(EmojiSize, EmojiSize, canvas =>
        {
            canvas.ClipRect(new(0, brim, EmojiSize, EmojiSize), antialias: true);
            canvas.DrawImage(child, place, Canvas.Smooth);
        });
        using var pixels = head.PeekPixels();
        var bytes = pixels.GetPixelSpan<byte>();
        for (var i = 0; i < skin.Length; i++) skin[i] |= bytes[4 * i + 3] > 0;
        return Canvas.Paint(EmojiSize, EmojiSize, canvas =>
        {
            canvas.DrawImage(mage, SKRect.Create(EmojiSize, EmojiSize), Canvas.Smooth);
            canvas.DrawImage(head, SKRect.Create(EmojiSize, EmojiSize), Canvas.Smooth);
        });
    }

    /// Marks the pixels that differ between the skin tones. They must also differ if any one tone is left out, because one may be lit
    /// differently.
    static void MarkDifferences(SKImage[] images, bool[] differs)
    {
        const int difference = 60, largeDifference = 220;
        var bytes = images.Select(image => image.PeekPixels().GetPixelSpan<byte>().ToArray()).ToArray();
        for (var i = 0; i < differs.Length; i++)
        {
            differs[i] = Range(-1) > largeDifference || Enumerable.Range(0, bytes.Length).All(leftOut => Range(leftOut) > difference);

            int Range(int leftOut)
            {
                var range = 0;
                for (var channel = 4 * i; channel < 4 * i + 3; channel++)
                {
                    int min = 255, max = 0;
                    for (var image = 0; image < bytes.Length; image++)
                        if (image != leftOut) (min, max) = (Math.Min(min, bytes[image][channel]), Math.Max(max, bytes[image][channel]));
                    range += max - min;
                }
                return range;
            }
        }
    }

    /// Adds the pixels at the edge of the skin, which are a mixture of colours, and small areas inside it, which are eyes and teeth.
    static bool[] Grow(bool[] skin, int largest)
    {
        var grown = (bool[])skin.Clone();
        for (var i = EmojiSize + 1; i < skin.Length - EmojiSize - 1; i++)
            grown[i] |= skin[i - 1] || skin[i + 1] || skin[i - EmojiSize] || skin[i + EmojiSize];
        foreach (var area in FindAreas(grown.Length, i => !grown[i]).Where(area => area.Count < largest))
            foreach (var i in area) grown[i] = true;
        return grown;
    }

    /// Returns the connected areas of pixels for which `inside` is true.
    static List<List<int>> FindAreas(int length, Func<int, bool> inside)
    {
        List<List<int>> areas = [];
        var seen = new bool[length];
        Stack<int> open = [];
        for (var start = 0; start < length; start++)
        {
            if (seen[start] || !inside(start)) continue;
            List<int> area = [];
            seen[start] = true;
            open.Push(start);
            while (open.TryPop(out var pixel))
            {
                area.Add(pixel);
                foreach (var next in (ReadOnlySpan<int>)[pixel - 1, pixel + 1, pixel - EmojiSize, pixel + EmojiSize])
                    if (next >= 0 && next < length && !seen[next] && inside(next))
                    {
                        seen[next] = true;
                        open.Push(next);
                    }
            }
            areas.Add(area);
        }
        return areas;
    }

    /// Sorts the pixels of the clothes into groups of similar colours. The largest groups are the clothes, the next ones their second
    /// colour.
    static (SKImage Clothes, SKImage Second) MakeMasks(SKImage image, bool[] skin, float tolerance, bool join)
    {
        using var pixels = image.PeekPixels();
        var bytes = pixels.GetPixelSpan<byte>();
        var colours = new Vector3?[EmojiSize * EmojiSize];
        for (var i = 0; i < colours.Length; i++)
            if (bytes[4 * i + 3] > 200 && !skin[i]) colours[i] = ToColourSpace(bytes[4 * i], bytes[4 * i + 1], bytes[4 * i + 2]);
        var groups = GroupColours([.. colours.OfType<Vector3>()], tolerance);
        int Nearest(Vector3 colour) => Enumerable.Range(0, groups.Count).MinBy(i => Vector3.DistanceSquared(groups[i].Colour, colour));
        var kinds = colours.Select(colour => colour is { } cloth ? groups[Nearest(cloth)].Kind : -1).ToArray();
        if (join) kinds = [.. kinds.Select(kind => Math.Min(kind, 0))];
        kinds = RemoveSpecks(kinds);
        return (Mask(kinds, 0), Mask(kinds, 1));
    }

    /// Returns coordinates for comparing colours. Brightness counts less, because it is mostly shading.
    static Vector3 ToColourSpace(byte red, byte green, byte blue)
    {
        float light = .3f * red + .59f * green + .11f * blue;
        return new(light * .45f, (red - light) * 1.1f, (blue - light) * .9f);
    }

    /// Divides the colours into groups of similar ones. The kind of a group is 0 for clothes, 1 for their second colour, or else -1.
    static List<(Vector3 Colour, int Kind)> GroupColours(Vector3[] colours, float tolerance)
    {
        if (colours.Length == 0) return [(default, -1)];
        List<Vector3> centres = [colours[colours.Length / 2]];
        while (centres.Count < GroupCount) centres.Add(colours.MaxBy(colour => centres.Min(c => Vector3.DistanceSquared(c, colour))));
        var counts = new int[GroupCount];
        for (var round = 0; round < 12; round++)
        {
            var sums = new Vector3[GroupCount];
            Array.Clear(counts);
            foreach (var colour in colours)
            {
                var nearest = 0;
                for (var i = 1; i < GroupCount; i++)
                    if (Vector3.DistanceSquared(centres[i], colour) < Vector3.DistanceSquared(centres[nearest], colour)) nearest = i;
                sums[nearest] += colour;
                counts[nearest]++;
            }
            for (var i = 0; i < GroupCount; i++)
                if (counts[i] > 0) centres[i] = sums[i] / counts[i];
        }
        // Joins similar groups, such as the light and the dark side of the same cloth.
        var kinds = Enumerable.Repeat(-1, GroupCount).ToArray();
        for (var kind = 0; kind < 2; kind++)
        {
            var free = Enumerable.Range(0, GroupCount).Where(i => kinds[i] < 0).ToArray();
            if (free.Length == 0) break;
            IEnumerable<int> Alike(int to) => free.Where(i => Vector3.Distance(centres[i], centres[to]) < tolerance);
            float Weight(int of) => Alike(of).Sum(i => counts[i] * (1 + new Vector2(centres[i].Y, centres[i].Z).Length() / 60));
            var largest = free.MaxBy(Weight);
            if (Weight(largest) < 300) break;
            foreach (var i in Alike(largest)) kinds[i] = kind;
        }
        return [.. centres.Zip(kinds)];
    }

    /// Gives each pixel the kind that most pixels around it have, and removes small areas.
    static int[] RemoveSpecks(int[] kinds)
    {
        const int reach = 2;
        var result = (int[])kinds.Clone();
        Span<int> votes = stackalloc int[3];
        for (var y = reach; y < EmojiSize - reach; y++)
            for (var x = reach; x < EmojiSize - reach; x++)
            {
                votes.Clear();
                for (var down = -reach; down <= reach; down++)
                    for (var right = -reach; right <= reach; right++) votes[kinds[(y + down) * EmojiSize + x + right] + 1]++;
                // A kind with more than half of the 25 votes wins.
                var winner = votes.IndexOfAnyExceptInRange(0, 12);
                if (winner >= 0) result[y * EmojiSize + x] = winner - 1;
            }
        for (var kind = 0; kind < 2; kind++)
            foreach (var area in FindAreas(result.Length, i => result[i] == kind).Where(area => area.Count < 90))
                foreach (var i in area) result[i] = -1;
        return result;
    }

    static SKImage Mask(int[] kinds, int kind)
    {
        var pixels = new byte[kinds.Length * 4];
        for (var i = 0; i < kinds.Length; i++)
        {
            var value = (byte)(kinds[i] == kind ? 255 : 0);
            (pixels[4 * i], pixels[4 * i + 1], pixels[4 * i + 2], pixels[4 * i + 3]) = (value, value, value, 255);
        }
        return SKImage.FromPixelCopy(new SKImageInfo(EmojiSize, EmojiSize, SKColorType.Rgba8888, SKAlphaType.Premul), pixels);
    }
}
