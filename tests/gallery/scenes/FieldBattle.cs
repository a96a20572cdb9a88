/*
 * Stages one enemy from sprites and particles. OnCreate places the parts in the active scene. Hit
 * and HitHard go through ShowHit, which notes the time in `_hit`, lights the enemy, plays the
 * flash and hands the damage to FieldNumbers; Defeat plays smoke and switches the enemy off or on.
 * OnFrame derives the pose and the end of the light from the time since `_hit`, so the hit methods
 * need no timers.
 */
using System.Numerics;

namespace Gallery;

/// Shows an enemy on the battle field, and the effects of a hit.
sealed partial class FieldBattle : Behaviour
{
    /// <summary>
    /// Cast to int for the Order of the renderers, so moving a name here changes the layering.
    /// </summary>
    enum Depth { Land, Shadow, Enemy, Hit, Numbers }

    static readonly Sprite
        Shadow = new("shade", new Drawing(320, 60, static (painter, box) =>
        {
            painter.Fill = Colours.Hex("#0E4A3C").WithAlpha(.5f);
            painter.Blur = 6;
            painter.Oval(box.Inset(14));
        })),
        Glow = new("glow", new Drawing(64, 64, static (painter, box) =>
        {
            painter.Fill = Fill.Out(
                new(box.MidX, box.MidY), box.Width / 2, Colours.White, Colours.White.WithAlpha(.35f), Colours.White.WithAlpha(0));
            painter.Oval(box);
        })),
        Star = new("star", new Drawing(64, 64, static (painter, box) =>
            painter.Polygon([.. Enumerable.Range(0, 10).Select(i => Around(box, i / 10f, i % 2 == 0 ? 30 : 14))])));

    /// <summary>
    /// Returns the point at `turn`, a fraction of a full circle, and `reach` from the middle: 0
    /// gives (0, -reach) and .25 gives (reach, 0). The star joins ten such points with a reach of
    /// 30 and 14 by turns, which makes five tips.
    /// </summary>
    static Vector2 Around(Rect box, float turn, float reach) =>
        new Vector2(box.MidX, box.MidY) + reach * new Vector2(MathF.Sin(turn * MathF.Tau), -MathF.Cos(turn * MathF.Tau));

    readonly SpriteRenderer
        _land = new() { Sprite = new("meadow", new PictureFile("pictures/scenes/meadow.webp")), Order = (int)Depth.Land },
        _shadow = new() { Sprite = Shadow, Order = (int)Depth.Shadow },
        _enemy = new() { Sprite = R.Named.Sprite("Monster_00100"), Order = (int)Depth.Enemy };

    readonly Particles
        _flash = new(Glow)
        {
            Burst = 1, Life = (.2f, .2f), Speed = (0, 0), Size = (5, 5), EndSize = .5f,
            Colours = [Colours.Spark, Colours.GoldLip, Colour.Black], Additive = true, Order = (int)Depth.Hit,
        },
        _sparks = new(Glow)
        {
            Burst = 30, Life = (.2f, .6f), Speed = (2, 9), Gravity = -9, Size = (.2f, .5f), EndSize = 0,
            Colours = [Colours.White, Colours.Gold, Colours.GoldLow, Colours.Red.WithAlpha(0)], Order = (int)Depth.Hit,
        },
        _stars = new(Star)
        {
            Burst = 9, Life = (.5f, .9f), Speed = (3, 5.5f), Angle = (20, 160), Gravity = -11, Size = (.25f, .45f), EndSize = .3f,
            Colours = [Colours.Gold, Colours.Gold, Colours.GoldLow.WithAlpha(0)], Order = (int)Depth.Hit,
        },
        _smoke = new(Glow)
        {
            Burst = 14, Rate = 60, Seconds = .3f, Life = (.5f, 1), Speed = (.3f, 1.5f), Gravity = 1.5f, Size = (.8f, 1.6f), EndSize = 1.6f,
            Colours = [Colours.Lilac.WithAlpha(0), Colours.Lilac.WithAlpha(.8f), Colours.Violet.WithAlpha(0)], Order = (int)Depth.Hit,
        };

    readonly FieldNumbers _numbers = new((int)Depth.Numbers);
    /// <summary>
    /// Lies before the start, so that no flinch plays when the scene begins: at time 0, `since` is
    /// 1, beyond the .15 seconds of a flinch.
    /// </summary>
    double _hit = -1;

    protected override void OnCreate()
    {
        Place(new Camera(), 3.15f, 5.6f, -10);
        Place(_land, 3.15f, 5.6f).Scale = new(.5f);
        Place(_shadow, 3.2f, 5.05f);
        Place(_enemy, 3.15f, 6.8f);
        // The sparks are a child of the flash, and play with it.
        Place(_flash, 3.15f, 6.4f).Add(new SceneObject("sparks", _sparks));
        Place(_stars, 3.15f, 6.8f);
        Place(_smoke, 3.15f, 6f);
        Place(_numbers, 0, 0);
    }

    static SceneObject Place(Component component, float x, float y, float z = 0) =>
        Scenes.Active.Add(new SceneObject(component.GetType().Name, component) { Position = new(x, y, z) });

    void Hit() => ShowHit(1_348, Colours.Lilac, size: .5f);

    void HitHard()
    {
        ShowHit(27_590, Colours.Red, size: .8f);
        _stars.Play();
    }

    void ShowHit(long damage, Colour light, float size)
    {
        _hit = Clock.Now;
        _enemy.FlashColour = light;
        _flash.Play();
        _numbers.Show(damage, new(3.15f + Chance.Between(-1f, 1), 7.6f), size);
    }

    void Defeat()
    {
        _smoke.Play();
        // The shadow takes the enemy's new state, so both vanish together, and the next call
        // brings them back.
        _enemy.Enabled = _shadow.Enabled = !_enemy.Enabled;
    }

    /// Animates the enemy: it breathes, and flinches and lights up after a hit.
    protected override void OnFrame()
    {
        var since = (float)(Clock.Now - _hit);
        if (since > .12f) _enemy.FlashColour = null;
        // The breath is a sine of ±.012 that repeats about every 2.5 seconds. The flinch is half a
        // sine wave over .15 seconds, so it starts and ends at 0 without a jump; at .075 seconds
        // it takes .08 away, which makes the enemy about 1.08 wide and .92 high.
        var stretch = MathF.Sin((float)Clock.Now * 2.5f) * .012f - (since < .15f ? MathF.Sin(since / .15f * MathF.PI) * .08f : 0);
        _enemy.Object.Scale = new(1 - stretch, 1 + stretch, 1);
    }
}
