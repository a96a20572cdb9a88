using T.Lang.UI;

namespace ForemostUI;

partial class GetItemWindow
{
    const float Subject = 220;

    protected override Element Layout() => Layers([
        new Dim(rays: true),
        _anim = Layers([ (_box = new PrizeBox(Reveal)) ]).At(Spot.Centre),
        _view = Panel(Frames.Centred with { Gap = Sizes.Far, Ink = Colours.White }, [
            _rank = Label().As(Styles.Banner),
            _light = new Spotlight(Treasure(Subject, _frame = Image(), null, _icon = Image(), engrave: _engrave = Image())),
            _info = Paragraph().As(Styles.OnArt),
            SoftButton(Say(Common.Ok), CloseBtn).Wide(Sizes.Page / 2),
        ]).Wide(Sizes.Window).At(Spot.Centre),
    ]);
}
