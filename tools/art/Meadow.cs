/*
 * Paints a landscape from back to front: sky, peaks, hills with a castle, light and shadow on the
 * grass, road, clearing, plants and dark grass at the front. Each layer covers the ones before it,
 * so the order of the calls in Draw matters. Height on the picture stands for distance: SizeAt
 * turns a y into the size of a plant, and RoadAt gives the road's place and width there. DrawRoad
 * uses RoadAt to paint the road, and IsFree uses it to keep tufts and flowers off it. The random
 * generators have fixed seeds, so each run gives the same picture.
 */
using SkiaSharp;
using static Art.Colours;

namespace Art;

/// Draws the landscape of the battles, in the size of the game's screen. Distant things are paler and bluer.
static class Meadow
{
    /// <summary>
    /// Coordinates are in 630 by 1120 units; Scale makes the picture 1260 by 2240 pixels.
    /// </summary>
    const int Width = 630, Height = 1120, Scale = 2;
    /// <summary>
    /// Horizon is where the sky's gradient ends, Ground the middle height of the front hill's
    /// ridge, and Arena the y around which the clearing lies. Plants need a y below Horizon, see
    /// SizeAt.
    /// </summary>
    const float Horizon = 318, Ground = Horizon + 46, Arena = 420;

    /// The road from the castle to the viewer: its centre and half its width at several heights.
    static readonly (float Y, float X, float Half)[] Road =
        [(360, 196, 4), (376, 214, 6), (394, 256, 10), (416, 312, 16), (446, 348, 23), (492, 350, 31),
         (556, 312, 40), (640, 256, 51), (740, 240, 65), (850, 296, 82), (970, 372, 102), (1130, 356, 124)];

    /// <summary>
    /// X and Y are the point on which a thing stands, and its size follows from Y. IsFree keeps
    /// tufts and flowers away from these places, but landmarks themselves are not checked against
    /// the road.
    /// </summary>
    static readonly (float X, float Y, Plant Draw)[] Landmarks =
    [
        (36, 470, Plants.DrawBush), (596, 452, Plants.DrawBush), (612, 640, Plants.DrawBush), (18, 700, Plants.DrawBush),
        (606, 880, Plants.DrawBush),
        (424, 478, Plants.DrawRock), (222, 545, Plants.DrawRock), (116, 842, Plants.DrawRock), (500, 838, Plants.DrawRock),
        (70, 478, Plants.DrawMushroom), (566, 652, Plants.DrawMushroom), (584, 660, Plants.DrawMushroom),
        (62, 712, Plants.DrawMushroom), (40, 722, Plants.DrawMushroom),
    ];

    public static SKImage Draw() => Canvas.Paint(Width * Scale, Height * Scale, canvas =>
    {
        canvas.Scale(Scale);
        using var paint = new SKPaint { IsAntialias = true };
        DrawSky(canvas, paint);
        DrawPeaks(canvas, paint);
        DrawHills(canvas, paint);
        DrawFolds(canvas, paint);
        DrawRoad(canvas, paint);
        DrawArena(canvas, paint);
        DrawPlants(canvas, paint);
        DrawFront(canvas, paint);
        // Darkens the top, where the game displays values.
        paint.Use(Vertical(0, 210, Night.WithAlpha(120), Night.WithAlpha(0)));
        canvas.DrawRect(0, 0, Width, 210, paint);
    });

    static void DrawSky(SKCanvas canvas, SKPaint paint)
    {
        paint.Use(Vertical(0, Horizon, Hex("#2F7BDD"), Hex("#62B8F5"), Hex("#BDE6FB"), Hex("#FFF0D2")));
        canvas.DrawRect(0, 0, Width, Height, paint);
        SKColor[] sun = [Hex("#FFFFF2"), Hex("#FFF6D0").WithAlpha(140), Hex("#E8F4EE").WithAlpha(50), Hex("#D0ECFF").WithAlpha(0)];
        paint.Use(Radial(new(454, 236), 230, sun));
        canvas.DrawRect(0, 0, Width, Height, paint);
        foreach (var (x, y, scale) in new[] { (24f, 226f, .55f), (352, 236, .8f), (600, 226, .7f) })
            Lights.DrawCloud(canvas, paint, x, y, scale, White, Hex("#CFE4F8"));
    }

    static void DrawPeaks(SKCanvas canvas, SKPaint paint)
    {
        // The paler peaks come first, so the stronger ones cover them and look nearer.
        foreach (var (x, top, half, high, low) in new[]
        {
            (-20f, 244f, 130f, "#B9CDF5", "#E2ECFC"), (330, 250, 120, "#B9CDF5", "#E2ECFC"), (420, 262, 110, "#BFD2F6", "#E6EEFC"),
            (96, 196, 150, "#9DB8EE", "#D5E3FA"), (520, 206, 160, "#A3BDF0", "#DCE8FB"), (232, 226, 128, "#8FAEE9", "#C9DCF8"),
        })
            DrawPeak(canvas, paint, x, top, half, Hex(high), Hex(low));
    }

