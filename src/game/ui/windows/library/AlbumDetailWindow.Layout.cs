/*
 * Builds the controls of the album's detail window and stores them in the fields that the other
 * methods switch on and off. The stage stacks background, shadows, figure, arrows, view buttons
 * and balloons, so later layers cover earlier ones. Two cards below it hold the icon with name and
 * rank, and the scrolling story.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class AlbumDetailWindow
{
    /// <summary>
    /// Ground lowers the figure and both shadows together: the figure is placed at -26, the shadows
    /// get 8 - 26 = -18.
    /// </summary>
    const float Stage = 590, Figure = 450, Ground = 26, DetailHeight = 50, StoryHeight = 150, BalloonY = 490, BackgroundY = 230;

    /// <summary>
    /// The three View buttons must stay in the order of the ViewType values, because
    /// SetButtonEnable indexes _subBtns by (int)view.
    /// </summary>
    protected override Element Layout() => Window(_title = Heading(), CloseBtn, [
        Layers([
            Mask([
                Image(new Rays(Rarity.Epic.Light)).Square(Sizes.Window).At(Spot.Centre, 0, Sizes.LargeGap),
                _scaleBg = Image().Wide(Sizes.Window).Tall(Sizes.Window * 16 / 9).At(Spot.Bottom, 0, BackgroundY),
            ]).Tall(Stage),
            _shadowImage = CharacterShadow(Figure, 8, 8 - Ground), _shadowHitImage = CharacterShadow(Figure, 8, 8 - Ground),
            _figure = Slot(ImageClick, [_charactor = Image(), _hitImage = Image()]).Square(Figure).At(Spot.Bottom, 0, -Ground),
            _leftBtn = RoundButton(Art.Left, LeftBtn).At(Spot.Left, Sizes.SmallGap),
            _rightBtn = RoundButton(Art.Right, RightBtn).At(Spot.Right, -Sizes.SmallGap),
            _subBtnObj = Column(Sizes.SmallGap, [.. _subBtns =
            [
                View(Art.Guardians, ViewType.Charactor),
                View(Art.Picture("things/mountain"), ViewType.Background),
                View(Art.Landscape, ViewType.All),
            ]]).At(Spot.BottomLeft, Sizes.SmallGap, -Sizes.SmallGap),
            _unitScript = new GameLobby.MessageBalloon(BalloonY), _monsterScript = new MainUI.MonsterScript(Sizes.LargeGap, inAlbum: true),
        ]),
        Card([
            Row(Sizes.Gap, [
                Pieces.FramedIcon(Sizes.Portrait, _frame = Image(), null, _icon = Image()),
                Column(Sizes.TinyGap, [
                    Row(Sizes.SmallGap, [_nameText = Heading().ToLeft().Grow(), _race = Image().Square(Sizes.Sign)]),
                    Row(Sizes.SmallGap, [_rankText = Small(Say(Common.등급)), _rank = Small().ToLeft().Grow()]),
                ]).Grow(),
            ]),
            _detail = Paragraph().As(Styles.Small).Tall(DetailHeight),
        ]),
        Card([_story = Scroll([_storyText = Paragraph().As(Styles.Small)]).Tall(StoryHeight)]),
    ]);

    Button View(Picture picture, ViewType view)
    {
        var button = Filter(picture, () => SetImageView(view));
        // Only the background button carries the lock. Layout creates it here, so _locked is set
        // before SetButtonEnable first shows or hides it.
        if (view != ViewType.Background) return button;
        _locked = Image(Art.Lock).Square(Sizes.Badge).At(Spot.BottomRight, Sizes.TinyGap, Sizes.TinyGap).Untouchable().Hidden();
        button.Add(_locked);
        return button;
    }
}
