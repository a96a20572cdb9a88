/*
 * Shows the banner, texts and items of one package. Focused finds the package in UI.G, and
 * s_packages supplies its banner; a package that is missing there closes the window before
 * anything is filled in. The rows are built once and then reused for each package.
 */
using T.Storage;
using T.SubId;
using Kind = KZ.TextureTextureDownload.MainPopupKind;

namespace ForemostUI;

/// Describes a package of the shop and lists its content.
public sealed class SpecialPackageWindow : BannerWindow
{
    /// <summary>
    /// A new package needs an entry here to be shown. Kind is null for banners that have none.
    /// </summary>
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

    /// <summary>
    /// A package with more items than this would lose the rest from its list.
    /// </summary>
    const int MaxRows = 4;

    /// <summary>
    /// Created here and not in Layout, because Line stores its parts by index while the rows are
    /// built.
    /// </summary>
    readonly Image[] _icons = new Image[MaxRows];
    readonly Label[] _names = new Label[MaxRows];
    Element _contents;
    Element[] _rows;

    protected override Element Layout() => Window(_title = Heading(), CloseBtn, [
        Pieces.Banner(_banner = Image(), _explain = Paragraph()),
        _contents = Card([.. _rows = Each(MaxRows, Line)]),
    ]);

    Element Line(int i) => Row(Sizes.Gap, [_icons[i] = Icon(), _names[i] = Label().ToLeft().Grow()]);

    /// <summary>
    /// A chosen week offer goes before FocusStoreItemType. Goods2 is one step after Goods1 and so
    /// gives EventPackage2, which requires both enums to keep these entries in sequence.
    /// </summary>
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
        if (!s_packages.TryGetValue(item, out var package))
        {
            Api.Popup.Close();
            return;
        }
        SetTexts(item);
        ShowContents(Dq.Ask.Storage.GetPackageItems(item));
        ShowBanner(package.Banner, package.Kind);
    }

    /// Packages that send a reward each day have no list.
    void ShowContents((T.Server.Msg Item, int Count)[] items)
    {
        _contents.Shown = items.Length > 0;
        for (var i = 0; i < MaxRows; i++)
        {
            // Assigns and tests at once, so rows left over from a longer package are hidden. With
            // two items, rows 0 and 1 are filled and rows 2 and 3 disappear.
            if (!(_rows[i].Shown = i < items.Length)) continue;
            _icons[i].Picture = R.UI.Sprite(GetSpriteAtMainUI.UIPanelList__IconPost, (int)items[i].Item);
            _names[i].Text = MainUI.MailText.Of(items[i].Item, items[i].Count);
        }
    }
}
