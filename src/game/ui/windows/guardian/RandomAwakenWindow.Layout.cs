namespace ForemostUI;

partial class RandomAwakenWindow
{
    protected override Element Layout() => Box(
        _name = Label().As(Styles.Banner),
        FramedIcon(Subject, _frame = Image(), null, _icon = Image()),
        _rank = Paragraph().As(Styles.OnArt));
}
