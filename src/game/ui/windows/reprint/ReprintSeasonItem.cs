/*
 * Draws a season's banner under a bare button that opens the season's window. The gift icon is set
 * only by SetIcon, which the owner has to call when rewards may have changed.
 */
using T.SubId;
using Ask = Dq.Ask.ReprintDungeon;

namespace ForemostUI;

/// The banner of a past season, with an icon if a reward can be claimed.
public sealed class ReprintSeasonItem(int season) : Behaviour
{
    public const float Width = 443, Height = 120;

    Element _icon;

    internal static Sprite? Banner(int season) =>
        R.UI.Sprite(GetSpriteAtExtend.UIPanelList__ReturnBanner, Seasons.DisplayNumber(season));

    protected override Element Layout() => Mask([
        Image(Banner(season)).Wide(Width).Tall(Height),
        new Button(Looks.Bare, ButtonClick),
        _icon = Icon(Art.Gift).At(Spot.TopLeft, Sizes.SmallGap, Sizes.SmallGap).Untouchable(),
    ]).Wide(Width).Tall(Height);

    public void SetIcon()
    {
        var (ud, canClaim) = (UserData.ReprintValue, false);
        // Starts at 0 to include the costume reward, and stops at the first level with something
        // to claim.
        for (var level = 0; level <= C.ReprintDungeon.MaxStage && !canClaim; level++)
            canClaim = Ask.GetRewardLevelLoop(ud, season, level) || Ask.CanRewardLevel(ud, season, level);
        _icon.Shown = canClaim;
    }

    void ButtonClick()
    {
        // Must come before Open, because ReprintWindow takes its season from here when it opens.
        global::UI.G.FocusReprintSeason = season;
        Api.Popup.Click();
        Api.Popup.Open(E.WindowType.ReprintWindow, hideOthers: true);
    }
}
