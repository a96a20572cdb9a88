/*
 * Builds the element tree of the adventure board: a heading row with the switch button, the
 * awakening and summoning panels, and a scrolling strip of content buttons. Layout also assigns
 * the fields that the rest of the class works with, by storing each element in the middle of the
 * expression that places it. Portraits, gauge values, texts and the dimming of buttons stay blank
 * here and are filled in when the window opens or an event asks for a refresh. The small static
 * helpers give panels and buttons their common shape.
 */
using T.Lang.UI;
using T.Server;
using Convert = E.ConvertType;

namespace ForemostUI;

partial class SubContentsWindow
{
    /// <summary>
    /// The size of one content button. The strip's size is derived from it: four columns take 4 *
    /// (176 + Gap) - Gap, because there is no gap after the last one, and two rows take 2 * 184 +
    /// Gap.
    /// </summary>
    const float Width = 176, Height = 184;
    /// <summary>
    /// Half of ContentsCount is the number of columns, so it has to stay even and match the buttons
    /// listed in Layout. The other two are indices into LangGuide.Title.
    /// </summary>
    const int ContentsCount = 8, AlchemyLab = 23, FirstGuide = 25;

    /// <summary>
    /// The caller passes a percentage that is already scaled, such as 99.9. The format only fixes
    /// one decimal and adds the small coloured sign.
    /// </summary>
    static readonly Text s_percent = Text.Verbatim("""{0:0.0}<color=#E0DD00FF><size="16"> %</size></color>""");
    /// <summary>
    /// In the order of _gagePanels, because OpenMenu uses one index for both: 0 awakens, 1 summons.
    /// </summary>
    static readonly Text[] s_menus = [Say(Common.AwakenGage), Say(Common.SummonGage)];

    /// <summary>
    /// The order inside matters: _content has to be assigned before MoreHint takes it as an
    /// argument. Each button's number picks its picture, while Guide picks its title, and the two
    /// don't run in step: picture 4 has Guide(4), and picture 5 has Guide(3).
    /// </summary>
    protected override Element Layout() => Window(Say(Common.AdventureBoard), CloseBtn, [
        Row([
            _menuName = Heading().ToLeft().Grow(),
            SoftButton(MenuButtonClick, [
                Row(Sizes.SmallGap, [Icon(Art.Picture("things/refresh")), _otherMenu = Small()]),
            ]).Named("Tuto_Contents_Top2"),
        ]),
        Mask([.. _gagePanels = [AwakenPanel(), SummonPanel()]]).Named("Tuto_Contents_Top1"),
        Layers([
            _content = Strip([Grid(ContentsCount / 2, [
                _raidBanner = ContentsButton(
                    1, Guide(0), static () => RaidBtn((int)RaidType.SeasonRaid), _iconRaidEx = Free(), _iconRaidNew = RewardBadge()),
                _servantRaidBanner = ContentsButton(
                    2, Guide(1), static () => RaidBtn((int)RaidType.ServantRaid), _iconServantEx = Free(), _iconServantNew = RewardBadge()),
                _returnSeasonBanner = ContentsButton(3, Guide(2), ReprintBtn, _iconReprintEx = Free()),
                ContentsButton(4, Guide(4), MineGameBtn, _iconMiniEx = Free()),
                ContentsButton(5, Guide(3), ExplorationBtn, _iconExplorEx = RewardBadge()),
                ContentsButton(6, Say(Common.메인스토리), StoryBtn),
                ContentsButton(7, Say(Common.SideStories), ComicStoryBtn),
                ContentsButton(8, Say(T.SubId.LangGuide.Title, AlchemyLab), AlchemyBtn),
            ]).Wide(ContentsCount / 2 * (Width + Sizes.Gap) - Sizes.Gap)]).Tall(2 * Height + Sizes.Gap),
            new MoreHint(_content, MoreArrow(Sign.Right, Spot.Right)),
        ]).Named("Tuto_Contents_Bottom"),
    ]);

