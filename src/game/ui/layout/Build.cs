namespace Wandlight.Layout;

/// The functions that build layouts, one for each kind of element. The last argument of a container is its content. Each function records
/// the line that called it, so that the code of an element on the screen can be found (see Inspector).
///
/// A screen is a behaviour in two files: Name.cs with fields and methods, and Name.Layout.cs with one expression that creates the elements
/// and assigns them to the fields:
///
///     protected override Element Layout() => RowCard([[
///         _portrait = Portrait().Square(Sizes.Portrait),
///         [[_name = Heading(), _race = Tag()], [_level = Small().Grow(), Stat(Image(Art.Swords), _damage = Small())]],
///         _buy = Button(Buy, [_action = Small(), _price = Price(Art.Coin)]).Wide(Sizes.Buy),
///     ]]);
///
/// An array inside the content is a row in a column, and a column in a row. So this card is a row with a picture, a column of two rows, and
/// a button.
///
/// Colours, sizes and frames come from Theme.cs. Elements that several windows share are in ui/pieces: FramedIcon (a picture in its frame
/// with its marks), Change (a value before and after), AmountPicker, and for special rewards PrizeBox, Spotlight, SparkShower and Flash. A
/// list in a window is a ListPanel with the same kind of rows as the menu. If the list is short, Horizon fills the space below it.
///
/// Window, Dialog and Reveal fill the canvas on which they are opened. The one that was placed last is in front (PlaceLast), and only the
/// topmost darkens what is below.
public static class Build
{
    public static Stack Column(Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Stack().Holding(elements).From(line, file);
    public static Stack Column(float gap, Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Stack { Gap = gap }.Holding(elements).From(line, file);
    public static Row Row(Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Row().Holding(elements).From(line, file);
    public static Row Row(float gap, Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Row { Gap = gap }.Holding(elements).From(line, file);
    public static Grid Grid(int columns, Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Grid(columns).Holding(elements).From(line, file);
    public static Table Table(Element[] lines, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Table().Holding(lines).From(line, file);
    public static Layers Layers(Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Layers().Holding(elements).From(line, file);

    /// Layers that are clipped to their box, for example a picture that is larger than its place.
    public static Layers Mask(Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Layers { ClipsContent = true }.Holding(elements).From(line, file);

    public static Stack Panel(Frame frame, Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Stack(frame).Holding(elements).From(line, file);
    public static Space Space([FromLine] int line = 0, [FromFile] string file = "") => new Space().Grow().From(line, file);

    /// A scrolling list or grid. lines is the number of visible lines; 0 uses all the room there is.
    public static RowList<TRow> Rows<TRow>(int columns = 1, float lines = 0, [FromLine] int line = 0, [FromFile] string file = "")
        where TRow : Behaviour, new() =>
        new RowList<TRow>(columns, lines, columns > 1 ? Sizes.Gap : Sizes.SmallGap).From(line, file);

    /// A column that scrolls if it is longer than its place.
    public static Scroll Scroll(Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Scroll(Column(elements, line, file)).From(line, file);

    /// A row that scrolls if it is longer than its place.
    public static Scroll Strip(Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Scroll(Row(elements, line, file), across: true).From(line, file);

    public static Label Label(Text text = default, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Label(text, Styles.Body).From(line, file);
    public static Label Small(Text text = default, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Label(text, Styles.Small).From(line, file);
    public static Label Heading(Text text = default, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Label(text, Styles.Heading).From(line, file);
    public static Label Title(Text text = default, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Label(text, Styles.Title).From(line, file);
    public static Label Value([FromLine] int line = 0, [FromFile] string file = "") =>
        new Label(default, Styles.Body) { Width = Sizes.Value, Align = 1 }.From(line, file);
    public static Paragraph Paragraph(Text text = default, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Paragraph(text, Styles.Body).From(line, file);

    public static Image Image(Picture? picture = null, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Image(picture).From(line, file);
    public static Image Icon(Picture? picture = null, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Image(picture).Square(Sizes.Icon).From(line, file);

    public static Button Button(Text text, Action press, [FromLine] int line = 0, [FromFile] string file = "") =>
        Button(Looks.Main, text, press, line, file);
    public static Button Button(Action press, Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Button(Looks.Main, press).Holding(elements).From(line, file);
    public static Button SoftButton(Text text, Action press, [FromLine] int line = 0, [FromFile] string file = "") =>
        Button(Looks.Soft, text, press, line, file);
    public static Button SoftButton(Action press, Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Button(Looks.Soft, press).Holding(elements).From(line, file);
    public static Button StopButton(Action press, Element[] elements, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Button(Looks.Stop, press).Holding(elements).From(line, file);
    public static Button StopButton(Text text, Action press, [FromLine] int line = 0, [FromFile] string file = "") =>
        Button(Looks.Stop, text, press, line, file);
    public static Button RoundButton(Picture picture, Action press, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Button(Looks.Round, press).Square(Sizes.Round).Holding(new Image(picture).Tall(Sizes.Sign)).From(line, file);

    /// A button that stays selected until it is pressed again, or until another one of its group is selected.
    public static Toggle Toggle(Text text, Action<bool> turned, ToggleGroup? group = null,
        [FromLine] int line = 0, [FromFile] string file = "") =>
        new Toggle(Looks.Choice, turned, group).Holding(Label(text, line, file)).From(line, file);

    public static Dropdown Dropdown(Action<int> chosen, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Dropdown(Looks.Choice, Frames.List, Looks.Choice, Styles.Body, chosen).Grow().From(line, file);

    public static Slider Slider(Action changed, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Slider(Bars.Volume, Frames.Knob, Sizes.Knob, _ => changed()).From(line, file);
    public static Gauge Gauge(BarLook look, [FromLine] int line = 0, [FromFile] string file = "") =>
        new Gauge(look, Styles.OnBar).From(line, file);

    public static TextField TextField(Text hint, [FromLine] int line = 0, [FromFile] string file = "") =>
        new TextField(hint, Styles.Body, Frames.Field, Colours.InkSoft).From(line, file);

    public static TElement[] Each<TElement>(int count, Func<int, TElement> make) => [.. Enumerable.Range(0, count).Select(make)];
    public static TElement[] Each<TElement>(int count) where TElement : Behaviour, new() => Each(count, _ => new TElement());
    public static TElement[] Each<TItem, TElement>(IEnumerable<TItem> items, Func<TItem, TElement> make) => [.. items.Select(make)];

    internal static Button Button(ButtonLook look, Text text, Action press, int line, string file) =>
        new Button(look, text, Styles.Body, press).From(line, file);
}
