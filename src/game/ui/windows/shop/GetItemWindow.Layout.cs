/*
 * Builds the window's parts and stores them in the fields that ShowGoods and ShowStone fill.
 */
namespace ForemostUI;

partial class GetItemWindow
{
    protected override Element Layout() =>
        Box(
            _rank = Label().As(Styles.Banner),
            FramedIcon(SubjectSize, _frame = Image(), null, _icon = Image(), engrave: _engrave = Image()),
            _info = Paragraph().As(Styles.OnArt));
}
