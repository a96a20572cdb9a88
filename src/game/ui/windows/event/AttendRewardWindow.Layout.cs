/*
 * Lays out the attendance board: two banners under a shower of sparks, a grid with one cell for
 * each day, two messages about the mail and a closing button. The elements are stored in fields
 * and arrays, which the window fills each time it opens.
 */
using Dq;
using T.Lang.UI;
using T.SubId;

namespace ForemostUI;

partial class AttendRewardWindow
{
    const int Columns = 5;

    /// <summary>
    /// The light over today's cell. OnFrame changes its alpha to make it blink.
    /// </summary>
    static readonly Frame s_light = Frames.Tag(Colours.White) with { Radius = 20 };

    /// <summary>
    /// Banner 0 is for the normal board and 1 for new players. OpenWinodw shows one of them by this
    /// index.
    /// </summary>
    protected override Element Layout() => Reveal(_title = Heading(), [
        Layers([
            .. _banners = [Banner(2, Say(LangMessage.Purpose, (int)T.Server.MsgPurpose.일간_출석_보상)), Banner(1, Say(Common.TwentyPresents))],
            _sparks = new SparkShower().Untouchable(),
        ]),
        Grid(Columns, Each(Ask.Attendance.Days, Day)),
        Column(0, [
            _mailMessage = Paragraph(Say(AlertMessage.ReceiveSpecialReward)).Centred(),
            _noMailMessage = Paragraph().As(Styles.Small).Centred(),
        ]),
        Button(CloseBtn, [_closeText = Label()]),
    ]);

    static Element Banner(int number, Text title) => Layers([
        Image(R.Named.Sprite($"RewardBanner_{number:D5}")).Tall(Sizes.Hero),
        Image(R.Named.Sprite("MainCharaterPirel")).Square(Sizes.Hero).At(Spot.BottomRight, -Sizes.Trade, -Sizes.TinyGap),
        Paragraph(title).As(Styles.OnArt).ToLeft().Wide(Sizes.Banner).At(Spot.Left, Sizes.LargeGap),
    ]);

    /// <summary>
    /// Stores each element at i, counted from 0, so day 1 is at index 0.
    /// </summary>
    Element Day(int i) => Column(0, [
        Layers([
            _bgs[i] = Image(),
            _dayImages[i] = Image(Rarity.Legend.ChosenFrame),
            _blinkImages[i] = Panel(s_light, []).Hidden(),
            _rewards[i] = Image().Square(Sizes.Portrait).At(Spot.Centre),
            _checkedImages[i] = Image(Art.Picture("things/check")).Square(Sizes.Sign).At(Spot.BottomRight),
        ]).Tall(Sizes.Detail),
        _countTexts[i] = Label().As(s_green).Centred(),
    ]);
}
