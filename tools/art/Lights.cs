/*
 * Paints the light source of a sky and the things that float around it. Draw picks a scene by its
 * kind: on dark skies it first strews stars, then lays down a soft glow, then adds clouds, props
 * or particles, so that later things cover earlier ones. All steps share one paint and one Random,
 * so an added, removed or moved random call changes what the same seed gives for everything after
 * it. Helpers that switch the paint to stroke set it back to fill, because the next step relies on
 * that.
 */
using SkiaSharp;
using static Art.Colours;

namespace Art;

/// Draws the lights, clouds and other things in the sky.
static class Lights
{
    const int Width = Land.Width;

    public static void Draw(string kind, SKCanvas canvas, SKPaint paint, Random random, SKColor accent, SKColor sky, bool isDark)
    {
        // NextSingle lies from 0 up to but not including 1, so the result starts at min and stays
        // in the range up to max.
        float Between(float min, float max) => min + random.NextSingle() * (max - min);
        void Glow(float x, float y, float radius, SKColor colour, byte alpha)
        {
            // Scales the alpha of the glow and drops the fraction: an alpha of 230 gives 230, 103,
            // 27 and 0 for the four stops. The last stop is transparent, so the circle shows no
            // edge.
            SKColor Faded(float share) => colour.WithAlpha((byte)(alpha * share));
            paint.Use(Radial(new(x, y), radius, Faded(1), Faded(.45f), Faded(.12f), Faded(0)));
            canvas.DrawCircle(x, y, radius, paint);
        }
        void Scatter(string thing, int count, float min, float max, float turn = 20)
        {
            // Each thing has a slot of Width / count and starts from its middle, so the things
            // spread over the whole width; the shift of up to 24 hides the even spacing.
            for (var i = 0; i < count; i++)
            {
                // Below the names and values that the game displays at the top.
                float x = (i + .5f) * Width / count + Between(-24, 24), y = Between(214, 296);
                Props.DrawCentred(canvas, thing, x, y, Between(min, max), Between(-turn, turn), .16f, sky);
            }
        }
        // The stars come before the switch so that the glow and the clouds lie over them. Each
        // star takes four random values, 360 in all, so isDark also changes where the later random
        // things land.
        if (isDark)
            for (var i = 0; i < 90; i++)
            {
                paint.Use(White.WithAlpha((byte)Between(70, 230)));
                canvas.DrawCircle(Between(0, Width), Between(0, 310), Between(.6f, 1.9f), paint);
            }
        switch (kind)
        {
            case "sun":
                Glow(452, 236, 250, Hex("#FFFBE0"), 230);
                DrawClouds(canvas, paint, random, White, sky);
                break;
            case "sunset":
                Glow(196, 268, 300, Mix(accent, Hex("#FFF2C0"), .55f), 240);
                paint.Use(Hex("#FFF7DA"));
                canvas.DrawCircle(196, 274, 34, paint);
                DrawClouds(canvas, paint, random, Mix(White, accent, .28f), sky);
                break;
            case "moon":
                // A dark sky gets a fainter glow and no clouds, so the stars drawn above stay
                // uncovered by them.
                Glow(474, 226, 190, Hex("#FFF3C8"), (byte)(isDark ? 170 : 200));
                Props.DrawCentred(canvas, "full-moon", 474, 228, 76, 0, 0, sky);
                if (!isDark) DrawClouds(canvas, paint, random, White, sky);
                break;
            case "star":
                Glow(316, 238, 260, Hex("#FFF3C8"), 210);
                Props.DrawCentred(canvas, "glowing-star", 316, 236, 82, 0, 0, sky);
                break;
            case "planet":
                Glow(150, 236, 160, accent, 120);
                Props.DrawCentred(canvas, "planet", 150, 234, 92, -8, .08f, sky);
                Props.DrawCentred(canvas, "comet", 486, 236, 70, 0, 0, sky);
                break;
            case "lanterns":
                Glow(315, 330, 330, accent, 150);
                DrawGarlands(canvas, paint, "lantern", 9);
                break;
            case "balloons":
                Glow(452, 236, 250, Hex("#FFFBE0"), 200);
                DrawClouds(canvas, paint, random, White, sky);
                Scatter("balloon", 4, 40, 62, 10);
                break;
            case "kites":
                Glow(452, 236, 250, Hex("#FFFBE0"), 230);
                DrawClouds(canvas, paint, random, White, sky);
                Scatter("kite", 6, 38, 66, 40);
                break;
            case "embers":
                Glow(315, 350, 380, accent, 200);
                for (var i = 0; i < 70; i++)
                {
                    paint.Use(Mix(accent, Hex("#FFF0B0"), Between(0, .8f)).WithAlpha((byte)Between(90, 240)));
                    canvas.DrawCircle(Between(0, Width), Between(40, 360), Between(.8f, 2.8f), paint);
                }
                break;
            case "gems":
                Glow(315, 320, 320, accent, 120);
                Scatter("diamond", 5, 24, 36, 50);
                break;
            case "rainbow":
                Glow(315, 250, 280, Hex("#FFFBE0"), 200);
                DrawRainbow(canvas, paint);
                DrawClouds(canvas, paint, random, White, sky);
                break;
            case "leaves":
                Glow(220, 246, 280, Hex("#FFF5D0"), 230);
                Scatter("leaf", 7, 20, 34, 80);
                break;
            case "seeds":
                Glow(452, 236, 260, Hex("#FFFBE0"), 230);
                DrawClouds(canvas, paint, random, White, sky);
                for (var i = 0; i < 16; i++)
                    Props.DrawSeed(canvas, paint, Between(10, 620), Between(206, 330), Between(9, 17), Between(-.5f, .5f));
                break;
            case "fog":
                Glow(430, 244, 240, Mix(accent, White, .5f), 150);
                // Each bank is faint, with an alpha of 34 or about 13 percent, and the fog
                // thickens where banks overlap: two together cover about 25 percent. The ovals are
                // flat, so a radius of 200 reaches only 18 up and down.
                for (var i = 0; i < 9; i++)
                {
                    paint.Use(White.WithAlpha(34));
                    float x = Between(0, Width), radius = Between(130, 260);
                    canvas.DrawOval(x, Between(216, 336), radius, radius * .09f, paint);
                }
                break;
            // Program prints just the message for this type of exception, so the message has to
            // name the wrong value.
            default: throw new InvalidDataException($"unknown light \"{kind}\"");
        }
    }

