using T.Server;
using T.Storage;
using T.SubId;

namespace ForemostUI;

/// How boxes and what comes out of them are shown.
static class Prizes
{
    static readonly Dictionary<GachaType, (StoreItemType Name, StoreItemType Ticket)> s_boxes = new()
    {
        [GachaType.SeasonCostume] = (StoreItemType.시즌_코스튬_가챠, StoreItemType.시즌_코스튬_가챠),
        [GachaType.SpecialGuardian] = (StoreItemType.스페셜_가디언_가챠, StoreItemType.스페셜_가디언_가챠),
        // A costume that came back takes the tickets of the season.
        [GachaType.ReturnCostume] = (StoreItemType.리턴_코스튬_가챠, StoreItemType.시즌_코스튬_가챠),
        [GachaType.EventGacha] = (StoreItemType.이벤트_가챠, StoreItemType.이벤트_가챠),
    };

    public static StoreItemType Ticket(GachaType box) => s_boxes.GetValueOrDefault(box).Ticket;
    public static Text Title(GachaType box) => Say(LangStoreItem.Title, (int)s_boxes.GetValueOrDefault(box).Name);
    public static Text Explain(GachaType box) => Say(LangStoreItem.Explain, (int)s_boxes.GetValueOrDefault(box).Name);

    public static Sprite? Banner(int number) => R.UI.Sprite(GetSpriteAtExtend.UIPanelList__BannerGacha, number);

    /// A guardian, or somebody in a costume: the count says who.
    public static bool IsSomebody(Msg item) => item is Msg.가디언_레벨 or Msg.가디언_코스튬;

    /// People are drawn as icons, things as the ground beneath them.
    public static void Show(GachaInfo prize, Image icon)
    {
        var isSomebody = IsSomebody(prize.ItemType);
        Utl.Resource.Icon.Storage.SetMessageIcon(prize.ItemType, prize.ItemCount, isSomebody ? icon : null, isSomebody ? null : icon);
    }
}
