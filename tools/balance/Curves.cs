namespace Balance;

/// How everything grows. These few lines decide how the game feels: change them, run the tool, and look at the picture.
static class Curves
{
    // The road: what a monster withstands and drops. A boss is worth several.

    /// Up to stage 500 newcomers have help. Monsters withstand as much more there, so that nobody stands before a wall when it ends.
    /// From stage 600 on they gain as fast as somebody whom each new morning makes twice as strong.
    /// The steeper this is, the shorter are the lives, and the ways back with them.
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

    // The hero: his tap and what the next level costs.

    /// Around level 300 it catches up with what new mornings give the guardians.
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

    // Gold has to be kept somewhere.

    internal static int MaxGold(int level) => Int(2000 * Math.Pow(level, 1.78));
    internal static int StoragePrice(int level) => Int(MaxGold(level) * .15);
    internal static int StorageHeroLevel(int level) => level <= 3 ? 1 : Math.Min(1500, 8 * (level - 3));

    // What a new morning brings, and what it buys.

    internal static int VenusOfStage(int tens) => Int((10 + 12 * tens + .75 * Math.Pow(tens, 2)) * Math.Exp(tens / 300.0));
    /// In percent, for each thousand levels of all guardians. They tell a long life from a short one:
    /// otherwise it would be best to begin anew at every chance.
    internal static int VenusOfGuardians(int thousands) => Int(3 * Math.Pow(thousands, 3));
    internal static int RelicSummon(int open) => Int(15 * Math.Pow(open, 1.3));
    internal static int RelicPrice(int level) => Int(6 + 3 * Math.Pow(level, 1.5) + Math.Pow(level / 12.0, 5));
    internal static int BlessingPrice(int level) => Int(30 * Math.Pow(level, 1.6) * Math.Pow(1.07, level));

    // What they give grows with them, so that the last drops count as much as the first.

    internal static double RelicDamage(int level, double first) => Math.Round(first * level * Math.Pow(1.02, level));
    internal static double BlessingDamage(int level) => Math.Round(6 * level * Math.Pow(1.108, level));
    /// The first level gives most, so that a tap counts beside the guardians from the first new morning on, and does not outdo them later.
    internal static double BlessingTap(int level) => Math.Round(730 * Math.Pow(level, .2) + .25 * BlessingDamage(level));

    /// In percent. Storms must end by themselves, since nobody goes to a raid or begins anew in one.
    internal static double BlessingStorm(int level) => Math.Round(Math.Min(level, 40 + .1 * level), 1);

    /// How much of the road, in percent, he need not go again: nearly half of it soon, and never so much that he could not win there.
    internal static double RebirthStage(int level) => Math.Round(80 * (1 - Math.Exp(-level / 4.0)) + .17 * level);

    // What is done again and again.

    /// Matches against servants until so many of them have joined.
    internal static long ServantWins(int servants) => Round(5 * Math.Pow(servants, 1.8));
    internal static int TranscendenceStage(int mission) => 10 * Int(Math.Pow(mission, 1.67));

    /// However high the level, ten of them fit into what gold is counted in.
    static int Countable(double price) => Int(price / (1 + price / 2.1e8));

    static long Round(double value) => (long)Math.Round(value);
    static int Int(double value) => (int)Math.Min(int.MaxValue, Math.Round(value));
}
