/*
 * Lays out the library: a strip of counters, a card with the two collection bonuses, and a
 * scrolling list of banners. The labels are created empty and stored in _titles, _counts and
 * _explains, which SetTitle and SetExplain fill each time the window opens. Each banner is bound
 * to the method that runs when it is pressed.
 */
using T.Lang.UI;
using T.SubId;

namespace ForemostUI;

partial class LibraryWindow
{
    const float ListHeight = 610, Entry = 150, Face = 142, Step = 96, Counter = 150, Below = 50;

    /// The icons of the counters, in the order in which they are shown. Count is the index of the counter.
    static readonly (int Count, string Sign)[] s_counters =
    [
        (2, "IconGuardian"), (3, "IconCostume"), (0, "IconWake_00002"), (1, "IconWake_00003"),
        (4, "IconWake_00004"), (5, "GradeHero_00005"), (6, "GradeHero_00015"),
    ];

    /// <summary>
    /// Labels are stored under each.Count, not by position. The strip therefore shows counter 2
    /// first, while SetTitle and SetExplain keep their own numbering, and s_counters can be
    /// reordered freely as long as each index from 0 to 6 occurs once.
    /// </summary>
    protected override Element Layout() => Window(Say(GuideExplain.Text12), CloseBtn, [
        Layers([
            _content = Strip(Each(s_counters, each => (Element)Tray([
                Image(R.Named.Sprite(each.Sign)).Tall(Sizes.Touch),
                _titles[each.Count] = Paragraph().As(Styles.Badge).Centred().Tall(Sizes.Explanation),
                _counts[each.Count] = Heading().Centred(),
            ]).Wide(Counter))),
            new MoreHint(_content, MoreArrow(Sign.Right, Spot.Right)),
        ]),
        Card([Bonus(Art.Guardians, 0), Bonus(Art.Costume, 1)]),
        Layers([
            _content2 = Scroll([
                .. _albums =
                [
                    Banner(
                        "LibraryBanner_00001", ["Guardian_07000", "Guardian_01000", "Guardian_05000"],
                        Say(Common.Guardians), () => AlbumBtn(UI.AlbumType.Guardian)),
                    Banner(
                        "LibraryBanner_00003", ["MBoss_04000", "MBoss_02000", "MBoss_01000"],
                        Say(GuideExplain.Text16), () => AlbumBtn(UI.AlbumType.Servant)),
                ],
                Banner("BannerReward", [], Say(LangGuide.Title, 36), AttendRewardBtn),
                _tipBanner = Banner("LibraryBanner_00002", [], Say(Common.Tips), TutorialBtn),
                _guideBanner = Banner("BannerGuide", ["MainCharaterPirel"], Say(Common.Help), GuideBtn),
            ]).Tall(ListHeight),
            new MoreHint(_content2, MoreArrow(Sign.Down, Spot.Bottom), Below),
        ]),
    ]);

    Row Bonus(Picture sign, int index) => Row(Sizes.Gap, [Icon(sign), _explains[index] = Label().ToLeft().Grow()]);

    /// <summary>
    /// Portraits are lined up from the right edge. Three of them get the offsets (1 - 3) * 96 =
    /// -192, -96 and 0. As Step is smaller than Face, neighbours overlap by 142 - 96 = 46.
    /// </summary>
    static Button Banner(string land, string[] portraits, Text name, Action press) => new Button(Looks.Choice, press).Holding(Mask([
        Pieces.Banner(Image(R.Named.Sprite(land)).Wide(Sizes.Window).Tall(Entry), Label(name)),
        .. portraits.Select((portrait, i) =>
            Image(R.Named.Sprite(portrait)).Square(Face).At(Spot.BottomRight, (i + 1 - portraits.Length) * Step)),
    ]).Tall(Entry));
}