    static void DrawClouds(SKCanvas canvas, SKPaint paint, Random random, SKColor colour, SKColor sky)
    {
        // The upper bound of Next is excluded, so a cloud moves by -30 to 29 across and -8 to 7
        // down. The three base places keep the clouds apart.
        foreach (var (x, y, scale) in new[] { (40f, 232f, .62f), (330, 240, .8f), (606, 222, .7f) })
            DrawCloud(canvas, paint, x + random.Next(-30, 30), y + random.Next(-8, 8), scale, colour, Mix(colour, sky, .4f));
    }

    /// <summary>
    /// Draws the same cloud twice, the shade in full size and the light over it. The light is 4
    /// higher and its radii are 4 smaller, so the tops meet and the shade shows below: a puff of
    /// radius 28 keeps its top but ends 8 higher at the bottom, all times scale.
    /// </summary>
    public static void DrawCloud(SKCanvas canvas, SKPaint paint, float x, float y, float scale, SKColor light, SKColor shade)
    {
        (float X, float Y, float Radius)[] puffs = [(-56, 8, 18), (-30, -8, 28), (6, -20, 34), (40, -4, 26), (64, 10, 16)];
        void Draw(SKColor colour, float down, float shrink)
        {
            paint.Use(colour);
            foreach (var puff in puffs)
                canvas.DrawCircle(x + puff.X * scale, y + (puff.Y + down) * scale, (puff.Radius - shrink) * scale, paint);
            // The flat base reaches from 74 left to 80 right of x, which is just where the outer
            // puffs end: -56 - 18 and 64 + 16.
            var foot = SKRect.Create(x - 74 * scale, y + (4 + down) * scale, 154 * scale, (22 - shrink) * scale);
            canvas.DrawRoundRect(foot, 12 * scale, 12 * scale, paint);
        }
        Draw(shade, 0, 0);
        Draw(light, -4, 4);
    }

    static void DrawRainbow(SKCanvas canvas, SKPaint paint)
    {
        string[] bands = ["#FF7B8A", "#FFB26B", "#FFE27A", "#8FE07A", "#6BC4FF", "#B79BFF"];
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = 9;
        // The radii fall by 9, the width of the stroke, from 262 to 217. The bands therefore touch
        // without overlapping; as they are translucent, an overlap would show as a line. Change
        // both numbers together.
        for (var i = 0; i < bands.Length; i++)
        {
            paint.Use(Hex(bands[i]).WithAlpha(150));
            canvas.DrawCircle(315, 430, 262 - i * 9, paint);
        }
        // Clouds are drawn next with the same paint, and would become outlines without this.
        paint.Style = SKPaintStyle.Fill;
    }

    static void DrawGarlands(SKCanvas canvas, SKPaint paint, string thing, int count)
    {
        for (var row = 0; row < 2; row++)
        {
            // Height of the rope at x. The upper rope hangs from 196 at the ends to 240 in the
            // middle; the lower one is 26 further down and has an extra wave. Lanterns use the
            // same function, so they stay on the rope.
            float RopeAt(float x) => 196 + row * 26 + 44 * MathF.Sin(x / Width * MathF.PI) + (row == 0 ? 0 : 12 * MathF.Cos(x / 90));
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = 2;
            paint.Use(Night.WithAlpha(150));
            using var rope = new SKPathBuilder();
            rope.MoveTo(0, RopeAt(0));
            for (var x = 10; x <= Width; x += 10) rope.LineTo(x, RopeAt(x));
            using var path = rope.Detach();
            canvas.DrawPath(path, paint);
            paint.Style = SKPaintStyle.Fill;
            for (var i = 0; i < count; i++)
            {
                // The second row is moved by .35 of a slot, so its lanterns do not hang straight
                // below those of the first. With 9 lanterns the last one is at 8.85 / 9 of the
                // width, still inside the picture.
                var x = (i + .5f + row * .35f) * Width / count;
                paint.Use(Radial(new(x, RopeAt(x) + 18), 34, Hex("#FFE9A8").WithAlpha(150), Hex("#FFD34D").WithAlpha(0)));
                canvas.DrawCircle(x, RopeAt(x) + 18, 34, paint);
                Props.DrawCentred(canvas, thing, x, RopeAt(x) + 17, 34, 0, 0, White);
            }
        }
    }
}
