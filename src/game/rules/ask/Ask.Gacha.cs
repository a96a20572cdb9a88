using T.Server;

namespace Dq;

public static partial class Ask
{
    /// Boxes that hold a fixed set of things. The account counts what was drawn: two digits a thing, five things a value.
    public static partial class Gacha
    {
        public static GachaInfo[] Items(GachaType type) => type switch
        {
            GachaType.SpecialGuardian => C.Gacha.SpecialGuardianGacha.ItemList,
            GachaType.EventGacha => C.Gacha.EventGacha.ItemList,
            _ => C.Gacha.SeasonCostumeGacha.ItemList,
        };

        /// The first of the values that count for a box.
        static int Base(GachaType type) => type switch
        {
            GachaType.SpecialGuardian => 4,
            GachaType.ReturnCostume => 7,
            GachaType.EventGacha => 10,
            _ => 1,
        };

        public static int GetGachaItemCount(T.Ud.Server serverUd, int index, int remain) =>
            Digits.Get(serverUd.GetGachaInfo(index), 2 * remain + 1, 2);
        public static void SetGachaItemCount(T.Ud.Server serverUd, int index, int remain, int value) =>
            serverUd.SetGachaInfo(index, Digits.With(serverUd.GetGachaInfo(index), 2 * remain + 1, 2, value));

        static int Drawn(T.Ud.Server ud, GachaType box, int item) =>
            item < 0 ? 0 : GetGachaItemCount(ud, Base(box) + item / C.Gacha.MaxGachaIndex, item % C.Gacha.MaxGachaIndex);

        static void SetDrawn(T.Ud.Server ud, GachaType box, int item, int count)
        {
            if (item >= 0) SetGachaItemCount(ud, Base(box) + item / C.Gacha.MaxGachaIndex, item % C.Gacha.MaxGachaIndex, count);
        }

        public static int GetGachaItemCount(T.Ud.Server serverUd, GachaType gachaType, T.Server.Msg msgType) =>
            Drawn(serverUd, gachaType, GetGachaItemIndex(gachaType, msgType));
        public static void SetGachaItemCount(T.Ud.Server serverUd, GachaType gachaType, T.Server.Msg msgType, int count) =>
            SetDrawn(serverUd, gachaType, GetGachaItemIndex(gachaType, msgType), count);

        public static int GetGachaItemIndex(GachaType gachaType, T.Server.Msg msgType) =>
            Array.FindIndex(Items(gachaType), i => i.ItemType == msgType);

        public static int GetAllGachaItemCount(T.Ud.Server serverUd, GachaType gachaType)
        {
            var sum = 0;
            for (var i = 0; i < Items(gachaType).Length; i++) sum += Drawn(serverUd, gachaType, i);
            return sum;
        }

        public static bool CanOpenGacha(T.Ud.Server serverUd, GachaType gachaType, int openCount) =>
            GetAllGachaItemCount(serverUd, gachaType) + openCount <= C.Gacha.MaxGacha;

        /// How precious a reward looks.
        public static T.Storage.Equip GetGrade(T.Server.Msg msgType, int count) => (int)msgType switch
        {
            43 when count == C.Gacha.SeasonCostumeGacha.ConvertItemCount => T.Storage.Equip.전설마석,
            56 when count == C.Gacha.SpecialGuardianGacha.ConvertItemCount => T.Storage.Equip.전설마석,
            7 or 11 or 12 or 15 or 21 or 35 or 48 or 51 or 53 or 79 => T.Storage.Equip.전설마석,
            10 or 20 or 34 or 43 or 44 or 56 => T.Storage.Equip.고급마석,
            14 or 25 or 45 or 46 or 47 or 55 => T.Storage.Equip.일반마석,
            _ => T.Storage.Equip.선택안함,
        };
    }
}
