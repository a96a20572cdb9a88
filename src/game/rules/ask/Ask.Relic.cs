/*
 * Answers questions about a player's relics and works out their prices, bonuses and rebirth
 * points. Each relic is one packed number in the record: the getters take it apart and Set puts it
 * together again. The counting methods build on those getters, and RelicBonus and CanUpdateRelic
 * build on the counts. CanUpdateRelic decides whether an action is allowed but changes nothing,
 * while the setters check neither price nor cap. Limits and prices come from the DataBase tables,
 * which must be loaded first.
 */
using T.Relic;

namespace Dq;

public static partial class Ask
{
    /// The relics. Their value in the record has four digits for the level, one for the rebirth and one for the lock.
    public static partial class Relic
    {
        const int MasterRelic = (int)RelicType.MasterRelic, Last = (int)RelicType.End - 1;
        /// <summary>
        /// Digits count from 1 at the lowest: 110_030 is level 30 with rebirth digit 1 and lock
        /// digit 1.
        /// </summary>
        const int RebirthDigit = 5, LockDigit = 6, RebirthsForMasterRelic = 40;

        static T.Db.Relic.Relics Table => DataBase.Instance!.RelicsValue;

        public static bool IsValidRelicIndex(int index) => index > 0 && index < Table.RelicInfo.Count;
        public static int MaxRelicCount() => Table.RelicInfo.Count;

        /// <summary>
        /// -1 marks an invalid index, which keeps it apart from 0, a relic without a level.
        /// </summary>
        public static int GetLevel(T.Ud.Relics ud, int index) => IsValidRelicIndex(index) ? ud.GetLevel(index) % 10_000 : -1;

        /// Returns true if the relic is enchanted.
        public static bool IsRebirth(T.Ud.Relics ud, int index) =>
            IsValidRelicIndex(index) && Digits.Get(ud.GetLevel(index), RebirthDigit) == 1;
        public static bool IsLock(T.Ud.Relics ud, int index) => IsValidRelicIndex(index) && Digits.Get(ud.GetLevel(index), LockDigit) == 1;

        public static void SetLevel(T.Ud.Relics ud, int index, int newLevel) => Set(ud, index, 1, 4, newLevel);
        public static void SetRebirth(T.Ud.Relics ud, int index, bool flag) => Set(ud, index, RebirthDigit, 1, flag ? 1 : 0);
        public static void SetLock(T.Ud.Relics ud, int index, bool flag) => Set(ud, index, LockDigit, 1, flag ? 1 : 0);

        /// <summary>
        /// Replaces count digits starting at digit and keeps the others, so raising a level does
        /// not drop the lock. An invalid index is ignored silently.
        /// </summary>
        static void Set(T.Ud.Relics ud, int index, int digit, int count, int part)
        {
            if (IsValidRelicIndex(index)) ud.SetLevel(index, Digits.With(ud.GetLevel(index), digit, count, part));
        }

        /// The master relic opens without being summoned, as soon as nearly all others were enchanted.
        public static bool IsOpen(T.Ud.Relics ud, int index) =>
            index == MasterRelic ? RebirthRelicsCount(ud, false) >= RebirthsForMasterRelic : GetLevel(ud, index) > 0;

        /// Number of relics apart from the master relic. One edition has fewer.
        public static int OtherRelicCount => KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo ? 40 : 41;

        /// Returns true if the master relic must get its first level, because all others were enchanted.
        public static bool ShouldOpenMasterRelic(T.Ud.Relics ud) =>
            GetLevel(ud, MasterRelic) == 0 && RebirthRelicsCount(ud, false) >= OtherRelicCount;

        /// <summary>
        /// The master relic is counted through IsOpen, so with includeMaster it counts as soon as
        /// 40 others are enchanted, even at level 0.
        /// </summary>
        public static int HasCount(T.Ud.Relics ud, bool includeMaster)
        {
            var count = 0;
            for (var i = 1; i <= Last; i++) count += (i != MasterRelic || includeMaster) && IsOpen(ud, i) ? 1 : 0;
            return count;
        }

