using static Dq.Digits;
using Mail = T.Server.Msg;

namespace Dq;

public static partial class Ask
{
    /// The shop of the running event.
    public static partial class Server
    {
        /// How often each item can be bought, its price in coins, and the kind of mail that contains it. Gold needs no mail.
        static readonly Dictionary<EventType, (int Limit, int Price, Mail Mail)> s_items = new()
        {
            [EventType.코스튬_쿠폰] = (1, 500, Mail.코스튬_쿠폰),
            [EventType.각성_포션_10퍼센트] = (5, 150, Mail.각성_물약_10_퍼센트),
            [EventType.일반_아이템_상자] = (5, 100, Mail.일반_아이템_상자),
            [EventType.고급_아이템_상자] = (2, 200, Mail.고급_아이템_상자),
            [EventType.고급_봉인석_상자] = (1, 500, Mail.고급_봉인석_상자),
            [EventType.고급_스킬석_상자] = (1, 500, Mail.고급_스킬석_상자),
            [EventType.전설_마석_상자] = (1, 10, Mail.전설_장비_상자),
            [EventType.고대_룬] = (1, 1, Mail.고대_룬),
            [EventType.고급_소환_포션] = (2, 3, Mail.소환_물약_10_퍼센트),
            [EventType.마력_결정] = (5, 1, Mail.마력_결정),
            [EventType.소환_포션] = (10, 100, Mail.소환_물약_1_퍼센트),
            [EventType.이벤트_코인] = (10, 300, Mail.이벤트_코인),
            [EventType.골드_10만] = (1, 100, Mail.None),
            [EventType.구매_초기화] = (2, 500, Mail.None),
        };

        static (int Limit, int Price, Mail Mail) Find(EventType item) => s_items.GetValueOrDefault(item, (1, 1, Mail.None));

        /// Returns the digits that count an item, in ForTempEvent or (if Second is true) in ForTempEvent3.
        static (bool Second, int First, int Count) GetCounterDigits(EventType type) => type switch
        {
            >= EventType.코스튬_쿠폰 and <= EventType.고급_소환_포션 => (false, (int)type, 1),
            EventType.마력_결정 => (true, 1, 1),
            EventType.소환_포션 => (true, 2, 2),
            EventType.이벤트_코인 => (true, 4, 2),
            EventType.구매_초기화 => (true, 6, 5),
            _ => default,
        };

        public static int GetEventCount(T.Ud.Server serverUd, EventType eventType)
        {
            if (GetCounterDigits(eventType) is not (var second, > 0 and var first, var count)) return 0;
            return Get(second ? serverUd.ForTempEvent3 : serverUd.ForTempEvent, first, count);
        }

        public static void SetEventCount(T.Ud.Server serverUd, EventType eventType, int value)
        {
            if (GetCounterDigits(eventType) is not (var second, > 0 and var first, var count)) return;
            value = Math.Min(value, EventItemLimit(eventType));
            if (second) serverUd.ForTempEvent3 = With(serverUd.ForTempEvent3, first, count, value);
            else serverUd.ForTempEvent = With(serverUd.ForTempEvent, first, count, value);
        }

        public static void InitEventCount(T.Ud.Server serverUd)
        {
            for (var type = EventType.코스튬_쿠폰; type <= EventType.구매_초기화; type++) SetEventCount(serverUd, type, 0);
        }

        public static int EventItemLimit(EventType itemType) => Find(itemType).Limit;
        public static int EventItemPrice(EventType itemType) => Find(itemType).Price;
        public static Mail EventItemMail(EventType itemType) => Find(itemType).Mail;

        public static bool CanBuyLimitItem(T.Ud.Server serverUd, EventType itemType) => itemType switch
        {
            EventType.골드_10만 => true,
            EventType.구매_초기화 => CanInitEventCount(serverUd),
            _ => IsInStock(serverUd, itemType),
        };

        static bool IsInStock(T.Ud.Server serverUd, EventType type) => GetEventCount(serverUd, type) < EventItemLimit(type);

        /// Returns how many pieces one purchase contains.
        public static int EventItemAmount(EventType itemType)
        {
            if (itemType != EventType.마력_결정) return 1;
            return KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo ? 20 : 100;
        }

        /// Returns the currency of an item: the event's coins for rare items, its small coins for all others.
        public static GameEvent.EventType EventItemCurrency(EventType itemType) =>
            itemType is >= EventType.전설_마석_상자 and <= EventType.마력_결정 ? GameEvent.EventType.이벤트_코인 : GameEvent.EventType.이벤트_하위_코인;

        public static bool CanBuyItem(T.Ud.Server serverUd, EventType itemType) =>
            CanBuyLimitItem(serverUd, itemType)
            && GameEvent.GetEventCount(serverUd, EventItemCurrency(itemType)) >= EventItemPrice(itemType);

        /// Returns true if the shop can be refilled. It must be sold out, and can be refilled twice.
        public static bool CanInitEventCount(T.Ud.Server serverUd)
        {
            for (var type = EventType.코스튬_쿠폰; type <= EventType.고급_스킬석_상자; type++)
                if (IsInStock(serverUd, type)) return false;
            return !IsInStock(serverUd, EventType.소환_포션) && !IsInStock(serverUd, EventType.이벤트_코인)
                && IsInStock(serverUd, EventType.구매_초기화);
        }
    }
}
