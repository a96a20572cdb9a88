using System.Numerics;
using SkiaSharp;

namespace Art;

/// Draws a character whose clothes the game can dye. At its right, in half the size, are a mask for the clothes and one for their second
/// colour. Skin and hair are the pixels that differ between the emoji's skin tones.
static class Figure
{
    public const int Size = 320, Half = Size / 2;
    const int Side = 256, Groups = 6;

    static readonly string[] Tones = ["1f3fb", "1f3fc", "1f3fd", "1f3fe", "1f3ff"];

    /// Options: "head" and "body" put one emoji's head on the body of another. "spare" is an area that keeps its colours. "like" is the
    /// largest distance between shades of the same cloth. "join" gives all cloth the same colour.
    public static SKImage Draw(Row row)
    {
        var code = row.Source;
        bool swap = row.Number("swap", 0) > 0, young = row.Number("young", 0) > 0, join = row.Number("join", 0) > 0;
        float like = row.Number("like", 46);
        float[] spared = row.Places("spare"), above = row.Places("at");
        using var read = row.Word("head") is { } head
            ? Join(code, row.Places("body"), row.Colour("fur", SKColors.White), head, above)
            : Read(code);
        var skin = new bool[Side * Side];
        var tone = Tones.FirstOrDefault(code.Contains);
        if (tone is not null)
        {
            var same = Tones.Select(other => Read(code.Replace(tone, other))).ToArray();
            MarkDifferences(same, skin);
            foreach (var image in same) image.Dispose();
        }
        using var plain = young && tone is not null ? Rejuvenate(read, tone, skin) : read.Subset(read.Info.Rect);
        skin = Grow(skin, row.Number("eyes", 420));
        // The head that was put on a body keeps its colours. If it has a neck, it has fur, which is dyed like cloth.
        if (above is [var x, var y, var side])
            spared = [x - side / 2, y - side / 2, x + side / 2, y + side * row.Number("chin", 50) / 100f];
        if (spared is [var left, var top, var right, var bottom])
            for (var i = 0; i < skin.Length; i++) skin[i] |= i % Side >= left && i % Side < right && i / Side >= top && i / Side < bottom;
        var (clothes, second) = Split(plain, skin, like, join);
        if (swap) (clothes, second) = (second, clothes);
        return Canvas.Paint(Size + Half, Size, canvas =>
        {
            var sharp = new SKSamplingOptions(SKCubicResampler.CatmullRom);
            canvas.DrawImage(plain, SKRect.Create(Size, Size), sharp);
            using var soft = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(.7f, .7f) };
            canvas.DrawImage(clothes, SKRect.Create(Size, 0, Half, Half), Canvas.Smooth, soft);
            canvas.DrawImage(second, SKRect.Create(Size, Half, Half, Half), Canvas.Smooth, soft);
        });
    }

    static SKImage Read(string code)
    {
        using var image = Emoji.Read(code);
        return Canvas.Paint(Side, Side, canvas => canvas.DrawImage(image, SKRect.Create(Side, Side), Canvas.Smooth));
    }

    /// Puts a head on a body, because some emoji are only heads. The body is tinted in the colour of the fur, and the neck fades into it.
    static SKImage Join(string body, float[] below, SKColor fur, string head, float[] above)
    {
        using SKImage trunk = Read(body), face = Read(head);
        return Canvas.Paint(Side, Side, canvas =>
        {
            using var dye = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(fur, SKBlendMode.Modulate) };
            canvas.DrawImage(trunk, Place(below), Canvas.Smooth, dye);
            canvas.SaveLayer();
            var place = Place(above);
            canvas.DrawImage(face, place, Canvas.Smooth);
            if (above is [_, _, _, var neck])
            {
                SKPoint from = new(place.Right - neck, 0), to = new(place.Right - neck / 4, 0);
                using var fading = new SKPaint { BlendMode = SKBlendMode.DstIn };
                fading.Shader = SKShader.CreateLinearGradient(from, to, [SKColors.White, SKColors.Transparent], SKShaderTileMode.Clamp);
                canvas.DrawRect(place, fading);
            }
            canvas.Restore();
        });

        static SKRect Place(float[] at) => SKRect.Create(at[0] - at[2] / 2, at[1] - at[2] / 2, at[2], at[2]);
    }

    /// Replaces the old face below the mage's hat by that of a child with the same skin tone.
    static SKImage Rejuvenate(SKImage mage, string tone, bool[] skin)
    {
        const float size = .56f, brim = 94;
        using var child = Read($"1f466-{tone}");
        var place = SKRect.Create(129 - 130 * size, 118 - 141 * size, Side * size, Side * size);
        using var head = Canvas.Paint(Side, Side, canvas =>
        {
            canvas.ClipRect(new(0, brim, Side, Side), antialias: true);
            canvas.DrawImage(child, place, Canvas.Smooth);
        });
        using var map = head.PeekPixels();
        var bytes = map.GetPixelSpan<byte>();
        for (var i = 0; i < skin.Length; i++) skin[i] |= bytes[4 * i + 3] > 0;
        return Canvas.Paint(Side, Side, canvas =>
        {
            canvas.DrawImage(mage, SKRect.Create(Side, Side), Canvas.Smooth);
            canvas.DrawImage(head, SKRect.Create(Side, Side), Canvas.Smooth);
        });
    }

    /// Marks the pixels that differ between the skin tones. They must also differ if any one tone is left out, because one may be lit
    /// differently.
    static void MarkDifferences(SKImage[] images, bool[] differs)
    {
        const int much = 60, surely = 220;
        var bytes = images.Select(image => image.PeekPixels().GetPixelSpan<byte>().ToArray()).ToArray();
        for (var i = 0; i < differs.Length; i++)
        {
            differs[i] = Range(-1) > surely || Enumerable.Range(0, bytes.Length).All(left => Range(left) > much);

            int Range(int left)
            {
                var range = 0;
                for (var channel = 4 * i; channel < 4 * i + 3; channel++)
                {
                    int least = 255, most = 0;
                    for (var image = 0; image < bytes.Length; image++)
                        if (image != left) (least, most) = (Math.Min(least, bytes[image][channel]), Math.Max(most, bytes[image][channel]));
                    range += most - least;
                }
                return range;
            }
        }
    }

    /// Adds the pixels at the edge of the skin, which are a mixture of colours, and small areas inside it, which are eyes and teeth.
    static bool[] Grow(bool[] skin, int largest)
    {
        var grown = (bool[])skin.Clone();
        for (var i = Side + 1; i < skin.Length - Side - 1; i++)
            grown[i] |= skin[i - 1] || skin[i + 1] || skin[i - Side] || skin[i + Side];
        foreach (var island in Islands(grown.Length, at => !grown[at]).Where(island => island.Count < largest))
            foreach (var at in island) grown[at] = true;
        return grown;
    }

    /// Returns the connected areas of pixels for which `inside` is true.
    static List<List<int>> Islands(int length, Func<int, bool> inside)
    {
        List<List<int>> islands = [];
        var seen = new bool[length];
        Stack<int> open = [];
        for (var start = 0; start < length; start++)
        {
            if (seen[start] || !inside(start)) continue;
            List<int> island = [];
            seen[start] = true;
            open.Push(start);
            while (open.TryPop(out var at))
            {
                island.Add(at);
                foreach (var next in (ReadOnlySpan<int>)[at - 1, at + 1, at - Side, at + Side])
                    if (next >= 0 && next < length && !seen[next] && inside(next))
                    {
                        seen[next] = true;
                        open.Push(next);
                    }
            }
            islands.Add(island);
        }
        return islands;
    }

    /// Sorts the pixels of the clothes into groups of similar colours. The largest groups are the clothes, the next ones their second
    /// colour.
    static (SKImage Clothes, SKImage Second) Split(SKImage image, bool[] skin, float like, bool join)
    {
        using var map = image.PeekPixels();
        var bytes = map.GetPixelSpan<byte>();
        var places = new Vector3?[Side * Side];
        for (var i = 0; i < places.Length; i++)
            if (bytes[4 * i + 3] > 200 && !skin[i]) places[i] = Place(bytes[4 * i], bytes[4 * i + 1], bytes[4 * i + 2]);
        var middles = Gather([.. places.OfType<Vector3>()], like);
        int Nearest(Vector3 place) => Enumerable.Range(0, middles.Count).MinBy(i => Vector3.DistanceSquared(middles[i].Place, place));
        var kinds = places.Select(place => place is { } at ? middles[Nearest(at)].Kind : -1).ToArray();
        if (join) kinds = [.. kinds.Select(kind => Math.Min(kind, 0))];
        kinds = Calm(kinds);
        return (Mask(kinds, 0), Mask(kinds, 1));
    }

    /// Returns coordinates for comparing colours. Brightness counts less, because it is mostly shading.
    static Vector3 Place(byte red, byte green, byte blue)
    {
        float light = .3f * red + .59f * green + .11f * blue;
        return new(light * .45f, (red - light) * 1.1f, (blue - light) * .9f);
    }

    static List<(Vector3 Place, int Kind)> Gather(Vector3[] places, float like)
    {
        if (places.Length == 0) return [(default, -1)];
        List<Vector3> middles = [places[places.Length / 2]];
        while (middles.Count < Groups) middles.Add(places.MaxBy(p => middles.Min(m => Vector3.DistanceSquared(m, p))));
        var counts = new int[Groups];
        for (var round = 0; round < 12; round++)
        {
            var sums = new Vector3[Groups];
            Array.Clear(counts);
            foreach (var place in places)
            {
                var nearest = 0;
                for (var i = 1; i < Groups; i++)
                    if (Vector3.DistanceSquared(middles[i], place) < Vector3.DistanceSquared(middles[nearest], place)) nearest = i;
                sums[nearest] += place;
                counts[nearest]++;
            }
            for (var i = 0; i < Groups; i++)
                if (counts[i] > 0) middles[i] = sums[i] / counts[i];
        }
        // Joins similar groups, such as the light and the dark side of the same cloth.
        var kinds = Enumerable.Repeat(-1, Groups).ToArray();
        for (var kind = 0; kind < 2; kind++)
        {
            var free = Enumerable.Range(0, Groups).Where(i => kinds[i] < 0).ToArray();
            if (free.Length == 0) break;
            IEnumerable<int> Alike(int to) => free.Where(i => Vector3.Distance(middles[i], middles[to]) < like);
            float Weight(int of) => Alike(of).Sum(i => counts[i] * (1 + new Vector2(middles[i].Y, middles[i].Z).Length() / 60));
            var largest = free.MaxBy(Weight);
            if (Weight(largest) < 300) break;
            foreach (var i in Alike(largest)) kinds[i] = kind;
        }
        return [.. middles.Zip(kinds)];
    }

    /// Gives each pixel the kind that most pixels around it have, and removes small areas.
    static int[] Calm(int[] kinds)
    {
        const int reach = 2;
        var calm = (int[])kinds.Clone();
        Span<int> votes = stackalloc int[3];
        for (var y = reach; y < Side - reach; y++)
            for (var x = reach; x < Side - reach; x++)
            {
                votes.Clear();
                for (var down = -reach; down <= reach; down++)
                    for (var right = -reach; right <= reach; right++) votes[kinds[(y + down) * Side + x + right] + 1]++;
                // A kind with more than half of the 25 votes wins.
                var winner = votes.IndexOfAnyExceptInRange(0, 12);
                if (winner >= 0) calm[y * Side + x] = winner - 1;
            }
        for (var kind = 0; kind < 2; kind++)
            foreach (var speck in Islands(calm.Length, at => calm[at] == kind).Where(island => island.Count < 90))
                foreach (var at in speck) calm[at] = -1;
        return calm;
    }

    static SKImage Mask(int[] kinds, int kind)
    {
        var pixels = new byte[kinds.Length * 4];
        for (var i = 0; i < kinds.Length; i++)
        {
            var value = (byte)(kinds[i] == kind ? 255 : 0);
            (pixels[4 * i], pixels[4 * i + 1], pixels[4 * i + 2], pixels[4 * i + 3]) = (value, value, value, 255);
        }
        return SKImage.FromPixelCopy(new SKImageInfo(Side, Side, SKColorType.Rgba8888, SKAlphaType.Premul), pixels);
    }
}
