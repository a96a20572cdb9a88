using T.Server;
using T.Storage;
using T.SubId;

namespace ForemostUI;

/// The names, banners and icons of the boxes and their prizes.
static class Prizes
{
    static readonly Dictionary<GachaType, (StoreItemType Name, StoreItemType Ticket)> s_boxes = new()
    {
        [GachaType.SeasonCostume] = (StoreItemType.시즌_코스튬_가챠, StoreItemType.시즌_코스튬_가챠),
        [GachaType.SpecialGuardian] = (StoreItemType.스페셜_가디언_가챠, StoreItemType.스페셜_가디언_가챠),
        // Costumes of past seasons are drawn with the tickets of the current season.
        [GachaType.ReturnCostume] = (StoreItemType.리턴_코스튬_가챠, StoreItemType.시즌_코스튬_가챠),
        [GachaType.EventGacha] = (StoreItemType.이벤트_가챠, StoreItemType.이벤트_가챠),
    };

    public static StoreItemType Ticket(GachaType box) => s_boxes.GetValueOrDefault(box).Ticket;
    public static Text Title(GachaType box) => Say(LangStoreItem.Title, (int)s_boxes.GetValueOrDefault(box).Name);
    public static Text Explain(GachaType box) => Say(LangStoreItem.Explain, (int)s_boxes.GetValueOrDefault(box).Name);

    public static Sprite? Banner(int number) => R.UI.Sprite(GetSpriteAtExtend.UIPanelList__BannerGacha, number);

    /// True for a guardian or a costume, which is identified by the count.
    public static bool IsGuardianOrCostume(Msg item) => item is Msg.가디언_레벨 or Msg.가디언_코스튬;

    /// Shows the icon of the prize. SetMessageIcon uses its first image for guardians and costumes, and the second for all other prizes.
    public static void Show(GachaInfo prize, Image icon)
    {
        var isUnit = IsGuardianOrCostume(prize.ItemType);
        Utl.Resource.Icon.Storage.SetMessageIcon(prize.ItemType, prize.ItemCount, isUnit ? icon : null, isUnit ? null : icon);
    }
}
