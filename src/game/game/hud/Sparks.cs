/*
 * Draws three small sprites in code and builds the particle effects from them. Define registers a
 * factory under each template name, and most of these go through Burst, which joins one or more
 * particle systems into one scene object. Skill is separate: it returns bare particles in a colour
 * chosen by the caller. The helpers at the end hold the numbers that give each effect its
 * character.
 */
using System.Numerics;

/// The particle effects of the battle, and templates for those that are pooled.
static class Sparks
{
    public const int Order = (int)BattleDepth.Particles, NumberOrder = (int)BattleDepth.Numbers;

    static readonly Sprite
        Glow = new("glow", new Drawing(64, 64, static (painter, box) =>
        {
            var (faint, clear) = (Colours.White.WithAlpha(.35f), Colours.White.WithAlpha(0));
            painter.Fill = Fill.Out(new(box.MidX, box.MidY), box.Width / 2, Colours.White, faint, clear);
            painter.Oval(box);
        })),
        Star = new("star", new Drawing(64, 64, static (painter, box) =>
        {
            foreach (var (colour, reach) in new[] { (Colours.Night, 31f), (Colours.Gold, 25) })
            {
                painter.Fill = colour;
                // Ten corners alternate between the full and half the reach, which gives a star
                // with five points. The dark star reaches 31 and the golden one 25, so a dark edge
                // remains.
                painter.Polygon([.. Enumerable.Range(0, 10).Select(i => Around(box, i / 10f, i % 2 == 0 ? reach : reach * .5f))]);
            }
        })),
        Coin = new("coin", new Drawing(64, 64, static (painter, box) =>
        {
            foreach (var (colour, inset) in new[] { (Colours.Night, 2f), (Colours.GoldLow, 8), (Colours.Spark, 18) })
            {
                painter.Fill = colour;
                painter.Oval(box.Inset(inset));
            }
        }));

    /// <summary>
    /// Turns are fractions of a circle, clockwise from the top: 0 is straight up and .25 is to the
    /// right. The minus is needed because y grows downwards in a drawing.
    /// </summary>
    static Vector2 Around(Rect box, float turn, float reach) =>
        new Vector2(box.MidX, box.MidY) + reach * new Vector2(MathF.Sin(turn * MathF.Tau), -MathF.Cos(turn * MathF.Tau));

    public static void Define()
    {
        // Each template is a function, so every call builds new objects and no particles are
        // shared between copies.
        Templates.Define("Touch", static () => Burst("Touch", null, Flash()));
        Templates.Define("Hit_Particle", static () => Burst("Hit_Particle", new HitParticle(), Spray(Glow, 10, Colours.Spark, 4)));
        Templates.Define("CriHit_Particle", static () =>
            Burst("CriHit_Particle", new HitParticle(), Spray(Star, 8, Colours.Gold, 6), Spray(Glow, 14, Colours.GoldLow, 7)));
        Templates.Define("DeadEffect", static () => Burst("DeadEffect", null, Coins(), Smoke()));
        Templates.Define("DropStar", static () =>
        {
            var picture = new SpriteRenderer { Sprite = Star, Order = (int)BattleDepth.Stage, Alpha = .8f };
            // The picture is a child with its own scale, and DropStar receives it separately from
            // the object that it sits on.
            var image = new SceneObject("image", picture) { Scale = new(.5f) };
            var star = new SceneObject("DropStar", new DropStar(image));
            star.Add(image);
            return star;
        });
    }

    /// The particles of a skill, either continuous or a single burst.
    public static Particles Skill(Colour colour, bool isContinuous) => new(Star)
    {
        Burst = isContinuous ? 0 : 16, Rate = isContinuous ? 26 : 0,
        Life = (.4f, .8f), Speed = (2.5f, 7), Gravity = -8, Size = (.25f, .5f), EndSize = .3f,
        Colours = [colour, colour, colour.WithAlpha(0)], Order = Order,
    };

    /// <summary>
    /// The first particles sit on the root and the others on children, so at least one must be
    /// given. Without a life behaviour, the first should have HidesWhenDone, as Flash and Coins do.
    /// </summary>
    static SceneObject Burst(string name, Behaviour? life, params Particles[] particles)
    {
        var burst = new SceneObject(name, particles[0]);
        if (life is not null) burst.Add(life);
        foreach (var more in particles[1..]) burst.Add(new SceneObject("more", more));
        return burst;
    }

    /// <summary>
    /// Speeds spread from a third of the given value up to all of it: 6 gives 2 to 6. HidesWhenDone
    /// is not set, and the effects made of sprays carry a HitParticle.
    /// </summary>
    static Particles Spray(Sprite sprite, int count, Colour colour, float speed) => new(sprite)
    {
        Burst = count, Life = (.2f, .5f), Speed = (speed / 3, speed), Gravity = -9, Size = (.16f, .42f), EndSize = 0,
        Colours = [Colours.White, colour, colour.WithAlpha(0)], Order = Order, PlaysWhenShown = true,
    };

    /// <summary>
    /// A single particle without speed and with a fixed life, so each touch gives the same flash on
    /// the spot.
    /// </summary>
    static Particles Flash() => new(Glow)
    {
        Burst = 1, Life = (.16f, .16f), Speed = (0, 0), Size = (1.1f, 1.1f), EndSize = 1.8f,
        Colours = [Colours.Spark, Colours.Gold.WithAlpha(.6f), Colours.Gold.WithAlpha(0)],
        Order = Order, PlaysWhenShown = true, HidesWhenDone = true,
    };

    /// <summary>
    /// The angles spread 55 degrees to both sides of 90. White is repeated so that the coins stay
    /// solid and fade only in the last stretch.
    /// </summary>
    static Particles Coins() => new(Coin)
    {
        Burst = 11, Life = (.5f, .9f), Speed = (3.5f, 7), Angle = (35, 145), Gravity = -14, Size = (.22f, .36f), EndSize = .7f,
        Colours = [Colours.White, Colours.White, Colours.White, Colours.White.WithAlpha(0)],
        Order = Order, PlaysWhenShown = true, HidesWhenDone = true,
    };

    /// <summary>
    /// One order lower than the coins, with which it shares DeadEffect. Its positive gravity is
    /// opposite to theirs.
    /// </summary>
    static Particles Smoke() => new(Glow)
    {
        Burst = 16, Life = (.3f, .7f), Speed = (.8f, 3), Gravity = 1.5f, Size = (.7f, 1.5f), EndSize = 1.5f,
        Colours = [Colours.Lilac.WithAlpha(.75f), Colours.Violet.WithAlpha(0)], Order = Order - 1,
    };
}
