using T.Storage;
using T.SubId;
using Kind = KZ.TextureTextureDownload.MainPopupKind;

namespace ForemostUI;

/// What a package of the shop is good for.
public sealed class SpecialPackageWindow : BannerWindow
{
    static readonly Dictionary<StoreItemType, (int Banner, Kind? Kind)> s_packages = new()
    {
        [StoreItemType.EventPackage1] = (4, Kind.Pirel),
        [StoreItemType.EventPackage2] = (5, Kind.Nazar),
        [StoreItemType.EventPackage3] = (6, Kind.Senagel),
        [StoreItemType.올리비에_패키지] = (7, Kind.Vivirov),
        [StoreItemType.봉인석_패키지] = (8, null),
        [StoreItemType.스킬석_패키지] = (9, null),
        [StoreItemType.초심자_패키지] = (10, null),
        [StoreItemType.중급자_패키지] = (11, null),
        [StoreItemType.상급자_패키지] = (12, null),
    };

    protected override Element Layout() =>
        Window(_title = Heading(), CloseBtn, [ Pieces.Banner(_banner = Image(), _explain = Paragraph()) ]);

    static StoreItemType Focused => UI.G.FocusWeekGoods switch
    {
        WeekGoods.None => UI.G.FocusStoreItemType,
        >= WeekGoods.Goods1 and <= WeekGoods.Goods3 and var goods => StoreItemType.EventPackage1 + (goods - WeekGoods.Goods1),
        _ => StoreItemType.None,
    };

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        var item = Focused;
        // Nothing to show: nobody should have to find out how to close it.
        if (!s_packages.TryGetValue(item, out var package))
        {
            Api.Popup.Close();
            return;
        }
        Introduce(item);
        ShowBanner(package.Banner, package.Kind);
    }
}
