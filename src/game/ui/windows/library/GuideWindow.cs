using T.Lang.UI;

namespace ForemostUI;

/// The help: ten pages with pictures, and a list of short guides. Each guide has a reward for reading it.
public sealed class GuideWindow : PopupWindow
{
    const int Pages = 10;
    const float ListHeight = 860;

    /// The icon of each page.
    const string PageIcons =
        "icons/castle things/point stones/fire stones/light things/comet things/refresh icons/guardians marks/people "
        + "things/up things/trophy";

    Scroll _content;

    protected override Element Layout()
    {
        var signs = PageIcons.Split(' ');
        _panels = [new GuideListPanel()];
        return Window(Say(Common.Help), CloseBtn, [
            _content = Scroll([
                Grid(2, Each(Pages, i => Choice(Art.Picture(signs[i]), Say((Guide)i), () => OpenTutorial((E.TutorialType)(i + 1))))),
                _panels[0],
            ]).Tall(ListHeight),
        ]);
    }

    protected override void OpenWinodw()
    {
        _content.Offset = 0;
        base.OpenWinodw();
    }

    static void OpenTutorial(E.TutorialType page)
    {
        Api.Popup.Click();
        Api.Events.AddEvent(E.ShowTutorial.GetFromPool(page, E.ShowTutorial.ShowType.fromUI));
    }
}
