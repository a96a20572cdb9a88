/*
 * Holds the fixed numbers for the hero, the buffs and the magic stick, and computes the longer
 * tables once when their class is initialized. The newcomers' bonus is read through two methods
 * that share one table by stage. The magic stick's bonus tables all come from s_steps, so a
 * changed bonus is edited only there. Static fields are initialized in the order of the text, so
 * s_steps must stay above the arrays built from it.
 */
using T.Master;

public static partial class C
{
    public static partial class Master
    {
        public const string RepresentationKey = "Representation", CostumeKey = "Costume", AutoName = "AutoTime", PushName = "PushTime";

        /// Seconds, and hits per second. The texts in LangStoreItem.tsv contain the same numbers.
        public const float AutoTime = 1200, AutoHitPerSeconds = 10, PushTime = 60, PushHitPerSeconds = 40;

        public const int
            MaxLevel = 2000, EndGuardianCrews = 3, MaxGuardianCrew = 3, DefaultCreticalPercentDamage = 100, EndCostume = 10,
            RebirthLevel = 200, SkillEachResetPrice = 20;
    }

    public static partial class Buff
    {
        public const int SOLPrice = 1, MaxHours = 8;

        /// The price of a newcomers' buff, and the last stage at which it has an effect.
        public const int RubyPrice = 10, LastNewbieStage = 500;

        /// Indexed by BuffKind.
        public static readonly int[] Values = [0, 3, 50, 10_000_000, 5, 1_000_000, 5, 500, 50];

        /// Indexed by stage. After every tenth stage, the value rises faster.
        public static readonly int[] NewbiTotalDPSplusData =
            [.. Enumerable.Range(0, LastNewbieStage + 1).Select(stage => (stage / 10 + 1) * (100 * (stage / 10) + 20 * (stage % 10)))];

        /// <summary>
        /// Stage 25 gives (2 + 1) × (200 + 100) = 900, and stage 500 gives 51 × 5000 = 255,000.
        /// Later stages give 0, while a negative stage throws, as only the upper end is checked.
        /// </summary>
        public static int NewbiTotalDPSplus(int stage) => stage <= LastNewbieStage ? NewbiTotalDPSplusData[stage] : 0;
        /// <summary>
        /// The division loses nothing, because each table value is a multiple of 20.
        /// </summary>
        public static int NewbiTAPplus(int stage) => NewbiTotalDPSplus(stage) / 10;
    }

    public static partial class MagicStick
    {
        /// <summary>
        /// s_steps needs MaxStep + 1 rows, as step 0 has one too; otherwise the bonus tables and
        /// the price tables differ in length.
        /// </summary>
        public const int MaxLevel = 150, MaxStep = 15;

        /// The kind and size of the bonus for each step.
        static readonly (MagicStickKind Kind, int Value)[] s_steps =
        [
            (MagicStickKind.None, 0),
            (MagicStickKind.TapDamageUp, 5), (MagicStickKind.TapToDps, 100), (MagicStickKind.CriticalDamageUp, 25),
            (MagicStickKind.TapDamageUp, 10), (MagicStickKind.StrikeAttackUp, 100), (MagicStickKind.CriticalDamageUp, 50),
            (MagicStickKind.TapDamageUp, 15), (MagicStickKind.TapToDps, 300), (MagicStickKind.CriticalDamageUp, 75),
            (MagicStickKind.TapDamageUp, 20), (MagicStickKind.StrikeAttackUp, 100), (MagicStickKind.CriticalDamageUp, 100),
            (MagicStickKind.TapDamageUp, 25), (MagicStickKind.TapToDps, 500), (MagicStickKind.CriticalDamageUp, 125),
        ];

        public static readonly MagicStickKind[] MagicStickTypes = [.. s_steps.Select(s => s.Kind)];
        /// <summary>
        /// StepUpPrices[3] is 900. LevelUpPrices starts at 100 for index 0, reaches 1500 at index
        /// 14 and ends with 0 at index MaxStep.
        /// </summary>
        public static readonly int[]
            StrikeUpValues = GetValues(MagicStickKind.StrikeAttackUp), TapUpValues = GetValues(MagicStickKind.TapDamageUp),
            CriticalDamageUpValues = GetValues(MagicStickKind.CriticalDamageUp), TapToDpsValues = GetValues(MagicStickKind.TapToDps),
            StepUpPrices = [.. Enumerable.Range(0, MaxStep + 1).Select(step => 300 * step)],
            LevelUpPrices = [.. Enumerable.Range(1, MaxStep).Select(i => 100 * i), 0];

        /// <summary>
        /// Steps of another kind stay in the result as 0, so the index remains the step. Values are
        /// not summed up: TapUpValues begins 0, 5, 0, 0, 10.
        /// </summary>
        static int[] GetValues(MagicStickKind kind) => [.. s_steps.Select(s => s.Kind == kind ? s.Value : 0)];
    }
}
