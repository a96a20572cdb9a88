namespace ForemostUI;

/// The game's logo above a meadow with rising sparks.
public sealed class TitleBackground : Behaviour
{
    const int Sparks = 26;

    Image[] _sparks;

    protected override Element Layout() => Layers([
        Image(Art.Picture("scenes/meadow")),
        .. _sparks = Each(Sparks, i => Image(Sign.Spark).Square(12 + i * 7 % 22).At(Spot.Centre)),
        Image(Art.Picture("logo/wandlight")).Wide(560).Tall(300).At(Spot.Top, 0, 20),
    ]);

    protected override void OnFrame()
    {
        var now = (float)Clock.Now;
        for (var i = 0; i < Sparks; i++) Rise(_sparks[i], i * .618f % 1, now);
    }

    /// Moves a spark on its own path and at its own speed. It fades at the top, and starts again at the bottom.
    static void Rise(Image spark, float seed, float now)
    {
        var progress = (now * (.05f + .05f * seed) + seed * 7) % 1;
        spark.Object.Position = new(
            -Screen.Width / 2f + Screen.Width * (seed * 5 % 1) + 18 * MathF.Sin(now + seed * 40),
            -Screen.Height * .5f + Screen.Height * .8f * progress, 0);
        spark.Alpha = MathF.Sin(progress * MathF.PI) * (.55f + .45f * MathF.Sin(now * 5 + seed * 90));
    }
}
