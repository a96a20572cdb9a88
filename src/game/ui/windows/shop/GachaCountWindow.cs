/*
 * Shows what a box contains and how many of each item the player has drawn. Layout builds MaxRows
 * rows from parallel arrays, in which one index stands for one row. OpenWinodw takes the box from
 * UI.G.FocusGachaType, fills a row per item and hides the others. ShowBanner comes from the base
 * class, which keeps the window hidden until the banner is loaded.
 */
using T.Server;
using T.SubId;

namespace ForemostUI;

/// Lists the content of a box, and how much of it has been drawn.
public sealed class GachaCountWindow : BannerWindow
{
    /// <summary>
    /// D3 and D2 pad with zeros, so 7 of 150 reads [ 007 / 150 ].
    /// </summary>
    const string AllCountFormat = "[ {0:D3} / {1:D3} ]", CountFormat = "[ {0:D2} / {1:D2} ]";
    /// <summary>
    /// Items beyond this number are not shown, so a box with more of them needs a higher value.
    /// </summary>
    const int MaxRows = 15;

    /// <summary>
    /// Indexed by the number of the grade, where 0 and 1 both read N. A grade above 3 would throw,
    /// so a new one needs an entry here.
    /// </summary>
    static readonly string[] s_grades = ["N", "N", "R", "SR"];

    /// The icons of the items.
    static readonly Dictionary<Msg, int> s_icons = new()
    {
        [Msg.이미르_포션] = 6, [Msg.각성_물약_2_퍼센트] = 58, [Msg.각성_물약_20_퍼센트] = 57, [Msg.각성_물약_40_퍼센트] = 63,
        [Msg.각성_물약_100_퍼센트] = 0, [Msg.소환_물약_1_퍼센트] = 59, [Msg.소환_물약_10_퍼센트] = 13, [Msg.발드르_포션] = 11,
        [Msg.고급_장비_상자] = 52, [Msg.전설_장비_상자] = 51, [Msg.일반_봉인석_상자] = 54, [Msg.고급_봉인석_상자] = 53,
        [Msg.일반_스킬석_상자] = 54, [Msg.고급_스킬석_상자] = 53, [Msg.일반_아이템_상자] = 56, [Msg.고급_아이템_상자] = 55,
        [Msg.특수_재료_상자] = 61, [Msg.강화_재료_상자] = 62, [Msg.이계의_기운] = 19, [Msg.코스튬_쿠폰] = 17,
        [Msg.가디언_레벨] = 60, [Msg.가디언_코스튬] = 50,
    };

    Element[] _objs;
    Image[] _icons;
    Tag[] _grades;
    Label[] _names, _counts;
    Label _allCount;

    protected override Element Layout()
    {
        _icons = Each(MaxRows, static _ => Icon());
        _grades = Each(MaxRows, static _ => Tag());
        _names = Each(MaxRows, static _ => Small());
        _counts = Each(MaxRows, static _ => Small());
        _objs = Each(MaxRows, i =>
            (Element)Row(Sizes.SmallGap, [_icons[i], _grades[i].Wide(Sizes.Icon), _names[i].Grow().ToLeft(), _counts[i]]));
        return Window(_title = Heading(), CloseBtn, [
            Pieces.Banner(_banner = Image(), _allCount = Label()),
            Card([Column(Sizes.TinyGap, _objs)]),
        ]);
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        var (box, account) = (UI.G.FocusGachaType, UserData.ServerValue);
        var isQuorvulGames = KZ.App.Act.Publisher == KZ.App.K.Publisher.QuorvulGames;
        _title.Text = Prizes.Title(box);
        // Only the event box in one edition has its own total.
        var all = isQuorvulGames && box == GachaType.EventGacha ? C.Gacha.MaxEventGacha : C.Gacha.MaxGacha;
        _allCount.Text = Text.Verbatim(AllCountFormat).With(Dq.Ask.Gacha.GetAllGachaItemCount(account, box), all);
        ShowBanner(Prizes.Banner(box switch { GachaType.SpecialGuardian => 22, GachaType.EventGacha => 23, _ => 21 }));
        var items = Dq.Ask.Gacha.GetItems(box);
        for (var i = 0; i < MaxRows; i++)
        {
            // The assignment shows or hides the row, and its result decides whether to fill it.
            // Rows left over from a longer list are hidden this way.
            if (!(_objs[i].Shown = i < items.Length)) continue;
            var (item, count) = (items[i].ItemType, items[i].ItemCount);
            var (grade, drawn) = ((int)Dq.Ask.Gacha.GetGrade(item, 1), Dq.Ask.Gacha.GetGachaItemCount(account, box, item));
            // An item that is missing from s_icons gets number 0, the default of int, and so the
            // same icon as an item listed with 0.
            _icons[i].Picture = ConversionGageWindow.Goods(s_icons.GetValueOrDefault(item));
            _grades[i].Show(Text.Verbatim(s_grades[grade]), Wandlight.Recipes.Plates.Of(grade).Tag);
            var name = Say(LangMessage.Name, (int)item);
            _names[i].Text = isQuorvulGames && item == Msg.이미르_포션
                ? Text.Verbatim(C.Ui.SpaceFormat).With(name, C.Gacha.EventGacha.YimirPotion)
                : name;
            _counts[i].Text = Text.Verbatim(CountFormat).With(drawn, count);
            // An item that is used up fades to half: 2 of 3 drawn stays at 1, 3 of 3 gets .5.
            _objs[i].Alpha = drawn < count ? 1 : .5f;
        }
    }
}
