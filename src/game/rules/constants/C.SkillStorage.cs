/*
 * Holds the limits, times, effects, chances and prices of skill stones. SkillValue and SkillRate
 * are read by skill type first and then by level, and both have a row of zeros for type 0 and a
 * zero for level 0. A new skill type therefore needs a row in SkillValue, a first chance in
 * SkillRate and a larger count in SkillStoneType.
 */
using T.SkillStorage;

public static partial class C
{
    public static partial class SkillStorage
    {
        public const string CunInSignal = "SkillStoneCutInEnd";
        /// <summary>
        /// The tables by level have MaxSkillStoneLevel + 1 entries, but none is sized from it, so a
        /// higher limit means extending each of them and Rates.
        /// </summary>
        public const int MaxPartyMember = 5, MaxSkillStoneLevel = 10, InventorySize = 100, AttackCount = 6;
        /// <summary>
        /// CommonTerm and RaidTerm equal the cool times divided by MaxPartyMember (120 / 5 = 24, 50
        /// / 5 = 10), but as literals they do not follow a change.
        /// </summary>
        public const float AttackTerm = 4,
            AttackTime = 20,
            BuffTime = 120,
            MaxCommonCoolTime = 120,
            MaxRaidCoolTime = 50,
            CommonTerm = 24,
            RaidTerm = 10;

        /// Indexed by SkillType and level.
        public static readonly long[][] SkillValue =
        [
            new long[11],
            [0, 20, 40, 60, 90, 120, 150, 200, 250, 300, 400],
            [0, 40, 80, 120, 180, 240, 300, 400, 500, 600, 800],
            [0, 500_000, 1_000_000, 2_000_000, 6_000_000, 18_000_000, 54_000_000, 216_000_000, 864_000_000, 3_456_000_000, 17_280_000_000],
            [
                0, 875_000, 1_750_000, 3_500_000, 10_500_000, 31_500_000, 94_500_000, 378_000_000, 1_512_000_000, 6_048_000_000,
                30_240_000_000,
            ],
            [0, 150_000, 300_000, 600_000, 1_800_000, 5_400_000, 16_200_000, 64_800_000, 259_200_000, 1_036_800_000, 5_184_000_000],
            [0, 20, 25, 30, 35, 40, 45, 50, 55, 60, 70],
            [0, 10, 11, 12, 13, 14, 15, 16, 17, 18, 20],
            [0, 50, 60, 70, 85, 100, 115, 135, 155, 175, 200],
            [0, 2, 3, 4, 5, 6, 7, 9, 11, 13, 15],
            [0, 10, 15, 20, 25, 30, 35, 45, 55, 65, 75],
        ];

        /// The chance that a stone takes effect, in percent, indexed by SkillType and level. It rises at the levels 4, 7 and 10.
        public static readonly float[][] SkillRate = [new float[11], .. new[] { 35, 20, 55, 35, 55, 35, 5, 10, 10, 10 }.Select(Rates)];

        /// <summary>
        /// The integer division i / 3 makes the steps of three levels, so it must come before the
        /// multiplication by 3f. A first chance of 35 gives 35 for levels 1 to 3, 38 for 4 to 6, 41
        /// for 7 to 9 and 45 for 10.
        /// </summary>
        static float[] Rates(int first) => [0, .. Enumerable.Range(0, 10).Select(i => first + (i < 9 ? i / 3 * 3f : 10))];

        /// The materials for upgrading a stone and its selling price, indexed by level.
        public static readonly int[]
            UsedMPCristal = [0, 1, 10, 10, 15, 15, 15, 50, 50, 50, 90],
            UsedGuardianSoul = [0, 1, 1, 1, 15, 15, 15, 50, 50, 50, 90],
            UsedSealedCrystal = [0, 0, 0, 0, 15, 15, 15, 50, 50, 50, 90],
            UsedSOL = [0, 0, 0, 0, 0, 0, 0, 50, 50, 50, 90],
            UsedRuby = [0, 100, 100, 100, 200, 200, 200, 300, 300, 300, 400],
            SkillStoneSellPrice = [0, 5, 10, 15, 20, 25, 30, 35, 40, 45, 50],
            SkillStoneIndex = [0, 1, 1, 1, 1, 1, 2, 2, 3, 3, 3],
            SkillTierPercent = [10, 10, 10, 10, 10, 10, 10, 10, 10, 10];

        /// <summary>
        /// Type 0 is left out, so index 0 holds type 1.
        /// </summary>
        public static readonly SkillType[] SkillStoneType = [.. Enumerable.Range(1, 10).Select(i => (SkillType)i)];
    }
}
