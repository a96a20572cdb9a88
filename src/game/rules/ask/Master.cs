/*
 * Reads and changes the hero's record: stories, costumes, crew, skills, blessings and the magic
 * stick, plus the timed buffs in the server record. Several fields hold more than one number,
 * split by decimal place or by bit, so they should be read and written through the pairs of
 * methods here. Levels then serve as indexes into the data tables or constants, which give values
 * and prices. The methods that change something write to the record and do no more: they spend
 * nothing and don't start a recompute of the battle values.
 */
using T.Guardian;
using T.Master;
using T.Relic;
using T.Ud;

namespace Dq;

public static partial class Ask
{
    public static partial class Master
    {
        /// <summary>
        /// Each story count has three decimal digits, so 999 is the most that fits.
        /// </summary>
        const int MostStories = 999;

        static readonly Random s_random = new();

        /// <summary>
        /// The main story is in the last three digits and the other type above them: 12034 means 34
        /// main stories and 12 others.
        /// </summary>
        public static int GetReadStory(T.Ud.Master ud, T.Story.Type type) => type == T.Story.Type.Main ? ud.MainStoryRead % 1000 : ud.MainStoryRead / 1000;
        /// <summary>
        /// The stored number is a count, so with 5 stored, stories 0 to 4 are read.
        /// </summary>
        public static bool GetIsReadStory(T.Ud.Master ud, T.Story.Type type, int index) => index < GetReadStory(ud, type);

        public static void SetReadStory(T.Ud.Master ud, T.Story.Type type, int index)
        {
            // A larger number would spill into the other count, so the call is ignored and the
            // record stays as it was.
            if (index > MostStories) return;
            // The half that is not being set is carried over. From 12034, setting main to 50 gives
            // 12050, and setting the other to 13 gives 13034.
            ud.MainStoryRead = type == T.Story.Type.Main ? ud.MainStoryRead / 1000 * 1000 + index : ud.MainStoryRead % 1000 + index * 1000;
        }

        /// <summary>
        /// Story rewards are bits of HaveCostume2, despite the field's name.
        /// </summary>
        public static bool IsRewardStory(T.Ud.Master ud, int index) => Digits.Bit(ud.HaveCostume2, index);
        public static void SetRewardStory(T.Ud.Master ud, int index, bool state) => ud.HaveCostume2 = Digits.WithBit(ud.HaveCostume2, index, state);

        /// <summary>
        /// Each costume has one digit, chosen by the last digit of its index: index 3 uses digit 4,
        /// and so would index 13.
        /// </summary>
        public static bool HasCostume(T.Ud.Master ud, int costumeIndex) => Digits.Get(ud.HaveCostume1, costumeIndex % 10 + 1) != 0;
        public static void AddCostume(T.Ud.Master ud, int costumeIndex) => ud.HaveCostume1 = Digits.With(ud.HaveCostume1, costumeIndex % 10 + 1, 1, 1);

        public static bool IsGuardianCrew(T.Ud.Master ud, GuardianType type)
        {
            // Type 0 is refused before the search, or a crew slot holding 0 would count as a
            // match.
            if (type == 0) return false;
            for (var i = 0; i < C.Master.EndGuardianCrews; i++)
                if (ud.GetGuardianCrew(i) == type) return true;
            return false;
        }

        public static bool IsValidOrder(T.Ud.Master ud) => true;

        public static int GetSkillLevel(SkillKind kind, T.Ud.Master ud) => ud.GetSkillLevel(kind);
        /// <summary>
        /// The level is the direct index, so level 0 reads the first entry of Values.
        /// </summary>
        public static float GetSkillValue(SkillKind kind, T.Ud.Master ud, T.Db.Master.Skills skillsDb) => skillsDb.SkillList[(int)kind].Values[ud.GetSkillLevel(kind)];

        /// Each skill but the first has a relic that makes it longer.
        public static int GetSkillDuration(SkillKind kind, T.Ud.Master ud, T.Db.Master.Skills skillsDb, T.Ud.Relics relicsUd, T.Db.Relic.Relics relicsDb)
        {
            var duration = skillsDb.SkillList[(int)kind].Duration;
            // Skills outside this range have no relic and keep the table's duration.
            if (kind is < SkillKind.CountinuousAttack or > SkillKind.TapDamageUp) return duration;
            // The relic is found by distance from the first skill in the range, so the time relics
            // must stand in the enum in the same order as the skills they lengthen.
            var relic = RelicType.Skill2TimeUp + (kind - SkillKind.CountinuousAttack);
            // A relic at level 0 adds nothing, and a fraction in the relic's value is cut off.
            return duration + (Relic.GetLevel(relicsUd, (int)relic) > 0 ? (int)Relic.GetValue(relic, relicsDb, relicsUd) : 0);
        }

