/*
 * Places the name banner, the framed icon and the grade line, which SetInfo fills.
 */
namespace ForemostUI;

partial class RandomAwakenWindow
{
    protected override Element Layout() => Box(
        _name = Label().As(Styles.Banner),
        FramedIcon(SubjectSize, _frame = Image(), null, _icon = Image()),
        _rank = Paragraph().As(Styles.OnArt));
}