        /// <summary>
        /// IsOpen passes false here, so the master relic's own rebirth digit does not help to open
        /// it.
        /// </summary>
        public static int RebirthRelicsCount(T.Ud.Relics ud, bool includeMaster)
        {
            var count = 0;
            for (var i = 1; i <= Last; i++) count += (i != MasterRelic || includeMaster) && IsRebirth(ud, i) ? 1 : 0;
            return count;
        }

        /// <summary>
        /// At level n the upgrade costs Prices[n + 1], so an enchanted relic can rise to the last
        /// index of the list. Without enchantment the table's own limit holds.
        /// </summary>
        public static int MaxLevel(int index, bool enchanted)
        {
            if (!IsValidRelicIndex(index)) return 0;
            var relic = Table.RelicInfo[index];
            return enchanted ? relic.Prices.Count - 1 : relic.NonRebirthMaxLevel;
        }

        /// <summary>
        /// A level past the end of Values gives 0, not the last value.
        /// </summary>
        public static double GetValue(RelicType type, T.Db.Relic.Relics table, T.Ud.Relics ud)
        {
            var values = table.RelicInfo[(int)type].Values;
            var level = ud.GetLevel((int)type) % 10_000;
            return type > 0 && level < values.Count ? values[level] : 0;
        }

        /// <summary>
        /// Percent points for enchanting, chosen by the relic's limit before enchantment. A limit
        /// that is not listed gives 0, so a new one in the table needs a case here.
        /// </summary>
        public static int RelicRebirthDPS(int index) => !IsValidRelicIndex(index) ? 0 : Table.RelicInfo[index].NonRebirthMaxLevel switch
        {
            5 or 10 => 5,
            20 => 10,
            30 => 15,
            60 => 35,
            75 => 40,
            _ => 0,
        };

        /// Returns the bonus of all relics for the damage per second, in percent.
        public static int RelicBonus(T.Ud.Relics ud, bool includeMaster)
        {
            // 10 percent for each open relic, then the extra for enchanted ones: 3 open, one of
            // them enchanted with limit 30, give 30 + 15 = 45.
            var sum = 10 * HasCount(ud, includeMaster);
            for (var i = 1; i <= Last; i++)
                if ((i != MasterRelic || includeMaster) && IsRebirth(ud, i)) sum += RelicRebirthDPS(i);
            return sum;
        }

        /// <summary>
        /// CanUpdateRelic passes the count after the summon, so with 4 relics open it asks for the
        /// price of 5.
        /// </summary>
        public static int SummonVenus(int openCount) => DataBase.Relic.SummonPrice(openCount);
        public static int RetireVenus(int openCount, int index, int level) =>
            SummonVenus(openCount) + DataBase.Relic.GetRetireReward((RelicType)index, level);
        public static int ResetRuby(int openCount) => DataBase.Relic.ResetPrice(openCount);
        /// <summary>
        /// Works from the given level and state, not from the record. 0 means that there is no next
        /// level to buy, or that the relic has no level yet.
        /// </summary>
        public static int UpdateVenus(int index, int level, bool enchanted) =>
            level > 0 && IsValidRelicIndex(index) && level < MaxLevel(index, enchanted) ? Table.RelicInfo[index].Prices[level + 1] : 0;

        /// <summary>
        /// The index must be valid, because the table is read without a check. CanUpdateRelic tests
        /// it first.
        /// </summary>
        public static int UpgradeVenus(T.Ud.Relics ud, int index)
        {
            var prices = Table.RelicInfo[index].Prices;
            var level = GetLevel(ud, index);
            if (level == 0) return prices[0];
            var cap = MaxLevel(index, IsRebirth(ud, index));
            return level == cap ? 0 : prices[Math.Min(cap, level + 1)];
        }

