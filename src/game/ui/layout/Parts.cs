namespace Wandlight.Layout;

/// Elements that many windows share, made from those of Build.
public static class Parts
{
    public static Layers Window(Text title, Action close, Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") =>
        Window(Heading(title, line, file), close, elements, null, line, file);

    /// With a title that code can change, and an optional button beside it.
    public static Layers Window(Label title, Action close, Element[] elements, Button? more = null,
        [FromLine] int line = 0, [FromFile] string file = "") => ModalPanel(Frames.Window,
    [
        Layers([
            title.As(Styles.Banner).Centred().Wide(Sizes.Name).At(Spot.Centre),
            .. more is null ? (Element[])[] : [more.At(Spot.Left)],
            RoundButton(Art.Cross, close, line, file).At(Spot.Right).Named("Close"),
        ]),
        .. elements,
    ], line, file);

    public static Layers Dialog(Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") =>
        ModalPanel(Frames.Dialog, elements, line, file);

    /// A window in front of rays, which shows a reward.
    public static Layers Reveal(Text title, Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") =>
        Reveal(Heading(title), elements, line, file);

    /// With a title that code can change.
    public static Layers Reveal(Label title, Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") =>
        ModalPanel(Frames.Window, [title.As(Styles.Banner).Centred(), .. elements], line, file, rays: true);

    static Layers ModalPanel(Frame frame, Element[] elements, int line, string file, bool rays = false) =>
        Layers([new Dim(rays), Panel(frame, elements, line, file).Wide(Sizes.Window).At(Spot.Centre)]).From(line, file);

    public static Stack Card(Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") =>
        Panel(Frames.Card, elements, line, file);

    /// A speech balloon. Its tip points down.
    public static Stack Balloon(Element[] elements, [FromLine] int line = 0, [FromFile] string file = "")
    {
        var tip = new Image(Sign.Tip) { Stretched = true }.Wide(Sizes.Sign).Tall(Sizes.Sign).At(Spot.Bottom, 0, Sizes.LargeGap);
        return Card([.. elements, tip], line, file);
    }

    public static Stack RowCard(Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") =>
        Panel(Frames.Row, elements, line, file);

    /// A row that can be pressed itself, in addition to the buttons in it.
    public static Button RowCard(Action press, Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Button(Looks.Row, press).Holding(elements).From(line, file);

    public static Stack Tray(Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") =>
        Panel(Frames.Tray, elements, line, file);

    public static Stack Section(Text heading, Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") =>
        Column(Sizes.TinyGap, [Label(heading), .. elements], line, file);

    /// A panel in the lower part of the screen. It continues behind the menu.
    public static Stack Drawer(Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") =>
        Panel(Frames.Drawer, elements, line, file).Grow();

    public static Stack Menu(Tab[] tabs, [FromLine] int line = 0, [FromFile] string file = "") =>
        Panel(Frames.Menu, [Row([.. tabs])], line, file);
    public static Tab Tab(Picture picture, Text name, Action open, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Tab(picture, name, open).From(line, file);

    public static Button Choice(Text name, Action choose, [FromLine] int line = 0, [FromFile] string file = "") =>
        Build.Button(Looks.Choice, name, choose, line, file);
    public static Button Choice(Picture picture, Text name, Action choose, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Button(Looks.Choice, choose).Holding(Row(Sizes.SmallGap, [Icon(picture), Small(name).Grow().ToLeft()])).From(line, file);

    public static Button Filter(Picture picture, Action choose, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Button(Looks.Choice, choose).Holding(Icon(picture)).From(line, file);

    /// A button without a frame, for a picture and other elements on top of it.
    public static Button Slot(Action press, Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Button(Looks.Bare, press).Holding(Layers(elements).Grow()).From(line, file);

    public static Amount Price(Picture picture, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Amount(picture, Styles.Small, Frames.Price).From(line, file);

    // Variants for code that changes the picture or uses the label: Price(_currency = Icon(), _price = Small()).
    public static Amount Balance(Image picture, Label number, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Amount(picture, number, Frames.Value).From(line, file);
    public static Amount Price(Image picture, Label number, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Amount(picture, number, Frames.Price).From(line, file);
    public static Amount Stat(Image picture, Label number, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Amount(picture, number).From(line, file);

    public static Tag Tag([FromLine] int line = 0, [FromFile] string file = "") => new Tag(Frames.Tag(Colours.Night)).From(line, file);
    public static Tag Ribbon(Text text, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Tag(Frames.Ribbon) { Text = text }.From(line, file);
    public static Portrait Portrait([FromLine] int line = 0, [FromFile] string file = "") => new Portrait().From(line, file);
    public static Mark Mark(Colour ring, Picture? picture = null, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Mark(ring, picture).Square(Sizes.Mark).From(line, file);
    public static Layers LargePicture(Picture picture, [FromLine] int line = 0, [FromFile] string file = "") => Layers([
        new Image(new Rays(Rarity.Epic.Light)).Square(Sizes.Hero * 1.4f).At(Spot.Centre),
        new Image(picture).Square(Sizes.Hero).At(Spot.Centre),
    ]).Tall(Sizes.Hero).From(line, file);
}
