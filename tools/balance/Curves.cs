namespace Balance;

/// The formulas for prices, damage, health and rewards. After a change, run `balance play` and look at docs/road.png.
static class Curves
{
    // Stages: the health of the monsters, and the gold that they drop.

    /// New players have a damage bonus up to stage 500. Monsters have more health there, so that nobody gets stuck when the bonus ends.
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
    internal static int MonsterGold(int stage) => Int(5 + 2 * stage + .1 * Math.Pow(stage, 1.7));
    internal static int BossGold(int stage) => MonsterGold(stage) * 6;

    // The hero: the damage of a tap, and the price of the next level.

    /// Rises around level 300, to keep up with the guardians, whom rebirths make stronger.
    internal static long TapDamage(int level) =>
        Round(4 + 1.5 * level + .06 * Math.Pow(level, 2) + 26_000 / (1 + Math.Pow(350.0 / level, 6)));
    internal static int HeroPrice(int level) => Countable(6 + 2.5 * level + .016 * Math.Pow(level, 2.15) + Math.Pow(level / 70.0, 6));

    // The guardians.

    internal static long HirePrice(int guardian) => Round(45 * Math.Pow(guardian, 1.42));
    internal static long GuardianPrice(int level) => Countable(12 + 4 * level + .2 * Math.Pow(level, 2) + Math.Pow(level / 40.0, 5.75));
    internal static int SkillPrice(int slot, int level) => Int((slot + 1) * (10 + 30 * level + 6 * Math.Pow(level, 2.2)));
    internal static int RebirthExp(int level) => Int(10 + .6 * level);
    internal static int ServantAttack(int level) => Int(10 + 4 * level + .05 * level * level);
    internal static int ServantExp(int level) => Int(100 + 30 * level + level * level);

    // The size of the gold storage, and its price.

    internal static int MaxGold(int level) => Int(2000 * Math.Pow(level, 1.78));
    internal static int StoragePrice(int level) => Int(MaxGold(level) * .15);
    internal static int StorageHeroLevel(int level) => level <= 3 ? 1 : Math.Min(1500, 8 * (level - 3));

    // Venus, the reward for a rebirth, and the relics and blessings that it buys.

    internal static int VenusOfStage(int tens) => Int((10 + 12 * tens + .75 * Math.Pow(tens, 2)) * Math.Exp(tens / 300.0));
    /// In percent, for each thousand levels of all guardians. This rewards a late rebirth: otherwise it would be best to choose one at
    /// every chance.
    internal static int VenusOfGuardians(int thousands) => Int(3 * Math.Pow(thousands, 3));
    internal static int RelicSummon(int open) => Int(15 * Math.Pow(open, 1.3));
    internal static int RelicPrice(int level) => Int(6 + 3 * Math.Pow(level, 1.5) + Math.Pow(level / 12.0, 5));
    internal static int BlessingPrice(int level) => Int(30 * Math.Pow(level, 1.6) * Math.Pow(1.07, level));

    // The effect of a level grows as well, so that Venus is always worth the same.

    internal static double RelicDamage(int level, double first) => Math.Round(first * level * Math.Pow(1.02, level));
    internal static double BlessingDamage(int level) => Math.Round(6 * level * Math.Pow(1.108, level));
    /// The first level has the greatest effect, so that taps matter beside the guardians from the first rebirth on, but are not stronger
    /// later.
    internal static double BlessingTap(int level) => Math.Round(730 * Math.Pow(level, .2) + .25 * BlessingDamage(level));

    /// In percent. Series of warps must end by themselves, because the player cannot begin a raid or a rebirth during one.
    internal static double BlessingStorm(int level) => Math.Round(Math.Min(level, 40 + .1 * level), 1);

    /// The percentage of the stages that a rebirth skips. It soon reaches nearly half, but never so much that the player could not win
    /// there.
    internal static double RebirthStage(int level) => Math.Round(80 * (1 - Math.Exp(-level / 4.0)) + .17 * level);

    // Goals that repeat.

    /// How often servants must be defeated until this many have joined.
    internal static long ServantWins(int servants) => Round(5 * Math.Pow(servants, 1.8));
    internal static int TranscendenceStage(int mission) => 10 * Int(Math.Pow(mission, 1.67));

    /// Limits a price, so that the sum for ten levels fits into an int.
    static int Countable(double price) => Int(price / (1 + price / 2.1e8));

    static long Round(double value) => (long)Math.Round(value);
    static int Int(double value) => (int)Math.Min(int.MaxValue, Math.Round(value));
}
