/*
 * Builds the parts for all kinds of offer at once; Refresh later shows those that suit the current
 * one. The stamps and button texts are created first, because Day and the buttons take them by
 * index.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class WeekGoodsWindow
{
    protected override Element Layout()
    {
        _attendStamps = Each(Attendances, static _ => Icon(Art.Picture("things/check")));
        _buttonTexts = Each(2, static _ => Label());
        _buttons = Each(2, i => Button(() => BuyBtn(i), [_buttonTexts[i]]).Grow());
        return Window(_title = Heading(), CloseBtn, [
            Pieces.Banner(_banner = Image(), _explain = Paragraph()),
            _weekgoodsObject = Label(Say(Common.Choose)).Centred(),
            _specialEventObject = Row([Space(), Label(Say(Common.구입)), _specialDay = Label(), Space()]),
            _attended = Grid(4, Each(Attendances, i => (Element)Day(i))),
            Row([.. _buttons]),
            _toggle = Toggle(Say(Common.NotAgainToday), CheckToggle),
        ]);
    }

    Layers Day(int day)
    {
        var gift = Portrait().Square(Sizes.Detail);
        // Starts again at the first item when the days outnumber them: with five items, day 5
        // shows item 0. The gift is set once here, while Refresh switches the stamp above it.
        Utl.Resource.Icon.Storage.SetMessageIcon(C.Events.EventItems[day % C.Events.EventItems.Length], 1, null, gift);
        return Layers([gift.At(Spot.Centre), _attendStamps[day].At(Spot.Centre, Sizes.Sign, Sizes.Sign)]).Tall(Sizes.Detail);
    }
}
