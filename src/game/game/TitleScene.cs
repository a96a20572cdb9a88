namespace Wandlight;

/// The first thing a player sees: the name of the game over its land, and light rising from the grass.
public sealed partial class TitleScene : Behaviour
{
    const int Sparks = 26;

    Image _logo;
    Image[] _sparks;

    public static void Define() => Scenes.Define("Logo", () => [new TitleScene()]);

    protected override void OnFrame()
    {
        var now = (float)Clock.Now;
        _logo.Object.Position = new(0, 6 * MathF.Sin(now * 1.4f), 0);
        for (var i = 0; i < Sparks; i++) Rise(_sparks[i], i * .618f % 1, now);
    }

    /// Each has its own path and pace; high up it fades and begins again below.
    static void Rise(Image spark, float seed, float now)
    {
        var way = (now * (.05f + .05f * seed) + seed * 7) % 1;
        spark.Object.Position = new(-Screen.Width / 2f + Screen.Width * (seed * 5 % 1) + 18 * MathF.Sin(now + seed * 40), -Screen.Height * .5f + Screen.Height * .8f * way, 0);
        spark.Alpha = MathF.Sin(way * MathF.PI) * (.55f + .45f * MathF.Sin(now * 5 + seed * 90));
    }
}