        /// One hit: true when it is critical.
        public static bool FinalDamage(T.Cash.CashMaster cash, out long damage)
        {
            // The roll runs from 10 to 1000 and is compared with ten times the percentage, so a
            // chance of 100 is met by each roll and one below 1 by none.
            var critical = s_random.Next(10, 1001) <= cash.크리티컬_발생_확률 * 10;
            // Both damages were computed beforehand in the cash object; the roll just picks one.
            damage = critical ? cash.총_데미지_크리티컬_적용 : cash.총_데미지_크리티컬_미적용;
            return critical;
        }
    }

    /// What a player buys for some hours, and what newcomers get.
    public static partial class Buff
    {
        static bool IsNewbi(BuffKind kind) => kind is BuffKind.NewbiTotalDPSplus or BuffKind.NewbiTAPplus;

        /// <summary>
        /// BeginTime marks a buff without an end time. The newcomer buffs get it whatever the
        /// record holds.
        /// </summary>
        public static DateTime GetFinishTime(T.Ud.Server ud, BuffKind kind) => IsNewbi(kind) ? C.Time.BeginTime : ud.GetBuff((int)kind);

        public static void SetFinishTime(T.Ud.Server ud, BuffKind kind, DateTime time)
        {
            // A time given for a newcomer buff is dropped without notice.
            if (!IsNewbi(kind)) ud.SetBuff((int)kind, time);
        }

        public static bool IsBuffActive(T.Ud.Server ud, BuffKind kind)
        {
            var end = GetFinishTime(ud, kind);
            // Without an end time the newcomer rule in User decides. Otherwise the buff runs until
            // its end and is off at that very moment.
            return end == C.Time.BeginTime ? User.GetActiveNewbiBuff(ud, kind) : end > UtcClock.Now;
        }

        /// In seconds; -1 for one that has no end.
        public static int GetLeftActiveTime(T.Ud.Server ud, BuffKind kind)
        {
            var end = GetFinishTime(ud, kind);
            // Parts of a second are cut off, so 0 can be returned while IsBuffActive is still
            // true. Use that method, not this number, to test for an active buff.
            return end == C.Time.BeginTime ? -1 : (int)Math.Max(0, (end - UtcClock.Now).TotalSeconds);
        }

        /// <summary>
        /// Newcomer buffs depend on the stage; the rest have fixed values, and a kind outside the
        /// array is worth 0.
        /// </summary>
        public static int GetValue(BuffKind kind, int currentStage) => kind switch
        {
            BuffKind.NewbiTAPplus => C.Buff.NewbiTAPplus(currentStage),
            BuffKind.NewbiTotalDPSplus => C.Buff.NewbiTotalDPSplus(currentStage),
            _ => (int)kind >= 0 && (int)kind < C.Buff.Values.Length ? C.Buff.Values[(int)kind] : 0,
        };
    }

    public static partial class Blessing
    {
        public static int GetLevel(T.Ud.Master ud, BlessingKind kind) => ud.GetBlessingLevel(kind);
        public static void SetLevel(T.Ud.Master ud, BlessingKind kind, int level) => ud.SetBlessingLevel(kind, level);

        public static int GetAllLevel(T.Ud.Master ud)
        {
            var sum = 0;
            // None and End are markers and are left out of the sum.
            for (var kind = BlessingKind.None + 1; kind < BlessingKind.End; kind++) sum += ud.GetBlessingLevel(kind);
            return sum;
        }

        /// <summary>
        /// The price list starts with an entry for level 0, so 11 prices mean a top level of 10.
        /// The kinds share one list, so kind does not change the answer.
        /// </summary>
        public static int MaxLevel(BlessingKind kind) => DataBase.Master.Blessing.Prices().Count - 1;
        public static bool IsMaxLevel(BlessingKind kind, int level) => level >= MaxLevel(kind);
        /// <summary>
        /// Level 0 gives 0 without touching the table.
        /// </summary>
        public static double GetValue(T.Ud.Master ud, BlessingKind kind) => GetLevel(ud, kind) is not 0 and var level ? DataBase.Master.Blessing.Get(kind)!.Values[level] : 0;

        public static int UpgradePrice(T.Ud.Master ud, BlessingKind kind)
        {
            int level = GetLevel(ud, kind), most = MaxLevel(kind);
            // The price of a level is stored under the level it leads to: at level 3 this reads
            // entry 4. A price of 0 at the top means there is nothing to buy, not that it is free.
            return level == most ? 0 : DataBase.Master.Blessing.Prices()[Math.Min(level + 1, most)];
        }
    }

