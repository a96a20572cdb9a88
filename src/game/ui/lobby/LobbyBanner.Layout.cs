partial class LobbyBanner
{
    /// <summary>
    /// Width is also the distance of a slide: Place puts the banners at -590, 0 and 590, and the
    /// mask hides the outer two. Height must fit above GameLobbyScene.BelowBanner, so change them
    /// together.
    /// </summary>
    const float Width = 590, Height = 160;

    /// The arrows are on the edges, where they cover little of the picture.
    protected override Element Layout() => Layers([
        Mask([
            .. _banners = Each(3, static _ => Image().Untouchable()),
            _title = Paragraph().As(Styles.OnArt).ToLeft().Wide(Width * .55f).At(Spot.Left, Sizes.Round).Untouchable(),
            new Button(Looks.Bare, BannerClick),
        ]),
        RoundButton(Art.Left, () => EventBanner(false)).At(Spot.Left, -Sizes.Gap),
        RoundButton(Art.Right, () => EventBanner(true)).At(Spot.Right, Sizes.Gap),
        _dotRow = Row(Sizes.SmallGap, []).At(Spot.Bottom, 0, -Sizes.Edge),
    ]).Wide(Width).Tall(Height);
}