        /// Returns the Venus points for a rebirth of the hero, without the bonus of relics.
        public static int RebirthPoint(int stage, int heroLevel, int guardianLevels)
        {
            var table = DataBase.Instance!.RebirthValue;
            // Ten stages share an entry: stages 1 to 10 give 0, stage 11 gives 1. Max covers
            // negative results for stages below 1.
            var theme = Math.Max(0, (stage - 1) / 10);
            var hundreds = heroLevel / 100;
            var thousands = guardianLevels / 1000;
            if (theme >= table.StageVenusPoints.Length || hundreds > table.MasterVenusPoints.Length) return 0;
            var percent = 0;
            // Entry 0 is not read, as less than 100 levels earn no percent. Levels beyond the last
            // entry use that entry.
            if (hundreds >= 1) percent += table.MasterVenusPoints[Math.Min(hundreds, table.MasterVenusPoints.Length - 1)];
            if (thousands >= 1) percent += table.GuardianVenusPoints[Math.Min(thousands, table.GuardianVenusPoints.Length - 1)];
            return AddPercent(table.StageVenusPoints[theme], percent);
        }

        /// Limits the result to a billion, because the totals are 32-bit numbers.
        static int AddPercent(int points, double percent, int times = 1) =>
            (int)System.Math.Min(1_000_000_000, times * (points + (long)(points * percent * .01)));

        /// <summary>
        /// Doubling comes after the bonus: 200 points with 15 percent give 230, and 460 for
        /// Multiple.
        /// </summary>
        static int AddBonus(T.Ud.Relics ud, int points, RelicType relic, T.Dq.RebirthType type = T.Dq.RebirthType.Normal) =>
            AddPercent(points, GetValue(relic, Table, ud), type == T.Dq.RebirthType.Multiple ? 2 : 1);

        public static int VenusPoint(int stage, int heroLevel, int guardianLevels, T.Ud.Relics ud, T.Dq.RebirthType type) =>
            AddBonus(ud, RebirthPoint(stage, heroLevel, guardianLevels), RelicType.VenusUp, type);

        /// <summary>
        /// The two bonuses compound: 1000 points with 10 and 20 percent give 1100, then 1320. The
        /// inner call gets no type, otherwise Multiple would double twice.
        /// </summary>
        public static int GuardianCrewPoint(int stage, int heroLevel, int guardianLevels, T.Ud.Relics ud, T.Dq.RebirthType type) =>
            AddBonus(ud, AddBonus(ud, RebirthPoint(stage, heroLevel, guardianLevels), RelicType.VenusUp), RelicType.RebirthExpUp, type);

        public static bool CanUpdateRelic(T.Ud.Relics ud, P.UpdateRelic.UpdateKind kind, int index, int rubies, int venus)
        {
            var open = HasCount(ud, false);
            // Summoning names no relic, so it is decided before the index is checked.
            if (kind == P.UpdateRelic.UpdateKind.RandomGet) return open <= 40 && venus >= SummonVenus(open + 1);
            if (index is < 1 or > Last) return false;
            bool owned = IsOpen(ud, index), locked = IsLock(ud, index), enchanted = IsRebirth(ud, index);
            // A lock forbids Return and Rebirth but not Upgrade. Upgrade tests the cap as well as
            // the price, because UpgradeVenus gives 0 at the cap, which an empty purse would
            // cover.
            return kind switch
            {
                P.UpdateRelic.UpdateKind.Return => index != MasterRelic && owned && !enchanted && !locked && rubies >= ResetRuby(open),
                P.UpdateRelic.UpdateKind.Upgrade =>
                    owned && GetLevel(ud, index) < MaxLevel(index, enchanted) && venus >= UpgradeVenus(ud, index),
                P.UpdateRelic.UpdateKind.Lock => owned && !locked,
                P.UpdateRelic.UpdateKind.UnLock => owned && locked,
                P.UpdateRelic.UpdateKind.Rebirth =>
                    index != MasterRelic && owned && !locked
                    && GetLevel(ud, index) >= MaxLevel(index, enchanted) && rubies >= C.Relic.RebirthPrice,
                _ => true,
            };
        }

        public static bool IsValidOrder(T.Ud.Relics ud) => true;
    }
}
