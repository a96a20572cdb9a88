/*
 * Fills the field with moving coins, times whole frames, and divides this by the time for bare
 * quads. The ratio shows what objects and behaviours cost on top of drawing. The random seed must
 * be set before the coins are made, because both their places and their speeds are drawn then.
 */
using System.Numerics;
using Engine.Native;

namespace Bench;

/// Measures sprites with behaviours on the battle field, compared to calls that only add the same quads.
static class FieldBenchmark
{
    const int Sprites = 2000;

    sealed class Walker : Behaviour
    {
        Vector3 _speed = new(Chance.Between(-2f, 2), Chance.Between(-2f, 2), 0);

        protected override void OnFrame()
        {
            var place = Object.Position + _speed * Clock.Delta;
            // Only the speed turns here; the place may lie just outside for one frame. With equal
            // steps, the next frame brings the coin back to where it was before.
            if (place.X is < .1f or > 6.2f) _speed.X = -_speed.X;
            if (place.Y is < .1f or > 11.1f) _speed.Y = -_speed.Y;
            Object.Position = place;
        }
    }

    internal static void Run()
    {
        using var window = DesktopWindow.Open("bench", offscreen: true);
        Loop.Start(window);
        Chance.Seed(1);
        // The middle of the area in which the coins turn: (.1 + 6.2) / 2 = 3.15 and (.1 + 11.1) /
        // 2 = 5.6.
        Scenes.Active.Add(new SceneObject("camera", new Camera()) { Position = new(3.15f, 5.6f, -10) });
        var coin = Art.Picture("icons/coin");
        for (var i = 0; i < Sprites; i++)
            Scenes.Active.Add(new SceneObject("coin", new SpriteRenderer { Sprite = coin }, new Walker())
            {
                Position = new(Chance.Between(.2f, 6), Chance.Between(.2f, 11), 0), Scale = new(.2f),
            });
        var field = SceneBenchmark.MeasureFastest(static _ => Loop.RunFrame(TimeSpan.FromSeconds(1 / 45d)));
        var quadsOnly = SceneBenchmark.MeasureQuadsOnly();
        Console.WriteLine($"field_microseconds={field:0.0}");
        Console.WriteLine($"field_time_ratio={field / quadsOnly:0.00}");
    }
}
