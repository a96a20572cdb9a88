namespace Balance;

/// The formulas for prices, damage, health and rewards. After a change, run `balance play` and look at docs/road.png.
static class Curves
{
    // Stages: the health of the monsters, and the gold that they drop.

    /// New players have a damage bonus up to stage 500. Monsters have more health there, so that the end of the bonus stops no player.
    /// From stage 600, the health grows as fast as the strength of a player who becomes twice as strong with each rebirth. A steeper curve
    /// makes the time between rebirths shorter, and also the way back to the last stage.
    internal static long MonsterHp(int stage)
    {
        var hp = Math.Min(15 * Math.Pow(stage, 1.7), 2300 + 160 * stage) + .4 * Math.Pow(stage, 2.3);
        hp *= 1 + Math.Pow(stage / 224.0, 1.2);
        hp *= 1 + Math.Pow(stage / 710.0, 4.4);
        hp += 7.5 * Math.Pow(stage / 500.0, 2) * C.Buff.NewbiTotalDPSplus(stage);
        return Round(hp * (1 + .1 * Math.Min(1, stage / 1000.0)));
    }
    internal static long BossHp(int stage) => (long)(MonsterHp(stage) * Math.Clamp(2 + .1 * (stage - 5), 2, 7));
    internal static int MonsterGold(int stage) => ToInt(5 + 2 * stage + .1 * Math.Pow(stage, 1.7));
    internal static int BossGold(int stage) => MonsterGold(stage) * 6;

    // The hero: the damage of a tap, and the price of the next level.

    /// Rises around level 300, to keep up with the guardians, whom rebirths make stronger.
    internal static long TapDamage(int level) =>
        Round(4 + 1.5 * level + .06 * Math.Pow(level, 2) + 26_000 / (1 + Math.Pow(350.0 / level, 6)));
    internal static int HeroPrice(int level) => LimitPrice(6 + 2.5 * level + .016 * Math.Pow(level, 2.15) + Math.Pow(level / 70.0, 6));

    // The guardians.

    internal static long HirePrice(int guardian) => Round(45 * Math.Pow(guardian, 1.42));
    internal static long GuardianPrice(int level) => LimitPrice(12 + 4 * level + .2 * Math.Pow(level, 2) + Math.Pow(level / 40.0, 5.75));
    internal static int SkillPrice(int slot, int level) => ToInt((slot + 1) * (10 + 30 * level + 6 * Math.Pow(level, 2.2)));
    internal static int RebirthExp(int level) => ToInt(10 + .6 * level);
    internal static int ServantAttack(int level) => ToInt(10 + 4 * level + .05 * level * level);
    internal static int ServantExp(int level) => ToInt(100 + 30 * level + level * level);

    // The size of the gold vault, and its price.

    internal static int MaxGold(int level) => ToInt(2000 * Math.Pow(level, 1.78));
    internal static int StoragePrice(int level) => ToInt(MaxGold(level) * .15);
    internal static int StorageHeroLevel(int level) => level <= 3 ? 1 : Math.Min(1500, 8 * (level - 3));

    // Venus, the reward for a rebirth, and the relics and blessings that it buys.

    /// The Venus for reaching stage 10 × `tens`.
    internal static int StageVenus(int tens) => ToInt((10 + 12 * tens + .75 * Math.Pow(tens, 2)) * Math.Exp(tens / 300.0));

    /// The bonus in percent for the levels of all guardians, in thousands. It rewards a late rebirth: otherwise, a rebirth at every chance
    /// would be best.
    internal static int GuardianVenus(int thousands) => ToInt(3 * Math.Pow(thousands, 3));
    internal static int RelicSummonPrice(int count) => ToInt(15 * Math.Pow(count, 1.3));
    internal static int RelicPrice(int level) => ToInt(6 + 3 * Math.Pow(level, 1.5) + Math.Pow(level / 12.0, 5));
    internal static int BlessingPrice(int level) => ToInt(30 * Math.Pow(level, 1.6) * Math.Pow(1.07, level));

    // The effect of a level grows as well, so that Venus is always worth the same.

    internal static double RelicDamage(int level, double first) => Math.Round(first * level * Math.Pow(1.02, level));
    internal static double BlessingDamage(int level) => Math.Round(6 * level * Math.Pow(1.108, level));

    /// The first level has the greatest effect, so that taps matter beside the guardians from the first rebirth on, but are not stronger
    /// later.
    internal static double BlessingTap(int level) => Math.Round(730 * Math.Pow(level, .2) + .25 * BlessingDamage(level));

    /// Percentage points that are added to the chance of a warp. They stay far below 100, because the player cannot begin a raid or a
    /// rebirth during a series of warps.
    internal static double BlessingWarp(int level) => Math.Round(Math.Min(level, 40 + .1 * level), 1);

    /// The percentage of the stages that a rebirth skips. It rises fast to 75 at level 10, and slowly afterwards.
    internal static double RebirthStage(int level) => Math.Round(80 * (1 - Math.Exp(-level / 4.0)) + .17 * level);

    // Goals of repeated missions.

    /// How often servants must be defeated until this many have joined.
    internal static long ServantGoal(int servants) => Round(5 * Math.Pow(servants, 1.8));
    internal static int TranscendenceStage(int mission) => 10 * ToInt(Math.Pow(mission, 1.67));

    /// The Ymir potions for reaching that stage. All of them together are enough to raise every guardian to the highest transcendence grade,
    /// because there are hardly any others.
    internal static int TranscendencePotions(int mission) => ToInt(5 + Math.Pow(mission, 3) / 40);

    /// Limits a price, so that the sum for ten levels fits into an int.
    static int LimitPrice(double price) => ToInt(price / (1 + price / 2.1e8));

    static long Round(double value) => (long)Math.Round(value);
    static int ToInt(double value) => (int)Math.Min(int.MaxValue, Math.Round(value));
}
