namespace Balance;

/// How everything grows. These few lines decide how the game feels: change them, run the tool, and look at the picture.
static class Curves
{
    // The road: what a monster withstands and drops. A boss is worth several.

    /// Up to stage 500 newcomers have help. Monsters withstand as much more there, so that nobody stands before a wall when it ends.
    /// Around stage 550 they withstand more than half as much again: by then rubies have woken most guardians.
    internal static long MonsterHp(int stage) => Round((Math.Min(15 * Math.Pow(stage, 1.7), 2300 + 160 * stage) + .4 * Math.Pow(stage, 2.3)) * (1 + Math.Pow(stage / 280.0, 1.2)) * (1 + .6 * Math.Exp(-Math.Pow((stage - 550) / 200.0, 2))) + 6 * Math.Pow(stage / 500.0, 2) * C.Buff.NewbiTotalDPSplus(stage));
    internal static long BossHp(int stage) => (long)(MonsterHp(stage) * Math.Clamp(2 + .1 * (stage - 5), 2, 7));
    internal static int MonsterGold(int stage) => Int(5 + 2 * stage + .1 * Math.Pow(stage, 1.7));
    internal static int BossGold(int stage) => MonsterGold(stage) * 6;

    // The hero: his tap and what the next level costs.

    internal static long TapDamage(int level) => Round(4 + 1.5 * level + .06 * Math.Pow(level, 2));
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

    internal static int VenusOfStage(int tens) => Int(20 + 25 * tens + 1.5 * Math.Pow(tens, 2));
    internal static int RelicSummon(int open) => Int(15 * Math.Pow(open, 1.3));
    internal static int RelicPrice(int level) => Int(6 + 3 * Math.Pow(level, 1.5));
    internal static int BlessingPrice(int level) => Int(30 * Math.Pow(level, 1.6));

    // What is done again and again.

    /// Matches against servants until so many of them have joined.
    internal static long ServantWins(int servants) => Round(5 * Math.Pow(servants, 1.8));
    internal static int TranscendenceStage(int mission) => 10 * Int(Math.Pow(mission, 1.67));

    /// However high the level, ten of them fit into what gold is counted in.
    static int Countable(double price) => Int(price / (1 + price / 2.1e8));

    static long Round(double value) => (long)Math.Round(value);
    static int Int(double value) => (int)Math.Min(int.MaxValue, Math.Round(value));
}
