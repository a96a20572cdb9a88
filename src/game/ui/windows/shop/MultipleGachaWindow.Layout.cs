/*
 * Builds the stage with the box, the name of the latest prize and a grid of ten slots, five in a
 * row. The box lies in the same layers as the stage and is hidden once it has opened.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class MultipleGachaWindow
{
    const float Stage = 336, Banner = 570;

    protected override Element Layout()
    {
        // These three arrays must exist before _slots, whose parts take their elements by index.
        _frames = Each(Slots, static _ => Portrait());
        _icons = Each(Slots, static _ => Image());
        _amounts = Each(Slots, static _ => Label().As(Styles.OnSlot));
        _slots = Each(Slots, i => (Element)Layers([
            _frames[i],
            _icons[i].Square(Sizes.Portrait).At(Spot.Centre),
            _amounts[i].At(Spot.BottomRight, -Sizes.TinyGap, Sizes.TinyGap),
        ]).Tall(Sizes.Detail));
        return Layers([
            new Dim(rays: true),
            Panel(Frames.Centred with { TextColour = Colours.White, Gap = Sizes.Edge }, [
                Pieces.Banner(_banner = Image(), _title = Label()).Wide(Banner),
                Layers([
                    _stage = Layers([_light = new Spotlight(_latest = Portrait().Square(Sizes.Hero))]),
                    _boxAnim = new PrizeBox(Opened, opensOnTap: false),
                ]).Wide(Sizes.Window).Tall(Stage),
                _name = Label().As(Styles.OnArt),
                Grid(5, _slots).Wide(Sizes.Window),
                _closeBtn = SoftButton(Say(Common.Ok), CloseBtn).Wide(Sizes.Page / 2).KeepsRoom(),
            ]).Wide(Sizes.Window).At(Spot.Centre),
        ]);
    }
}
