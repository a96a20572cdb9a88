using Item = Dq.Ask.Server.EventType;

namespace ForemostUI;

/// One of the two pages of the event shop, for common or for rare event coins.
public sealed class EventPanel(EventShopType shopType) : ListPanel
{
    static readonly Item[][] s_items =
    [
        [
            Item.코스튬_쿠폰, Item.소환_포션, Item.각성_포션_10퍼센트, Item.일반_아이템_상자, Item.고급_아이템_상자,
            Item.고급_봉인석_상자, Item.고급_스킬석_상자, Item.이벤트_코인, Item.골드_10만,
        ],
        [Item.전설_마석_상자, Item.고대_룬, Item.고급_소환_포션, Item.마력_결정],
    ];

    protected override Element Layout() => List([.. s_items[(int)shopType].Select(static item => new EventListItem(item))]);
}
