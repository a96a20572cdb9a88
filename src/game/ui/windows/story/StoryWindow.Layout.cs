/*
 * Lays out the dialogue in layers, where later elements lie above earlier ones: the background,
 * two figures, then the name plates above the text card. It also fills the arrays that the
 * dialogue code indexes by side, 0 for left and 1 for right. The place name lets touches through,
 * so that they still continue the story, while the cross lies on top and closes the window.
 */
namespace ForemostUI;

partial class StoryWindow
{
    /// <summary>
    /// FootMargin is 520 × 22 / 400 = 28.6. The figure's lower edge is raised by 236 − 28.6 =
    /// 207.4, which puts its feet at GroundHeight.
    /// </summary>
    const float Figure = 520, FootMargin = Figure * 22 / 400, GroundHeight = 236, SideOffset = 50, ScriptHeight = 104;

    /// A touch anywhere on the screen continues the story.
    protected override Element Layout() => Layers([
        new Dim(rays: false),
        Slot(PanelClick, [
            _background = new Image { Stretched = true },
            .. Each(2, CharacterFigure),
            Column(0, [
                Layers([.. Each(2, Plate)]),
                Layers([
                    Card([Column([Space(), _script = Paragraph().As(Styles.Heading).ToLeft(), Space()]).Tall(ScriptHeight)]),
                    _arrow = new TwinkleText(Image(Sign.Down).Square(Sizes.Badge).At(Spot.BottomRight, -Sizes.Edge, -Sizes.Edge)),
                ]),
            ]).Wide(Sizes.Window).At(Spot.Bottom, 0, -Sizes.Edge),
        ]),
        Panel(Frames.Toast, [_place = Label().As(Styles.OnSlot)]).At(Spot.TopLeft, Sizes.Edge, Sizes.Edge + Sizes.SmallGap).Untouchable(),
        RoundButton(Art.Cross, CloseBtn).At(Spot.TopRight, -Sizes.Edge, Sizes.Edge).Named("Close"),
    ]);

    /// Creates the figure on one side. Expressions are pictures of the whole figure, and lie above the body.
    Element CharacterFigure(int side) => _charactorsPos[side] = Layers([
        new Image(Art.Shadow) { Stretched = true }.Wide(Figure * .6f).Tall(Figure * .1f).At(Spot.Bottom, 0, -FootMargin + Figure * .05f),
        _shadows[side] = CharacterShadow(Figure, Sizes.Gap, Sizes.SmallGap),
        _charactors[side] = Image().Square(Figure),
        _faces[side] = Image().Square(Figure),
    ]).Square(Figure).At(Spot.Bottom, side == 0 ? -SideOffset : SideOffset, FootMargin - GroundHeight);

    Element Plate(int side) => _namePos[side] = new Stack(Rarity.Epic.Tag).Holding(_name[side] = Heading())
        .At(side == 0 ? Spot.Left : Spot.Right, side == 0 ? Sizes.LargeGap : -Sizes.LargeGap);
}
