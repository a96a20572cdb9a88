/*
 * Keeps count of the items drawn from each box and tells whether more may be drawn. An item is
 * found by its position in the item list of the box. That position selects one of the box's fields
 * in the server record and a pair of digits in it. Reading and writing share this mapping, so
 * reordering a list would assign stored counts to other items.
 */
using T.Server;
using Grade = T.Storage.Equip;
using Item = T.Server.Msg;

namespace Dq;

public static partial class Ask
{
    /// Boxes with a fixed set of items. The account counts the drawn items, with two digits for each and five items in a field.
    public static partial class Gacha
    {
        /// <summary>
        /// ReturnCostume has no case here and takes the season costume list, although its counts
        /// have fields of their own.
        /// </summary>
        public static GachaInfo[] GetItems(GachaType type) => type switch
        {
            GachaType.SpecialGuardian => C.Gacha.SpecialGuardianGacha.ItemList,
            GachaType.EventGacha => C.Gacha.EventGacha.ItemList,
            _ => C.Gacha.SeasonCostumeGacha.ItemList,
        };

        /// Returns the first of the fields that count the items of a box.
        static int GetFirstField(GachaType type) => type switch
        {
            GachaType.SpecialGuardian => 4,
            GachaType.ReturnCostume => 7,
            GachaType.EventGacha => 10,
            _ => 1,
        };

        /// <summary>
        /// Here index is the field and remain the place in it, from 0. Place 3 is digits 7 and 8.
        /// </summary>
        public static int GetGachaItemCount(T.Ud.Server serverUd, int index, int remain) =>
            Digits.Get(serverUd.GetGachaInfo(index), 2 * remain + 1, 2);
        /// <summary>
        /// A value has two digits, so it must stay between 0 and 99.
        /// </summary>
        public static void SetGachaItemCount(T.Ud.Server serverUd, int index, int remain, int value) =>
            serverUd.SetGachaInfo(index, Digits.With(serverUd.GetGachaInfo(index), 2 * remain + 1, 2, value));

        /// <summary>
        /// With five items in a field, item 7 of EventGacha is in field 10 + 7 / 5 = 11 at place 2.
        /// Boxes start three fields apart, which leaves room for 15 items before the next box
        /// begins. An item of -1 is not in the box and counts as 0.
        /// </summary>
        static int GetDrawnCount(T.Ud.Server ud, GachaType box, int item) =>
            item < 0 ? 0 : GetGachaItemCount(ud, GetFirstField(box) + item / C.Gacha.MaxGachaIndex, item % C.Gacha.MaxGachaIndex);

        static void SetDrawnCount(T.Ud.Server ud, GachaType box, int item, int count)
        {
            // Without this check, -1 would give a negative digit position.
            if (item >= 0) SetGachaItemCount(ud, GetFirstField(box) + item / C.Gacha.MaxGachaIndex, item % C.Gacha.MaxGachaIndex, count);
        }

        public static int GetGachaItemCount(T.Ud.Server serverUd, GachaType gachaType, T.Server.Msg msgType) =>
            GetDrawnCount(serverUd, gachaType, GetGachaItemIndex(gachaType, msgType));
        public static void SetGachaItemCount(T.Ud.Server serverUd, GachaType gachaType, T.Server.Msg msgType, int count) =>
            SetDrawnCount(serverUd, gachaType, GetGachaItemIndex(gachaType, msgType), count);

        /// <summary>
        /// Returns -1 if the box has no such item. If a type is listed twice, the first entry is
        /// found.
        /// </summary>
        public static int GetGachaItemIndex(GachaType gachaType, T.Server.Msg msgType) =>
            Array.FindIndex(GetItems(gachaType), i => i.ItemType == msgType);

        /// <summary>
        /// Sums by position rather than by type, so items of the same type are not counted twice.
        /// </summary>
        public static int GetAllGachaItemCount(T.Ud.Server serverUd, GachaType gachaType)
        {
            var sum = 0;
            for (var i = 0; i < GetItems(gachaType).Length; i++) sum += GetDrawnCount(serverUd, gachaType, i);
            return sum;
        }

        /// <summary>
        /// Drawing exactly the rest of the box is allowed.
        /// </summary>
        public static bool CanOpenGacha(T.Ud.Server serverUd, GachaType gachaType, int openCount) =>
            GetAllGachaItemCount(serverUd, gachaType) + openCount <= C.Gacha.MaxGacha;

        /// Returns the grade in whose style a reward is shown.
        public static Grade GetGrade(Item msgType, int count) => msgType switch
        {
            Item.이계의_기운 when count == C.Gacha.SeasonCostumeGacha.ConvertItemCount => Grade.전설마석,
            Item.소환_물약_10_퍼센트 when count == C.Gacha.SpecialGuardianGacha.ConvertItemCount => Grade.전설마석,
            Item.이미르_포션 or Item.각성_물약_40_퍼센트 or Item.각성_물약_100_퍼센트 or Item.전설_장비_상자 or Item.고급_봉인석_상자 or Item.고급_스킬석_상자
                or Item.코스튬_쿠폰 or Item.가디언_레벨 or Item.가디언_코스튬 or Item.발드르_포션 => Grade.전설마석,
            Item.각성_물약_20_퍼센트 or Item.일반_봉인석_상자 or Item.일반_스킬석_상자 or Item.이계의_기운 or Item.고급_아이템_상자 or Item.소환_물약_10_퍼센트 => Grade.고급마석,
            Item.고급_장비_상자 or Item.각성_물약_2_퍼센트 or Item.일반_아이템_상자 or Item.특수_재료_상자 or Item.강화_재료_상자 or Item.소환_물약_1_퍼센트 => Grade.일반마석,
            _ => Grade.선택안함,
        };
    }
}
