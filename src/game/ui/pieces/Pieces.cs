namespace Wandlight.Layout;

/// Layout functions for what several windows and lists share.
public static class Pieces
{
    static readonly Frame s_centredCard = Frames.Card with { Align = .5f, Pad = new(Sizes.Edge, Sizes.LargeGap), Gap = Sizes.Edge };

    const float BannerHeight = 155;

    /// A card with centred content, such as a picture.
    public static Stack CentredCard(Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") =>
        Panel(s_centredCard, elements, line, file);

    /// A picture as wide as the window, with a text on its left side.
    public static Layers Banner(Image picture, Label words, [FromLine] int line = 0, [FromFile] string file = "") =>
        Layers([picture, words.As(Styles.OnSlot).ToLeft().Wide(Sizes.Page * .68f).At(Spot.Left, Sizes.LargeGap)], line, file)
            .Tall(BannerHeight);

    /// A collected thing: the background and the icon are inside the frame, and the marks on its corners.
    public static Layers FramedIcon(float side, Image frame, Image? ground, Image icon, Image? grade = null, Image? engrave = null,
        Image? locked = null, [FromLine] int line = 0, [FromFile] string file = "")
    {
        var mark = side * .42f;
        return Layers([
            frame.Square(side),
            .. Inside(ground, .84f), .. Inside(icon, .8f),
            .. Corner(grade, Spot.TopLeft, -1, -1), .. Corner(engrave, Spot.BottomLeft, -1, 1), .. Corner(locked, Spot.TopRight, 1, -1),
        ], line, file).Square(side);

        IEnumerable<Element> Inside(Image? image, float share) => image is null ? [] : [image.Square(side * share).At(Spot.Centre)];
        IEnumerable<Element> Corner(Image? image, Spot spot, int right, int down) =>
            image is null ? [] : [image.Square(mark).At(spot, right * mark * .2f, down * mark * .2f)];
    }

    /// The shadow of a character. Its picture must be set to that of the character.
    public static Image CharacterShadow(float side, float right, float down) =>
        new Image { Tint = Colours.Night.WithAlpha(.35f) }.Square(side).At(Spot.Bottom, right, down).Untouchable();

    /// An arrow at the edge of a list, for MoreHint.
    public static Image MoreArrow(Picture arrow, Spot edge, [FromLine] int line = 0, [FromFile] string file = "") =>
        Mark(Colours.Violet, arrow, line, file).At(edge).Untouchable();

    /// An arrow at the lower end of a list. It is above the rows' pictures, where it covers no text.
    public static Image MoreRows([FromLine] int line = 0, [FromFile] string file = "") =>
        Mark(Colours.Violet, Sign.Down, line, file).At(Spot.BottomLeft, Sizes.SmallGap + (Sizes.Portrait - Sizes.Mark) / 2).Untouchable();

    /// Shows a value before and after a change.
    public static Row Change(Element before, Element after, [FromLine] int line = 0, [FromFile] string file = "") =>
        Row([before.Grow(), Image(Sign.Right).Square(Sizes.Sign), after.Grow()], line, file);
}
