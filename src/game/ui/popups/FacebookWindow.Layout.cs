/*
 * Lays out the screenshot above its two buttons.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class FacebookWindow
{
    /// <summary>
    /// The width follows from this height and the screen's proportions.
    /// </summary>
    const float BannerHeight = 582;

    protected override Element Layout() => Dialog([
        _banner = Image().Wide(BannerHeight / C.ScHeight * C.ScWidth).Tall(BannerHeight),
        Grid(2, [SoftButton(Say(Common.Close), CloseBtn), Button(Say(Common.Share), ShareBtn)]),
    ]);
}