    static void DrawPeak(SKCanvas canvas, SKPaint paint, float x, float top, float half, SKColor high, SKColor low)
    {
        // The foot is at 362, while the ridge of the first hill is at 351 at the lowest, so that
        // hill hides the flat base.
        const float foot = Horizon + 44;
        // Sideways, points follow the width of the peak, but down they are fixed distances from
        // the top. The lowest shoulder is 66 down, so top has to be above 296 to keep it over the
        // foot.
        SKPoint At(float share, float down) => new(x + half * share, top + down);
        SKPoint Foot(float share) => new(x + half * share, foot);
        paint.Use(Vertical(top, foot, high, low));
        canvas.DrawShape(paint, Foot(-1), At(-.42f, 62), At(0, 0), At(.5f, 66), Foot(1));
        // The shaded side, and the snow.
        paint.Use(Vertical(top, foot, Mix(high, Violet, .18f), low));
        // Uses the same points as the right side of the whole peak, so the shade ends exactly at
        // the outline.
        canvas.DrawShape(paint, At(0, 0), At(.5f, 66), Foot(1), Foot(.18f), At(-.06f, 58));
        paint.Use(White.WithAlpha(235));
        canvas.DrawShape(paint, At(0, 0), At(.26f, 34), At(.1f, 29), At(-.02f, 42), At(-.1f, 28), At(-.22f, 33));
    }

    static void DrawHills(SKCanvas canvas, SKPaint paint)
    {
        // Castle and pines are painted between the hills, so the next hill covers whatever reaches
        // below its ridge.
        DrawHill(canvas, paint, Horizon + 6, 20, 74, 1.1f, Hex("#A9DCC8"), Hex("#CBEFD2"));
        Castle.Draw(canvas, paint, 166, Horizon + 2);
        DrawHill(canvas, paint, Horizon + 24, 18, 92, 3.4f, Hex("#74CDA0"), Hex("#A5E4AE"));
        (float X, float Scale)[] pines =
        [
            (22, .9f), (52, .7f), (84, .82f), (222, .5f), (496, .6f), (524, .72f), (556, .62f), (588, .9f), (616, .75f),
        ];
        foreach (var (x, scale) in pines) Plants.DrawPine(canvas, paint, x, Horizon + 34, scale);
        DrawHill(canvas, paint, Ground, 12, 130, .4f, Hex("#6FD86F"), Hex("#45BC63"));
        // Starts transparent at 444, so the darker grass blends into the hill without a seam. The
        // rectangle runs past the bottom edge, where the canvas cuts it off.
        paint.Use(Vertical(Ground + 80, Height, Hex("#45BC63").WithAlpha(0), Hex("#2FA35A"), Hex("#1C7F50")));
        canvas.DrawRect(0, Ground + 80, Width, Height, paint);
    }

    static void DrawHill(SKCanvas canvas, SKPaint paint, float y, float height, float length, float phase, SKColor top, SKColor bottom)
    {
        // Adds a second, shorter wave so that the ridge looks less regular. Together they stay
        // within 1.35 times height of y: 27 for a height of 20.
        float Ridge(float x) => y - height * MathF.Sin(x / length + phase) - height * .35f * MathF.Sin(x / length * 2.3f + phase * 3);
        var hill = Ridges.AreaBelow(6, Ridge);
        // The same shape is drawn twice, first pale and then 2.5 lower in its own colours, which
        // leaves a thin light line along the ridge.
        paint.Use(Mix(top, White, .5f));
        canvas.DrawShape(paint, hill);
        canvas.Save();
        canvas.Translate(0, 2.5f);
        paint.Use(Vertical(y - height, y + 90, top, bottom));
        canvas.DrawShape(paint, hill);
        canvas.Restore();
    }

