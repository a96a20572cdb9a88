/*
 * Builds the parts for all kinds of popup at once, so that Refresh in the other half of the class
 * only has to show or hide them.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class EventWindow
{
    /// The three help pages that are suggested to new players.
    static readonly (Picture Sign, Guide Page)[] s_guides = [
        (Art.Castle, Guide.메인화면),
        (Art.Hand, Guide.게임_진행),
        (Art.Picture("things/refresh"), Guide.피렐_환생),
    ];

    /// <summary>
    /// _bigStamps is filled while the arguments of the grid are evaluated, and Gift then wraps each
    /// stamp, so Refresh can reach the check marks directly. GuideBtn gets numbers from 1, hence i
    /// + 1.
    /// </summary>
    protected override Element Layout() => Window(_title = Heading(), CloseBtn, [
        _bannerObject = Pieces.Banner(_banner = Image(), _explain = Paragraph()),
        _specialEventObject = Tray([Grid(Stamps, Each(_bigStamps = Each(Stamps, static _ => Image(Art.Picture("things/check"))), Gift))]),
        _timeObject = Card([[Space(), Icon(Art.Clock), _timeText = Heading(), Space()]]),
        _btnObject = Button(BuyBtn, [_buyText = Label()]),
        _guideObject = Column(Each(s_guides.Length, static i =>
            (Element)Choice(s_guides[i].Sign, Say(s_guides[i].Page), () => GuideBtn(i + 1)))),
        _eventPageBtn = SoftButton(Say(Common.Details), EventPageBtn),
        _toggle = Toggle(Say(Common.NotAgainToday), CheckToggle),
    ]);

    /// Creates a gift with a check mark for a claimed reward.
    static Element Gift(Image stamp) => Layers([
        Image(Art.Gift).Square(Sizes.Detail).At(Spot.Centre),
        stamp.Square(Sizes.TabIcon).At(Spot.Centre, Sizes.Sign, Sizes.Sign),
    ]).Tall(Sizes.Detail);
}
