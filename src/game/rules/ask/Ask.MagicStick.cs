/*
 * Reads and changes the wand state, which is packed into two numbers of the hero: MagicStickLevel,
 * and MagicStickSkill with one bit per learned step. CanLearnMagicStickStep only checks the
 * conditions; the caller must pay the price and then call SetMagicStickStep. Bonuses come from the
 * unbroken run of learned steps, which GetMagicStickStep counts and GetTotalValue sums.
 */
using T.Master;

namespace Dq;

public static partial class Ask
{
    /// The hero's wand. Its steps are its forms. MagicStickLevel is the level, plus 10,000 times the selected step.
    public static partial class MagicStick
    {
        /// <summary>
        /// The stored number 30,045 means step 3 and level 45. Levels must stay below this divisor,
        /// or they would spill into the step.
        /// </summary>
        const int DivideSelect = 10_000;

        public static int GetMagicStickLevel(T.Ud.Master hero) => hero.MagicStickLevel % DivideSelect;
        /// <summary>
        /// Adds only the difference to the old level, which keeps the selected step: going from 45
        /// to 50 turns 30,045 into 30,050.
        /// </summary>
        public static void SetMagicStickLevel(T.Ud.Master hero, int level) =>
            hero.MagicStickLevel += Math.Clamp(level, 0, C.MagicStick.MaxLevel) - GetMagicStickLevel(hero);
        public static int GetMagicStickSelect(T.Ud.Master hero) => hero.MagicStickLevel / DivideSelect;
        public static void SetMagicStickSelect(T.Ud.Master hero, int step) =>
            hero.MagicStickLevel = GetMagicStickLevel(hero) + Math.Clamp(step, 0, C.MagicStick.MaxStep) * DivideSelect;
        public static bool IsMaxLevel(int level) => level >= C.MagicStick.MaxLevel;
        /// <summary>
        /// The price changes every ten levels, so level 37 uses entry 3. The clamp keeps high
        /// levels on the last entry.
        /// </summary>
        public static int GetLevelUpPrice(T.Ud.Master hero) =>
            C.MagicStick.LevelUpPrices[Math.Clamp(GetMagicStickLevel(hero) / 10, 0, C.MagicStick.MaxStep)];

        /// Returns true if the step is not valid, contrary to the name.
        public static bool IsValidStepIndex(int step) => step is < 0 or > C.MagicStick.MaxStep;

        /// Returns the number of learned steps before the first gap.
        public static int GetMagicStickStep(T.Ud.Master hero)
        {
            // Bit 0 is not read. With steps 1, 2 and 4 learned, the result is 2.
            var step = 0;
            while (step < C.MagicStick.MaxStep && Digits.Bit(hero.MagicStickSkill, step + 1)) step++;
            return step;
        }

        public static bool IsLearnedSkill(T.Ud.Master hero, int step) => IsLearnedSkill(hero.MagicStickSkill, step);
        /// <summary>
        /// The negation is right, because IsValidStepIndex returns true for a step out of range.
        /// </summary>
        public static bool IsLearnedSkill(int magicStickSkill, int step) => !IsValidStepIndex(step) && Digits.Bit(magicStickSkill, step);
        public static void SetMagicStickStep(T.Ud.Master hero, int step, bool learn) =>
            hero.MagicStickSkill = Digits.WithBit(hero.MagicStickSkill, step, learn);

        /// <summary>
        /// Step 3 needs step 2 as the last learned one, and level 30. The range check must come
        /// first, since it protects the index into StepUpPrices.
        /// </summary>
        public static bool CanLearnMagicStickStep(T.Ud.Master hero, T.Ud.Storage storage, int step) =>
            !IsValidStepIndex(step) && !IsLearnedSkill(hero, step) && step == GetMagicStickStep(hero) + 1 &&
            GetMagicStickLevel(hero) >= step * 10 && storage.GetAllRuby() >= C.MagicStick.StepUpPrices[step];

        public static MagicStickKind GetMagicStickKind(int step) =>
            IsValidStepIndex(step) ? MagicStickKind.None : C.MagicStick.MagicStickTypes[step];
        public static int GetMagicStickValue(int step) => IsValidStepIndex(step) ? 0 : Values(GetMagicStickKind(step))?[step] ?? 0;

        public static int GetTotalValue(T.Ud.Master hero, MagicStickKind kind)
        {
            if (Values(kind) is not { } values) return 0;
            var sum = 0;
            // Entry 0 is not added, and steps after a gap give nothing.
            for (var step = GetMagicStickStep(hero); step > 0; step--) sum += values[step];
            return sum;
        }

        static int[]? Values(MagicStickKind kind) => kind switch
        {
            MagicStickKind.StrikeAttackUp => C.MagicStick.StrikeUpValues,
            MagicStickKind.TapDamageUp => C.MagicStick.TapUpValues,
            MagicStickKind.CriticalDamageUp => C.MagicStick.CriticalDamageUpValues,
            MagicStickKind.TapToDps => C.MagicStick.TapToDpsValues,
            _ => null,
        };
    }
}