    public static partial class MagicStick
    {
        /// <summary>
        /// MagicStickLevel holds two numbers: the chosen step times 10000 plus the level. 20035
        /// means step 2 and level 35.
        /// </summary>
        const int Chosen = 10_000;

        public static int GetMagicStickLevel(T.Ud.Master hero) => hero.MagicStickLevel % Chosen;
        /// <summary>
        /// Adding the difference leaves the chosen step alone: setting level 40 on 20035 adds 5 and
        /// gives 20040.
        /// </summary>
        public static void SetMagicStickLevel(T.Ud.Master hero, int level) => hero.MagicStickLevel += Math.Clamp(level, 0, C.MagicStick.MaxLevel) - GetMagicStickLevel(hero);
        public static int GetMagicStickSelect(T.Ud.Master hero) => hero.MagicStickLevel / Chosen;
        /// <summary>
        /// The level is read out and put back under the new step, so 20035 with step 3 becomes
        /// 30035.
        /// </summary>
        public static void SetMagicStickSelect(T.Ud.Master hero, int step) => hero.MagicStickLevel = GetMagicStickLevel(hero) + Math.Clamp(step, 0, C.MagicStick.MaxStep) * Chosen;
        public static bool IsMaxLevel(int level) => level >= C.MagicStick.MaxLevel;
        /// <summary>
        /// One price covers ten levels: 0 to 9 use entry 0, 10 to 19 entry 1. The clamp keeps high
        /// levels on the entry at MaxStep.
        /// </summary>
        public static int GetLevelUpPrice(T.Ud.Master hero) => C.MagicStick.LevelUpPrices[Math.Clamp(GetMagicStickLevel(hero) / 10, 0, C.MagicStick.MaxStep)];

        /// Says whether a step lies outside: its name says the opposite.
        public static bool IsValidStepIndex(int step) => step is < 0 or > C.MagicStick.MaxStep;

        /// The steps learned without a gap.
        public static int GetMagicStickStep(T.Ud.Master hero)
        {
            // Counting stops at the first step not learned: with steps 1, 2 and 4 learned the
            // result is 2.
            var step = 0;
            while (step < C.MagicStick.MaxStep && Digits.Bit(hero.MagicStickSkill, step + 1)) step++;
            return step;
        }

        public static bool IsLearnedSkill(T.Ud.Master hero, int step) => IsLearnedSkill(hero.MagicStickSkill, step);
        /// <summary>
        /// The negation is right, as IsValidStepIndex is true for a step outside the range.
        /// </summary>
        public static bool IsLearnedSkill(int magicStickSkill, int step) => !IsValidStepIndex(step) && Digits.Bit(magicStickSkill, step);
        public static void SetMagicStickStep(T.Ud.Master hero, int step, bool learn) => hero.MagicStickSkill = Digits.WithBit(hero.MagicStickSkill, step, learn);

        /// <summary>
        /// Steps are learned in order, and each needs ten levels more: step 3 needs step 2 learned,
        /// level 30 and the rubies. Step 0 can't pass, as the next step is at least 1. Nothing is
        /// spent or learned here.
        /// </summary>
        public static bool CanLearnMagicStickStep(T.Ud.Master hero, T.Ud.Storage storage, int step) =>
            !IsValidStepIndex(step) && !IsLearnedSkill(hero, step) && step == GetMagicStickStep(hero) + 1 &&
            GetMagicStickLevel(hero) >= step * 10 && storage.GetAllRuby() >= C.MagicStick.StepUpPrices[step];

        public static MagicStickKind GetMagicStickKind(int step) => IsValidStepIndex(step) ? MagicStickKind.None : C.MagicStick.MagicStickTypes[step];
        /// <summary>
        /// A step has one kind, and its value stands in that kind's array at the step's own index.
        /// A kind without an array gives 0.
        /// </summary>
        public static int GetMagicStickValue(int step) => IsValidStepIndex(step) ? 0 : Values(GetMagicStickKind(step))?[step] ?? 0;

        public static int GetTotalValue(T.Ud.Master hero, MagicStickKind kind)
        {
            if (Values(kind) is not { } values) return 0;
            var sum = 0;
            // Steps of other kinds are added too, with whatever this kind's array holds at their
            // index. Each array therefore needs entries up to MaxStep; entry 0 is not counted.
            for (var step = GetMagicStickStep(hero); step > 0; step--) sum += values[step];
            return sum;
        }

        /// <summary>
        /// Null means the kind has no values, and both callers turn it into 0. A new kind needs a
        /// line here to have any effect.
        /// </summary>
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
