/*
 * Builds the scrolling grid of flag buttons and fills the two arrays that the rest of the class
 * indexes, so that slot i stands for country i + 1.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class SelectCountryWindow
{
    const int Columns = 5;
    const float Flag = 62;

    protected override Element Layout() => Window(Say(Common.YourFlag), CloseBtn, [
        Tray([
            _content = Scroll([Grid(Columns, [.. Each(Countries, i => Slot(i))])]).UpTo(Sizes.Page * 1.5f),
        ]),
    ]);

    Button Slot(int i) => _frames[i] = new Button(Looks.Choice, () => SelectCountry(i + 1)).Holding(_flagIcons[i] = Image().Square(Flag));
}