    /// Draws hills in the light, and the shadows of clouds.
    static void DrawFolds(SKCanvas canvas, SKPaint paint)
    {
        foreach (var (x, y, reach, height, colour) in new[]
        {
            (80f, 548f, 330f, 60f, "#8BE07A"), (590, 622, 360, 80, "#7AD873"),
            (40, 770, 380, 100, "#6ACB6C"), (620, 900, 420, 120, "#55BC66"),
        })
        {
            // Fades to nothing at the foot of the rise, so only its upper edge can be seen.
            paint.Use(Vertical(y - height * .5f, y + height, Hex(colour).WithAlpha(170), Hex(colour).WithAlpha(0)));
            using var rise = new SKPathBuilder();
            rise.MoveTo(x - reach, y + height);
            // Both curves have their control point next to the top at the height of the top, so
            // they meet there without a kink. The first rise goes from (-250, 608) up to (80, 518)
            // and down to (410, 608).
            rise.CubicTo(x - reach * .5f, y - height * .1f, x - reach * .3f, y - height * .5f, x, y - height * .5f);
            rise.CubicTo(x + reach * .3f, y - height * .5f, x + reach * .5f, y - height * .1f, x + reach, y + height);
            using var path = rise.Detach();
            canvas.DrawPath(path, paint);
        }
        var shadow = Hex("#0F5A4A");
        foreach (var (x, y, reach) in new[] { (500f, 520f, 190f), (90, 660, 230), (560, 790, 260), (120, 960, 300) })
            Floors.DrawPatch(canvas, paint, x, y, reach, .26f, shadow.WithAlpha(90), shadow.WithAlpha(70), shadow.WithAlpha(0));
    }

    /// Returns the centre of the road and half its width, as a smooth curve between the entries of Road.
    static (float X, float Half) RoadAt(float y)
    {
        // Finds the first entry further down than y: for 425 that is 446, so from is 416 and t is
        // 9 / 30 = .3. Callers have to stay between the first entry and the last at 1130; the road
        // asks for 360 to 1116, and plants lie between.
        var next = Math.Clamp(Array.FindIndex(Road, r => r.Y > y), 1, Road.Length - 1);
        var (from, to) = (Road[next - 1], Road[next]);
        // At either end of the road there is no further neighbour, so the end entry stands in for
        // it and the slope comes from one segment alone.
        var before = Road[Math.Max(next - 2, 0)];
        var after = Road[Math.Min(next + 1, Road.Length - 1)];
        float length = to.Y - from.Y, t = (y - from.Y) / length;
        float Interpolate(float a, float b, float c, float d)
        {
            // The slope at an entry is taken across its two neighbours, so adjoining segments
            // agree on it and the road has no corners. At 416 the centre moves (348 - 256) / (446
            // - 394), about 1.77 per unit, or 53 over this segment of 30. The polynomial below
            // gives b at t = 0 and c at t = 1, so the curve passes through every entry.
            float startSlope = (c - a) / (to.Y - before.Y) * length, endSlope = (d - b) / (after.Y - from.Y) * length;
            return (2 * t * t * t - 3 * t * t + 1) * b + (t * t * t - 2 * t * t + t) * startSlope
                + (3 * t * t - 2 * t * t * t) * c + (t * t * t - t * t) * endSlope;
        }
        return (Interpolate(before.X, from.X, to.X, after.X), Interpolate(before.Half, from.Half, to.Half, after.Half));
    }

    static void DrawRoad(SKCanvas canvas, SKPaint paint)
    {
        void Strip(float share, float down, params SKColor[] colours)
        {
            var heights = Enumerable.Range(0, 190).Select(i => Road[0].Y + i * 4f).ToArray();
            SKPoint Side(float y, int side)
            {
                var (x, half) = RoadAt(y);
                // The waves along the edge grow with the road.
                var depth = MathF.Log(y - Horizon);
                // side is -1 or 1 and shifts the waves, so the two edges are not mirror images.
                var ragged = 1 + .05f * MathF.Sin(depth * 19 + side) + .035f * MathF.Sin(depth * 43 + 2 * side);
                return new(x + side * half * share * ragged, y + down * half);
            }
            paint.Use(Vertical(Road[0].Y, Height, colours));
            // Goes down the left edge and back up the right one. Without Reverse the outline would
            // cross itself.
            canvas.DrawShape(paint, [.. heights.Select(y => Side(y, -1)), .. heights.Reverse().Select(y => Side(y, 1))]);
        }
        // The green strip is wider than the road and not moved down, so it shows as a border of
        // grass. The last strip is the paler middle of the road.
        Strip(1.06f, 0, Hex("#4FB45C"), Hex("#1D7A48"));
        Strip(1, .06f, Hex("#F6E9B4"), Hex("#E9CF8E"), Hex("#CFA968"));
        Strip(.62f, .06f, Hex("#FBF2C8"), Hex("#F2DDA2"), Hex("#DCBA7B"));
    }

    static void DrawArena(SKCanvas canvas, SKPaint paint) =>
        Floors.DrawPatch(
            canvas, paint, Width / 2, Arena - 2, 250, .3f, Hex("#F4F7B0"), Hex("#C3EB8A").WithAlpha(160), Hex("#8FDC7A").WithAlpha(0));

