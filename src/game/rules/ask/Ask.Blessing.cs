/*
 * Reads and writes the levels of the master's blessings and looks up their values and prices.
 * Levels live in the user record, while one price list, indexed by level, serves all kinds and
 * also sets the highest level.
 */
using T.Master;

namespace Dq;

public static partial class Ask
{
    public static partial class Blessing
    {
        public static int GetLevel(T.Ud.Master ud, BlessingKind kind) => ud.GetBlessingLevel(kind);
        public static void SetLevel(T.Ud.Master ud, BlessingKind kind, int level) => ud.SetBlessingLevel(kind, level);

        public static int GetAllLevel(T.Ud.Master ud)
        {
            var sum = 0;
            for (var kind = BlessingKind.None + 1; kind < BlessingKind.End; kind++) sum += ud.GetBlessingLevel(kind);
            return sum;
        }

        /// <summary>
        /// Entry 0 belongs to level 0, so a list of 11 prices means a highest level of 10.
        /// </summary>
        public static int MaxLevel(BlessingKind kind) => DataBase.Master.Blessing.Prices().Count - 1;
        public static bool IsMaxLevel(BlessingKind kind, int level) => level >= MaxLevel(kind);
        public static double GetValue(T.Ud.Master ud, BlessingKind kind) =>
            GetLevel(ud, kind) is not 0 and var level ? DataBase.Master.Blessing.Get(kind)!.Values[level] : 0;

        public static int UpgradePrice(T.Ud.Master ud, BlessingKind kind)
        {
            int level = GetLevel(ud, kind), maxLevel = MaxLevel(kind);
            // The price of a level is stored at that level, hence level + 1.
            return level == maxLevel ? 0 : DataBase.Master.Blessing.Prices()[Math.Min(level + 1, maxLevel)];
        }
    }
}
