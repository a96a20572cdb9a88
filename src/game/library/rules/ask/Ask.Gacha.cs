/*
 * Gives typed access to the draw counts, limits and grades of the gacha boxes. Each public
 * overload takes the item enum of one box, adds the matching GachaType and casts the item to an
 * index for the shared helpers. The enum values must therefore follow the order of the items that
 * GetItems returns for that box.
 */
using T.Server;

namespace Dq;

partial class Ask
{
    partial class Gacha
    {
        /// <summary>
        /// Folds the type to one of two costume boxes: ReturnCostume stays, and any other value,
        /// even one unrelated to costumes, becomes SeasonCostume. Reading, writing and opening all
        /// go through it, so they agree on the box whose counts they use.
        /// </summary>
        static GachaType Costume(GachaType type) => type == GachaType.ReturnCostume ? type : GachaType.SeasonCostume;

        public static int GetGachaItemCount(T.Ud.Server serverUd, SeasonCostumeGachaItem itemType, GachaType gachaType) =>
            GetDrawnCount(serverUd, Costume(gachaType), (int)itemType);
        public static int GetGachaItemCount(T.Ud.Server serverUd, SpecialGuardianGachaItem itemType) =>
            GetDrawnCount(serverUd, GachaType.SpecialGuardian, (int)itemType);
        public static int GetGachaItemCount(T.Ud.Server serverUd, EventGachaItem itemType) =>
            GetDrawnCount(serverUd, GachaType.EventGacha, (int)itemType);
        public static void SetGachaItemCount(T.Ud.Server serverUd, SeasonCostumeGachaItem itemType, GachaType gachaType, int count) =>
            SetDrawnCount(serverUd, Costume(gachaType), (int)itemType, count);
        public static void SetGachaItemCount(T.Ud.Server serverUd, SpecialGuardianGachaItem itemType, int count) =>
            SetDrawnCount(serverUd, GachaType.SpecialGuardian, (int)itemType, count);
        public static void SetGachaItemCount(T.Ud.Server serverUd, EventGachaItem itemType, int count) =>
            SetDrawnCount(serverUd, GachaType.EventGacha, (int)itemType, count);

        /// <summary>
        /// A negative index means that the box does not contain this message type, and the limit is
        /// then 0 instead of an exception. The overloads below have no such check, so an item
        /// outside the box throws.
        /// </summary>
        public static int GetMaxCount(GachaType gachaType, T.Server.Msg msgType) =>
            GetGachaItemIndex(gachaType, msgType) is >= 0 and var item ? GetItems(gachaType)[item].ItemCount : 0;
        public static int GetMaxCount(SeasonCostumeGachaItem item) => GetItems(GachaType.SeasonCostume)[(int)item].ItemCount;
        public static int GetMaxCount(SpecialGuardianGachaItem item) => GetItems(GachaType.SpecialGuardian)[(int)item].ItemCount;
        public static int GetMaxCount(EventGachaItem item) => GetItems(GachaType.EventGacha)[(int)item].ItemCount;

        public static int GetAllSeasonCostumeGachaItemCount(T.Ud.Server serverUd, GachaType gachaType) =>
            GetAllGachaItemCount(serverUd, Costume(gachaType));
        public static int GetAllSpecialGuardianGachaItemCount(T.Ud.Server serverUd) =>
            GetAllGachaItemCount(serverUd, GachaType.SpecialGuardian);
        public static int GetAllEventGachaItemCount(T.Ud.Server serverUd) => GetAllGachaItemCount(serverUd, GachaType.EventGacha);
        public static bool CanOpenSeasonCostumeGacha(T.Ud.Server serverUd, int openCount, GachaType gachaType) =>
            CanOpenGacha(serverUd, Costume(gachaType), openCount);
        public static bool CanOpenSpecialGuardianGacha(T.Ud.Server serverUd, int openCount) =>
            CanOpenGacha(serverUd, GachaType.SpecialGuardian, openCount);
        public static bool CanOpenEventGacha(T.Ud.Server serverUd, int openCount) =>
            CanOpenGacha(serverUd, GachaType.EventGacha, openCount);

        /// <summary>
        /// The cast to uint checks both ends at once: -1 becomes 4294967295, which is not below the
        /// length. Such an item gets 선택안함 as its grade.
        /// </summary>
        static T.Storage.Equip GetGrade(GachaType box, int item) =>
            (uint)item < GetItems(box).Length ? GetGrade(GetItems(box)[item].ItemType, 1) : T.Storage.Equip.선택안함;
        public static T.Storage.Equip GetGrade(SeasonCostumeGachaItem item) => GetGrade(GachaType.SeasonCostume, (int)item);
        public static T.Storage.Equip GetGrade(SpecialGuardianGachaItem item) => GetGrade(GachaType.SpecialGuardian, (int)item);
        public static T.Storage.Equip GetGrade(EventGachaItem item) => GetGrade(GachaType.EventGacha, (int)item);
    }
}