    /// Draws the plants from far to near, so that near ones cover the others.
    static void DrawPlants(SKCanvas canvas, SKPaint paint)
    {
        // Plants are collected first and drawn later, because landmarks, tufts and flowers are not
        // added in order of y.
        List<(float Y, Action Draw)> plants = [];
        void Add(float x, float y, Plant draw) => plants.Add((y, () => draw(canvas, paint, x, y, SizeAt(y))));

        foreach (var (x, y, draw) in Landmarks) Add(x, y, draw);
        var random = new Random(11);
        SKColor[] petals = [White, Hex("#FF9CC0"), Hex("#FFF3A6"), Hex("#C9B6FF")];
        // Steps grow towards the viewer, where plants are larger: about .6 at first and 5.4 at y =
        // 900.
        for (var y = Ground + 14; y < Height - 150; y += .5f + (y - Ground) / 110)
        {
            float x = random.NextSingle() * Width;
            if (IsFree(x, y)) Add(x, y, Plants.DrawTuft);
            // About 16 percent of the steps go on to flowers, whether or not the tuft had room. x
            // is drawn before any check, so a refused place still uses up its random value.
            if (random.NextSingle() > .16f) continue;
            // Flowers grow in small groups of one colour.
            var colour = petals[random.Next(petals.Length)];
            for (var i = 0; i < 3; i++)
            {
                // Groups widen with nearness: at y = 454 spread is 20, so flowers land up to 20 to
                // each side and up to 10 further down.
                var spread = 10 + (y - Ground) / 9;
                var left = x + (2 * random.NextSingle() - 1) * spread;
                var down = y + random.NextSingle() * spread * .5f;
                if (IsFree(left, down))
                    Add(left, down, (canvas, paint, x, y, size) => Plants.DrawFlower(canvas, paint, x, y, size, colour));
            }
        }
        // OrderBy keeps the order of adding for equal y, so landmarks come before tufts at the
        // same height.
        foreach (var plant in plants.OrderBy(p => p.Y)) plant.Draw();
    }

    /// <summary>
    /// Size is 1 at y = 408 and about 3.6 at 970. The power below 1 makes near plants grow more
    /// slowly than their distance from the horizon. Above Horizon the base is negative and the
    /// result is not a number.
    /// </summary>
    static float SizeAt(float y) => MathF.Pow((y - Horizon) / 90, .65f);

    /// Returns false for places on the road, around the enemy, and close to a landmark.
    static bool IsFree(float x, float y)
    {
        var (middle, half) = RoadAt(y);
        // The three conditions keep a margin of 15 percent beside the road, a box of x 165 to 465
        // and y 394 to 446 around the clearing, and a box around each landmark that grows with the
        // size at y.
        return Math.Abs(x - middle) > half * 1.15f
            && (Math.Abs(x - Width / 2) > 150 || Math.Abs(y - Arena) > 26)
            && Landmarks.All(l => Math.Abs(x - l.X) > 15 * SizeAt(y) || Math.Abs(y - l.Y) > 8 * SizeAt(y));
    }

    /// Draws dark grass at the bottom edge.
    static void DrawFront(SKCanvas canvas, SKPaint paint)
    {
        // Has its own generator, so changes to the plants do not alter this grass.
        var random = new Random(3);
        paint.Use(Vertical(Height - 130, Height - 70, Hex("#1B7F54").WithAlpha(0), Hex("#1B7F54")));
        canvas.DrawRect(0, Height - 130, Width, 130, paint);
        // The taller, lighter row is drawn first, and the lower, darker one stands in front of it.
        foreach (var (rise, high, low) in new[] { (156f, "#57CB78", "#1B7F54"), (106, "#2C9F62", "#0C4F41") })
            for (var x = -10f; x < Width + 10; x += 9)
            {
                // Is 0 in the middle and 1 at the sides, and is squared below. Blades of the first
                // row are thus about 133 high in the middle and 250 at the sides, plus up to 26 at
                // random, which leaves the middle more open.
                var side = Math.Abs(x - Width / 2) / (Width / 2);
                var height = rise * (.85f + .75f * side * side) + 26 * random.NextSingle();
                var lean = 40 * random.NextSingle() - 20;
                // The tip takes the whole lean but the middle points only .3 of it, so the blade
                // bends while its foot stays put.
                SKPoint[] blade =
                [
                    new(x - 9, Height), new(x - 4 + lean * .3f, Height - height * .6f), new(x + lean, Height - height),
                    new(x + 6 + lean * .3f, Height - height * .55f), new(x + 10, Height),
                ];
                paint.Use(Vertical(Height - height, Height, Hex(high), Hex(low)));
                canvas.DrawShape(paint, blade);
            }
    }
}