    /// Builds the panel with the awakening gauge and the guardian of the current land.
    Element AwakenPanel() => Card([
        Row(Sizes.Edge, [
            Portrait(_frame = Image(), _charactor = Image()),
            Column(Sizes.SmallGap, [
                Row([_name = Heading().ToLeft().Grow(), _gage = Heading()]),
                Bar(_awakenGage = Gauge(Bars.Progress)),
                _infoText = Paragraph().As(Styles.Small).ToLeft(),
            ]).Grow(),
        ]),
        Grid(3, [
            _activeBtn = Button(Say(Common.Awaken), UseGageBtn),
            _conversionBtn = ExchangeButton(Convert.Yggdrasil, ConversionGageBtn),
            _extractionBtn = ExchangeButton(Convert.Cristal, ExtractionGageBtn),
        ]).Named("Tuto_Contents_change"),
    ]);

    /// Builds the panel with the summoning gauge and the guardians that can be summoned.
    Element SummonPanel() => Card([
        Row(Sizes.Edge, [
            RoundButton(Art.Left, () => SelectBtn(false)),
            Portrait(_summonFrame = Image(), _summonCharactor = Image()),
            RoundButton(Art.Right, () => SelectBtn(true)),
            Column(Sizes.SmallGap, [
                _summonName = Heading().ToLeft(),
                _summonText = Heading().ToLeft(),
                Bar(_summonGage = Gauge(Bars.Progress)),
            ]).Grow(),
        ]),
        Grid(3, [
            _summonBtn = Button(Say(Common.Summon), SpecialSummonBtn),
            _awakenBtn = Button(Say(Common.Awaken), SpecialAwakenBtn),
            _conversionsummonBtn = ExchangeButton(Convert.StarPiece, ConversionSummonGageBtn),
        ]),
    ]);

    /// <summary>
    /// Takes images that the caller has just stored in fields, so that Show can later change the
    /// picture and frame in place.
    /// </summary>
    static Layers Portrait(Image frame, Image icon) => Pieces.FramedIcon(Sizes.Detail, frame, null, icon);

    /// Adds a star at the amount that one guardian costs, and one at the amount for two.
    static Layers Bar(Gauge bar) => Layers([
        bar,
        Image(Art.Dust).Square(Sizes.Sign).At(Spot.Centre).Untouchable(),
        Image(Art.Dust).Square(Sizes.Sign).At(Spot.Right).Untouchable(),
    ]);

    /// Creates a button that exchanges a part of the gauge for goods.
    static Button ExchangeButton(Convert kind, Action press) => SoftButton(press, [
        Small(Say(Common.Exchange)),
        Price(Image(ConversionGageWindow.Goods(Conversion.All[kind].Icon)), Small(Text.Number(Conversion.All[kind].Amount))),
    ]);

    /// <summary>
    /// Counts from FirstGuide, so Guide(0) is title 25 and Guide(4) is title 29.
    /// </summary>
    static Text Guide(int contents) => Say(T.SubId.LangGuide.Title, FirstGuide + contents);

    /// <summary>
    /// The number is padded to five digits: 1 gives ContentsBanner_00001.
    /// </summary>
    static Sprite Banner(int number) => R.Named.Sprite($"ContentsBanner_{number:00000}");

    /// <summary>
    /// The name is narrower than the button by a small gap on either side. Badges are optional: the
    /// story and alchemy buttons pass none.
    /// </summary>
    static Element ContentsButton(int picture, Text name, Action press, params ReadOnlySpan<Element> badges) => Slot(press, [
        Image(Banner(picture)),
        Paragraph(name).As(Styles.OnSlot).Centred().Wide(Width - 2 * Sizes.SmallGap).At(Spot.Bottom, 0, -Sizes.Gap).Untouchable(),
        .. badges,
    ]).Wide(Width).Tall(Height);

    /// A badge for contents that can be entered for free today.
    static Element Free() => new Tag(Frames.NewIcon) { Text = Text.Verbatim("!") }
        .Square(Sizes.Badge).At(Spot.TopRight, -Sizes.SmallGap, Sizes.SmallGap).Untouchable();

    /// A gift icon for rewards that can be claimed.
    static Element RewardBadge() => Image(Art.Gift).Square(Sizes.Mark).At(Spot.TopLeft, Sizes.SmallGap, Sizes.SmallGap).Untouchable();
}
